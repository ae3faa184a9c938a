/*
 * Declares the list that offers materials for one place of the compose screen; it keeps the
 * request, the things on the open tab and the tabs.
 */
#pragma once
// What could become a part of something better.
#include "game/manager/view.hpp"
#include "game/views/compose/compose.hpp"
#include "game/widgets/page_button.hpp"

class CompseChooseView : public BaseView {
public:
    void init() override;

private:
    void setData(const MaterialWanted& wanted);
    void showPage(craft::Kind kind);
    void fill(Node& row, const std::shared_ptr<PackItem>& thing);
    void take(const std::shared_ptr<PackItem>& thing);

    MaterialWanted wanted_;
    PackItems shown_;
    PageButton tabs_;
};
