#pragma once
// One way in which equipment grows. The strengthen screen has a page for each, and shows one at a time.
#include <functional>

#include "game/views/gear/gear_growth_view.hpp"
#include "game/widgets/growth_lines.hpp"
#include "message/rules/gear.hpp"

class GrowthPage {
public:
    explicit GrowthPage(StrengthenView& screen) : screen_(screen) {}
    virtual ~GrowthPage() = default;
    GrowthPage(const GrowthPage&) = delete;
    GrowthPage& operator=(const GrowthPage&) = delete;

    virtual void show(const PackItem& piece) = 0;  // all that stands below the anvil
    virtual void leave() {}                        // another piece or page comes, or the screen closes
    virtual bool plays() const { return false; }   // a result, at whose end the piece is shown anew

protected:
    static GrowthLine levelLine(const char* name, std::int64_t level, std::int64_t most);
    static PackItem grown(const PackItem& piece, std::int32_t property, std::int64_t level);  // to this level
    void showLines(const std::vector<GrowthLine>& lines, const std::string& notice = "") const;
    void showRefinement(const PackItem& piece) const;  // its level, and how much is missing to the next one
    void flashRefinement() const;

    void showCosts(std::int64_t gold, const char* caption, std::function<void()> press) const;
    void showPerfect(const PropertyMap& gifts) const;

    Node& at(std::string_view name) const { return *screen_.find(name); }
    void showPanel(std::string_view name) const;  // of those at the foot of the screen, this one alone

    StrengthenView& screen_;
};

// Chooses among the spare pieces that can be used up.
class SparePieces {
public:
    void choose(const PackItem& piece, std::int64_t count);
    void clear() { chosen_ = std::make_shared<PackItems>(); }
    const PackItems& chosen() const { return *chosen_; }
    std::vector<std::int32_t> indexes() const;
    void forgetGone();  // those that the bag no longer has

private:
    std::shared_ptr<PackItems> chosen_ = std::make_shared<PackItems>();  // the picker writes into it
};
