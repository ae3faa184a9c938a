// What players hear of the world map afterwards.
#include "message/lines.hpp"
#include "platform/calendar.hpp"
#include "server/map.hpp"

namespace {

constexpr std::size_t mostLines = 40;

// Shared by the whole server, while MapNews belongs to one player; tellAll writes here, and list
// sends both.
struct MapChronicle {
    std::vector<std::string> lines;  // the newest first
    FIELDS(MapChronicle, lines);
};

// The high half is widened before the shift, or its bits would be lost. Example: high 1 and low 5
// give 4294967296 + 5 = 4294967301.
std::string numberOf(Id64 id) { return std::to_string(std::uint64_t{id.high} << 32 | id.low); }

// New lines go in at the front, so cutting the list to its limit drops the oldest at the end.
void write(std::vector<std::string>& lines, std::string line) {
    lines.insert(lines.begin(), std::move(line));
    if (lines.size() > mostLines) lines.resize(mostLines);
}

// Players come first, then the neighbours, then those who are always there.
void list(Session& s, const MapNoticesAsk&) {
    MapNoticesReply reply{s.player().state<MapNews>().lines, s.server.world.of<MapChronicle>().lines};
    for (const Quarrel& quarrel : quarrelsAround(s.server, homeOf(s.player()).grid))
        reply.alls.push_back(noticeOf(MapEvent::seizure, quarrel.words));
    reply.alls.push_back(noticeOf(MapEvent::bossesCame, {}));
    s.reply(reply);
}

void replay(Session& s, const FightReplayAsk& ask) {
    if (const auto battle = s.player().state<MapNews>().battles.replay(s.server, ask.frId)) s.reply(*battle);
    else s.refuse<FightReplay>(FightReplay::forgotten);
}

const Handlers news{onMap<MapNoticesAsk>(list), onMap<FightReplayAsk>(replay)};

}  // namespace

// The order of the fields is fixed: event, battle, the other one, then the words. The two numbers
// take their places even when the caller gives no MapTelling, as in tellAll, so the words begin at
// the fourth field.
std::string noticeOf(MapEvent event, const std::vector<std::string>& words, const MapTelling& about) {
    std::vector<std::string> fields{toText(static_cast<std::int32_t>(event)), numberOf(about.battle),
                                    numberOf(about.other)};
    fields.insert(fields.end(), words.begin(), words.end());
    return lineOf(fields);
}
void tell(Player& player, MapEvent event, const std::vector<std::string>& words, const MapTelling& about) {
    write(player.state<MapNews>().lines, noticeOf(event, words, about));
}
void tellAll(GameServer& server, MapEvent event, const std::vector<std::string>& words) {
    write(server.world.of<MapChronicle>().lines, noticeOf(event, words));
}

// Hour and minute come as two separate words; callBack puts those of placeWords right after them,
// so number and order matter there.
std::vector<std::string> clockOf(std::int64_t at) {
    const std::tm time = calendarTime(at);
    return {toText(time.tm_hour), toText(time.tm_min)};
}
std::vector<std::string> placeWords(std::int32_t gridId) {
    const Tile tile = worldGrid().tileOf(gridId);
    return {toText(tile.x), toText(tile.y)};
}
