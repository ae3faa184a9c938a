#pragma once
// A screen that shows nothing and remembers what it was given, in place of the real one for as long as it lives:
//
//     StandIn<view::SHOP_BUY, ShopOffer> shop;
//     tapOn("买");
//     EXPECT_EQ(shop.given()->price, 20);
#include <optional>

#include "game/manager/view.hpp"

// What it takes besides, and forgets, is named behind.
template <const ViewName& name, class Data, class... Others>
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
            (takes(&Screen::forget<Others>), ...);
        }
        void take(const Data& data) { given_ = data; }
        template <class Other>
        void forget(const Other&) {}
    };

    static inline std::optional<Data> given_;
    ViewMaker before_;
};

// Screens that are not built, whatever becomes of them later, for as long as it lives:
//     const NotBuilt closed{&view::TASK, &view::HORN};
class NotBuilt {
public:
    NotBuilt(std::initializer_list<const ViewName*> names) {
        for (const ViewName* name : names) before_.emplace_back(name, registerView(*name, nullptr));
    }
    ~NotBuilt() {
        for (const auto& [name, maker] : before_) registerView(*name, maker);
    }
    NotBuilt(const NotBuilt&) = delete;
    NotBuilt& operator=(const NotBuilt&) = delete;

private:
    std::vector<std::pair<const ViewName*, ViewMaker>> before_;
};
