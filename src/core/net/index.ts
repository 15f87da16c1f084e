// What a feature needs to define its messages.
export * as Command from './commandIds';
export {
  bool,
  by,
  documentIn,
  exactInt64,
  group,
  int32,
  int64,
  json,
  jsonList,
  jsonOrNothing,
  jsonPartial,
  type MayLackLists,
  parseDocument,
  repeated,
  string,
  tail,
} from './fields';
export { beforeAll, fought, silent } from './handlers';
export {
  type AnswerOf,
  type AskHandlers,
  type CommandDefinition,
  type CommandId,
  command,
  type FightOf,
  fightEnds,
  type Handlers,
  type Message,
  notice,
  type OutcomeOf,
  type PushDefinition,
  type PushOf,
  part,
  push,
  type ReplyOf,
  type ReplyWith,
  type RequestOf,
} from './messages';
export { PUSH_TYPE } from './pushTypes';
