#pragma once
// What one screen was painted upon serves the next: memory that comes fresh from the system is slow to reach.

void keepFreeMemory();     // from now on, up to a limit
void returnSpareMemory();  // all that is free, once it is more than that
