#pragma once
// Where the player chooses a server: a column of pages, and beside it the servers of the chosen page, two to a row.
#include "game/views/login/server_list.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"

std::string stateOf(const ServerEntry& server);  // a picture
void showServerTip(const ServerEntry& server);   // why nobody can enter now

class ServerPanel {
public:
    struct Choices {
        std::function<void(int page)> page;  // 0: the recommended servers and the account's own
        std::function<void(const ServerEntry&)> server;
    };
    ServerPanel(Node& panel, Choices choices);

    void open(bool open);
    bool isOpen() const { return panel_.visible(); }
    // While the player looks at the panel, his page is filled and nothing else changes.
    void show(const std::optional<ServerPages>& pages);

private:
    enum Row : std::size_t { recommended, own, numbered };

    int pageOf(std::size_t row) const;
    std::string caption(std::size_t row) const;
    void choosePageCall(std::size_t row);
    void chosePageCallStyle(std::size_t row);
    void initListView();
    void addRow(const std::vector<ServerEntry>& servers, std::size_t first);
    void fillCell(Node& cell, const ServerEntry& server);
    void svrlistCallBack(const ServerEntry& server);

    Node& panel_;
    Choices choices_;
    Label* title_;
    TableView* pageList_;
    ListView* serverList_;
    Node* rowTemplate_;
    Label* nobody_;
    std::optional<ServerPages> pages_;
    std::optional<std::size_t> idx_;  // the chosen row of the column
};
