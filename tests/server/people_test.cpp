// What one player can do to others by asking again and again.
#include "message/people.hpp"
#include "message/chat.hpp"
#include "message/invitations.hpp"
#include "message/mail.hpp"
#include "support/on_server.hpp"

namespace {

// Fills a server with several accounts to see how much one player can bring upon others or earn
// through them. The tests act through short-lived Callers that log in by account name, and read
// the results from mailboxes and purses.
class Crowd : public OnServer {
protected:
    // Makes the account and its role over a line of its own, so the fixture's caller stays who it
    // was. The reference is to the server's own player.
    Player& join(const std::string& account) {
        Caller another(server);
        another.ask(AccountLoginAsk{.accountId = account, .serverId = 1});
        another.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = account});
        return server.player(account);
    }
    std::size_t lettersOf(const std::string& account) {
        Caller reader(server);
        reader.ask(AccountLoginAsk{.accountId = account, .serverId = 1});
        const auto list = reader.replyTo<MailListReply>(MailListAsk{50, mail::letters, 1}).as<MailListReply>();
        return list.mailInfos.size();
    }
};

TEST_F(Crowd, NobodyIsFloodedByOne) {
    const Id64 bob = join("bob").role().roleId;
    for (int times = 0; times < 3; ++times) EXPECT_EQ(caller.replyTo<BefriendReply>(BefriendAsk{bob}).status, 0);
    EXPECT_EQ(caller.replyTo<LetterReply>(LetterAsk{bob, "晚上好"}).status, 0);
    EXPECT_EQ(caller.replyTo<LetterReply>(LetterAsk{bob, "晚上好"}).status, chat::tooSoon);
    // Three requests for friendship are accepted but leave one letter, and the second greeting is
    // refused, so 1 + 1 = 2.
    EXPECT_EQ(lettersOf("bob"), 2U);
}

TEST_F(Crowd, GuestsCountWhenTheyHaveFoundTheirWay) {
    Player& host = join("host");
    // The guest hands in the host's code first and grows afterwards, so the reward has to come
    // from reaching the level.
    const auto bring = [&](const std::string& account, std::int64_t level) {
        Player& guest = join(account);
        Caller line(server);
        line.ask(AccountLoginAsk{.accountId = "host", .serverId = 1});
        const std::string code = line.replyTo<InvitationReply>(InvitationAsk{}).as<InvitationReply>().roleKey;
        Caller his(server);
        his.ask(AccountLoginAsk{.accountId = account, .serverId = 1});
        EXPECT_EQ(his.replyTo<InviteReply>(InviteAsk{code}).status, 0);
        guest.reachLevel(level);
    };
    const std::int64_t before = host.money(money::diamonds);
    for (int number = 0; number < 5; ++number) bring(text("poor", number), 2);
    EXPECT_EQ(host.money(money::diamonds), before);
    for (int number = 0; number < 40; ++number) bring(text("guest", number), 10);
    // Forty guests reach level 10, but thirty are paid for at 20 diamonds each, 600 in all. The
    // five who stopped at level 2 bring nothing.
    EXPECT_EQ(host.money(money::diamonds), before + 30 * 20);
}

}  // namespace
