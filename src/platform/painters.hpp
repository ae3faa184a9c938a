#pragma once
// Pictures that are painted, not stored.

class Files;
class Pictures;
struct Size;

void addPainters(Pictures& pictures, const Files& files, Size screen);
void addLights(Pictures& pictures, const Files& files);
