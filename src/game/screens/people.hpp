#pragma once
// What the screens of chat and friends are opened with. FRIENDINFO takes the `PlayerCardReply`.
#include <functional>
#include <string>

#include "game/base/view_name.hpp"

VIEW_NAME(CHATTING, "friends.ChattingView")
VIEW_NAME(FACIALS, "friends.FacialsView")
VIEW_NAME(FRIEND, "friends.FriendView")
VIEW_NAME(FRIENDINFO, "friends.FriendInfoView")

struct WhisperTo {  // CHATTING
    std::string name;
};
struct ChatOverMap {};  // CHATTING: it leads back to the world map
struct FaceWanted {     // FACIALS
    std::function<void(const std::string& face)> chosen;
};
