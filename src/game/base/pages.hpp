#pragma once
// Where a long list stands that the server sends page by page. Kept beside its rows; screens ask for more when they
// show the last one.
#include <optional>

#include "platform/engine.hpp"

class Pages {
public:
    // The page to ask for now. None after the last one, and none while a reply is on its way.
    std::optional<int> ask() {
        const double now = engine().realTime().now();
        if (atEnd() || now < busyUntil_) return {};
        busyUntil_ = now + longestReply;  // a reply that got lost holds nothing up for long
        return next_;
    }
    void arrived(int page, int pageCount) {
        isAtEnd_ = page >= pageCount;
        if (!isAtEnd_) next_ = page + 1;
        count_ = pageCount;
        busyUntil_ = 0;
    }
    void refused() { busyUntil_ = 0; }  // the same page is asked for again
    void restart() { *this = {}; }      // the next reply replaces the rows
    bool atEnd() const { return isAtEnd_; }
    int count() const { return count_; }  // of all pages, once one has arrived

private:
    static constexpr double longestReply = 10;

    int next_{1}, count_{};
    bool isAtEnd_{};
    double busyUntil_{};
};
