#pragma once
// What the screens of the main scene are opened with.
#include <string>

#include "game/base/view_name.hpp"
#include "message/record.hpp"

VIEW_NAME(FIRST_CHARGE, "main.FristRechargeUi")
VIEW_NAME(FUNBENVIEW, "main.FubenView")
VIEW_NAME(HEAD, "HeadView")
VIEW_NAME(HORN, "main.HornView")
VIEW_NAME(LEVEL_TASK, "main.LeveLView")
VIEW_NAME(LOADING_VIEW, "main.Loading")
VIEW_NAME(MAIN, "main.MainView")
VIEW_NAME(MAIN_TOP_LAYER, "main.MainTopLayerView")
VIEW_NAME(NEWS_VIEW, "main.NewsView")
VIEW_NAME(PRIVATEEMAIL, "main.PrivateEmailView")
VIEW_NAME(SYS_GONGGAO, "main.NoticesView")

struct LetterTo {  // PRIVATEEMAIL
    Id64 roleId;
    std::string name;
    Id64 answers{};   // the letter that he has sent
    bool answered{};  // once more
};
