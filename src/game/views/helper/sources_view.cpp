// Where a card or a money is to be had, and the way there.
#include "game/cache/pack_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/helper_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/helper.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/way_rows.hpp"

// One popup with two faces, of which setData shows one by the kind of the request. Both faces fill
// the same list of ways and hand it a callback that closes this popup.
class PetHelperView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&PetHelperView::setData);
    }

private:
    void setData(const WhereToGet& wanted) {
        const bool isCard = wanted.kind == WhereToGet::card;
        showIf(isCard, *find("card"));
        showIf(!isCard, *find("currency"));
        if (isCard) showCard(wanted.id);
        else if (const HelperResRow* money = conf::Helper().getRes(wanted.id)) showMoney(*money);
        // Comes last, since it measures the list that the branches above have filled.
        fitWays();
    }

    void showCard(ItemId id) {
        const Color color = nameColor(conf::Item().getItemQuality(id));
        ItemLook look = conf::Item().look(id);
        look.still = true;
        showItem(*find("picture"), look);
        for (const auto& [label, words] :
             {std::pair("name", conf::Item().getName(id)), std::pair("position", conf::Item().getPosDec(id))}) {
            find<Label>(label)->setText(words);
            find<Label>(label)->setColor(color);
        }
        // As far as the player's own has come.
        const auto own = cache::Pack().getIteminfoByMid(pack_type::SPRITE, id);
        // If the player has no such card, the skills are asked for with an empty property map.
        const std::vector<std::int32_t> skills = conf::Item().getSkillList(id, own ? own->propertys : PropertyMap());
        // There are two labels, so a third skill is not shown; a missing skill, or one without a
        // row, writes an empty text.
        for (std::size_t place = 0; place < 2; ++place) {
            const SkillRow* skill = place < skills.size() ? conf::Skill().getInfoById(skills[place]) : nullptr;
            std::string words = skill ? skill->dec : "";
            // A text such as "heals #20# life" becomes "heals 20 life".
            std::erase(words, '#');
            find<Label>(text("skill_", place + 1))->setText(words);
        }
        // This text stays if no suit has a talent row; if several have one, the last wins.
        std::string talent = uiText("HELOER_SKILL");
        for (const std::int32_t suit : conf::Item().getLingTiId(id))
            if (const SpiritTalentRow* row = conf::EquipmentJh().getneed_ids(suit)) talent = row->dec;
        find<Label>("talent")->setText(talent);
        ways_.show(*find<ListView>("ways"), id, [this] { closeSelfView(); });
    }

    void showMoney(const HelperResRow& money) {
        find<Image>("icon")->setPicture(text("item:", money.icon, "?quality=5&size=96"));
        find<Label>("moneyName")->setText(money.name);
        std::vector<ItemWay> ways;
        for (const Value& way : money.formView.list()) {
            ways.push_back(screenWay(way));
            // The mark comes from the third value of the way and is set on top of what screenWay
            // gives.
            ways.back().mark = static_cast<std::int32_t>(way[2].integer());
        }
        ways_.show(*find<ListView>("ways"), std::move(ways), [this] { closeSelfView(); });
    }

    // As high as they need, while there is room.
    void fitWays() {
        constexpr float most = 430;
        Node* room = find("room");
        // Ways 300 high make the room 300 high, ways of 900 stop at 430; the width stays.
        room->setSize({room->size().width, std::min(most, find<ListView>("ways")->innerSize().height)});
        // The neighbours are arranged after the resize, as they depend on the new height.
        rearrangeAround(*room);
    }

    WayRows ways_;
};

VIEW(PETHELPERVIEW, PetHelperView)
