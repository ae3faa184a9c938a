/*
 * Shows the members of the guild and its applicants as two pages of one table. A reply passes
 * through take() into the list of its page and is sorted at once if that page is on show. turnTo()
 * sets page_ before anything else, as people(), ask() and sort() all go by it.
 */
#pragma once
// The members of the guild, and those who have applied.
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/guild.hpp"

class GuildMemberView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

private:
    enum Page { members = 1, applicants };

    bool turnTo(int page);
    void ask() const;  // for the page that is shown
    void sort(int order);
    void fill(Node& row, const GuildMemberEntry& one) const;
    void fillDeeds(Node& row, const GuildMemberEntry& one) const;
    template <Page page, class Reply>
    void take(const Reply& reply) {
        lists_[page - 1] = std::vector<GuildMemberEntry>(reply.userList.begin(), reply.userList.end());
        if (page_ == page) sort(order_);
    }
    const std::vector<GuildMemberEntry>& people() const { return lists_[static_cast<std::size_t>(page_) - 1]; }

    PageButton tabs_, orders_;
    int page_{members}, order_{1};
    std::vector<GuildMemberEntry> lists_[2];
    TableView* table_{};
};
