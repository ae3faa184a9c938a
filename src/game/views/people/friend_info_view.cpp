// The card of another player, and what can be done about him.
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/people_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/screens/people.hpp"
#include "game/screens/red_bags.hpp"
#include "game/widgets/portrait.hpp"
#include "message/compare.hpp"
#include "message/people.hpp"
#include "platform/tones.hpp"

namespace {

// Shows one player's card and offers to befriend, compare, write, whisper or block. setData keeps
// the reply in card_, and the handlers read the role id, the name and the flags from there, so
// they act on a snapshot that changes only when setData runs again. Letters and whispers have to
// pass isWelcome first. What a handler still needs after closeSelfView is copied out of card_
// beforehand.
class FriendInfoView : public BaseView {
public:
    void init() override;

private:
    void setData(const PlayerCardReply& card);
    void makeOrPart();
    void write();
    void whisper();
    void block();
    bool isWelcome(const char* refusal) const;

    PlayerCardReply card_;
};

void closeRedBags() { mgr::ViewMgr().closeOpen({view::REDBAG_DETAIL, view::RECEIVE_REDBAG}); }

}  // namespace

VIEW(FRIENDINFO, FriendInfoView)

void FriendInfoView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    takes(&FriendInfoView::setData);
    find("Button_friend")->onTap([this] { makeOrPart(); });
    find("Button_compare")->onTap([this] { compareWith(card_.roleId); });
    find("Button_letter")->onTap([this] { write(); });
    find("Button_whisper")->onTap([this] { whisper(); });
    find("Button_block")->onTap([this] { block(); });
    find("Button_fight")->onTap([] { G_TipsOfstr(uiText("NOOPEN")); });
    // Closing waits for the reply, so the card stays where it is if none comes.
    hear<CompareReply>([this](const auto&) {
        closeRedBags();
        closeSelfView();
    });
    // card_.isFriend remains false, as the other one has only been asked; the disabled button
    // keeps the invitation from being sent twice from this card.
    hear<BefriendReply>([this](const auto&) {
        find<Button>("Button_friend")->setTitle(uiText("FRIEND_ASKED"));
        find<Button>("Button_friend")->setEnabled(false);
    });
}

void FriendInfoView::setData(const PlayerCardReply& card) {
    card_ = card;
    showPortrait(*find("head"), card.vipIcon, card.vipLevel, card.power);
    find<Label>("name")->setText(card.roleName);
    find<Label>("level")->setText(text("Lv.", card.roleLevel));
    find<Label>("power")->setText(G_FormatPower(card.power));
    find<Label>("guild")->setText(card.guildName.empty() ? uiText("HSUI_DESC38") : card.guildName);
    find<Label>("seen")->setText(uiText(card.isOnline ? "HSUI_DESC17" : "HSUI_DESC18"));
    find<Label>("seen")->setColor(card.isOnline ? tone::good : tone::faint);
    find<Button>("Button_friend")->setTitle(uiText(card.isFriend ? "HSUI_DESC20" : "HSUI_DESC19"));
    find<Button>("Button_block")->setTitle(uiText(card.blackName ? "FRIEND_TIPS23" : "FRIEND_TIPS22"));
}

// Tells and answers in one step: with blackName set it shows the text under the given key and
// returns false, so the caller only has to return.
bool FriendInfoView::isWelcome(const char* refusal) const {
    if (card_.blackName) G_TipsOfstr(uiText(refusal));
    return !card_.blackName;
}

// An invitation goes out at once and leaves the card open. Parting is confirmed first, and the
// card makes way for that question.
void FriendInfoView::makeOrPart() {
    if (!card_.isFriend) return proxy::Friend().reqInvitationFriend(card_.roleId);
    const std::vector<TipsPiece> question{
        {uiText("FRIEND_TEXT18")}, {card_.roleName, tone::marked}, {uiText("FRIEND_TEXT19")}};
    closeSelfView();
    // The id and the name are captured as copies because the card is already closed when the
    // player answers.
    showTips({.pieces = question,
              .sure = {[who = card_.roleId, called = card_.roleName] { proxy::Friend().reqDelFriend(who, called); }},
              .cancels = true,
              .surestr = uiText("HSUI_DESC12"),
              .cancelstr = uiText("HSUI_DESC21")});
}

void FriendInfoView::write() {
    if (!isWelcome("FRIEND_TIPS21")) return;
    // The letter is opened while card_ can still be read; the card closes last.
    mgr::ViewMgr().showView(view::PRIVATEEMAIL, LetterTo{card_.roleId, card_.roleName});
    closeRedBags();
    closeSelfView();
}

void FriendInfoView::whisper() {
    if (!isWelcome("FRIEND_TIPS20")) return;
    const WhisperTo to{card_.roleName};
    closeRedBags();
    closeSelfView();
    // An open chat needs only the goTo at the end. A closed one is opened first by a goTo without
    // data, and only if that returns true does the second one hand over the name.
    if (mgr::ViewMgr().isOpen(view::CHATTING) || goTo(view::CHATTING)) goTo(view::CHATTING, to);
}

// The flag that chose the button's title also chooses the direction here. The card closes without
// waiting for an answer, so it doesn't go on showing the old title.
void FriendInfoView::block() {
    if (card_.blackName) proxy::Friend().unblock(card_.roleId, true);
    else proxy::Friend().block(card_.roleId);
    closeSelfView();
}
