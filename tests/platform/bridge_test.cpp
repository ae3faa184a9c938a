/*
 * Checks the helper that stands in for a phone's platform: calls go in, and numbered reports come
 * back through a delegate. A helper is given a platform description, called a few times and then
 * served by engine steps, since reports must not come during the calls themselves. The expected
 * codes and their order depend on the description.
 */
#include "platform/bridge.hpp"

#include <gmock/gmock.h>

#include "platform/engine.hpp"
#include "platform/value.hpp"

namespace {

class Bridge : public ::testing::Test {
protected:
    // The codes of what the platform reports after these calls.
    std::vector<int> reported(PhonePlatform platform) {
        // Keeps the last text per code, for the latest round alone.
        texts.clear();
        std::vector<int> codes;
        GameSdkHelper sdk(std::move(platform));
        sdk.setDelegate([&](int code, const std::string& text) {
            codes.push_back(code);
            texts[code] = text;
        });
        sdk.login();
        sdk.extFunc(18, "cplogin");
        sdk.setPay(R"({"money": 6, "productName": "钻石"})");
        sdk.extFunc(1001, "{}");
        sdk.extFunc(17, "CODE_SWITCH_ACCOUNT");
        // Nothing may be reported from inside a call; the reports come with the steps below.
        EXPECT_TRUE(codes.empty());
        for (int i = 0; i < 30; ++i) engine.step();
        return codes;
    }

    Engine engine;
    std::map<int, std::string> texts;
};

TEST_F(Bridge, PlaysThePlatformItIsTold) {
    EXPECT_THAT(reported({}), ::testing::ElementsAre(2, 405, 16, 10));

    PhonePlatform phone;
    phone.platformStr = "android";
    phone.channel = "101";
    phone.openId = "o7";
    phone.account = "a7";
    phone.flag = "token";
    EXPECT_THAT(reported(phone), ::testing::ElementsAre(2, 404, 6, 402, 16, 10));
    const Value login = parseJson(texts[6], "login").value();
    EXPECT_EQ(login["account"].text(), "a7");
    EXPECT_EQ(login["flag"].text(), "token");
    EXPECT_EQ(parseJson(texts[404], "area")->operator[]("openId").text(), "o7");
    // Made from the payment's money and productName, joined by a comma.
    EXPECT_EQ(texts[402], "6,钻石");

    phone.platformStr = "ios";
    // Changing the platform swaps 404 for 410, whose text is a query string instead of JSON.
    EXPECT_THAT(reported(phone), ::testing::ElementsAre(2, 410, 6, 402, 16, 10));
    EXPECT_EQ(texts[410], "areaId=1&openId=o7");
}

TEST_F(Bridge, ResultsEndWithIt) {
    int heard = 0;
    {
        // The helper is gone before the first step, and none of the thirty steps may reach its
        // delegate.
        GameSdkHelper sdk;
        sdk.setDelegate([&](int, const std::string&) { ++heard; });
    }
    for (int i = 0; i < 30; ++i) engine.step();
    EXPECT_EQ(heard, 0);
}

}  // namespace
