#pragma once
// A screen that shows nothing and remembers what it was given, in place of the real one for as long as it lives:
//
//     StandIn<view::SHOP_BUY, ShopOffer> shop;
//     tapOn("买");
//     EXPECT_EQ(shop.given()->price, 20);
#include <optional>

#include "game/manager/view.hpp"

template <const ViewName& name, class Data>
class StandIn {
public:
    StandIn() : before_(registerView(name, []() -> std::shared_ptr<BaseView> { return std::make_shared<Screen>(); })) {
        given_.reset();
    }
    ~StandIn() { registerView(name, before_); }
    StandIn(const StandIn&) = delete;
    StandIn& operator=(const StandIn&) = delete;

    std::optional<Data> given() const { return std::exchange(given_, {}); }  // since it was asked last

private:
    struct Screen : BaseView {
        void init() override {
            showtype = view_show_type::UI;
            takes(&Screen::take);
        }
        void take(const Data& data) { given_ = data; }
    };

    static inline std::optional<Data> given_;
    ViewMaker before_;
};
