/*
 * Feeds platform results into the client as a code with a text and checks what it makes of them.
 * The fixture's report delivers one and lets the game run; tells does the same while it listens
 * for one kind of event and says whether it came. Payments start at the other end, with the
 * client's pay, and come back as such an event.
 */
#include "game/sdk/sdk.hpp"

#include <gmock/gmock.h>

#include "game/common/intro.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "support/play.hpp"

namespace {

class Platform : public Play {
protected:
    template <class Event>
    bool tells(int code, const std::string& text, std::function<void(const Event&)> look = {}) {
        bool heard = false;
        // Has to be in place before the report, and lives until the report has been handled.
        const Hearing hearing = ::hear<Event>([&](const Event& event) {
            heard = true;
            if (look) look(event);
        });
        report(code, text);
        return heard;
    }
    void report(int code, const std::string& text = "") {
        app->sdkHelper.report(code, text);
        run(0.2);
    }
};

TEST_F(Platform, ItsResultsReachTheClient) {
    settings.set("platform", "ios");
    enterGame();
    report(12);
    EXPECT_TRUE(vars().ignore_heart);
    report(15);
    EXPECT_FALSE(vars().ignore_heart);
    report(19, "105");
    EXPECT_FALSE(mgr::Sound().isOpenSound());
    report(19, "100");
    EXPECT_TRUE(mgr::Sound().isOpenSound());

    EXPECT_TRUE(tells<AreaReported>(404, R"({"areaId": 3, "openId": "ann"})"));
    EXPECT_EQ(app->nous.areaId, 3);
    EXPECT_EQ(app->nous.openId, "ann");
    EXPECT_FALSE(tells<AreaReported>(404, "no JSON"));
    // Code 410 takes a query and not JSON. Its areaId is passed over, as 3 in the query still
    // leaves 1, and an absent openId becomes 0.
    for (const auto& [query, openId] : {std::pair{"areaId=3&openId=bob&more=1", "bob"}, {"areaId=3", "0"}, {"", "0"}}) {
        EXPECT_TRUE(tells<AreaReported>(410, query));
        EXPECT_EQ(app->nous.openId, openId);
        EXPECT_EQ(app->nous.areaId, 1);
    }
    EXPECT_FALSE(tells<AccountReported>(6, "no JSON"));
    EXPECT_TRUE(tells<IntroWanted>(1005, ""));
    EXPECT_TRUE(tells<PaymentMade>(402, "6,钻石", [](const PaymentMade& paid) { EXPECT_EQ(paid.yuan, 6); }));
    EXPECT_FALSE(tells<PaymentMade>(402, ""));

    report(405);
    EXPECT_TRUE(sees(uiText("ROLE_GONGHUI_RACHE")));
    mgr::sdk().onBack();
    waitFor(uiText("SYS_DEC10"));
}

TEST_F(Platform, APaymentComesBackAsItsTier) {
    settings.set("platform", "android");
    enterGame();
    std::vector<std::int64_t> yuan;
    const Hearing paid = ::hear<PaymentMade>([&](const PaymentMade& payment) { yuan.push_back(payment.yuan); });
    const auto pay = [](std::int32_t price) { mgr::sdk().pay({.name = "钻石", .desc = "钻石", .price = price}); };
    pay(30);
    // The second 30 comes 0.2 seconds after the first and yields no payment of its own; 3 seconds
    // later a new one counts, hence 30 and 6.
    run(0.2);
    pay(30);  // a finger often comes down twice
    run(3);
    pay(6);
    run(0.2);
    EXPECT_THAT(yuan, ::testing::ElementsAre(30, 6));
}

}  // namespace
