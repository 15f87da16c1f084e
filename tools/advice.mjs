const DEFAULT_PORT = 5173;
/** Where the game is played. */
export const port = Number(process.env.PORT || DEFAULT_PORT);

/** What was asked for may be no port at all, or one of the system's. */
export const otherPort = `PORT=${(port > 1023 && port < 65535 ? Math.floor(port) : DEFAULT_PORT) + 1}`;

/**
 * For what whoever starts the game can mend.
 * @param {NodeJS.ErrnoException} error
 * @returns {string | undefined} nothing for a fault of our own
 */
function adviceFor({ code = '', syscall, message }) {
  if (code === 'EADDRINUSE') return `Port ${port} is taken by another program. Use another, such as ${otherPort}`;
  if (syscall === 'listen' || code === 'ERR_SOCKET_BAD_PORT') {
    return `PORT=${process.env.PORT} cannot be used: ${message}`;
  }
  if (code === 'ENOSPC') return `The disk is full: ${message}`;
  // Where nothing can be written, Node.js misses the folder that it was to make with its parents.
  const isReadOnly = code === 'EROFS' || (code === 'ENOENT' && syscall === 'mkdir');
  if (isReadOnly || ['EACCES', 'EPERM'].includes(code)) {
    return `The game may not write its files, perhaps because another user has started it before: ${message}`;
  }
}

/**
 * Ends the program with one sentence where there is advice, and with the trace of a fault of our own.
 * @returns {never}
 */
export function giveUp(error, advice = adviceFor(error)) {
  if (!advice) throw error;
  console.error(advice);
  process.exit(1);
}
