/*
 * Fills the panel in which a server is chosen and reports the choices through two callbacks. A tap
 * on a page row marks it and asks for that page; the servers beside it change only when the answer
 * arrives through show(). idx_ decides which of the three lists is drawn. A tap on an open server
 * hides the panel and passes the server on, while a closed one just shows its tip.
 */
#include "game/views/login/server_panel.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/tips.hpp"
#include "platform/layout.hpp"
#include "platform/placement.hpp"

std::string stateOf(const ServerEntry& server) {
    constexpr const char* looks[] = {"green", "orange", "grey", "violet", "red"};
    const Value& words = uiTexts("LOGIN_TYPE");
    // The looks follow the order of ServerState. Unknown types are pulled into range: 7 becomes 4,
    // red, and -1 becomes 0, green.
    const auto state = static_cast<std::size_t>(std::clamp<std::int32_t>(server.type, 0, std::ssize(looks) - 1));
    return text("word:", words[state].text(), "?size=20&font=plain&look=", looks[state]);
}

void showServerTip(const ServerEntry& server) {
    showTips({.richtext = server.tip_str.empty() ? uiText("LOGIN_ADDRESS") : server.tip_str});
}

ServerPanel::ServerPanel(Node& panel, Choices choices)
    : panel_(panel),
      choices_(std::move(choices)),
      title_(panel.find<Label>("pageTitle")),
      pageList_(panel.find<TableView>("pageList")),
      serverList_(panel.find<ListView>("serverList")),
      rowTemplate_(panel.find("serverRow")),
      nobody_(panel.find<Label>("nobody")) {
    panel.find("Button_hide")->onTap([this] { open(false); });
    // Two fixed rows precede the numbered ones, so 6 pages make 8 rows. Before any pages are known
    // there are none.
    pageList_->setSource(
        {.count = [this] { return pages_ ? static_cast<std::size_t>(pages_->pageTotal) + numbered : 0; },
         .fill =
             [this](Node& cell, std::size_t row) {
                 cell.find<Label>("caption")->setText(caption(row));
                 cell.find("chosen")->setVisible(row == idx_);
             },
         .tapped = [this](Node&, std::size_t row) { choosePageCall(row); }});
}

void ServerPanel::open(bool open) { panel_.setVisible(open); }

void ServerPanel::show(const std::optional<ServerPages>& pages) {
    // Has to be read before pages_ is overwritten.
    const bool first = !pages_;  // it may come to somebody who looks already
    pages_ = pages;
    // Only the first list picks a row, the account's own servers if it has some; later answers
    // keep the player's row.
    if (!idx_ && pages) chosePageCallStyle(pages->my_list.empty() ? recommended : own);
    if (first || !isOpen() || !pages) pageList_->reload(true);
    initListView();
}

// --- pages ---

int ServerPanel::pageOf(std::size_t row) const {
    // Numbered rows run from the last page down: with 6 pages, row 2 is page 6 and row 7 is page
    // 1. The two fixed rows both ask for page 0.
    return row < numbered || !pages_ ? 0 : pages_->pageTotal - static_cast<int>(row - numbered);
}

std::string ServerPanel::caption(std::size_t row) const {
    if (row == recommended) return uiText("RES_TEAM_88");
    if (row == own) return uiText("RES_TEAM_89");
    // Ten servers to a page, so page 6 reads 51 to 60.
    return uiText("RES_TEAM_90", {pageOf(row) * 10 - 9, pageOf(row) * 10});
}

void ServerPanel::choosePageCall(std::size_t row) {
    // The row is marked before the request, because initListView() goes by idx_ when the answer
    // comes.
    chosePageCallStyle(row);
    choices_.page(pageOf(row));
}

void ServerPanel::chosePageCallStyle(std::size_t row) {
    idx_ = row;
    title_->setText(caption(row));
    pageList_->refreshVisible();
}

// --- servers ---

void ServerPanel::initListView() {
    static const ServerPages none;
    const ServerPages& pages = pages_ ? *pages_ : none;
    // With no row chosen yet, both comparisons are false and the page's list is taken.
    const auto& servers = idx_ == recommended ? pages.recom_list : idx_ == own ? pages.my_list : pages.list;
    serverList_->clear();
    nobody_->setVisible(servers.empty());
    nobody_->setText(uiText(idx_ == own ? "LOGIN_NO_ROLE" : "LOGIN_NO_SERVER"));
    // Five servers make rows starting at 0, 2 and 4, the last with its right half blank.
    for (std::size_t first = 0; first < servers.size(); first += 2) addRow(servers, first);
}

void ServerPanel::addRow(const std::vector<ServerEntry>& servers, std::size_t first) {
    Node* row = addCopy(*rowTemplate_, *serverList_);
    fillCell(*row->find("left"), servers[first]);
    if (first + 1 < servers.size()) fillCell(*row->find("right"), servers[first + 1]);
    else row->find("right")->setOpacity(0);
}

void ServerPanel::fillCell(Node& cell, const ServerEntry& server) {
    cell.find<Label>("area")->setText(text(server.area_id, uiText("SYS_DEC5")));
    cell.find<Label>("name")->setText(server.name);
    cell.find<Image>("state")->setPicture(stateOf(server));
    // Only the recommended row has badges: a star for a fresh server, a flame for a busy one.
    cell.find("badge")->setVisible(idx_ == recommended && server.welcomes());
    cell.find<Image>("badge")->setPicture(server.is(ServerState::fresh) ? "theme:star?size=24"
                                                                        : "icon:flame/24/ff9a3c");
    cell.find<Label>("tipText")->setText(server.tip_str);
    Node* tip = cell.find("tip");
    tip->setVisible(server.showsTip());
    rearrangeAround(*tip);  // a row without tips is lower
    // Captures a copy of the server, since the next answer replaces the lists it came from.
    cell.onTap([this, server] { svrlistCallBack(server); });
}

void ServerPanel::svrlistCallBack(const ServerEntry& server) {
    if (server.closed()) return showServerTip(server);
    // The panel is hidden first, so the listener already finds it closed.
    open(false);
    choices_.server(server);
}
