/*
 * Keeps card lookups from failing: an id without a row reads as a blank card or an empty line. The
 * card table is swapped when ReviewTablesWanted is heard.
 */
#include "game/conf/cards_conf.hpp"

#include "game/base/client.hpp"
#include "game/base/events.hpp"

FEATURE(conf, Card, CardConf)

CardConf::CardConf() : BaseConf("CardConf") {
    hear<ReviewTablesWanted>([this](const auto&) { init_ios(); });
}

const CardRow& CardConf::row(std::int32_t id) const {
    // Static, because a reference to it leaves the function.
    static const CardRow unknown;
    const CardRow* found = getCard(id);
    return found ? *found : unknown;
}

const std::string& CardConf::getSpeak(std::int32_t id) const {
    static const std::string mute;
    const CardRow* found = cards_.find(id);
    return found ? found->fight_speak : mute;
}
