// The bar across the top of the main scene: who plays, and what he can spend.
#include "game/base/ui_text.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/head_code.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/main.hpp"
#include "game/screens/role.hpp"

namespace {

// Draws the role and the money from the caches and keeps nothing itself. init() draws once and
// then listens, so that a change redraws just the half it touches: updateRole() for name, head,
// level, VIP and power, updateMoney() for the four amounts. RoleChanged redraws both.
class HeadView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void wireButtons();
    void updateRole();
    void updateMoney();
};

using namespace property_index;

// The order is that of the slots on the bar and matches the buttons Button_list_1 to
// Button_list_4. Moving an entry here means moving its button too.
constexpr money::Type slots[] = {money::diamonds, money::tili, money::gold, money::arenaAttempts};

// The cap is the id of a property, not the limit itself; an amount of 12 with a limit of 100 reads
// "12/100".
std::string ofCap(std::int64_t amount, std::int32_t cap) { return text(amount, "/", cache::Player().getProperty(cap)); }

// Stamina and arena attempts are shown against their limits, the other amounts in the shortened
// form.
std::string amountText(money::Type type) {
    const std::int64_t amount = cache::Fortune().getMoneyByType(type);
    switch (type) {
        case money::tili: return ofCap(amount, MAX_TILI);
        case money::arenaAttempts: return ofCap(amount, ATHLETICS_MAX);
        default: return G_transFormMoney_w(amount);
    }
}

}  // namespace

VIEW(HEAD, HeadView)

void HeadView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    setTouchable(false);  // only its buttons are
    wireButtons();
    updateUi();
    hear<MoneyChanged>([this](const MoneyChanged&) { updateMoney(); });
    redrawOn<RoleChanged>();
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        // The ids are those drawn on the bar; other properties cause no work. The two limits
        // belong to the money, since they stand behind the stroke in its texts.
        if (change.id == LV || change.id == POWER || change.id == VIPLV) updateRole();
        if (change.id == MAX_TILI || change.id == ATHLETICS_MAX) updateMoney();
    });
}

void HeadView::wireButtons() {
    find("Image_21_1_1")->onTap([] { mgr::ViewMgr().showView(view::ROLE); });
    find("Button_list_1")->onTap(G_GoReCharge);
    find("Button_list_2")->onTap(buyStamina);
    find("Button_list_3")->onTap(buyGold);
    find("Button_list_4")->onTap(buyArenaAttempts);

    // In review the ways to buy stamina and arena attempts are hidden, and the VIP sign with them.
    // Recharge and gold stay.
    for (const char* name : {"Button_list_2", "Button_list_4", "Image_vip"}) find(name)->setVisible(!inReview());
}

void HeadView::updateUi() {
    updateRole();
    updateMoney();
}

void HeadView::updateRole() {
    const PlayerCache& player = cache::Player();
    find<Image>("Image_21_1")->setPicture(G_GetHeadIcon(player.getHead()));
    find<Label>("Text")->setText(player.getName());
    find<Label>("Text_0")->setText(text("Lv.", player.getLevel()));
    find<Image>("Image_vip")->setPicture(text("word:VIP", player.getVip(), "?look=gold&size=18"));
    find<DigitLabel>("AtlasLabel_1")->setText(toText(player.getPower()));
}

void HeadView::updateMoney() {
    // The number goes up with the list: Text_moeny_1 gets the diamonds, Text_moeny_4 the arena
    // attempts. The spelling has to match the layout.
    for (int slot = 1; const money::Type type : slots)
        find<Label>(text("Text_moeny_", slot++))->setText(amountText(type));
}
