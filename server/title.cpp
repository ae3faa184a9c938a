/*
 * Keeps the titles a player has won, lets the cards of his line-up wear them, and decides which
 * heads he may use. A title's `fightSeq` is the place in the line-up that wears it, or 0. Most
 * code reaches titles through `titlesOf`, which first drops those that have run out, so an expired
 * title counts as not held. Changes to what is worn must be followed by `count` and `reckon`, for
 * the number shown and the values of the cards.
 */
#include "server/title.hpp"

#include "platform/calendar.hpp"
#include "server/growth.hpp"
#include "server/mail.hpp"

namespace {

struct Titles {
    std::vector<Title> titles;
    FIELDS(Titles, titles);
};

// The client counts by itself: it is told the number with the role.
void count(Player& player) {
    // Counts the titles that nobody wears.
    player.state<Properties>().byId[property_index::TITLE_RED] =
        std::ranges::count(player.state<Titles>().titles, 0, &Title::fightSeq);
}

// None: it has run out, or there is no such title any more.
const TitleRow* rowOf(Title& title) {
    const TitleRow* row = Table<TitleRow>().find(title.titleId);
    // Without a time, or with 0, a title doesn't run out.
    const std::int64_t lasts = row ? row->time.value_or(0) : 0;
    return lasts > 0 && passedSince(title.gotTime, GameServer::now()) >= lasts ? nullptr : row;
}

std::vector<Title>& titlesOf(Player& player) {
    auto& titles = player.state<Titles>().titles;
    // This may shift the list, so pointers into it from earlier calls don't outlast an expiry. A
    // worn title takes its gift with it, hence the reckoning.
    if (std::erase_if(titles, [](Title& title) { return !rowOf(title); })) {
        count(player);
        reckon(player);
    }
    return titles;
}
const Updates expiring{[](Player& player) { titlesOf(player); }};

const Growth worn{[](Player& player, const PackItem& card, PropertyMap& values) {
    const std::int64_t place = card.property(item_property::TEAM_SLOT);
    // Cards outside the line-up have no place, and titles not worn have 0 too: without this line
    // such a card would get the gifts of all of them.
    if (place <= 0) return;
    // Reads the state itself, because `titlesOf` may erase from the list and call `reckon`.
    // Expired titles are passed over here instead.
    for (Title& title : player.state<Titles>().titles)
        if (const TitleRow* row = rowOf(title); row && title.fightSeq == place) addGift(values, row->att);
}};

// Points into the player's list, so it is good until a title is added or removed.
Title* titleOf(Player& player, std::int32_t id) {
    auto& titles = titlesOf(player);
    const auto found = std::ranges::find(titles, id, &Title::titleId);
    return found == titles.end() ? nullptr : &*found;
}

bool hasCardAt(Player& player, std::int32_t place) {
    return std::ranges::any_of(player.state<Pack>().items,
                               [=](const PackItem& item) { return item.property(item_property::TEAM_SLOT) == place; });
}

// Tells the client about this one title. Counting and reckoning are left to the caller, who may
// move several.
void move(Player& player, Title& title, std::int32_t place) {
    title.fightSeq = place;
    player.push(TitlePush{place ? TitlePush::worn : TitlePush::takenOff, title.titleId, place});
}

// A card wears one title: the old one comes off.
void wear(Session& s, const WearTitleAsk& ask) {
    Player& player = s.player();
    Title* title = titleOf(player, ask.titleId);
    if (!title) return s.refuse<WearTitleReply>(WearTitleReply::gone);
    if (ask.opType == WearTitleAsk::takeOff) {
        move(player, *title, 0);
    } else {
        // Place 0 means not worn, so it can't be asked for here.
        if (ask.fightSeq < 1 || !hasCardAt(player, ask.fightSeq)) return s.refuse<WearTitleReply>(status::notUsable);
        // If the title is already at this place, it comes off and goes on again.
        for (Title& other : titlesOf(player))
            if (other.fightSeq == ask.fightSeq) move(player, other, 0);
        move(player, *title, ask.fightSeq);
    }
    // Once, after all the moves, so that the values are reckoned from the final places.
    count(player);
    reckon(player);
    s.reply(WearTitleReply{ask.opType, ask.titleId, ask.fightSeq});
}

// --- heads ---

constexpr std::int32_t championsHead = 11;

// The last two digits are the head: 1211 gives 11.
std::int32_t headOf(Player& player) { return player.role().vipIcon % 100; }

std::int32_t stateOfHead(Player& player, std::int32_t id) {
    if (id == headOf(player)) return HeadListReply::used;
    return ownsHead(player, id) ? HeadListReply::owned : HeadListReply::locked;
}

bool useHead(Player& player, std::int32_t id) {
    constexpr std::int32_t sexPlace = 100'000'000;
    if (!ownsHead(player, id)) return false;
    // The sex stands above the head in one number: sex 1 with head 11 gives 100000011.
    player.setProperty(property_index::HEAD_CODE, player.role().sex * sexPlace + id);
    return true;
}

const Commands commands{{"title", "ID [1: with its screen]", [](Session& s, std::istream& words) {
                             std::int32_t id = 0, shown = 0;
                             words >> id >> shown;
                             winTitle(s.player(), id, shown ? TitlePush::wonAndShown : TitlePush::won);
                         }}};

const SeasonedPlayers wellKnown{[](Player& player) {
    for (const TitleRow& title : Table<TitleRow>()) winTitle(player, title.id);
}};

const Handlers titles{
    on<TitleListAsk>([](Session& s, const TitleListAsk&) { s.reply(TitleListReply{titlesOf(s.player())}); }),
    on<WearTitleAsk>(wear),
    on<HeadListAsk>([](Session& s, const HeadListAsk&) {
        HeadListReply reply;
        for (const HeadRow& head : Table<HeadRow>()) reply.headImgs[head.id] = stateOfHead(s.player(), head.id);
        s.reply(reply);
    }),
    on<ReplaceHeadAsk>([](Session& s, const ReplaceHeadAsk& ask) {
        if (useHead(s.player(), ask.headId)) s.reply(ReplaceHeadReply{ask.headId});
        else s.refuse<ReplaceHeadReply>(status::notUsable);
    }),
    on<HeadAsk>([](Session& s, const HeadAsk& ask) {
        // The client sends the whole icon code, of which the head is the last two digits. Success
        // gets no reply of its own here.
        if (!useHead(s.player(), ask.vipIcon % 100)) s.refuse<HeadReply>(status::notUsable);
    }),
};

}  // namespace

