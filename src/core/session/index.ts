import './pushes';

export * from './bought';
export * from './chat';
export * from './currencies';
export * from './gameData';
export * from './hold';
export * from './loadGameData';
export * from './messages';
export * from './queries';
export * from './records';
export * from './setters';
export * from './tipTypes';
