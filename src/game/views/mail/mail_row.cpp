/*
 * Turns one MailRecord into a filled row of the mail list. showMail() writes the title, age and
 * words, and shows either a stamp or the gifts. What the buttons do is worked out apart from the
 * widgets: deedsOf() picks by mail type a function that returns Deeds, and showDeed() puts them on
 * the left and right button. The actions capture copies of what they need, so they do not depend
 * on the record after the row is filled.
 */
#include "game/views/mail/mail_row.hpp"

#include "game/common/entrances.hpp"
#include "game/common/markup.hpp"
#include "game/common/navigation.hpp"
#include "game/common/trials.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/mail_proxy.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/tournament.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/calendar.hpp"
#include "platform/layout.hpp"

namespace {

using Told = MailStateAsk::Told;

// What one button says, what a tap does, and whether it can be tapped. A default Deed has an empty
// title and so hides its button.
struct Deed {
    std::string title;  // "": there is no such button
    std::function<void()> act{};
    bool possible{true};
};
// The right button comes first, so a single deed in braces lands there and the left one stays
// hidden.
struct Deeds {
    Deed right, left{};
};

// Returns the request as a function and sends nothing itself. It holds the id and not the mail,
// and told travels along with the request.
std::function<void()> setTo(const MailRecord& mail, mail::State state, Told told = Told::gains) {
    return [id = mail.mailId, state, told] { proxy::Mail().sendGet(id, state, told); };
}

Deeds ofReward(const MailRecord& mail) {
    // The title depends on both answers: with items GET, then GET_OVER once done; without items
    // DEC2, then DEC3. Once done the button stays visible but is disabled.
    const bool isDone = mail.mState == mail::done, holds = !mail.items.empty();
    const char* title = holds    ? isDone ? "MAILVIEW_GET_OVER" : "MAILVIEW_GET"
                        : isDone ? "MAILVIEW_DEC3"
                                 : "MAILVIEW_DEC2";
    return {{uiText(title), setTo(mail, mail::done), !isDone}};
}

// Reading it takes what is in it.
Deeds ofNotice(const MailRecord& mail) {
    // Unlike ofReward(), the button stays enabled when done, so a notice can be opened again.
    // isDone is fixed when the row is filled and keeps a second request from going out then.
    const bool isDone = mail.mState == mail::done;
    const char* title = !isDone ? "MAILVIEW_DEC2" : mail.items.empty() ? "MAILVIEW_DEC3" : "MAILVIEW_GET_OVER";
    return {{uiText(title), [mail, isDone] {
                 // The last pair of brackets runs the function that setTo() returns; without it
                 // nothing would be sent.
                 if (!isDone) setTo(mail, mail::done, mail.items.empty() ? Told::nothing : Told::done)();
                 mgr::ViewMgr().showView(view::MAILVIEWBACK, mail);
             }}};
}

Deeds ofTournament(const MailRecord& mail) {
    return {{uiText("MAILVIEW_DEC5"), [mail] {
                 // Just an unread mail is marked done; the way to the tournament is open in each
                 // state.
                 if (mail.mState == mail::unread) setTo(mail, mail::done, Told::done)();
                 goTo(view::CONTEST_WIN_MIAN);
             }}};
}

Deeds ofIslands(const MailRecord& mail) {
    return {{uiText("DEC_ERR_06"), [mail] {
                 if (mail.mState == mail::unread) setTo(mail, mail::done)();
                 // The friend's islands open on top only if goTo() succeeded and the mail names a
                 // sender; a sendRoleId of 0 leaves the player at the trial's own screen. The mail
                 // is marked done before that, whatever goTo() returns.
                 if (goTo(view::FUNBENVIEW, trial::islands) && mail.sendRoleId)
                     mgr::ViewMgr().showView(view::DIG_MIAN, FriendsIslands{mail.sendRoleId});
             }}};
}

Deeds ofWish(const MailRecord& mail) {
    // An unread wish offers both buttons, agree on the right and refuse on the left. Afterwards
    // the right one alone remains, disabled, and tells the outcome: agreed for mail::agreed,
    // refused for other states.
    const bool isOpen = mail.mState == mail::unread, isAgreed = isOpen || mail.mState == mail::agreed;
    return {{uiText(isAgreed ? "MAILVIEW_ARGEE" : "MAILVIEW_REF"), setTo(mail, mail::agreed), isOpen},
            {isOpen ? uiText("MAILVIEW_REF") : "", setTo(mail, mail::refused)}};
}

// The title is "小明的来信".
std::string writerOf(const MailRecord& mail) {
    // Cuts off as many bytes as the ending has, without comparing them. If the ending is "的来信", 9
    // of the 15 UTF-8 bytes go and "小明" stays. The min() turns a title shorter than the ending
    // into an empty name, where the unsigned subtraction would otherwise wrap around.
    const std::string ending = uiText("RES_GG_91");
    return mail.titleStr.substr(0, mail.titleStr.size() - std::min(mail.titleStr.size(), ending.size()));
}

Deeds ofLetter(const MailRecord& mail) {
    // The state changes the title and the flag handed to the writing screen, but the button can be
    // tapped in each case.
    const bool isAnswered = mail.mState == mail::agreed;
    const char* title = isAnswered ? "MAILVIEW_DEC7" : mail.mState == mail::refused ? "MAILVIEW_DEC8" : "MAILVIEW_DEC6";
    return {{uiText(title), [to = LetterTo{mail.sendRoleId, writerOf(mail), mail.mailId, isAnswered}] {
                 goTo(view::PRIVATEEMAIL, to);
             }}};
}

Deeds deedsOf(const MailRecord& mail) {
    // Arena, friendship, membership and letter mails get no buttons here when they hold items.
    // Empty Deeds hide both, and so does a type the switch does not know.
    const bool holds = !mail.items.empty();
    switch (mail.mtype) {
        case mail::reward: return ofReward(mail);
        case mail::notice: return ofNotice(mail);
        case mail::tournament: return ofTournament(mail);
        case mail::islands: return ofIslands(mail);
        case mail::arena:
            return holds ? Deeds{} : Deeds{{uiText("MAILVIEW_QJJ"), [] { goTo(view::FUNBENVIEW, trial::arena); }}};
        case mail::friendship:
        case mail::membership: return holds ? Deeds{} : ofWish(mail);
        case mail::letter: return holds ? Deeds{} : ofLetter(mail);
        default: return {};
    }
}

// Sets all four properties each time, so a row used again keeps nothing of the mail it showed
// before.
void showDeed(Button& button, const Deed& deed) {
    button.setVisible(!deed.title.empty());
    button.setTitle(deed.title);
    button.setEnabled(deed.possible);
    button.onTap(deed.act);
}

std::string ageOf(const MailRecord& mail) {
    // The limits themselves belong to the smaller unit: an age of exactly one day is still told in
    // hours, and one of exactly an hour gets the last text.
    if (mail.lastTime > aDay) return uiText("MAILVIEW_MSG_Day", {mail.lastTime / aDay});
    if (mail.lastTime > anHour) return uiText("MAILVIEW_MSG", {mail.lastTime / anHour});
    return uiText("MAILVIEW_MSG_NOLONG");
}

std::shared_ptr<RichText> wordsOf(const MailRecord& mail, float width) {
    std::string words = mail.contentStr;
    // Removes control characters, line breaks among them. The cast matters where char is signed:
    // the bytes of Chinese characters would be negative there, count as less than a space, and be
    // erased too.
    std::erase_if(words, [](char sign) { return static_cast<unsigned char>(sign) < ' ' || sign == '\x7F'; });
    if (mail.mtype == mail::letter) return std::make_shared<RichText>(messageRuns(words), width);
    // Mail with items gets the shorter limit, 35 against 50. Letters returned above and have no
    // limit here.
    const std::size_t twoLines = mail.items.empty() ? 50 : 35;
    return G_Split_Mail(words, {.width = width, .size = 22, .limit = twoLines});
}

// A letter with nothing in it shows who sends such ones.
std::string stampOf(std::int32_t type) {
    const auto stamp = [](const char* motif, int quality) {
        return text("theme:stamp?figure=", motif, "&quality=", quality, "&size=92");
    };
    switch (type) {
        case mail::tournament: return stamp("trophy-cup", 5);
        case mail::arena: return stamp("crossed-swords", 7);
        case mail::islands: return stamp("island", 3);
        case mail::friendship: return stamp("three-friends", 4);
        case mail::membership: return stamp("tower-flag", 2);
        case mail::letter: return stamp("quill-ink", 4);
        default: return stamp("elven-castle", 6);
    }
}

void showGifts(Node& places, const ItemEntries& items) {
    places.setVisible(!items.empty());
    // Counts the items already placed. With two items and five places the first two are filled and
    // the rest hidden; items beyond the last place are not shown.
    std::size_t shown = 0;
    for (const auto& place : places.children()) {
        place->setVisible(shown < items.size());
        if (!place->visible()) continue;
        const ItemEntry& item = items[shown++];
        ItemLook look = rewardLook(item);
        look.still = true;
        showItem(*place, look);
    }
    // Comes after the loop, when it is settled which places are visible.
    placeChildren(places);
}

}  // namespace

