#pragma once
void G_RestGame();  // nobody plays: all state is empty again and the game clock stands still
