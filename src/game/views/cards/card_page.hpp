#pragma once
// One way in which a card grows. The screen has a page for each, and shows one at a time.
#include "game/manager/net_mgr.hpp"
#include "game/views/cards/growth_view.hpp"
#include "game/widgets/growth_lines.hpp"
#include "game/widgets/growth_show.hpp"

class CardPage {
public:
    explicit CardPage(SpirteLvUpView& screen) : screen_(screen) {}
    virtual ~CardPage() = default;
    CardPage(const CardPage&) = delete;
    CardPage& operator=(const CardPage&) = delete;

    virtual void show(const PackItem& card) = 0;
    virtual void leave() = 0;           // another card or page comes: nothing is chosen any more
    virtual bool isAsking() const = 0;  // what the server grants comes before its answer, and waits for the show
    virtual const char* panel() const = 0;

protected:
    Node& at(std::string_view name) const { return *screen_.find(name); }
    // For other screens, which may call when this one has gone.
    template <class Callback>
    auto whileOpen(Callback callback) const {
        return [open = Ref<SpirteLvUpView>(&screen_), callback](const auto& value) {
            if (open) callback(value);
        };
    }

    SpirteLvUpView& screen_;
};
