#pragma once
// The post office: three lists of letters, which grow as the player reads on.
#include "game/cache/mail_cache.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"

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
