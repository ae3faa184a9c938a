// Paints the field between two camps.
import { paintHouse } from './rooms/paint.mjs';
import { rooms } from './rooms/war_field.mjs';

export const make = (folder) => paintHouse(folder, rooms);
