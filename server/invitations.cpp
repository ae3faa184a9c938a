// Players bring others along: by a code that each of them has.
#include "message/invitation.hpp"

#include "platform/text.hpp"
#include "server/mails.hpp"

namespace {

struct Host {
    std::string tarRoleKey;  // of who has invited him
    std::vector<Invited> guests;
    std::int32_t levSign{};
    FIELDS(Host, tarRoleKey, guests, levSign);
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
    auto& [code, guests, sign] = host.state<Host>();
    for (const auto& [needed, mail] : rewards) {
        const std::int32_t bit = 1 << needed;
        if (std::ssize(guests) < needed || sign & bit) continue;
        sign |= bit;
        sendMail(host, mail);
    }
}

void invite(Session& s, const InviteAsk& ask) {
    constexpr std::int64_t gold = 10000, diamonds = 20;
    Player& player = s.player();
    Player* host = hostWith(s.server, ask.tarRoleKey);
    std::string& code = player.state<Host>().tarRoleKey;
    if (!host || host == &player || !code.empty()) return s.refuse<InviteReply>(InviteReply::unknownCode);
    code = ask.tarRoleKey;
    host->state<Host>().guests.push_back({player.role().roleName, gold, diamonds});
    host->earn(money::gold, gold);
    host->earn(money::diamonds, diamonds);
    thank(*host);
    s.reply(InviteReply{code});
}

const Handlers invitations{
    on<InviteAsk>(invite),
    on<InvitationAsk>([](Session& s, const InvitationAsk&) {
        const auto& [code, guests, sign] = s.player().state<Host>();
        const auto count = static_cast<std::int32_t>(guests.size());
        s.reply(InvitationReply{codeOf(s.player()), code, count, count, sign});
    }),
    on<InvitedAsk>([](Session& s, const InvitedAsk&) { s.reply(InvitedReply{s.player().state<Host>().guests}); }),
    on<ShareAsk>([](Session& s, const ShareAsk&) { s.reply(ShareReply{}); }),
};

}  // namespace
