/** For the host's page: runs scripts one after another, up to the first empty address. A failure ends the chain. */
export function loadSdk(addresses: readonly string[] | undefined, done: () => void) {
  const [address, ...rest] = addresses ?? [];
  if (address !== undefined) console.log(`loading:${address}`);
  if (!address) return done();
  const script = document.createElement('script');
  script.src = address;
  script.onload = () => loadSdk(rest, done);
  script.onerror = () => console.error(`Could not load ${address}`);
  document.body.append(script);
}
