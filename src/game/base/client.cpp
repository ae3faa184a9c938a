/*
 * Makes the features of a client, keeps them by their place in the registry and takes them down
 * again. All are made at the start, but one that needs another gets it at once through `at`, which
 * makes it out of turn. The order in which they were finished is kept and decides the order of
 * their end.
 */
#include "game/base/client.hpp"

#include "game/base/cache.hpp"
#include "platform/engine.hpp"

namespace {
Client* currentClient = nullptr;
}

Client::Client(Settings start)
    : settings(std::move(start)), texts(engine().files()), features_(registeredFeatures().size()) {
    if (currentClient) fail("a client exists already");
    // Set before the features are made, since they may ask for the current client while being
    // made.
    currentClient = this;
    const auto& all = registeredFeatures();
    for (Registry registry : {Registry::mgr, Registry::proxy, Registry::cache, Registry::conf})
        for (std::size_t place = 0; place < all.size(); ++place)
            if (all[place].registry == registry) at(static_cast<int>(place));
}

Client::~Client() {
    // Backwards: a feature needed while another was being made was finished before it, and so
    // outlives it.
    for (auto place = created_.rbegin(); place != created_.rend(); ++place)
        features_[static_cast<std::size_t>(*place)].reset();
    currentClient = nullptr;
}

Client& Client::current() {
    if (!currentClient) fail("there is no client");
    return *currentClient;
}

bool Client::exists() { return currentClient != nullptr; }

Feature& Client::at(int place) {
    Feature* member = features_[static_cast<std::size_t>(place)].get();
    return member ? *member : make(place);
}

Feature& Client::make(int place) {
    const RegisteredFeature& registered = registeredFeatures()[static_cast<std::size_t>(place)];
    // A place still in `making_` has come round to itself; without this check the calls would
    // never end.
    if (std::ranges::count(making_, place)) fail(registered.member, " needs itself to be made");
    making_.push_back(place);
    auto& member = features_[static_cast<std::size_t>(place)] = registered.make();
    making_.pop_back();
    created_.push_back(place);
    if (auto* cache = dynamic_cast<BaseCache*>(member.get())) cache->init();
    return *member;
}

void Client::clearCaches() {
    // Only caches are emptied; the other features keep their state between logins.
    for (int place : created_) {
        if (registeredFeatures()[static_cast<std::size_t>(place)].registry == Registry::cache)
            static_cast<BaseCache&>(at(place)).init();
    }
}

Announcements& announcements() { return Client::current().announcements; }

std::string uiText(std::string_view key, const Value::List& values) {
    const Texts& texts = Client::current().texts;
    return values.empty() ? texts[key].text() : texts.fill(key, values);
}

const Value& uiTexts(std::string_view key) { return Client::current().texts[key]; }
