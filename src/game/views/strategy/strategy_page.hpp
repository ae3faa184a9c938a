#pragma once
// The strategy book. Its three pages look alike and lie on each other: topics, questions, answers. Each row leads on:
// to the next page, or out of the book to the place that it speaks of.
#include "game/conf/strategy_conf.hpp"
#include "game/manager/view.hpp"

class StrategyPage : public BaseView {
protected:
    void open();
    void show(int page, std::int32_t group);  // the rows that belong to one of the page before
    virtual void follow(const StrategyRow& row) = 0;
};

class StrategyView : public StrategyPage {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void follow(const StrategyRow& row) override;
};

class StrategyView_2 : public StrategyPage {
public:
    void init() override;

private:
    void setData(const StrategyRow& topic) { show(2, topic.id); }
    void follow(const StrategyRow& row) override;
};

class StrategyView_3 : public StrategyPage {
public:
    void init() override;

private:
    void setData(const StrategyRow& question) { show(3, question.id); }
    void follow(const StrategyRow& row) override;
};
