#pragma once
// One way in which a card grows. The screen has a page for each, and shows one at a time.
#include "game/manager/question.hpp"
#include "game/views/promote/spirte_lv_up_view.hpp"
#include "game/widgets/growth_lines.hpp"

class CardPage {
public:
    explicit CardPage(SpirteLvUpView& screen) : screen_(screen) {}
    virtual ~CardPage() = default;
    CardPage(const CardPage&) = delete;
    CardPage& operator=(const CardPage&) = delete;

    virtual void show(const PackItem& card) = 0;
    virtual void recount() {}              // something was chosen for it
    virtual void leave() = 0;              // another card or page comes: nothing is chosen any more
    virtual bool isAsking() const = 0;     // what the server grants comes before its answer, and waits for the show
    virtual const char* panel() const = 0;

protected:
    Node& at(std::string_view name) const { return *screen_.find(name); }

    // A light leaps up and flies to the card, where it bursts.
    void fly(Point from, Point to, float aside = 0) const;
    void burst(Point where) const;
    static constexpr float arrival = 0.7F, showTime = 1.6F;

    SpirteLvUpView& screen_;

private:
    void flash(Point where, std::size_t animation) const;
};
