// The post office: three lists of letters, which grow as the player reads on.
#include "game/cache/mail_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/mail_proxy.hpp"
#include "game/screens/mail.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/mail/mail_row.hpp"
#include "game/widgets/page_button.hpp"

namespace {

// Shows the cached mails of one tab in a table. select() asks for the list and draws what the
// cache holds; MailsChanged and MailChanged then bring the table up to date. mails() reads the
// cache by tab_ on each call, so nothing is kept here that could grow stale.
class MailView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void select(std::int32_t tab);
    void setRedPoint();
    void updateData(const MailsChanged& change);
    void updateinfo(const MailChanged& change);
    void fill(Node& row, std::size_t index);
    const std::vector<MailRecord>& mails() const { return cache::Mail().getMails(tab_); }

    std::int32_t tab_{mail::news};
    PageButton tabs_;
    TableView* table_{};
};

}  // namespace

VIEW(MAILVIEW, MailView)

void MailView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    constexpr ItemId postman = 231004003;
    find("owl")->add<StandingFigure>(postman, PropertyMap(), 150);
    table_ = find<TableView>("mails");
    // Count and rows both come from mails(), so changing tab_ changes what the table reads at its
    // next reload.
    table_->setSource({.count = [this] { return mails().size(); },
                       .fill = [this](Node& row, std::size_t index) { fill(row, index); }});
    for (const std::int32_t tab : {mail::news, mail::reports, mail::letters}) {
        auto* button = find<Button>(text("tab_", tab));
        button->setTitle(uiText(text("MAIL_DEC_0", tab)));
        // With banshu set, the news tab alone is left.
        button->setVisible(tab == mail::news || !vars().banshu);
        tabs_.addButton(button);
    }
    tabs_.setBtnCallBack([this](int tab, bool) { return select(tab), true; });
    find("Button_all")->onTap([this] { proxy::Mail().sendAll(tab_); });
    hear(&MailView::updateData);
    hear(&MailView::updateinfo);
    // Comes after the table, the callback and the listeners are in place, since selecting a tab
    // uses them.
    tabs_.initClick(mail::news);
    askAgain([this] { select(tab_); });
}

void MailView::onCloseSelfView() { G_mainView(); }

// What is known already is seen until the answer comes.
void MailView::select(std::int32_t tab) {
    constexpr const char* titles[] = {"DEC_NEW_15", "DEC_NEW_17", "DEC_NEW_16"};
    // Set before updateData(), which ignores changes for other tabs and reads mails() through
    // tab_. The request goes out before it too, so that isAsked() already knows of it.
    tab_ = tab;
    proxy::Mail().sendMessage(tab, true);
    // The index works only while the three tabs have consecutive values starting at mail::news.
    find<Button>("Button_all")->setTitle(uiText(titles[tab - mail::news]));
    updateData({tab, true});
}

void MailView::setRedPoint() {
    for (const std::int32_t tab : {mail::news, mail::reports, mail::letters})
        tabs_.setNumber(tab, cache::Mail().getCoutbytype(tab));
}

void MailView::updateData(const MailsChanged& change) {
    setRedPoint();
    // The numbers on the tabs count for a list out of sight too; the table belongs to the shown
    // one.
    if (change.tab != tab_) return;
    // The frame is hidden just while the list is empty and an answer is still due. A list known to
    // be empty shows it.
    find("frame")->setVisible(!mails().empty() || !mgr::NetMgr().isAsked<MailListAsk>());
    find("empty")->setVisible(mails().empty());
    table_->reload(!change.anew);
}

// Redraws one row, found by mailId in the shown list, and counts the numbers on the tabs again.
void MailView::updateinfo(const MailChanged& change) {
    setRedPoint();
    const auto place = std::ranges::find(mails(), change.mailId, &MailRecord::mailId) - mails().begin();
    table_->refresh(static_cast<std::size_t>(place));
}

void MailView::fill(Node& row, std::size_t index) {
    showMail(row, mails()[index]);
    // Drawing the last row asks for more: with 20 mails, row 19 does it. The false marks it as a
    // continuation, where select() passes true.
    if (index + 1 == mails().size()) proxy::Mail().sendMessage(tab_, false);
}
