#pragma once
// An amount that the finger chooses along a bar, in a <Slider>.
#include <functional>

#include "platform/widgets.hpp"

class Slider {
public:
    // `chosen` hears of each change by the finger.
    void open(Node& bar, std::function<void(std::int64_t)> chosen);
    void setRange(std::int64_t least, std::int64_t most);  // the amount stays, as far as it can
    void setValue(std::int64_t value);
    std::int64_t value() const { return value_; }

private:
    void slideTo(float place);

    Ref<> bar_;
    std::function<void(std::int64_t)> chosen_;
    std::int64_t least_{}, most_{}, value_{};
};
