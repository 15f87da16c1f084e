let loading: Promise<unknown> | undefined;

/**
 * The code of all features is a bundle of its own, so that the login need not wait for it. The login screen sets it on
 * its way; whoever leaves the login awaits it. After a failure the next call tries again.
 */
export async function loadGameCode(): Promise<void> {
  loading ??= import('../game').catch((error) => {
    loading = undefined;
    throw error;
  });
  await loading;
}
