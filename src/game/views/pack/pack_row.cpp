/*
 * Turns an item of the bag into a PackRow, with its texts, badge, attributes and the actions
 * behind its buttons. packRow fills in what all known items share, then one function for the
 * item's type adds to that or overwrites it, and fragments come last because they replace the
 * result. The actions are closures: they keep the item alive by a shared pointer but hold its
 * ItemRow by reference, so the configuration has to outlive the buttons. Limits, gates and levels
 * are for the most part checked at the tap, which ends in a request, another screen or a tip.
 */
#include "game/views/pack/pack_row.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/item_rules.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/red_bags.hpp"
#include "game/screens/role.hpp"
#include "game/widgets/gem_cell.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/worn.hpp"

namespace {

using Item = std::shared_ptr<PackItem>;
constexpr std::size_t attributePlaces = 3;

void openTips(const Item& item) { goTo(view::PRO_TIPS, ItemTips{.mId = item->mId, .propertys = item->propertys}); }

// --- props ---

bool tokenIsDue(const ItemRow& row) { return cache::Player().getSeverTime() >= row.use_time; }

// As many as there are, and as may still be used.
void useSome(const PackItem& item, const ItemRow& row, std::int64_t wanted) {
    // With 10 wanted, 6 held, a limit of 8 and 5 of them used, the stock cuts the amount to 6 and
    // the limit to 3. A limit of 0 means there is none.
    std::int64_t amount = std::min(wanted, item.amount);
    if (row.is_limit > 0) {
        const std::int64_t left = row.is_limit - cache::Pack().getusenums(item.mId);
        if (left <= 0) return G_TipsOfstr(uiText("PACK_USELIMIT"));
        amount = std::min(amount, left);
    }
    if (row.sp_type > 0) amount = row.args.arg2;  // it turns into something else, which takes that many
    proxy::pack().reqGetPack({item.index, static_cast<std::int32_t>(amount), item.mId});
}

// No request goes out here; the chosen amount travels on to the box in which the player picks.
void openChoice(const PackItem& item, std::int32_t amount) {
    goTo(view::GET_REWARD_VIEW, ChoiceBox{item.mId, item.index, amount});
}

// The first case that fits ends the use, so things with a screen of their own have to stand before
// the general rule about viewid at the end.
void useProp(const Item& item, const ItemRow& row) {
    const ItemId id = item->mId;
    const ItemInUse used{id, item->index};
    if (row.args.arg_type == ItemArgs::choice) return openChoice(*item, 1);
    if (id == item_id::HORN) return void(goTo(view::HORN));
    if (isRedBag(id)) return void(goTo(view::SEND_REDBAG, used));
    if (id == item_id::RENAMING_CARD) {
        mgr::ViewMgr().showView(view::ROLE);
        mgr::ViewMgr().showView(view::ROLE_NAME_CHANGE);
        return;
    }
    if (id == item_id::GUILD_RENAMING_CARD) return void(goTo(view::CAHNGENAME, used));
    // While time is left on a ripening thing, the tap gives a tip and nothing is sent.
    if (ripens(id) && item->property(item_property::LEFT) > 0) return G_TipsOfstr(uiText("PACK_DEC2"));
    // A thing with a viewid opens that screen instead of being used up. A token does so just until
    // its use_time is reached; from then on it is used like the rest.
    const bool leadsElsewhere = row.viewid && !(isToken(id) && tokenIsDue(row));
    if (!leadsElsewhere) return useSome(*item, row, 1);
    if (isForIslands(id) && closedUntil(mgr::Guide().opensAtLevel(view::DIG_MIAN))) return;
    G_GoToView(ViewWay::from(row.viewid));
}

// Ten is a wish: a choice box takes the number as it is, while useSome may lower it.
void useTenProps(const Item& item, const ItemRow& row) {
    if (row.args.arg_type == ItemArgs::choice) openChoice(*item, 10);
    else useSome(*item, row, 10);
}

// Until it can be used, or until something in it is ready.
std::optional<std::int64_t> secondsLeft(const PackItem& item) {
    // No value means the item has no clock, and 0 means its clock has run out. showProp needs the
    // first to set runs, propMessage the number.
    if (item.propertys.contains(item_property::LEFT)) return item.property(item_property::LEFT);
    if (!item.propertys.contains(item_property::HELD)) return {};
    // The renaming cards count as ready however long they have been held.
    if (item.mId == item_id::RENAMING_CARD || item.mId == item_id::GUILD_RENAMING_CARD) return 0;
    const std::int64_t needed = constant("tool_time")[1].integer();
    // With 300 needed and 120 held, 180 remain; with 400 held the result stops at 0.
    return std::max<std::int64_t>(0, needed - item.property(item_property::HELD));
}

// The clock goes before the limit: an item that has both shows its time, and once that is over it
// shows nothing, not the uses left.
std::string propMessage(const PackItem& item, const ItemRow& row) {
    if (const auto left = secondsLeft(item))
        return *left > 0 ? text(uiText("CONTEST_DEC1"), ":", formatNumberToTimeString(*left)) : "";
    if (row.is_limit == 0 || G_isSui(item.mId)) return "";
    // The lower bound keeps the text at 0 when more uses are counted than the limit allows.
    return uiText("PACK_COUT", {std::max<std::int64_t>(0, row.is_limit - cache::Pack().getusenums(item.mId))});
}

void showProp(PackRow& shown, const Item& item, const ItemRow& row) {
    shown.describe = row.describe;
    shown.message = propMessage(*item, row);
    shown.runs = secondsLeft(*item).has_value();
    const char* title = item->mId == item_id::NEIGHBOURS_GIFT ? "PACK_DEC1" : "PACK_USE";
    // The condition is the one useProp checks, so the title changes at the same moment as what the
    // tap does.
    if (isToken(item->mId) && !tokenIsDue(row)) title = "DOUBLE_DEC21";
    shown.use = {uiText(title), [item, &row] { useProp(item, row); }};
    // Two pieces are enough for this button, since useSome cuts the ten down to the stock.
    if (item->amount > 1 && row.is_use_all > 0)
        shown.useTen = {uiText("PACK_USE10"), [item, &row] { useTenProps(item, row); }};
}

// Called after the function for the type, whose description, message and buttons it replaces. The
// mark and the badge stay.
void showFragment(PackRow& shown, const Item& item, const ItemRow& row) {
    shown.describe = text(uiText("DEC_NEW_42"), item->amount, "/", row.hc_cost_count);
    shown.message.clear();
    shown.useTen = shown.use = {};
    // Nothing can be made without a target and a price, so both buttons stay away.
    if (row.hc_id == 0 || row.hc_cost_count == 0) return;
    // At a cost of 30, 30 pieces offer the making and 29 open the tips instead. The request names
    // the thing to be made, not the pieces.
    if (item->amount >= row.hc_cost_count)
        shown.use = {uiText("DEC_NEW_43"), [target = row.hc_id] { proxy::card().send_104014(target); }};
    else shown.use = {uiText("PACK_DEC1"), [item] { openTips(item); }};
}

// --- what can be taken back to its beginning ---

PackRow::Action rebirth(const Item& item) {
    return {uiText("PACK_TUIHUA"), [item] { G_GoTuihua(*item); }};
}

// --- equipment ---

struct Training {
    // One way of improving a worn piece, written as data so that train can serve all four. The
    // entries below last as long as the program, which lets the closures refer to them.
    const char* title;
    const char* gate;  // "": open from the start
    const char* closed;
    bool (*isWorth)(const PackItem& piece);
    const char* tooLow;
    int page;
};
constexpr Training strengthen{"PACK_STRENG", "", "", isWorthStrengthening, "EQUIPMENT_LOWER3QH", 1};
constexpr Training refine{"PACK_REFINING", "zbjingli", "LV27OPZBEN_JH", isWorthRefining, "EQUIPMENT_LOWER3JL", 2};
constexpr Training breakThrough{"PACK_JINGHUA",  "hunling_tupu",       "LV33OPEN_linghun",
                                isWorthRefining, "EQUIPMENT_LOWER3TP", 2};
constexpr Training refineSpirit{"PACK_REFINING", "hunling_level",        "LV33OPEN",
                                isWorthRefining, "EQUIPMENT_LOWER3HLJL", 1};

// The button is never dimmed, because the checks wait for the tap: first the gate, then whether
// the piece is worth it, then the screen at the page of this training.
PackRow::Action train(const Item& item, const ItemRow& row, const Training& how) {
    return {uiText(how.title), [item, &row, &how] {
                if (*how.gate && isClosed(how.gate, how.closed)) return;
                if (!how.isWorth(*item)) return G_TipsOfstr(uiText(how.tooLow));
                goTo(view::EQUIPMENT_QH, GrowingItem{item, how.page});
            }};
}

void showEquipment(PackRow& shown, const Item& item, const ItemRow& row) {
    // Parts below firstSpiritPart are gear, the others spirit pieces. This picks the number on the
    // badge and the pair of trainings.
    const bool gear = row.part < firstSpiritPart;
    const std::int64_t strengthened = item->property(item_property::STRENGTHEN);
    const std::int64_t refined = item->property(item_property::REFINE);
    shown.look.badge = text("+", gear ? strengthened : refined);
    if (itemBand(item->index) == ItemBand::wornEquipment) {
        shown.mark = uiText("PACK_WORN");
        shown.use = train(item, row, gear ? strengthen : breakThrough);
        shown.useTen = train(item, row, gear ? refine : refineSpirit);
    } else if (strengthened > 0 || refined > 0) {
        // A piece that is not worn gets a button just when there is training to take back; an
        // untouched one offers nothing.
        shown.use = rebirth(item);
    }
}

// --- cards ---

void showCard(PackRow& shown, const Item& item, const ItemRow& row) {
    // Anything below 1 counts as level 1, so such a card does not look trained further down.
    const std::int64_t level = std::max<std::int64_t>(1, conf::Item().getLv(*item));
    shown.look.badge = text("Lv.", level);
    if (conf::Item().getBattleProperty(*item) > 0) {
        constexpr std::int32_t evolves = 4;  // from this quality on
        shown.mark = uiText("PACK_PLAYS");
        // Builds the tap for one page. The quality is compared now and kept: 4 opens the page, 3
        // gives the tip.
        const auto grow = [item, grows = row.color >= evolves](int page) {
            return [item, grows, page] {
                if (grows) goTo(view::PROMOTE_LV, GrowingItem{item, page});
                else G_TipsForColorEnough(uiText("COLORTOOLOWER2"));
            };
        };
        // Low quality dims the first button but not the second, so it is the second whose tap can
        // give the tip about quality.
        shown.use = {uiText("PACK_JINGHUA"), grow(2), row.color >= evolves && !G_CardisMax(*item)};
        shown.useTen = {uiText("PACK_LVUP"), grow(1), !G_CardisEqualToHero(*item)};
    } else if (level > 1 || item->property(item_property::STAGE) > 0 || item->property(item_property::EVOLUTION) > 0 ||
               row.old_id > 0) {
        // Any trace of growth is enough: a level above 1, a stage, an evolution or an old_id.
        shown.use = rebirth(item);
    }
}

// --- gems ---

void showGem(PackRow& shown, const PackItem& item, const ItemRow& row) {
    // Level and gem lines take the place of the amount and the attributes that packRow has set.
    shown.look.badge = text("Lv.", row.lvl);
    shown.attributes = gemLines(item);
}

// --- all of them ---

std::function<void()> detailOf(const Item& item, const ItemRow& row) {
    // Cards whose isexpcard is 1 pass both tests and get the plain tips.
    if (row.type == pack_type::EQUIPMENT) return [item] { G_OpenEquip(*item); };
    if (row.type == pack_type::SPRITE && row.isexpcard != 1) return [item] { G_OpenCard(*item); };
    return [item] { openTips(item); };
}

}  // namespace

PackRow packRow(const Item& item) {
    const ItemConf& items = conf::Item();
    const ItemRow* row = items.getItemConf(item->mId);
    PackRow shown{.look = items.look(*item), .isNew = item->isNew};
    // Without configuration the row keeps its look and the mark of a new item, but has no name,
    // detail or buttons.
    if (!row) return shown;
    shown.look.badge = G_transFormMoney_w(item->amount);  // also a single one
    shown.name = items.getName(*item);
    shown.attributes = attributeLines(item->propertys, attributePlaces);
    shown.detail = detailOf(item, *row);
    switch (row->type) {
        case pack_type::PRO: showProp(shown, item, *row); break;
        case pack_type::EQUIPMENT: showEquipment(shown, item, *row); break;
        case pack_type::SPRITE: showCard(shown, item, *row); break;
        case pack_type::BAOSHI: showGem(shown, *item, *row); break;
        default: break;
    }
    // Has to follow the switch, or the function for the type would write over the fragment's
    // buttons.
    if (G_isSui(item->mId)) showFragment(shown, item, *row);
    return shown;
}
