/*
 * Fetches the server list page by page and picks servers out of it. request() builds the address
 * and marks the list as being asked for; answer() stores the result and then calls the listener,
 * after a failure too. Pointers from find() and defaultChoice() point into the ServerPages and are
 * good only as long as its lists are unchanged.
 */
#include "game/views/login/server_list.hpp"

#include "game/manager/app.hpp"

namespace {

std::string address(int page) {
    const Settings& settings = vars();
    const Nous& nous = app().nous;
    // A platform_id_bt other than 0 switches both the address and the platform number.
    const bool other = settings.platform_id_bt != 0;
    std::string address = text(other ? settings.server_list_url_bt : settings.server_list_url,
                               "?c=", percentEncode(other ? text(settings.platform_id_bt) : settings.platform_id));
    // Page 0 asks by account, any other by number: page 3 adds t=2 and p=3.
    address += page == 0 ? text("&t=1&a=", percentEncode(nous.openId)) : text("&t=2&p=", page);
    if (settings.platform == "ios") address += text("&v=", percentEncode(GameHelper::getProjVersion()));
    return text(address, "&tpid=", nous.areaId, "&tims=", static_cast<std::int64_t>(engine().wallTime()));
}

// Falls back to the first entry if none fits, and gives null only for an empty list.
const ServerEntry* firstOr(const std::vector<ServerEntry>& list, const std::function<bool(const ServerEntry&)>& fits) {
    const auto found = std::ranges::find_if(list, fits);
    return found != list.end() ? &*found : list.empty() ? nullptr : &list.front();
}

}  // namespace

std::optional<ServerAddress> addressOf(const ServerEntry& entry) {
    // Splits at the last colon: "host:7001" gives colon 4 and port 7001. Without a colon both
    // limits come to the text's length, leaving the port empty.
    const std::size_t colon = std::min(entry.server.rfind(':'), entry.server.size());
    const auto port = parseInteger(std::string_view(entry.server).substr(std::min(colon + 1, entry.server.size())));
    if (colon == 0 || !port || *port < 1 || *port > 65535) return {};
    return ServerAddress{entry.server.substr(0, colon), static_cast<int>(*port)};
}

const ServerEntry* ServerPages::defaultChoice(const std::optional<ServerEntry>& last) const {
    const auto& nearest = my_list.empty() ? recom_list : my_list;
    // Without a last server to look for, one that is fresh or busy is preferred.
    if (my_list.empty() || !last) return firstOr(nearest, &ServerEntry::welcomes);
    return firstOr(nearest, [&](const ServerEntry& entry) { return entry.server_id == last->server_id; });
}

const ServerEntry* ServerPages::find(std::int32_t server_id) const {
    for (const auto* part : {&my_list, &recom_list, &list})
        if (const auto found = std::ranges::find(*part, server_id, &ServerEntry::server_id); found != part->end())
            return &*found;
    return nullptr;
}

void ServerList::request(int page) {
    httpConnect_ = State::asking;
    request_ = HttpRequest(address(page), [this, page](const HttpAnswer& heard) { answer(heard, page); });
}

void ServerList::retryIfFailed() {
    // Asks for page 0, whichever page had failed.
    if (httpConnect_ == State::failed) request();
}

void ServerList::answer(const HttpAnswer& answer, int page) {
    httpConnect_ = answer.ok() ? State::answered : State::failed;
    if (answer.ok()) {
        const Value told = parseJson(answer.text, "the server list").value_or(Value());
        // Page 3 may bring just its list, so the recommended and own servers are carried over;
        // page 0 starts empty, leaving nothing of an earlier account.
        ServerPages pages = page && output_ ? *output_ : ServerPages();  // a page's answer may tell of the page alone
        pages.list.clear();
        fromValue(ServerPages::format(), &pages, told["msg"]);
        output_.reset();
        if (told["ret"].integer() != 0) output_ = std::move(pages);
    }
    // Comes last, because the listener reads the new state and pages.
    answered_();
}
