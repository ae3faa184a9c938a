#pragma once
// One way in which equipment grows. The strengthen screen has a page for each, and shows one at a time.
#include <functional>

#include "game/base/events.hpp"
#include "game/views/equipmentpromote/strengthen_view.hpp"
#include "message/rules/gear.hpp"

// One question at a time: from the request until its answer, or the loss of the line.
template <class Reply>
class Question {
public:
    bool begin() { return !std::exchange(open_, true); }
    bool isOpen() const { return open_; }

private:
    bool open_{};
    Hearing done_ = hear<Reply>([this](const auto&) { open_ = false; });
    Hearing refused_ = hear<Refused<Reply>>([this](const auto&) { open_ = false; });
    Hearing lost_ = hear<ConnectionTrouble>([this](const auto&) { open_ = false; });
};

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
    // A value now, and after the next step. Without a next one it goes no further.
    struct Line {
        std::string icon, name, now, next;
    };
    static Line levelLine(const char* name, std::int64_t level, std::int64_t most);
    static PackItem grown(const PackItem& piece, std::int64_t trained, std::int64_t refined);  // to these levels
    static void addWorth(std::vector<Line>& lines, const PackItem& now, const PackItem& next);
    void showLines(const std::vector<Line>& lines, const std::string& notice = "") const;
    void showRefinement(const PackItem& piece) const;  // its level, and how much is missing to the next one
    void flashRefinement() const;

    // Something that the next step uses up.
    struct Material {
        ItemId mId{};  // 0: it has yet to be chosen
        std::int32_t quality{1};
        std::int64_t held{}, needed{};
        std::function<void()> tap{};
    };
    void showCosts(std::int64_t gold, const char* caption, std::function<void()> press) const;
    void showMaterial(std::string_view place, const Material& material) const;  // of the costs
    void showPrice(std::string_view panel, std::int64_t gold) const;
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
