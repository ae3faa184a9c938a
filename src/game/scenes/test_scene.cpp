/*
 * Shows a red title and a scrolling list of 100 rows that prints which row was tapped, and prints
 * a line on entering and leaving.
 */
#include "game/scenes/test_scene.hpp"

TestScene::TestScene() {
    auto* title = getRootLayer()->add<Label>("vertical listView", TextStyle{.color = {255, 0, 0}});
    title->setPosition({size().width / 2, size().height - 60});

    auto* list = getRootLayer()->add<TableView>();
    list->setPosition({200, 80});
    list->setSize({120, 400});
    // The cast in fill relies on make building labels. Indices start at 0, so the rows read 1 to
    // 100.
    list->setSource(
        {.count = [] { return std::size_t{100}; },
         .fill = [](Node& row, std::size_t index) { static_cast<Label&>(row).setText(text("item:", index + 1)); },
         .tapped = [](Node&, std::size_t index) { print("item:", index + 1); },
         .make = [] { return std::make_shared<Label>(); }},
        {120, 80});
}

void TestScene::entered() {
    BaseScene::entered();
    print("onEnter");
}

void TestScene::left() {
    BaseScene::left();
    print("onExit");
}
