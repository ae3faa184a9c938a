#pragma once
// A question with two good answers; its close mark takes neither.
#include "game/manager/view.hpp"
#include "game/views/workshop/workshop.hpp"

class FenjieOneKey : public BaseView {
public:
    void init() override;

private:
    void setData(const EitherWay& question);
    void answer(const std::function<void()>& with);

    EitherWay question_;
};
