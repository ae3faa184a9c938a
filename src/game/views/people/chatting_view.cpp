// The chat: the world, the guild, and whispers. What was said while it was closed is read here.
#include "game/cache/chat_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/main_events.hpp"
#include "game/common/markup.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/common/writing.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/chat_proxy.hpp"
#include "game/screens/people.hpp"
#include "game/widgets/message_item.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/words.hpp"
#include "platform/layout.hpp"
#include "platform/placement.hpp"
#include "platform/tones.hpp"

namespace {

// Shows one chat tab at a time and sends what the player writes there. New records are taken from
// the cache in receiveMsg, stored by file and drawn by addRow. openTab rebuilds the list from the
// stored records and then takes those still waiting. send checks the message and passes it to the
// proxy or to holdBack. tab_ steers all of this: which channel is read, where records are stored
// and to whom a message goes.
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
    // The world tab and the tab for all both read the world channel. For the others the tab number
    // is used as the channel, so the two enumerations must agree there.
    chat::Channel channel() const { return isWorld() ? chat::world : static_cast<chat::Channel>(tab_); }

    PageButton tabs_;
    ListView* list_{};
    TextField *words_{}, *addressee_{};
    int tab_{ChatCache::world};
    // autoScroll is off while the player has dragged away from the newest rows. overMap_ decides
    // how the view closes.
    bool autoScroll{true}, overMap_{};
    // Holds the pending step of followTheTalk; a new row puts its own in that place.
    Timer follows_;
};

BADGE(chat, [] { return cache::Chat().unread(); })

constexpr int silenced = 20010115;

// A title of 0 has no icon; addRow hides the picture when the name is empty.
std::string titleIcon(std::int32_t title) { return title ? conf::Title().getIcon(title) : ""; }

// Whatever the template says.
void setHeight(Node& row, float height) {
    // The placement is copied before it is changed, so the one the row came with keeps its height.
    auto rule = std::make_shared<Placement>(*row.placement());
    rule->y.size = Length{.points = height};
    row.setPlacement(std::move(rule));
    // The size is also set directly, because addRow places the bubble by the row's height right
    // afterwards.
    row.setSize({row.size().width, height});
}

}  // namespace

VIEW(CHATTING, ChattingView)

void ChattingView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&ChattingView::setSelfChatPlayerInfo);
    takes(&ChattingView::setBigWorld);
    list_ = find<ListView>("words");
    words_ = find<TextField>("message");
    addressee_ = find<TextField>("addressee");
    // The buttons are added in the order of the tab numbers, since a tab's number also serves to
    // find its button.
    for (int tab = ChatCache::world; tab <= ChatCache::all; ++tab) {
        tabs_.addButton(find<Button>(text("tab_", tab)));
        tabs_.button(tab)->setTitle(uiText(text("FRIEND_TEXT", tab)));
    }
    tabs_.setBtnCallBack([this](int tab, bool) { return openTab(tab); });
    find("Button_send")->onTap([this] { send(); });
    find("Button_face")->onTap([this] { showFaces(); });
    list_->onDrag([this](TouchPhase, Point offset) {
        constexpr float near = 100;
        // Up to 100 from the end still counts as following: at -40 new rows scroll into view, at
        // -150 the list stays where the player is reading.
        autoScroll = offset.y > -near;
    });
    hear<ChatHeard>([this](const auto&) { receiveMsg(); });
    // The faces take the place of the addressee field, which comes back only if the whisper tab is
    // open by then.
    hear<ViewGone>([this](const ViewGone& gone) {
        if (*gone.name == view::FACIALS) showIf(tab_ == ChatCache::whisper, *find("to"));
    });
    // The words are cleared when the reply comes, not on sending, so a message refused for other
    // reasons can be sent again.
    hear<ChatReply>([this](const auto&) { words_->setText(""); });
    hear<Refused<ChatReply>>([this](const auto& refusal) {
        if (refusal.status == silenced) words_->setText("");
    });
    // onCloseHandler announces the opposite; the two belong together.
    announce(RedBagWish{false});
    // This calls openTab, so the callback and the field pointers must be set before it.
    tabs_.initClick(ChatCache::world);
}

