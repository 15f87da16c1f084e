const { env } = process;

/** The settings of the local server, from environment variables. */
export const serverSettings = {
  /** The account that reaches everything. */
  demoAccount: env.DEMO_ACCOUNT ?? 'demo',
  demoPassword: env.DEMO_PASSWORD ?? 'demo',
  /** The accounts whose new roles are led through the beginner's guide: all, unless given. */
  guidedAccounts: new RegExp(env.GUIDED_ACCOUNTS ?? ''),
  /** Keys of the roster: the line-up of a new role that is spared the guide, front row first. */
  startingGenerals: (env.STARTING_GENERALS ?? 'machao,lingtong,weiyan,huangzhong,zhangbao,lusu').split(','),
};
