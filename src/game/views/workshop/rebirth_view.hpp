#pragma once
// Takes back the growth of a card or of a piece of equipment: a step for a diamond, or all of it.
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/gear.hpp"
#include "message/rules/growth.hpp"

class TuiView : public BaseView {
public:
    void init() override;

protected:
    virtual void setWish(const Rebirth& wish);
    void setThing(std::shared_ptr<PackItem> thing);
    void showAll();
    virtual void showStates(const PropertyMap& worth, const std::optional<PackItem>& after, const PropertyMap& then);
    virtual bool mayGoBack() { return thing_ != nullptr; }  // otherwise the player has been told why
    virtual std::int32_t rules() const;

    bool isCard() const { return kind_ == Rebirth::card; }

    Rebirth::Kind kind_{};
    std::shared_ptr<PackItem> thing_;

private:
    void showSide(std::string_view side, const PackItem& thing, const PropertyMap& worth, std::int64_t copies);
    void showThing();

    std::shared_ptr<PackItem> stored(std::int32_t index) const;

    // Copies of others leave a card first, the kind that came last at once.
    std::int64_t copyCount() const;
    ItemEntries copiesBack(std::int64_t count) const;
    void on_504011(const CopiesReply& reply);

    std::optional<PackItem> stepAfter() const;
    std::int64_t wholePrice() const;
    const char* captionFor(const PackItem& after) const;
    const char* nothingToTake() const;

    void goBack(bool all);
    void ask(bool all);
    void settled(std::int32_t index, std::int64_t gold = 0);

    std::vector<SkillLevel> skills_;
    ItemEntries copies_;  // the kind that came last at the end
    bool all_{};          // what was asked for
};
