// Another attempt for diamonds, whichever mode sells it.
#include "game/base/colors.hpp"
#include "game/common/spending.hpp"
#include "game/manager/view.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/shared.hpp"
#include "message/player.hpp"

// Asks whether the player wants to buy one more attempt, and leaves the purchase itself to whoever
// opened it. offer() takes over the sale and writes price, amount, purchases and limit into the
// texts. buy() checks the diamonds, runs the callback that came with the sale and closes the view.
class AthleticsAlert : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&AthleticsAlert::offer);
        find("Button_buy")->onTap([this] { buy(); });
    }

private:
    void offer(const AttemptForSale& sale) {
        // Kept as a member because the button is tapped long after offer() has returned.
        sale_ = sale;
        const auto words = [](const char* key) {
            return RichText::Run{.text = uiText(key), .color = COLOR(1), .size = 22};
        };
        const auto number = [](std::int64_t value) {
            return RichText::Run{.text = toText(value), .color = COLOR(5), .size = 24, .outline = 1};
        };
        const char* today = inReview() ? "ATHLET_DESC14_6_IOS" : "ATHLET_DESC14_6";
        find<RichText>("price")->setRuns({words("ATHLET_DESC14_1"),
                                          {.picture = "money:2?size=30"},
                                          number(sale.price),
                                          words("ATHLET_DESC14_2"),
                                          number(sale.amount),
                                          words("ATHLET_DESC14_3")});
        find<Label>("question")->setText(uiText("ATHLET_DESC14_4"));
        find<RichText>("purchase")->setRuns({words("ATHLET_DESC14_5"), number(sale.purchase), words(today)});
        find<RichText>("most")->setRuns({words("ATHLET_DESC14_7"), number(sale.most), words("ATHLET_DESC14_8")});
    }

    void buy() {
        // The callback runs only if G_BuyAnything agrees to the price, and an empty one is
        // skipped. The view closes in either case, so a new try means opening it again.
        if (G_BuyAnything(money::diamonds, sale_.price) && sale_.buy) sale_.buy();
        closeSelfView();
    }

    AttemptForSale sale_;
};

VIEW(ATHLETICS_ALERT, AthleticsAlert)
