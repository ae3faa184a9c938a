// Devices, whose wheels make the whole line-up stronger.
#include "message/rules/devices.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

// Keeps the levels of a player's wheels, sells the next level and adds the values of all wheels to
// the cards of the line-up. An upgrade is paid first, then counted, then reckon is called and the
// deed is told. The growth reads the levels back from the same state, so they must be raised
// before reckon.
struct Wheels {
    std::map<std::int32_t, std::int32_t> levels;  // by `wheelKey`
    FIELDS(Wheels, levels);
};

void tell(Session& s, const DeviceAsk& ask) {
    const DeviceRow* device = deviceTables().devices.find(ask.tvxType);
    if (!device) return s.refuse<DeviceReply>(status::notUsable);
    DeviceReply reply{.tvxType = ask.tvxType};
    // A wheel never turned reads as level 0. The reply goes by the type of the wheel, the state by
    // the key of device and type.
    for (const Property& wheel : device->value)
        reply.signMap[wheel.type] = s.player().state<Wheels>().levels[wheelKey(ask.tvxType, wheel.type)];
    s.reply(reply);
}

int payWheel(Player& player, std::int32_t wheel) {
    const std::int64_t top = wheelCap(wheel, player.level());
    if (top < 1) return device_status::atTop;  // nor is there a level of what is no wheel
    const std::int32_t level = player.state<Wheels>().levels[wheel];
    // The price of the next level stands in the row of the present one. A row without a price is
    // the end of the wheel.
    const WheelRow* row = wheelAt(wheel, level);
    if (!row || row->cost_type.empty() || level >= top) return device_status::atTop;
    const Cost& price = row->cost_type.front();
    // Paying comes last, when nothing else can refuse the upgrade.
    return player.pay(price.type, price.amount) ? 0 : device_status::tooLittle;
}

void turn(Session& s, const WheelAsk& ask) {
    Player& player = s.player();
    if (const int fault = payWheel(player, ask.upType)) return s.refuse<WheelReply>(fault);
    const std::int32_t level = ++player.state<Wheels>().levels[ask.upType];
    reckon(player);
    happened(player, Deed::deviceUpgraded);
    // The client gets the last three digits of the key: 2005 is sent as 5.
    s.reply(WheelReply{{{ask.upType % 1000, level}}});
}

const Growth turning{[](Player& player, const PackItem& card, PropertyMap& values) {
    // Cards outside the line-up gain nothing; each card inside gets the full sum of the wheels,
    // not a share.
    if (card.property(item_property::TEAM_SLOT) <= 0) return;
    for (const auto& [wheel, level] : player.state<Wheels>().levels)
        if (const WheelRow* row = wheelAt(wheel, level)) {
            for (const auto& [id, value] : row->att) values[id] += value;
            values[property_index::POWER] += row->power;
        }
}};

const SeasonedPlayers oldDevices{[](Player& player) {
    for (const DeviceRow& device : deviceTables().devices)
        for (const Property& wheel : device.value)
            player.state<Wheels>().levels[wheelKey(device.id, wheel.type)] = 70 - 20 * device.id + wheel.type % 7;
    reckon(player);
}};

const Handlers devices{on<DeviceAsk>(tell), on<WheelAsk>(turn)};

}  // namespace