void ChattingView::onCloseSelfView() {
    // Over the map only the chat closes; otherwise the player goes to the main view.
    if (overMap_) closeSelfView();
    else G_mainView();
}
void ChattingView::onCloseHandler() {
    mgr::ViewMgr().closeOpen({view::FACIALS});
    announce(RedBagWish{true});
}

void ChattingView::setSelfChatPlayerInfo(const WhisperTo& to) {
    addressee_->setText(to.name);
    tabs_.initClick(ChatCache::whisper);
}

void ChattingView::setBigWorld(const ChatOverMap&) {
    overMap_ = true;
    announce(PageBarWish{.shown = false});
}

// --- what is said ---

bool ChattingView::openTab(int tab) {
    // Set first, because the steps below ask tab_ for the channel and the reason for silence.
    tab_ = tab;
    autoScroll = true;
    mgr::ViewMgr().closeOpen({view::FACIALS});
    showIf(tab == ChatCache::whisper, *find("to"));
    list_->clear();
    // Stored records are drawn without being stored again. They come before receiveMsg so that the
    // waiting ones end up below them.
    for (const ChatRecord& record : cache::Chat().readData(tab)) addRow(record);
    receiveMsg();
    const std::string reason = whyMute();
    find("empty")->find<Label>("why")->setText(reason.empty() ? uiText("CHAT_EMPTY") : reason);
    // The rows are counted, not the records, because red bags are stored but get no row.
    find("empty")->setVisible(list_->count() == 0);
    return true;
}

void ChattingView::receiveMsg() {
    // Only the channel on show is emptied. The others keep their unread records, which the numbers
    // on the tabs then count.
    for (const ChatRecord& record : cache::Chat().take(channel())) file(record);
    for (const chat::Channel one : {chat::world, chat::guild, chat::whisper})
        tabs_.setNumber(one, cache::Chat().unread(one));
    announce(BadgesChanged{});
}

void ChattingView::file(const ChatRecord& record) {
    // A guild or whisper record goes under its own tab. A world record goes under all, and under
    // world too unless it is a red bag, whichever of the two tabs is open.
    if (!isWorld()) cache::Chat().addData(record, tab_);
    if (isWorld()) cache::Chat().addData(record, ChatCache::all);
    if (isWorld() && record.msgType != ChatRecord::redBag) cache::Chat().addData(record, ChatCache::world);
    addRow(record);
}

// Red bags float about on their own.
void ChattingView::addRow(const ChatRecord& record) {
    if (record.msgType == ChatRecord::redBag) return;
    constexpr float widest = 330, besideHead = 96, belowName = 32, leastHeight = 96;
    const ChatPush& said = record.said;
    // The player is recognised by name; this decides the template, the side of the bubble and what
    // a tap on the head does.
    const bool own = said.roleName == cache::Player().getName();
    Node* row = addCopy(*find(own ? "own" : "theirs"), *list_);
    auto* bubble = row->add<MessageItem>(own);
    bubble->setRuns(
        messageRuns(said.contentStr, {.color = record.msgType == ChatRecord::horn ? tone::gold : tone::bright}),
        widest);
    // A bubble 40 high needs 32 + 40 + 6 = 78, so the row gets the least height of 96; one 100
    // high makes it 138.
    setHeight(*row, std::max(leastHeight, belowName + bubble->size().height + 6));
    // The anchor is the upper outer corner, so the bubble grows down and towards the middle of the
    // row.
    bubble->setAnchor({own ? 1.0F : 0.0F, 1});
    bubble->setPosition({own ? row->size().width - besideHead : besideHead, row->size().height - belowName});
    showPortrait(*row->find("head"), said.vipIcon, said.vipLevel);
    // The player's own whisper shows whom it went to instead of his own name, and so leaves out
    // his title.
    const bool whispers = own && record.chatType == chat::whisper;
    row->find<Label>("name")->setText(whispers ? uiText("FRIEND_TEXT8", {said.toName}) : said.roleName);
    const std::string title = whispers ? "" : titleIcon(said.titleId);
    row->find<Image>("title")->setPicture(title);
    showIf(!title.empty(), *row->find("title"));
    // The id is copied, since the row can outlive the record it was drawn from.
    row->find("head")->onTap([who = said.roleId, own] {
        if (own) G_TipsOfstr(uiText("CHAT_TIPS7"));
        else proxy::Chat().reqFriendInfo(who);
    });
    find("empty")->setVisible(false);
    followTheTalk();
}