bool ownsHead(Player& player, std::int32_t id) {
    const HeadRow* head = Table<HeadRow>().find(id);
    // A player without VIP counts as level 1, so heads of level 1 are open to everybody. Level 0
    // marks heads that VIP doesn't give.
    const bool byVip = head && head->lv > 0 && head->lv <= std::max(1, player.role().vip);
    // The head in use counts as owned whatever it came from. The champion's head lasts as long as
    // the title.
    return byVip || id == headOf(player) || (id == championsHead && titleOf(player, title_id::champion));
}

bool winTitle(Player& player, std::int32_t title, TitlePush::Change change) {
    // A title still held is not added twice: its time starts anew, it stays where it is worn, and
    // the answer is false. One that has run out was dropped by `titleOf` and is won afresh.
    if (Title* held = titleOf(player, title)) {
        held->gotTime = GameServer::now();
        return false;
    }
    player.state<Titles>().titles.push_back({title, 0, GameServer::now()});
    // No reckoning is needed: a new title is worn by nobody and changes no card.
    count(player);
    player.push(TitlePush{change, title, 0});
    return true;
}

void awardTitle(Player& player, std::int32_t title) {
    const Table<TitleRow> rows;
    const TitleRow* row = rows.find(title);
    const auto change = row && row->tip_window == TitleRow::atOnce ? TitlePush::wonAndShown : TitlePush::won;
    // `winTitle` stands on the left so that it runs in any case. Winning a title with a time limit
    // again is news too, because it was renewed; for a lasting one held already no letter is sent.
    const bool isNews = winTitle(player, title, change) || (row && row->time.value_or(0) > 0);
    // Sent even without news, since the time of a held title has changed.
    player.push(TitleListReply{titlesOf(player)});
    if (!isNews || !row || !row->send_mail) return;
    for (const std::int32_t letter : row->mail_ids) sendMail(player, letter, {{"title", row->name}});
}

std::vector<Title> titlesAt(Player& player, std::int32_t place) {
    // A copy: the others are erased from it and not from the player.
    std::vector<Title> worn = titlesOf(player);
    std::erase_if(worn, [place](const Title& title) { return title.fightSeq != place; });
    return worn;
}
