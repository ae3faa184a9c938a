// Players bring others along: by a code that each of them has.
#include "message/invitations.hpp"

#include "platform/text.hpp"
#include "server/deeds.hpp"
#include "server/mail.hpp"

namespace {

struct Host {
    std::string tarRoleKey;  // of who has invited him
    std::vector<Invited> guests;
    std::int32_t levSign{};
    bool hasCome{};  // his own host was thanked
    FIELDS(Host, tarRoleKey, guests, levSign, hasCome);
};

std::string codeOf(Player& player) { return text("DUSK", 7000 + player.role().roleId.low * 37 % 900000); }

Player* hostWith(GameServer& server, const std::string& code) {
    for (auto& [account, player] : server.players())
        if (player.exists() && codeOf(player) == code) return &player;
    return nullptr;
}

// What the host gets when so many have come.
void thank(Player& host) {
    constexpr std::pair<std::int32_t, std::int32_t> rewards[] = {{1, 100203}, {3, 100204}, {5, 100205}, {10, 100206}};
    auto& [code, guests, sign, hasCome] = host.state<Host>();
    for (const auto& [needed, mail] : rewards) {
        const std::int32_t bit = 1 << needed;
        if (std::ssize(guests) < needed || sign & bit) continue;
        sign |= bit;
        sendMail(host, mail);
    }
}

// Accounts that are made for it bring nothing: a guest counts when he has found his way, and there is an end to it.
void arrive(Player& guest) {
    constexpr std::int64_t gold = 10000, diamonds = 20;
    constexpr std::int32_t settled = 10;  // his level
    constexpr std::size_t mostGuests = 30;
    Host& own = guest.state<Host>();
    Player* host = own.tarRoleKey.empty() || own.hasCome ? nullptr : hostWith(guest.server(), own.tarRoleKey);
    if (!host || guest.level() < settled) return;
    own.hasCome = true;
    auto& guests = host->state<Host>().guests;
    if (guests.size() >= mostGuests) return;
    guests.push_back({guest.role().roleName, gold, diamonds});
    host->earn(money::gold, gold);
    host->earn(money::diamonds, diamonds);
    thank(*host);
}
const Deeds settling{[](Player& player, Deed deed, std::int64_t, std::int32_t) {
    if (deed == Deed::levelReached) arrive(player);
}};

void invite(Session& s, const InviteAsk& ask) {
    Player& player = s.player();
    Player* host = hostWith(s.server, ask.tarRoleKey);
    std::string& code = player.state<Host>().tarRoleKey;
    if (!host || host == &player || !code.empty()) return s.refuse<InviteReply>(InviteReply::unknownCode);
    code = ask.tarRoleKey;
    arrive(player);
    s.reply(InviteReply{code});
}

const Handlers invitations{
    on<InviteAsk>(invite),
    on<InvitationAsk>([](Session& s, const InvitationAsk&) {
        const auto& [code, guests, sign, hasCome] = s.player().state<Host>();
        const auto count = static_cast<std::int32_t>(guests.size());
        s.reply(InvitationReply{codeOf(s.player()), code, count, count, sign});
    }),
    on<InvitedAsk>([](Session& s, const InvitedAsk&) { s.reply(InvitedReply{s.player().state<Host>().guests}); }),
    on<ShareAsk>([](Session& s, const ShareAsk&) { s.reply(ShareReply{}); }),
};

}  // namespace
