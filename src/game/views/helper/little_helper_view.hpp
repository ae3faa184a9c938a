/*
 * Declares the popup that measures the player's fighters against what his level asks for, and also
 * lists line-ups and currencies. On the first page chosen_ is built up from three answers in turn,
 * skills, arcane and awakening, before the checks are drawn from it.
 */
#pragma once
// The little helper, on three pages: what a fighter lags behind in, line-ups, money.
#include "game/manager/view.hpp"
#include "game/views/helper/growth_checks.hpp"
#include "game/widgets/page_button.hpp"
#include "message/arcane.hpp"
#include "message/awakening.hpp"

class LittleHelperView : public BaseView {
public:
    void init() override;

private:
    void show(int page);

    void showLineUp();
    void touchHead(int slot);
    void clickHeadIcon(int slot);
    void keepSkillData(const CardDetailReply& reply);
    void keepArcaneData(const ArcaneReply& reply);
    void keepJuexingData(const AwakeningReply& reply);
    void showChecks();

    void fillLineUp(Node& cell, const HelperLineUpRow& row);
    void fillMoney(Node& cell, const HelperResRow& row);

    LaggingCard chosen_;
    std::vector<const HelperLineUpRow*> lineUps_;
    std::vector<const HelperResRow*> money_;
    PageButton tabs_;
};
