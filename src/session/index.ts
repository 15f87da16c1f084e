import './pushes';

export * from './chat';
export * from './currencies';
export * from './gameData';
export * from './hold';
export * from './loadGameData';
export * from './queries';
export * from './setters';
