// The player's devices: each has wheels to turn, level by level.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/devices_proxy.hpp"
#include "game/screens/devices.hpp"
#include "game/widgets/growth_show.hpp"
#include "message/rules/devices.hpp"
#include "platform/tones.hpp"

namespace {

// Keeps the last reply for the chosen device in device_ and draws a row for each of its wheels. A
// choice or a turn only sends a request; the screen changes when the reply arrives. Money changes
// redraw the same rows.
class InheritingView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // what can be paid

private:
    void addHeads();
    void choose(std::int32_t device);
    void leaf(int way);
    void setData(const DeviceReply& reply);
    void updateMsg(const WheelReply& reply);
    void showWheel(Node& row, std::int32_t property, std::int32_t level);
    void showPrice(Node& row, const Cost& price);

    DeviceReply device_;
    // Rebuilt by setData for each device; updateMsg and updateUi reuse the rows, so they must
    // match the signMap of device_.
    std::map<std::int32_t, Ref<Node>> rows_;  // by what the wheel raises
};

// In full up to ten thousand: "10000", "1.2万".
std::string shortened(std::int64_t held) {
    constexpr std::int64_t unit = 10'000;
    return held > unit ? text(held / unit, ".", held % unit * 10 / unit, uiText("SYS_DEC7")) : toText(held);
}

void write(Node& row, std::string_view label, const std::string& words, Color color) {
    row.find<Label>(label)->setText(words);
    row.find<Label>(label)->setColor(color);
}

// Redraws call this again and again; a node already acting is left alone, or the fades would pile
// up.
void blink(Node& node) {
    using namespace action;
    if (!node.acting()) node.run(forever(sequence(fadeIn(0.5F), fadeOut(0.5F))));
}

}  // namespace

VIEW(INHERITING, InheritingView)

void InheritingView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    hear(&InheritingView::setData);
    hear(&InheritingView::updateMsg);
    askAgain([this] {
        // Until the first reply there is no device to ask for again, and tvxType is still zero.
        if (device_.tvxType) choose(device_.tvxType);
    });
    redrawOn<MoneyChanged>();
    find("Button_left")->onTap([this] { leaf(-1); });
    find("Button_right")->onTap([this] { leaf(1); });
    addHeads();
}

void InheritingView::addHeads() {
    const auto& devices = deviceTables().devices;
    auto* heads = find<ListView>("heads");
    for (const DeviceRow& device : devices) {
        Node* head = addCopy(*find("head"), *heads);
        head->setTag(device.id);
        head->find<Image>("icon")->setPicture(text("sign:", device.src, "?size=52&color=gold"));
        head->onTap([this, id = device.id] { choose(id); });
    }
    for (const char* arrow : {"Button_left", "Button_right"}) find(arrow)->setVisible(devices.size() > 1);
    // Asks for the first device, which is what fills the screen on opening.
    if (devices.size() > 0) choose((*devices.begin()).id);
}

// Around the row of devices.
void InheritingView::leaf(int way) {
    const auto* heads = find<ListView>("heads");
    const std::size_t count = heads->count();
    for (std::size_t at = 0; at < count; ++at)
        if (heads->row(at)->tag() == device_.tvxType)
            return choose(heads->row((at + count + static_cast<std::size_t>(way)) % count)->tag());
}

void InheritingView::choose(std::int32_t device) { proxy::Tvx().send_129001({device}); }

