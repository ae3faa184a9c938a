#pragma once
// Pictures that are painted, not stored.

class Files;
class PaintedPictures;
class Pictures;
struct Size;

void addPainters(Pictures& pictures, const Files& files, Size screen);
// The landscapes of all screens, before the player comes there for the first time.
void paintLandscapes(PaintedPictures& painted, const Files& files, Size screen);
void addLights(Pictures& pictures, const Files& files);
