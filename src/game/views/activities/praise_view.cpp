// Asks for a kind word in the shop of the phone, and says what it would bring.
#include "game/base/conf.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/view.hpp"
#include "game/screens/invitations.hpp"
#include "game/sdk/sdk.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/tables.hpp"

namespace {

struct Praise {
    std::int32_t id{};
    ItemEntries awards;
    FIELDS(Praise, id, awards);
};

class PraiseView_tw : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        addSelfView();
        const Table<Praise> praise("praise");
        if (const Praise* row = praise.find(1)) showRewards(*find("items"), row->awards);
        find("Button_praise")->onTap([] { mgr::sdk().thumb(); });
    }
};

UNOPENED(PRAISE)

}  // namespace

VIEW(PRAISE, PraiseView_tw)
