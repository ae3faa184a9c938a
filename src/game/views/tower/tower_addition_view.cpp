// Three blessings are offered: the player takes as many as his courage, and then his diamonds, allow.
#include "game/cache/tower_cache.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/tower/blessing_rows.hpp"

namespace {

// Each reply sets opening_ and the offers; each touch changes only chosen_, and updateAddition
// works out all the sums from these again. Nothing is sent or taken from the cache's courage
// before goOn.
class TowerAdditionView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        find("Button_continue")->onTap([this] { goOn(); });
        hear(&TowerAdditionView::rTowerInfo);
        // Before the reply comes there is no courage and no choice, so this shows the blessings
        // the player already has.
        updateAddition();
    }

private:
    struct Offer {
        std::int32_t property{}, cost{};
        std::int64_t value{};
    };

    void rTowerInfo(const TowerOffersReply& reply) {
        opening_ = std::max(0, cache::Tower().state.guts);
        offers_.clear();
        // Cleared together with the offers, because the choices are places in that list.
        chosen_.clear();
        for (const std::string& text : reply.randBuffList) {
            const auto numbers = numbersIn(text);
            // A text needs at least three numbers: the id of the offer, its value and its quality.
            const TowerBuffRow* row = numbers.size() > 2 ? getTowerRandBuff(numbers[0]) : nullptr;
            // Unknown offers and those beyond the third are passed over without leaving a gap, so
            // places still run from 1.
            if (!row || offers_.size() == 3) continue;
            // The last four digits of the id are the property: 30012 gives 12. The cost comes from
            // the table, not from the text.
            offers_.push_back({numbers[0] % 10'000, row->guts, numbers[1]});
            fill(*find(::text("offer_", offers_.size())), offers_.back(), numbers[2]);
        }
        updateAddition();
    }

    void fill(Node& place, const Offer& offer, std::int32_t quality) {
        constexpr const char* plates[] = {"theme:card-slot", "theme:panel-dark", "theme:panel-warm"};
        // The offer is already in the list here, so the size is its own place: 1 for the first.
        // Calling fill before push_back would shift the places by one.
        const auto at = static_cast<std::int32_t>(offers_.size());
        place.find<Image>("plate")->setPicture(plates[std::clamp(quality, 0, 2)]);
        place.find<Image>("sign")->setPicture(::text("sign:", offer.property, "?list=attributes&size=84"));
        place.find<Label>("name")->setText(blessingName(offer.property));
        place.find<Label>("value")->setText(percentOf(offer.value));
        place.find<Label>("cost")->setText(toText(offer.cost));
        place.onTouch([this, &place](TouchPhase phase, const Touch&) {
            if (phase != TouchPhase::moved) place.setScale(phase == TouchPhase::began ? 1.03F : 1);
        });
        place.onTap([this, at] { touch(at); });
    }

    // --- the bargain: courage pays first, and comes back last ---

    std::int32_t costOf(const std::vector<std::int32_t>& places) const {
        std::int32_t cost = 0;
        for (const std::int32_t place : places) cost += offers_[static_cast<std::size_t>(place - 1)].cost;
        return cost;
    }
    // Only what goes beyond the courage at first is paid for: with 5 and a cost of 8, three are
    // paid in diamonds.
    std::int64_t diamondsFor(std::int32_t cost) const {
        return std::max(0, cost - opening_) * getMsgById(tower_setting::diamondsForCourage).integer();
    }

    void touch(std::int32_t place) {
        // A second touch takes the choice back, without a question, since it can only lower the
        // price.
        if (std::erase(chosen_, place)) return updateAddition();
        std::vector<std::int32_t> wanted = chosen_;
        wanted.push_back(place);
        // The price of this one choice is the difference of two totals. With courage 10, 8 already
        // chosen and 5 more wanted, the cost goes from 8 to 13, so three are paid for and not
        // five.
        const std::int64_t more = diamondsFor(costOf(wanted)) - diamondsFor(costOf(chosen_));
        // wanted is copied, so a later yes sets just the choice whose price was asked.
        const auto take = [this, wanted] {
            chosen_ = wanted;
            updateAddition();
        };
        if (more == 0) return take();
        mgr::ViewMgr().showView(view::TOWER_CURRENT, TowerQuestion{.type = TowerQuestion::payForCourage,
                                                                   .price = more,
                                                                   .owed = diamondsFor(costOf(chosen_)),
                                                                   .sure = whileOpen(take)});
    }

    void updateAddition() {
        const std::int32_t cost = costOf(chosen_), spent = std::min(cost, opening_);
        find<Label>("Text_courage")->setText(toText(opening_));
        find<Label>("Text_spent")->setText(toText(spent));
        find<Label>("Text_diamonds")->setText(toText(diamondsFor(cost)));
        // A copy, so the chosen values are added for show only and the cache stays unchanged.
        PropertyMap blessings = cache::Tower().blessings();
        for (const std::int32_t place : chosen_) {
            const Offer& offer = offers_[static_cast<std::size_t>(place - 1)];
            blessings[offer.property] += offer.value;
        }
        showBlessingRows(*find("rows"), blessings);
        for (std::int32_t place = 1; place <= 3; ++place)
            find(::text("offer_", place))->find("chosen")->setVisible(std::ranges::count(chosen_, place) > 0);
    }

    // --- on ---

    void goOn() {
        // Choice and remainder are taken before the view closes; after closeSelfView nothing of
        // this object is read.
        const std::vector<std::int32_t> chosen = chosen_;
        const std::int32_t left = opening_ - std::min(costOf(chosen), opening_);
        closeSelfView();
        if (!chosen.empty()) {
            // The lower courage is stored before TowerChanged is announced, so that whoever hears
            // it finds the new number in the cache.
            cache::Tower().state.guts = left;
            proxy::Tower().choose(chosen);
            announce(TowerChanged{});
        } else if (MyUserDefault::isToday(user_default_keys::TOWER_BUFF_REMIND)) {
            // With nothing chosen, -1 is sent in place of the list; this happens without a
            // question if the reminder is marked for today.
            proxy::Tower().choose({-1});
        } else {
            mgr::ViewMgr().showView(view::TOWER_CURRENT, TowerQuestion{.type = TowerQuestion::noBlessing});
        }
    }

    std::int32_t opening_{};  // the courage at first
    std::vector<Offer> offers_;
    std::vector<std::int32_t> chosen_;  // places from 1, in the order of choosing
};

}  // namespace

VIEW(TOWER_ADDITION, TowerAdditionView)
