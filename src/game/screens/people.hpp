#pragma once
// What the screens of chat and friends are opened with. FRIENDINFO takes the `PlayerCardReply`.
#include <functional>
#include <string>

struct WhisperTo {  // CHATTING
    std::string name;
};
struct ChatOverMap {};  // CHATTING: it leads back to the world map
struct FaceWanted {     // FACIALS
    std::function<void(const std::string& face)> chosen;
};