// Fills the row from scratch and may be called on the same row again. Texts and visibility are set
// before each rearranging, which works from them.
void showMail(Node& row, const MailRecord& mail) {
    row.find<Label>("title")->setText(text(mail.titleStr, ":"));
    row.find<Label>("age")->setText(ageOf(mail));
    row.find("new")->setVisible(mail.mState == mail::unread);
    rearrangeAround(*row.find("title"));
    auto* stamp = row.find<Image>("stamp");
    stamp->setVisible(mail.items.empty());
    stamp->setPicture(stampOf(mail.mtype));
    Node* body = row.find("body");
    // The words are a new node each time, so the old ones have to go first or they would pile up.
    body->removeChildren();
    // Keeps 98 free for the stamp, whose picture is asked for at size 92. With items there is no
    // stamp, and the words start at 0 and use the whole width.
    const float left = stamp->visible() ? 98 : 0;
    const auto words = wordsOf(mail, body->size().width - left);
    words->setAnchor({0, 1});
    words->setPosition({left, body->size().height});
    body->addChild(words);
    showGifts(*row.find("items"), mail.items);
    const Deeds deeds = deedsOf(mail);
    showDeed(*row.find<Button>("left"), deeds.left);
    showDeed(*row.find<Button>("right"), deeds.right);
    rearrangeAround(*row.find("right"));
}
