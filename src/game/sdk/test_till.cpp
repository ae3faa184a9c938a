/*
 * Plays the part of a paying platform: it signs a notice of the order, sends it to the game's
 * server and repeats it until the server credits or refuses it. The outcome goes back through the
 * bridge as a numbered result, as a real payment would.
 */
#include "game/sdk/test_till.hpp"

#include <random>

#include "game/manager/app.hpp"

FEATURE(mgr, Till, TestTill)

namespace {
constexpr int purchased = 402, notPurchased = 405;  // results of the bridge
}

void TestTill::take(const Value::Map& order) {
    const Settings& settings = vars();
    // Without a server address there is nobody to tell, so the purchase fails at once.
    if (settings.version_status_url.empty()) return app().sdkHelper.report(notPurchased);
    // Answered payments go only now, not in their own callback, which belongs to the request
    // inside the payment. Those still open must stay, because their callbacks hold references to
    // them; a list never moves its elements.
    std::erase_if(payments_, [](const Payment& payment) { return payment.answered; });
    const std::string number = md5Hex(text(std::random_device()(), " ", engine().wallTime()));
    const std::string yuan = order.at("money").text();
    const std::string query = text("order=", number, "&roleId=", order.at("roleId").text(), "&money=", yuan);
    // The signature covers the query text exactly as sent, so the order and spelling of its fields
    // matter.
    const std::string sign = md5Hex(md5Hex(query) + settings.account_record_salt);
    print("test purchase ", number, ": ", yuan, " yuan that nobody pays");
    tellServer(payments_.emplace_back(text(settings.version_status_url, "/payment?", query, "&sign=", sign),
                                      text(yuan, ",", order.at("productName").text())));
}

// What was paid is not lost: a platform goes on until the server has answered.
void TestTill::tellServer(Payment& payment) {
    constexpr int credited = 200, refused = 403;
    constexpr double untilNext = 4;
    payment.request = HttpRequest(payment.notice, [&payment](const HttpAnswer& answer) {
        // Only 200 and 403 settle the payment. After any other status, such as 500, the same
        // notice with the same order number goes out again 4 seconds later.
        payment.answered = answer.status == credited || answer.status == refused;
        if (!payment.answered) {
            payment.again = engine().realTime().after(untilNext, [&payment] { tellServer(payment); });
        } else if (answer.status == credited) {
            app().sdkHelper.report(purchased, payment.bought);
        } else {
            app().sdkHelper.report(notPurchased);
        }
    });
}
