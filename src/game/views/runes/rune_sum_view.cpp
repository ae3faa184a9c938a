// What some runes give together, and how runes work.
#include "game/cache/runes_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"
#include "message/item.hpp"
#include "message/rules/runes.hpp"

namespace {

// The labels for the sums are made once by addValues, which names each after its property; setData
// finds them again by that name. So addValues has to run before setData, and a second setData
// overwrites the sums of the first.
class RuneProView : public BaseView {
public:
    void init() override;

private:
    void addValues();
    void addRules();
    void setData(const PackItems& runes);
};

// Both addValues and setData take the name from here, so a row with pro 5 is "value_5" in both.
std::string valueName(const Value& row) { return text("value_", row["pro"].integer()); }

}  // namespace

VIEW(RUNE_PRO, RuneProView)

// Without runes of its own it adds up all that are worn.
void RuneProView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&RuneProView::setData);
    addValues();
    addRules();
    PackItems worn;
    for (const auto& [index, rune] : cache::Rune().getUseinfo()) worn.push_back(rune);
    setData(worn);
}

void RuneProView::addValues() {
    Value::List rows = uiTexts("DUI_DEC_65").list();
    // Sorting touches a local list only. setData may walk the texts unsorted, as it finds its
    // labels by name.
    std::ranges::sort(rows, {}, [](const Value& row) { return row["sort"].integer(); });
    for (const Value& row : rows) {
        Node* cell = addCopy(*find("cell"), *find("values"));
        // The sign number keeps the last two digits of the property and adds 100, so 3 and 203
        // both lead to 103.
        cell->find<Image>("icon")->setPicture(
            text("sign:", row["pro"].integer() % 100 + 100, "?list=attributes&size=24"));
        const auto property = static_cast<std::int32_t>(row["pro"].integer());
        cell->find<Label>("name")->setText(uiTexts("DEC_NEW_03")[toText(property)].text());
        cell->find<Label>("value")->setName(valueName(row));
    }
}

void RuneProView::addRules() {
    for (const Value& rule : uiTexts("DUI_DEC_66").list()) {
        const std::string words = rule.text();
        // The colon stays with the heading. Without one, the minimum falls on the last character,
        // so the whole text becomes the heading and the body is empty.
        const std::size_t colon = std::min(words.find(':'), words.size() - 1);
        Node* row = addCopy(*find("rule"), *find("rules"));
        row->find<Label>("heading")->setText(words.substr(0, colon + 1));
        row->find<Label>("body")->setText(words.substr(colon + 1));
    }
}

void RuneProView::setData(const PackItems& runes) {
    for (const Value& row : uiTexts("DUI_DEC_65").list()) {
        std::int64_t sum = 0;
        for (const auto& rune : runes) sum += rune->property(static_cast<std::int32_t>(row["pro"].integer()));
        const auto property = static_cast<std::int32_t>(row["pro"].integer());
        // Whole percents are multiplied by 100 before attributeLine formats them: a sum of 5 goes
        // in as 500.
        const std::int64_t worth = isWholePercent(property) ? 100 * sum : sum;
        find<Label>(valueName(row))->setText(text("+", attributeLine(property, worth).value));
    }
}
