#include "game/base/client.hpp"

#include "game/base/cache.hpp"
#include "platform/engine.hpp"

namespace {
Client* currentClient = nullptr;
}

Client::Client(Settings start)
    : settings(std::move(start)), texts(engine().files()), features_(registeredFeatures().size()) {
    if (currentClient) fail("a client exists already");
    currentClient = this;
    for (Registry registry : {Registry::mgr, Registry::proxy, Registry::cache, Registry::conf}) create(registry);
}

Client::~Client() {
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
    if (!member) fail(registeredFeatures()[static_cast<std::size_t>(place)].member, " is used before it is created");
    return *member;
}

void Client::create(Registry registry) {
    const auto& all = registeredFeatures();
    const auto make = [&](std::size_t place) {
        features_[place] = all[place].make();
        created_.push_back(static_cast<int>(place));
        if (auto* cache = dynamic_cast<BaseCache*>(features_[place].get())) cache->init();
    };
    const auto isMissing = [&](std::size_t place) { return all[place].registry == registry && !features_[place]; };
    for (std::string_view member : creationOrder(registry))
        for (std::size_t place = 0; place < all.size(); ++place)
            if (isMissing(place) && all[place].member == member) make(place);
    for (std::size_t place = 0; place < all.size(); ++place)
        if (isMissing(place)) make(place);
}

void Client::clearCaches() {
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
