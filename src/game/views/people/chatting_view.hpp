#pragma once
// The chat: the world, the guild, and whispers. What was said while it was closed is read here.
#include "game/cache/chat_cache.hpp"
#include "game/manager/view.hpp"
#include "game/screens/people.hpp"
#include "game/widgets/page_button.hpp"

class ChattingView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void onCloseHandler() override;

private:
    void setSelfChatPlayerInfo(const WhisperTo& to);
    void setBigWorld(const ChatOverMap& map);
    bool openTab(int tab);
    void receiveMsg();
    void file(const ChatRecord& record);
    void addRow(const ChatRecord& record);
    void followTheTalk();

    std::string whyMute() const;
    void send();
    void holdBack(const ChatAsk& message);  // only its writer sees it
    void showFaces();

    bool isWorld() const { return tab_ == ChatCache::world || tab_ == ChatCache::all; }
    chat::Channel channel() const { return isWorld() ? chat::world : static_cast<chat::Channel>(tab_); }

    PageButton tabs_;
    ListView* list_{};
    TextField *words_{}, *addressee_{};
    int tab_{ChatCache::world};
    bool autoScroll{true}, overMap_{};
    Timer follows_;
};
