import { fetchAhead, showFirstScreen } from './login/firstScreen';
import { startUp } from './startup/startUp';

void startUp(fetchAhead).then(showFirstScreen);
