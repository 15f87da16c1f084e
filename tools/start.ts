import { createServer } from 'vite';

const port = Number(process.env.PORT ?? 5173);
const page = await createServer({ server: { port, strictPort: true } });
await page.listen();
console.log(`http://localhost:${port}`);
