#pragma once
// Pictures that are painted, not stored.

class Files;
class Pictures;

void addPainters(Pictures& pictures, const Files& files);
void addLights(Pictures& pictures, const Files& files);
