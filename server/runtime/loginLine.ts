import type { CommandDefinition, RequestOf } from '@/core/net';
import { type Received, UNASKED } from '@/core/net/frames';
import { readRequest } from '@/core/net/messages';
import {
  ACCOUNT_TYPE,
  CMD_ACCOUNT_LOGIN,
  CMD_ACCOUNT_QUIT_QUEEN,
  CMD_ACCOUNT_START,
  LOGIN_ACCOUNT_RESULT,
  QUEUED,
  SERVER_STATE,
} from '@/login/messages';
import type { Turn } from '../core/player';
import { announcement } from '../features/announcement';
import { accountWithId, grantEntry, logIn, newSecret, openAccount, rememberDevice } from './accounts';
import type { Game } from './game';
import { Line, type Wire } from './line';
import { CROWDED_SERVER, RECOMMENDED_SERVER, SERVERS } from './serverList';

const LONGEST_CREDENTIAL = 128;
const QUEUE_LENGTH = 5;
const START = { NOT_LOGGED_IN: 2, NO_SUCH_SERVER: 3, CLOSED: 5 };
const MAINTENANCE = '服务器维护中，请稍后再来';
const BANNED = '该账号已被封禁';

export const requestOf = <C extends CommandDefinition>({ body }: Received, command: C) =>
  readRequest(body, command) as RequestOf<C>;

function identify(turn: Turn, request: RequestOf<typeof CMD_ACCOUNT_LOGIN>) {
  const { accountType, userName, passWord, channel, channelData } = request;
  if (accountType === ACCOUNT_TYPE.GUEST) {
    const account = openAccount(turn, `guest-${newSecret().slice(0, 8)}`);
    return { account, secret: rememberDevice(account) };
  }
  // No channel can be asked from here, so the first key that comes with a channel's user id becomes its password.
  const { uid, key } = channelData;
  const [name, password] = uid && key ? [`${channel}:${uid}`, String(key)] : [userName, passWord];
  if (name === '' || password === '') return LOGIN_ACCOUNT_RESULT.TYPE_SDK_FAIL;
  if (Math.max(name.length, password.length) > LONGEST_CREDENTIAL) return LOGIN_ACCOUNT_RESULT.TYPE_ERROR;
  return logIn(turn, name, password) ?? LOGIN_ACCOUNT_RESULT.TYPE_PWD_ERROR;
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
    if (id === CMD_ACCOUNT_LOGIN.id) this.logIn(requestOf(request, CMD_ACCOUNT_LOGIN), count, forcedCode);
    else if (id === CMD_ACCOUNT_START.id) this.start(requestOf(request, CMD_ACCOUNT_START).sid, count, forcedCode);
    else if (id === CMD_ACCOUNT_QUIT_QUEEN.id) this.queue = undefined;
    else this.refuse(request);
  }

  protected override fail(request: Received) {
    // The general failure is this command's word for a wrong password.
    if (request.header.id === CMD_ACCOUNT_LOGIN.id) this.refuse(request, LOGIN_ACCOUNT_RESULT.TYPE_ERROR);
    else super.fail(request);
  }

  tick() {
    if (!this.queue) return;
    if (--this.queue.place > 0) this.answerStart(this.queue.sid, UNASKED, { code: QUEUED });
    else this.letIn(this.queue.sid, UNASKED);
  }

  private logIn(request: RequestOf<typeof CMD_ACCOUNT_LOGIN>, count: number, forcedCode: number | undefined) {
    const turn = this.game.beginTurn();
    const result = forcedCode ?? identify(turn, request);
    const message =
      result === LOGIN_ACCOUNT_RESULT.TYPE_BAN_ACCOUNT
        ? BANNED
        : result === LOGIN_ACCOUNT_RESULT.TYPE_WEIHU
          ? MAINTENANCE
          : '';
    const answer = (fields: object) =>
      this.send(this.encode(CMD_ACCOUNT_LOGIN, { message, announcement: announcement({ turn }), ...fields }, count));
    if (typeof result === 'number') return answer({ code: result });

    const { account, secret } = result;
    this.game.endTurn(turn);
    this.accountId = account.id;
    answer({
      code: LOGIN_ACCOUNT_RESULT.TYPE_SUCCESS,
      userId: account.id,
      userName: account.name,
      passWord: secret,
      isNew: account.roles.length === 0 ? 1 : 0,
      recommended: [RECOMMENDED_SERVER],
      entered: account.roles.map(({ sid }) => sid),
      servers: SERVERS,
    });
  }

  private start(sid: number, count: number, forcedCode: number | undefined) {
    const server = SERVERS.find((candidate) => candidate.sid === sid);
    this.queue = undefined;
    if (forcedCode !== undefined && forcedCode !== QUEUED)
      return this.answerStart(sid, count, { code: forcedCode, message: MAINTENANCE });
    if (!server) return this.answerStart(sid, count, { code: START.NO_SUCH_SERVER });
    if (server.state === SERVER_STATE.MAINTENANCE)
      return this.answerStart(sid, count, { code: START.CLOSED, message: MAINTENANCE });
    if (sid !== CROWDED_SERVER && forcedCode !== QUEUED) return this.letIn(sid, count);
    this.queue = { sid, place: QUEUE_LENGTH };
    this.answerStart(sid, count, { code: QUEUED });
  }

  private letIn(sid: number, count: number) {
    this.queue = undefined;
    const turn = this.game.beginTurn();
    const account = this.accountId === undefined ? undefined : accountWithId(turn, this.accountId);
    if (!account) return this.answerStart(sid, count, { code: START.NOT_LOGGED_IN });
    const entry = grantEntry(turn, account, sid);
    this.game.endTurn(turn);
    this.answerStart(sid, count, { code: 1, address: this.wire.gameAddress, ...entry });
  }

  private answerStart(sid: number, count: number, fields: object) {
    const common = { sid, servers: SERVERS, message: '', place: this.queue?.place ?? 0 };
    this.send(this.encode(CMD_ACCOUNT_START, { ...common, ...fields }, count));
  }
}
