import { startUp } from './startup/startUp';

void startUp();
