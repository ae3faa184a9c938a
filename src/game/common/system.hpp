#pragma once
// What serves the client as a whole.
#include <string_view>

class BaseView;

// A background that covers screens of any shape. Returns its scale.
float G_FitScreen(BaseView& view, std::string_view child);
// Before another login: empty caches, and the game clock stands still.
void G_RestGame();
// Pictures that nobody shows any more.
void G_ClearTexture____();
