#pragma once
// How many of it? What the dialogs that ask so have in common.
#include "game/manager/view.hpp"
#include "message/item.hpp"

class AmountView : public BaseView {
public:
    void init() override;

protected:
    struct Price {
        std::string picture;  // of the money
        std::int64_t amount{};
    };
    void ask(ItemId mId, std::int64_t amount, std::vector<Price> prices);  // the prices are those of one
    void choose(std::int64_t count);
    std::int64_t count() const { return count_; }

private:
    virtual void step(std::int32_t by) = 0;
    virtual void sure() = 0;

    std::vector<Price> prices_;
    std::int64_t count_{1};
};
