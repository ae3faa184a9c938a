/*
 * Builds picture names from a scheme, "item:" or "head:", and a query, and returns only names that
 * the engine's pictures know.
 */
#include "game/conf/path_mgr.hpp"

#include "platform/engine.hpp"

namespace {

std::string known(std::string path) {
    if (engine().pictures().exists(path)) return path;
    print("没有", path, "的资源");
    return "";
}

}  // namespace

std::string PathMgr::getItemImagePath(const std::string& icon, int quality, float width) {
    // The size is a whole number: a width of 79.6 asks for 80.
    return known(text("item:", icon, "?quality=", quality, "&size=", std::lround(width)));
}

std::string PathMgr::getImageHeadPath(const std::string& icon, float width) {
    return known(text("head:", icon, "?size=", std::lround(width)));
}
