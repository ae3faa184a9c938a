#pragma once
// A table over a panel of a layout, whose first screenful can slide in row by row.
#include <functional>

#include "platform/scrolling.hpp"

struct ScrollViewOptions {
    Node* panel{};
    Node* cell{};  // each row is a copy of it
    int maxNum{};
    std::function<void(Node& cell, int index)> cellAtIndex{};  // fills a row; the index counts from 0
    std::function<void(Node& cell, int index)> cellTouched{};
    float space{};    // between rows
    Size cellSize{};  // without one, that of the cell
    bool animation{};
};

class ScrollView : public TableView {
public:
    static ScrollView* over(ScrollViewOptions options);  // lives in the panel

    void setMaxNums(int count) { options_.maxNum = count; }  // with the next `reloadData`
    void reloadData() { reload(true); }

private:
    void start(ScrollViewOptions options);
    std::shared_ptr<Node> makeRow() const;
    void fillRow(Node& row, int index);
    void slideIn(Node& cell, int index);

    ScrollViewOptions options_;
    int slidesFrom_{-1};
};
