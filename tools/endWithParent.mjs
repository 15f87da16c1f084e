// Imported by a program that must not go on alone when whoever has started it is killed.
const LOOK_MS = 500;

const parent = process.ppid;
setInterval(() => process.ppid === parent || process.kill(process.pid, 'SIGKILL'), LOOK_MS).unref();