void InheritingView::setData(const DeviceReply& reply) {
    const DeviceRow* device = deviceTables().devices.find(reply.tvxType);
    // A device that the tables don't know leaves the previous one on the screen, with device_
    // untouched.
    if (!device) return;
    device_ = reply;
    auto* heads = find<ListView>("heads");
    for (std::size_t at = 0; at < heads->count(); ++at)
        heads->row(at)->find("chosen")->setVisible(heads->row(at)->tag() == reply.tvxType);
    find<Image>("Image_title")->setPicture(text("word:", device->name, "?look=gold&size=40"));
    find<Image>("picture")->setPicture(text("room/device-", device->src, ".png"));
    auto* list = find<ListView>("wheels");
    list->clear();
    // The old rows went with the list, so their references are dropped before the new ones are
    // entered.
    rows_.clear();
    for (const auto& [property, level] : reply.signMap) {
        Node* row = addCopy(*find("wheel"), *list);
        rows_[property] = row;
        // The property is fixed for the row, but the device is read at the moment of the tap, so
        // the key belongs to the device then shown.
        row->find("Button_up")->onTap([this, property] {
            proxy::Tvx().send_129002({wheelKey(device_.tvxType, property)});
        });
        showWheel(*row, property, level);
    }
}

void InheritingView::updateMsg(const WheelReply& reply) {
    G_TipsOfstr(uiText("RES_BIG_17"));
    takeStrength(*find("stage"), *find("device"));
    // Merges instead of replacing: the levels that the reply names are overwritten and the other
    // wheels keep theirs. The rows are then redrawn in place, without rebuilding the list.
    for (const auto& [property, level] : reply.signMap) device_.signMap[property] = level;
    updateUi();
}

void InheritingView::updateUi() {
    for (const auto& [property, row] : rows_)
        if (row) showWheel(*row, property, device_.signMap[property]);
}

// Shows the present level beside what the next would add. Either row may be missing: without now
// the gift and power count as 0, without next the steps stay blank.
void InheritingView::showWheel(Node& row, std::int32_t property, std::int32_t level) {
    const std::int32_t wheel = wheelKey(device_.tvxType, property);
    const WheelRow *now = wheelAt(wheel, level), *next = wheelAt(wheel, level + 1);
    // The cap depends on the player's level, not on the wheel alone; a level equal to it is
    // written in the bad tone.
    const std::int64_t cap = wheelCap(wheel, cache::Player().getLevel());
    const std::int64_t gift = now ? valueIn(now->att, property) : 0, power = now ? now->power : 0;
    const std::string name = uiTexts("DEC_NEW_03")[toText(property)].text();
    row.find<Image>("icon")->setPicture(text("sign:", property, "?list=attributes&size=54"));
    row.find<Label>("name")->setText(name);
    write(row, "level", toText(level), level == cap ? tone::bad : tone::good);
    row.find<Label>("most")->setText(text("/", cap));
    row.find<Label>("gift")->setText(text("+", gift));
    row.find<Label>("power")->setText(text("+", power));

    // A level without a cost is the last one, so the steps and the price are hidden. This also
    // guards the front() below, which needs a cost to exist.
    const bool goesOn = now && !now->cost_type.empty();
    // The tables hold totals, so the gain is a difference: 120 now and 150 next shows "+30".
    row.find<Label>("gift_step")->setText(next ? text("+", valueIn(next->att, property) - gift) : "");
    row.find<Label>("power_step")->setText(next ? text("+", next->power - power) : "");
    for (const char* part : {"level_step", "gift_step", "power_step"}) {
        row.find(part)->setVisible(goesOn);
        blink(*row.find(part));
    }
    row.find("pay")->setVisible(goesOn);
    if (goesOn) showPrice(row, now->cost_type.front());
    // The lines are laid out last, once the texts have their final widths.
    for (const char* line : {"line_level", "line_gift", "line_power"}) placeChildren(*row.find(line));
}

void InheritingView::showPrice(Node& row, const Cost& price) {
    const std::int64_t held = cache::Fortune().getMoneyByType(price.type);
    row.find<Image>("money")->setPicture(text("money:", price.type, "?size=24"));
    // Holding exactly the price is enough. With 12345 held and a price of 20000, the amount shows
    // as 1.2 units in the bad tone, beside "/20000".
    write(row, "held", shortened(held), held < price.amount ? tone::bad : tone::good);
    row.find<Label>("price")->setText(text("/", price.amount));
    placeChildren(*row.find("line_price"));
}