void ChattingView::followTheTalk() {
    // The wait gathers rows that come in quick succession. The list is arranged before it scrolls,
    // so that the new rows count towards its end. It is cut to twice the kept number at once, and
    // down to that number only after 1.5 seconds without a new row.
    follows_ = after(0.1, [this] {
        list_->arrange();
        while (list_->count() > 2 * chat::kept) list_->removeRow(0);  // also while nobody pauses
        if (autoScroll) list_->scrollTo(100, 0.5F);
        follows_ = after(1.5, [this] {
            while (list_->count() > chat::kept) list_->removeRow(0);
        });
    });
}

// --- what the player says ---

// On this page; "": he can speak.
std::string ChattingView::whyMute() const {
    const std::int64_t heardFrom = gate("chat_world").integer();
    // The level itself is enough: with a gate of 20, level 19 is refused and 20 may speak.
    if (isWorld() && cache::Player().getLevel() < heardFrom) return uiText("FRIEND_TIPS15", {heardFrom});
    return tab_ == ChatCache::guild && !cache::Player().getGuildId() ? uiText("CHAT_TIPS8") : "";
}

void ChattingView::send() {
    mgr::ViewMgr().closeOpen({view::FACIALS});
    if (const std::string reason = whyMute(); !reason.empty()) return G_TipsOfstr(reason);
    // Empty outside the whisper tab, so the check of its length passes there.
    const std::string to = tab_ == ChatCache::whisper ? addressee_->text() : "";
    if (countCharacters(to) > chat::longestName) return G_TipsOfstr(uiText("CHAT_TIPS9"));
    // A name made only of blanks counts as no addressee.
    if (tab_ == ChatCache::whisper && trimmed(to).empty()) return G_TipsOfstr(uiText("CHAT_TIPS1"));
    // The guild id is filled in only on the guild tab and the addressee only for whispers; on the
    // world tabs both stay empty.
    const ChatAsk message{words_->text(), tab_ == ChatCache::guild ? cache::Player().getGuildId() : Id64(), to};
    if (!isFitToSend(message.contentStr, chat::message)) return;
    if (checkChatWords(message.contentStr)) holdBack(message);
    else proxy::Chat().sendMessage(message);
}

void ChattingView::holdBack(const ChatAsk& message) {
    const PlayerCache& player = cache::Player();
    // The record is built from the player's own data, so file and addRow treat it like one that
    // was received and place it on his side.
    file({ChatRecord::text,
          channel(),
          {.chatType = channel(),
           .contentStr = message.contentStr,
           .roleId = player.getRoleId(),
           .roleName = player.getName(),
           .vipLevel = player.getVip(),
           .power = player.getPower(),
           .vipIcon = player.getHead(),
           .toName = message.roleName}});
    // Nothing was sent, so no reply will clear the field.
    words_->setText("");
}

void ChattingView::showFaces() {
    // The button works both ways: a second tap closes the faces.
    if (mgr::ViewMgr().isOpen(view::FACIALS)) return mgr::ViewMgr().closeView(view::FACIALS.key);
    showIf(false, *find("to"));  // they take its place
    // The field is held through a Ref and tested on each face, because the chat may be gone while
    // the faces are still open.
    mgr::ViewMgr().showView(view::FACIALS, FaceWanted{[field = Ref(words_)](const std::string& face) {
                                if (field) addFace(*field, face);
                            }});
}
