// A few words for the whole town: for a horn, or for diamonds.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/tips.hpp"
#include "game/common/writing.hpp"
#include "game/proxy/horn_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/widgets/writing_view.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "platform/tones.hpp"

namespace {

// Read from the bag each time, so both the text and the check before sending see the current
// amount.
std::int64_t horns() { return cache::Pack().getItemAmountByMid(pack_type::PRO, item_id::HORN); }

// Adds a price line and the sending to WritingView. The words go out through send(), and the view
// closes when a HornReply arrives, not at the tap, so they stay on screen until then.
class HornView : public WritingView {
public:
    void init() override {
        addWriting([](const std::string& words) { send(words); });
        find<Label>("Text_title")->setText(uiText("HORN_TITLE"));
        hear<HornReply>([this](const auto&) { closeSelfView(); });
        redrawOn<PackReply>();  // after a lost line: it may have been blown
        updateUi();
    }
    void updateUi() override {
        // Shows what one call takes against what is there: "1/3" in the marked tone, "1/0" in the
        // bad one.
        find<RichText>("about")->setRuns(
            {{.text = uiText("HORN_TEXT1"), .size = 20},
             {.text = text("1/", horns()), .color = horns() ? tone::marked : tone::bad, .size = 22},
             {.text = uiText("HORN_TEXT2"), .size = 20}});
    }

private:
    static void send(const std::string& words) {
        if (!isFitToSend(words, chat::hornCall)) return;
        // Diamonds matter only without a horn. With at least one horn, or diamonds for the full
        // price, the words go out; otherwise the player is asked to recharge.
        if (horns() == 0 && cache::Fortune().getMoneyByType(money::diamonds) < chat::hornPrice)
            return askRecharge(uiText("NO_ENOUGH_ZS"));
        proxy::Horn().sendMsg(words);
    }
};

}  // namespace

VIEW(HORN, HornView)
ENTRANCE(HORN, {.admits = [] { return !isClosed("horn"); }, .isOver = true})
