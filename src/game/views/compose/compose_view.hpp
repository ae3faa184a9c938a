#pragma once
// Five of one kind and quality become one of the next.
#include "game/manager/view.hpp"
#include "game/views/compose/compose.hpp"

class ComposeView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    struct Pile {
        std::map<std::int32_t, PackItems> byQuality;  // the least grown first
        std::vector<PackItems> sets;                  // five that nobody will miss, at most one for each quality
        std::size_t next{};
    };

    void restart();
    void sortPiles();
    void clearPlaces();
    void showPlace(std::size_t place);
    void showResult(const PackItem* thing);
    void showPrice();

    void fillWith(craft::Kind kind);
    void put(const std::shared_ptr<PackItem>& thing, std::size_t place);
    bool holds(const PackItem& thing) const;
    std::size_t count() const;
    const PackItem* first() const;  // of those that were chosen

    void choose(std::size_t place);
    void compose();
    void done(const FuseReply& reply);
    void present(std::int32_t index);

    std::map<craft::Kind, Pile> piles_;
    Five chosen_;
};
