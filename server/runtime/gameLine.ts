import { FIRST_STAGE } from '@/campaign/stages';
import { MINUTE } from '@/core/clock';
import { CMD_LOGIN_KICKOUT } from '@/core/messages';
import { Command, type ReplyOf } from '@/core/net';
import type { Received } from '@/core/net/frames';
import { failureOf, readRequest, replyFrom } from '@/core/net/messages';
import type { LoginRecord } from '@/core/records';
import { CMD_LOGIN_GAME, CMD_LOGIN_NEW } from '@/login/messages';
import { hooks } from '../core/hooks';
import { identity, type Letter } from '../core/player';
import { forgetHeard } from '../core/untold';
import { accountWithId, roleOfToken } from './accounts';
import type { Game } from './game';
import { GENERAL_FAILURE, Line, type Wire } from './line';
import { requestOf } from './loginLine';
import { encoded, firstPushes, type Told } from './pushes';

const LOGGED_IN_ELSEWHERE = 3;

/** What the login record says of features that add nothing to it. */
const BLANK_RECORD = {
  payinfo: '{}',
  worship: '{}',
  nextmapid: FIRST_STAGE,
  step: 0,
  mapwinner: '',
  wipemapused: 0,
  gettedmapid: '[]',
  offlinereward: { reward: [], time: 0 },
  unionoffical: 0,
} satisfies Partial<LoginRecord>;

type TickRule = (typeof hooks.tick)[number];
/** How long a rule for ticks that has failed is left out. It then finds whatever has come due meanwhile. */
const REST = MINUTE;

/** A client at the game server. */
export class GameLine extends Line {
  private roleId: number | undefined;
  private token = '';
  /** Something has been asked by a page that has read the login record. */
  private isInPlay = false;
  /** Until when, by rule. */
  private readonly resting = new Map<TickRule, number>();

  constructor(
    private readonly game: Game,
    wire: Wire,
  ) {
    super(game, wire);
  }

  /** The role that plays on this line: its token was accepted and it has its login record. */
  private get visitor() {
    return this.roleId !== undefined && this.game.visits.get(this.roleId)?.line === this ? this.roleId : undefined;
  }

  protected serve(request: Received, forcedCode: number | undefined) {
    const { id } = request.header;
    if (forcedCode !== undefined) this.refuseAs(request, forcedCode);
    else if (id === CMD_LOGIN_GAME.id) this.checkToken(request);
    else if (this.roleId === undefined) this.refuse(request);
    else if (id === CMD_LOGIN_NEW.id) this.enter(this.roleId, request);
    else this.answer(this.roleId, request);
  }

  tick() {
    const { game, visitor, resting } = this;
    if (visitor === undefined) return;
    const rules = hooks.tick.filter((rule) => (resting.get(rule) ?? 0) <= game.now());
    for (const error of this.runRules(visitor, rules)) game.onBrokenRule(error);
  }

  /**
   * The rules share a turn, which is cheaper. If it fails, each half of them has one of its own, and so on down to the rule that
   * spoils it, which then rests. Where none does so alone, what they did together is still told.
   * @returns what has failed
   */
  private runRules(visitor: number, rules: readonly TickRule[]): Error[] {
    try {
      this.game.act(visitor, (player) => {
        for (const rule of rules) rule(player);
      });
      return [];
    } catch (error) {
      if (rules.length > 1) {
        const half = Math.ceil(rules.length / 2);
        const failures = [rules.slice(0, half), rules.slice(half)].flatMap((some) => this.runRules(visitor, some));
        return failures.length > 0 ? failures : [error as Error];
      }
      for (const rule of rules) this.resting.set(rule, this.game.now() + REST);
      return [error as Error];
    }
  }

  override onClosed() {
    const { game, token, visitor } = this;
    if (visitor !== undefined) {
      game.lastTold.set(visitor, { token, told: game.visits.get(visitor)?.told ?? new Map() });
      game.visits.delete(visitor);
    }
    super.onClosed();
  }

  kickOut(reason: number) {
    this.send(this.encode(CMD_LOGIN_KICKOUT, { reason }));
    this.onClosed();
    this.wire.close();
  }

