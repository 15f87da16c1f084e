import { showFirstScreen } from './login/firstScreen';
import { startUp } from './startup/startUp';

void startUp().then(showFirstScreen);
