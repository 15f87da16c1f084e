/*
 * Adapts the browser's WebSocket to the Socket that the line uses and passes its events on. Any
 * failure reaches the caller through onClose, after openSocket has returned.
 */
import type { Socket, SocketEvents } from '@/session/line/webManager';

/** Opens the platform's own WebSocket. */
export function openSocket(address: string, events: SocketEvents): Socket {
  let socket: WebSocket;
  try {
    socket = new WebSocket(address);
  } catch (error) {
    // A bad address is a line that never opens.
    setTimeout(() => events.onClose(String(error)));
    return { send() {}, close() {} };
  }
  // Without this, binary messages would come as Blobs, and onmessage drops whatever is not an
  // ArrayBuffer.
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.onOpen();
  // Only logged, as the browser fires close after an error.
  socket.onerror = () => console.log('web Socket is onerror');
  socket.onclose = ({ code, reason, wasClean }) =>
    events.onClose(`code = ${code} reason = ${reason}  wasClean = ${wasClean}`);
  socket.onmessage = ({ data }) => {
    if (data instanceof ArrayBuffer) events.onMessage(new Uint8Array(data));
  };
  return socket;
}
