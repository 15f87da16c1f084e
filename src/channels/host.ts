import type { Host } from './hostInterface';
import { simulateHost } from './hostSimulator';

export const host: Host = (globalThis as { gameHost?: Host }).gameHost ?? simulateHost();