  private checkToken(request: Received) {
    const { userId, loginTime, token } = requestOf(request, CMD_LOGIN_GAME);
    const answer = (reply: ReplyOf<typeof CMD_LOGIN_GAME>) =>
      this.send(this.encode(CMD_LOGIN_GAME, reply, request.header.count));
    const turn = this.game.beginTurn();
    const account = accountWithId(turn, userId);
    if (!account || this.roleId !== undefined) return answer({ outcome: 'unverified' });
    const roleId = roleOfToken(account, loginTime, token);
    if (roleId === undefined) return answer({ outcome: 'expired' });
    for (const line of this.game.lines) {
      if (line instanceof GameLine && line.roleId === roleId) line.kickOut(LOGGED_IN_ELSEWHERE);
    }
    this.roleId = roleId;
    this.token = token;
    answer({ outcome: 'done', isNew: identity(turn.player(roleId)).isNew ? 1 : 0 });
  }

  private enter(roleId: number, request: Received) {
    const { game } = this;
    game.visits.delete(roleId);
    this.isInPlay = false;
    this.changeKey();
    const player = game.beginTurnOf(roleId);
    for (const hook of hooks.enter) hook(player);
    const record = Object.assign(
      { ...BLANK_RECORD, ip: this.wire.clientAddress },
      ...hooks.loginRecord.map((keys) => keys(player)),
    );
    const last = game.lastTold.get(roleId);
    const told: Told = new Map(this.hasHabit('once') && last?.token === this.token ? last.told : []);
    const pushes: Letter[] = [
      ...firstPushes(player, told, game.onBrokenRule),
      ...player.beforeReply,
      ...player.afterReply,
    ];
    const reply = this.encode(CMD_LOGIN_NEW, { outcome: 'done', record: JSON.stringify(record) }, request.header.count);
    const others = encoded(pushes, this, told, game.onBrokenRule);
    const messages = this.hasHabit('early') ? [...others, reply] : [reply, ...others];
    game.endTurn(player.turn);
    game.visits.set(roleId, { line: this, told });
    game.lastEntered = roleId;
    for (const message of messages) this.send(message);
  }

  private serviceFor({ header, body }: Received) {
    return hooks.services.find(({ command: { id, selector } }) => {
      body.rewind();
      return id === header.id && (selector === undefined || selector === body.readInt());
    });
  }

  /** A bare code, after which a part's selector is repeated so that its listeners know it. */
  private refuseAs(request: Received, code: number) {
    const selector = this.serviceFor(request)?.command.selector;
    const { id, count } = request.header;
    this.send(this.encodeRaw(id, (to) => [code, selector ?? 0].map((value) => to.writeInt(value)), count));
  }

  protected override fail(request: Received) {
    const command = this.serviceFor(request)?.command;
    this.refuseAs(request, command ? failureOf(command) : GENERAL_FAILURE);
  }

  /**
   * Whether whoever asks has heard all that he must not miss. The idle battle asks by itself, so it proves nothing as long as
   * nothing else is asked.
   */
  private hasHeard({ header: { id, key } }: Received) {
    if (this.visitor === undefined || key !== this.key) return false;
    this.isInPlay ||= id !== Command.CMD_FIGHT_AUTOBATTLE;
    return this.isInPlay;
  }

  private answer(roleId: number, request: Received) {
    const service = this.serviceFor(request);
    if (!service) return this.refuse(request);
    const { command } = service;
    const { count } = request.header;
    const player = this.game.beginTurnOf(roleId);
    identity(player).isNew = false;
    if (this.hasHeard(request)) forgetHeard(player);
    const answer = service.answer(player, readRequest(request.body, command) ?? {});
    if (!answer) return this.game.endTurn(player.turn);
    const body = replyFrom(answer);
    if (!service.saving.includes(String(body.outcome))) return this.send(this.encode(command, body, count));

    const wasVisiting = this.visitor !== undefined;
    this.game.endTurn(player.turn, { playerId: roleId, message: command, body, count });
    // A request that waited out a lost line comes ahead of the login record, which will carry the totals.
    if (!wasVisiting) this.send(this.encode(command, body, count));
  }
}
