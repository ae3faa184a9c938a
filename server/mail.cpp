/*
 * Keeps each player's mail, written from templates, and answers the client's requests to list it
 * and to settle it. sendMail puts a new record at the front and drops old settled ones; list shows
 * one tab page by page; setState settles one mail or a whole tab, handing out goods or running the
 * answer registered for the type. The box is a vector that moves its elements when mail comes in,
 * so no pointer into it may be used after a call that can send mail. sendMail and setState both
 * end by bringing the post office dot up to date through mark.
 */
#include "server/mail.hpp"

#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"

namespace {

using mail::State;

// Unread mail is never dropped, so a box with more unread mails than this stays larger. sendMail
// trims from the back, where the oldest are, and an erasure there moves only mails that its loop
// has already passed.
constexpr std::size_t keptAtMost = 100;

struct StoredMail {
    MailRecord mail;
    std::int64_t sentAt{};
    FIELDS(StoredMail, mail, sentAt);
};
struct MailBox {
    std::vector<StoredMail> mails;  // the newest first
    // Grows with each mail and never goes back when mails are erased, so an id taken from it is
    // not given out twice. The first mail gets 1.
    std::int32_t written{};
    FIELDS(MailBox, mails, written);
};

// The tabs are ranges of the type number: below arena, from arena up to just before friendship,
// and from friendship on. A new type has to be numbered inside the range of its tab.
std::int32_t tabOf(const MailRecord& mail) {
    return mail.mtype < mail::arena ? mail::news : mail.mtype < mail::friendship ? mail::reports : mail::letters;
}

MailCounts countsOf(Player& player) {
    MailCounts counts;
    for (const StoredMail& stored : player.state<MailBox>().mails)
        if (stored.mail.mState == mail::unread) ++counts[tabOf(stored.mail)];
    return counts;
}

// The dot at the post office.
void mark(Player& player) {
    const std::int64_t waits = !countsOf(player).empty();
    // Another unread mail in a box that already has one changes nothing here, so the property is
    // not set again.
    if (player.property(property_index::REAND_YOUJIAN) != waits)
        player.setProperty(property_index::REAND_YOUJIAN, waits);
}

void list(Session& s, const MailListAsk& ask) {
    Player& player = s.player();
    const std::int32_t perPage = std::clamp(ask.pateCount, 1, 50), page = std::max(1, ask.pageIndex);
    MailListReply reply{.counts = countsOf(player)};
    std::int32_t place = 0;
    for (StoredMail& stored : player.state<MailBox>().mails) {
        // The order of the tests matters: mails of other tabs are skipped before place++ is
        // reached, so place counts this tab alone. With 20 to a page, page 2 takes places 20 to
        // 39.
        if (tabOf(stored.mail) != ask.stype || place++ / perPage != page - 1) continue;
        reply.mailInfos.push_back(stored.mail);
        reply.mailInfos.back().lastTime = static_cast<std::int32_t>(passedSince(stored.sentAt, GameServer::now()));
    }
    // Rounds up: 41 mails at 20 a page make (41 + 19) / 20 = 3 pages, and an empty tab makes 0.
    // This is why the loop runs on after the page is full.
    reply.maxPage = (place + perPage - 1) / perPage;
    s.reply(reply);
}

// --- what the player does with them ---

std::map<std::int32_t, int (*)(Session&, const MailRecord&)>& answers() {
    // Built at the first call, so a MailAnswer constructed at start-up finds the map ready,
    // whichever file is initialised first.
    static std::map<std::int32_t, int (*)(Session&, const MailRecord&)> all;
    return all;
}

MailRecord* mailWith(Player& player, Id64 id) {
    auto& mails = player.state<MailBox>().mails;
    const auto found = std::ranges::find(mails, id, [](const StoredMail& one) { return one.mail.mailId; });
    return found == mails.end() ? nullptr : &found->mail;
}

// Letters that were put away can still be answered; everything else is done once.
int change(Session& s, const MailRecord& mail, std::int32_t state) {
    const bool isLetter = mail.mtype == mail::letter;
    if (mail.mState != mail::unread && !isLetter) return MailStateReply::gone;
    // Outside the letters tab a mail can only be marked done, which hands out its items. Without
    // room nothing is given and the mail stays as it was.
    if (tabOf(mail) != mail::letters) {
        if (state != mail::done) return status::notUsable;
        if (!hasRoom(s.player(), mail.items)) return status::bagFull;
        s.player().give(mail.items);
    } else if (state == mail::agreed) {
        const auto answer = answers().find(mail.mtype);
        // A type with no registered answer can be agreed to and nothing more happens. A fault from
        // the answer goes back to setState, which then leaves the state alone.
        if (const int fault = answer == answers().end() ? 0 : answer->second(s, mail)) return fault;
    } else if (state != mail::refused) {
        return status::notUsable;
    }
    return 0;
}

// All or nothing: the client takes it for granted that none of them waits any more.
int changeAll(Player& player, std::int32_t tab) {
    std::vector<MailRecord*> mails;
    ItemEntries items;
    for (StoredMail& stored : player.state<MailBox>().mails) {
        if (tabOf(stored.mail) != tab) continue;
        mails.push_back(&stored.mail);
        // Mails settled earlier are in the list too, but their goods have been dealt with and are
        // not added again.
        if (stored.mail.mState == mail::unread)
            items.insert(items.end(), stored.mail.items.begin(), stored.mail.items.end());
    }
    if (!hasRoom(player, items)) return status::bagFull;
    // The states are written before give is called, while the collected pointers still point into
    // the box.
    for (MailRecord* mail : mails) mail->mState = tab == mail::letters ? mail::refused : mail::done;
    player.give(items);
    return 0;
}

void setState(Session& s, const MailStateAsk& ask) {
    Player& player = s.player();
    int fault = MailStateReply::gone;
    if (ask.mailId == mail::all) {
        // For a whole tab mState carries wholeTab(0) plus the number of the tab. A value that is
        // not above wholeTab(0) leaves the fault at gone.
        if (ask.mState > mail::wholeTab(0)) fault = changeAll(player, ask.mState - mail::wholeTab(0));
    } else if (const MailRecord* mail = mailWith(player, ask.mailId)) {
        fault = change(s, MailRecord(*mail), ask.mState);  // what follows may bring mail, and move this one
        if (MailRecord* changed = fault ? nullptr : mailWith(player, ask.mailId)) changed->mState = ask.mState;
    }
    mark(player);
    if (fault) s.refuse<MailStateReply>(fault);
    else s.reply(MailStateReply{countsOf(player)});
}

const Handlers mails{on<MailListAsk>(list), on<MailStateAsk>(setState)};

// --- what players come with ---

const NewPlayers welcome{[](Player& player) {
    // The newest stands first, so the letter sent last is on top of the other.
    for (const std::int32_t letter : {100021, 100020}) sendMail(player, letter, {{"name", player.role().roleName}});
}};

const SeasonedPlayers correspondence{[](Player& player) {
    const std::pair<std::int32_t, MailSlots> letters[] = {
        {100010, {{"money_zs", "300"}}},
        {100203, {}},
        {100014, {{"merit", "2460"}, {"money_zs", "120"}}},
        {100016, {{"chapter", "睡着的大家伙"}, {"rank", "3"}}},
        {100051, {{"place", "八强"}}},
        {100060, {{"rank", "5"}, {"praises", "12"}}},
        {100301, {{"boss", "赖账小丑"}, {"who", "半勺糖"}}},
        {100410, {{"name", "囤雪涨价的团雪"}, {"rank", "7"}}},
        {100105, {{"title", "八方来客"}}},
        {100030, {}},
        {100005, {{"name", "半勺糖"}}},
        {100007, {{"name", "三更面馆"}}},
        {100031, {{"name", "半勺糖"}}},
        {100006, {{"name", "落日欠我晚安"}, {"rank", "38"}}},
        {100001, {{"rank", "38"}, {"money_hz", "1200"}}},
    };
    for (const auto& [letter, slots] : letters) sendMail(player, letter, slots);
}};

const Commands commands{{"mail", "TEMPLATE", [](Session& s, std::istream& words) {
                             std::int32_t id = 0;
                             words >> id;
                             sendMail(s.player(), id, {{"name", s.player().role().roleName}}, s.player().role().roleId);
                         }}};

}  // namespace

