const { env } = process;

/** The settings of the local server, from environment variables. */
export const serverSettings = {
  /** The account that reaches everything. */
  demoAccount: env.DEMO_ACCOUNT ?? 'demo',
  demoPassword: env.DEMO_PASSWORD ?? 'demo',
  /** Keys of the roster: the line-up of a new role, front row first. */
  startingGenerals: (env.STARTING_GENERALS ?? 'machao,lingtong,weiyan,huangzhong,zhangbao,lusu').split(','),
};
