#pragma once
// The tavern. Strangers wait for somebody to buy them a drink, for tickets or for diamonds; the other page is its bar.
#include "game/manager/view.hpp"
#include "game/proxy/tavern_proxy.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tavern.hpp"
#include "game/views/tavern/bar_page.hpp"
#include "game/widgets/page_button.hpp"

class LuckyView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    struct Side {
        const char *cover, *panel, *back, *list;
        GuestChanceRow::Pool pool;
        std::int32_t group;  // one of it sits on the cover
    };
    static const Side sides[2];

    void nextStep(const NextStep& step);
    void buildSide(const Side& side);
    void turn(const Side& side, bool open);
    bool updateIndex(int page);
    void showTickets(const DrawReply& state);
    void showDiamonds(const DrawReply& state);
    void write(Node& in, std::string_view label, const std::string& text, bool payable);
    void draw(DrawAsk::Way way);

    PageButton tabs_;
    std::optional<BarPage> bar_;
    std::int64_t pressed_{};  // the second of the last press
};
