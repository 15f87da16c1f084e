/*
 * Turns a log-in request into an account and a start request into an entry to a game server, at
 * once or after a queue. A log-in that succeeds leaves its account id on the line, and letting a
 * client in depends on that id, so a start without an earlier log-in ends in a failure. The queue
 * is line state too: a start request sets or clears it, and the tick counts it down until the
 * client is let in. Outcomes ordered from the console pass through the same methods, so they reach
 * the client in the shape of true answers.
 */
import type { CommandDefinition, OutcomeOf, RequestOf } from '@/core/net';
import { type Received, UNASKED } from '@/core/net/frames';
import { failureOf, outcomeWith, readRequest } from '@/core/net/messages';
import {
  ACCOUNT_TYPE,
  CMD_ACCOUNT_LOGIN,
  CMD_ACCOUNT_QUIT_QUEEN,
  CMD_ACCOUNT_START,
  SERVER_STATE,
} from '@/login/messages';
import type { Turn } from '../core/player';
import { announcement } from '../features/announcement';
import { accountWithId, grantEntry, logIn, openGuest, rememberDevice } from './accounts';
import type { Game } from './game';
import { Line, type Wire } from './line';
import { CROWDED_SERVER, RECOMMENDED_SERVER, SERVERS, serversNow } from './serverList';

const LONGEST_CREDENTIAL = 128;
/**
 * The first answer tells place 5, the next four ticks tell 4, 3, 2 and 1, and the fifth tick lets
 * the client in.
 */
const QUEUE_LENGTH = 5;
const MAINTENANCE = '服务器维护中，请稍后再来';
const BANNED = '该账号已被封禁';

type LoginOutcome = OutcomeOf<typeof CMD_ACCOUNT_LOGIN>;
type StartOutcome = OutcomeOf<typeof CMD_ACCOUNT_START>;

/**
 * The cast hides that a command may have no request body, so pass only commands that define one.
 */
export const requestOf = <C extends CommandDefinition>({ body }: Received, command: C) =>
  readRequest(body, command) as RequestOf<C>;

/**
 * Gives either an account with its secret or the bare name of an outcome; `logIn` tells the two
 * apart by the type.
 */
function identify(turn: Turn, request: RequestOf<typeof CMD_ACCOUNT_LOGIN>) {
  const { accountType, userName, passWord, channel, channelData } = request;
  if (accountType === ACCOUNT_TYPE.GUEST) {
    const account = openGuest(turn);
    return { account, secret: rememberDevice(account) };
  }
  // No channel can be asked from here, so the first key that comes with a channel's user id becomes its password.
  const { uid, key } = channelData;
  // Channel `x` with user id 7 becomes the name `x:7`, so equal ids from two channels stay apart.
  // If either the id or the key is missing, the typed name and password count instead.
  const [name, password] = uid && key ? [`${channel}:${uid}`, String(key)] : [userName, passWord];
  if (name === '' || password === '') return 'unverified';
  // The channel's prefix counts towards the length; exactly 128 still passes.
  if (Math.max(name.length, password.length) > LONGEST_CREDENTIAL) return 'failed';
  return logIn(turn, name, password) ?? 'wrongPassword';
}

/** A client at the login server: account, server list, queue. */
export class LoginLine extends Line {
  private accountId: number | undefined;
  private queue: { sid: number; place: number } | undefined;

  constructor(
    private readonly game: Game,
    wire: Wire,
  ) {
    super(game, wire);
  }

  protected serve(request: Received, forcedCode: number | undefined) {
    const { id, count } = request.header;
    const command = [CMD_ACCOUNT_LOGIN, CMD_ACCOUNT_START].find((known) => known.id === id);
    // A forced code that this command has an outcome for goes on as that outcome, with a full
    // body. Any other is sent bare, and nothing is served.
    const isListed = command && outcomeWith(command, forcedCode);
    if (forcedCode !== undefined && !isListed) this.refuse(request, forcedCode);
    else if (id === CMD_ACCOUNT_LOGIN.id)
      this.logIn(requestOf(request, CMD_ACCOUNT_LOGIN), count, outcomeWith(CMD_ACCOUNT_LOGIN, forcedCode));
    else if (id === CMD_ACCOUNT_START.id)
      this.start(requestOf(request, CMD_ACCOUNT_START).sid, count, outcomeWith(CMD_ACCOUNT_START, forcedCode));
    else if (id === CMD_ACCOUNT_QUIT_QUEEN.id) this.queue = undefined;
    else this.refuse(request);
  }

