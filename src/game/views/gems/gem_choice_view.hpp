#pragma once
// Gems to choose one from: for a socket, or to feed another with.
#include "game/manager/view.hpp"
#include "game/screens/gems.hpp"

class GemChoiceView : public BaseView {
public:
    void init() override;

private:
    void setData(const GemWanted& wanted);
    void fill(Node& row, const std::shared_ptr<PackItem>& gem);
    void take(const std::shared_ptr<PackItem>& gem);

    GemWanted wanted_;
};