// A second registration for the same type replaces the first.
MailAnswer::MailAnswer(mail::Type type, int (*agree)(Session&, const MailRecord&)) { answers()[type] = agree; }

// Walks the pattern once and puts in a value wherever '#' is followed by the name of a slot: "Hi
// #name!" with name "Ann" gives "Hi Ann!". Values are not searched again, so a "#rank" inside a
// name stays as it is, and so does a '#' that no slot fits.
std::string filled(std::string_view pattern, const MailSlots& slots, bool isLetter) {
    std::string all;
    while (!pattern.empty()) {
        const auto slot = std::ranges::find_if(
            slots, [&](const auto& one) { return pattern[0] == '#' && pattern.substr(1).starts_with(one.first); });
        if (slot == slots.end()) {
            all += pattern[0];
            pattern.remove_prefix(1);
            continue;
        }
        std::string value = slot->second;
        if (!isLetter) std::erase(value, '<');
        all += value;
        pattern.remove_prefix(1 + slot->first.size());
    }
    return all;
}

bool waitsFor(Player& player, mail::Type type, Id64 sender) {
    return std::ranges::any_of(player.state<MailBox>().mails, [&](const StoredMail& one) {
        return one.mail.mtype == type && one.mail.sendRoleId == sender && one.mail.mState == mail::unread;
    });
}

void sendMail(Player& player, std::int32_t from, const MailSlots& slots, Id64 sender, const ItemEntries& goods) {
    // A number that the table does not have sends nothing, and the caller is not told.
    const MailTemplate* form = Table<MailTemplate>().find(from);
    if (!form) return;
    const bool isLetter = form->mail_type == mail::letter;
    ItemEntries items = form->items;
    std::ranges::copy(goods, std::back_inserter(items));
    auto& box = player.state<MailBox>();
    box.mails.insert(box.mails.begin(), {{.mailId = Id64(0, static_cast<std::uint32_t>(++box.written)),
                                          .mtype = form->mail_type,
                                          .titleStr = filled(form->title_str, slots, isLetter),
                                          .contentStr = filled(form->content_str, slots, isLetter),
                                          .items = merged(items),
                                          .sendRoleId = sender},
                                         GameServer::now()});
    // The oldest go that nobody waits for any more.
    for (std::size_t at = box.mails.size(); at-- > 0 && box.mails.size() > keptAtMost;)
        if (box.mails[at].mail.mState != mail::unread) box.mails.erase(box.mails.begin() + static_cast<long>(at));
    mark(player);
}