  protected override fail(request: Received) {
    // The general failure is this command's word for a wrong password.
    if (request.header.id === CMD_ACCOUNT_LOGIN.id) this.refuse(request, failureOf(CMD_ACCOUNT_LOGIN));
    else super.fail(request);
  }

  tick() {
    if (!this.queue) return;
    if (--this.queue.place > 0) this.answerStart(this.queue.sid, UNASKED, 'queued');
    else this.letIn(this.queue.sid, UNASKED);
  }

  private logIn(request: RequestOf<typeof CMD_ACCOUNT_LOGIN>, count: number, forced: LoginOutcome | undefined) {
    const turn = this.game.beginTurn();
    const result = forced ?? identify(turn, request);
    const message = result === 'banned' ? BANNED : result === 'maintenance' ? MAINTENANCE : '';
    const answer = (outcome: LoginOutcome, fields = {}) => {
      const body = { outcome, message, announcement: announcement({ turn }), ...fields };
      this.send(this.encode(CMD_ACCOUNT_LOGIN, body, count));
    };
    // No account was found or one was not looked for: the turn is not ended, and `accountId` keeps
    // what an earlier log-in put there.
    if (typeof result === 'string') return answer(result);

    const { account, secret } = result;
    // Ended before the id is kept and the client hears of success: if this throws, the request is
    // answered as failed.
    this.game.endTurn(turn);
    this.accountId = account.id;
    answer('done', {
      userId: account.id,
      userName: account.name,
      passWord: secret,
      isNew: account.roles.length === 0 ? 1 : 0,
      recommended: [RECOMMENDED_SERVER],
      entered: account.roles.map(({ sid }) => sid),
      servers: serversNow(turn),
    });
  }

  private start(sid: number, count: number, forced: StartOutcome | undefined) {
    const server = SERVERS.find((candidate) => candidate.sid === sid);
    // Any new start request gives up the place held so far, even if it is then turned down.
    this.queue = undefined;
    if (forced && forced !== 'queued') return this.answerStart(sid, count, forced, { message: MAINTENANCE });
    if (!server) return this.answerStart(sid, count, 'unknown');
    if (server.state === SERVER_STATE.MAINTENANCE)
      return this.answerStart(sid, count, 'maintenance', { message: MAINTENANCE });
    // A forced `queued` makes any server that is known and not in maintenance behave like the
    // crowded one.
    if (sid !== CROWDED_SERVER && !forced) return this.letIn(sid, count);
    this.queue = { sid, place: QUEUE_LENGTH };
    this.answerStart(sid, count, 'queued');
  }

  private letIn(sid: number, count: number) {
    // Cleared first, because `answerStart` reads the place from here and must now tell 0.
    this.queue = undefined;
    const turn = this.game.beginTurn();
    const account = this.accountId === undefined ? undefined : accountWithId(turn, this.accountId);
    if (!account) return this.answerStart(sid, count, 'failed');
    const entry = grantEntry(turn, account, sid);
    this.game.endTurn(turn);
    this.answerStart(sid, count, 'done', { address: this.wire.gameAddress, ...entry });
  }

  /**
   * `fields` come last, so they replace the defaults, such as the empty message.
   */
  private answerStart(sid: number, count: number, outcome: StartOutcome, fields = {}) {
    const servers = serversNow(this.game.beginTurn());
    const body = { outcome, sid, servers, message: '', place: this.queue?.place ?? 0, ...fields };
    this.send(this.encode(CMD_ACCOUNT_START, body, count));
  }
}
