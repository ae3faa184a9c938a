// The members of the guild, and those who have applied.
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/member_row.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/guild.hpp"
#include "message/rules/guild.hpp"
#include "platform/tones.hpp"

namespace {

// Two pages share one table. Each reply goes into the list of its own page through take(), and
// sort() then orders and reloads the page on show. After a job, a dismissal or a decision the list
// is asked for again, not changed in place.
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
        // Pages count from 1, the lists from 0. A reply that arrives after the player has turned
        // the page is still stored, but neither sorted nor drawn.
        lists_[page - 1] = std::vector<GuildMemberEntry>(reply.userList.begin(), reply.userList.end());
        if (page_ == page) sort(order_);
    }
    const std::vector<GuildMemberEntry>& people() const { return lists_[static_cast<std::size_t>(page_) - 1]; }

    PageButton tabs_, orders_;
    int page_{members}, order_{1};
    std::vector<GuildMemberEntry> lists_[2];
    TableView* table_{};
};

// --- orders: by the first number that differs, the smallest first ---

using Rank = std::array<std::int64_t, 5>;
Rank whoIsHere(const GuildMemberEntry& one) {
    // A minus puts the largest first: power 900 becomes -900 and comes before 500. Each later
    // number decides only where all before it are equal, and the id settles what is left.
    return {one.lastTime, one.job, -one.power, -std::int64_t{one.roleLevel}, one.roleId.high};
}
Rank whoHasGiven(const GuildMemberEntry& one) {
    // Of two members with 50 and 20 points the one with 50 leads, as -50 is smaller than -20.
    return {-one.totalPoint, one.lastTime, one.job, -one.power, one.roleId.high};
}
Rank whoHasGrown(const GuildMemberEntry& one) {
    return {-std::int64_t{one.roleLevel}, one.job, one.lastTime, -one.power, one.roleId.high};
}
Rank whoIsStrong(const GuildMemberEntry& one) {
    return {-one.power, one.job, one.lastTime, -std::int64_t{one.roleLevel}, one.roleId.high};
}
// First by page, then by order, both less 1. The pages differ in the second order alone, which is
// why turnTo() renames just that button.
constexpr Rank (*orders[2][3])(const GuildMemberEntry&) = {{whoIsHere, whoHasGiven, whoIsStrong},
                                                           {whoIsHere, whoHasGrown, whoIsStrong}};

// --- what can be done with somebody ---

struct Deed {
    // Null means that there is nothing to do; showDeed() then hides the button and never calls
    // act.
    const char* title{};
    std::function<void(const GuildMemberEntry& one)> act{};
};

void impeach(const GuildMemberEntry& leader) {
    // The leader must have been away for at least the patience of the guild; below that no
    // question is asked.
    if (leader.lastTime < guild::patience) return G_TipsOfstr(uiText("GUILD_DEC30"));
    showTips({.pieces = {{uiText("GUILD_DEC13")}, {jobName(guild::leader), tone::bad}},
              .sure =
                  [who = leader.roleId] {
                      request(AppointAsk{who, AppointAsk::impeach});
                  },
              .cancels = true,
              .surestr = uiText("SURE")});
}

template <ReviewAsk::Decision decision>
void review(const GuildMemberEntry& applicant) {
    const GuildInfo* guild = cache::Guild().info();
    // The guild is read further down without a check, so leads() must be false while there is no
    // info.
    if (!cache::Guild().leads()) return G_TipsOfstr(uiText("GUILD_DEC9"));
    // Just an approval needs room: with 30 members of 30 allowed it is turned down here, while a
    // refusal still goes through.
    if (decision == ReviewAsk::approve && guild->guildCount >= membersAllowed(guild->guildLevel))
        return G_TipsOfstr(uiText("GUILD_DEC26"));
    request(ReviewAsk{decision, applicant.roleId});
}
void refuseAll() {
    if (!cache::Guild().leads()) return G_TipsOfstr(uiText("GUILD_DEC9"));
    showTips({.richtext = uiText("GUILD_DEC50"),
              .sure =
                  [] {
                      request(ReviewAsk{ReviewAsk::refuseAll, ReviewAsk::everybody});
                  },
              .cancels = true,
              .surestr = uiText("SURE")});
}

// The upper and the lower one, by the jobs of both.
std::pair<Deed, Deed> deedsWith(const GuildMemberEntry& one, bool hasVice) {
    const GuildInfo* guild = cache::Guild().info();
    // Nothing can be done with oneself, nor before the guild is known; both deeds stay empty.
    if (!guild || one.roleId == cache::Player().getRoleId()) return {};
    const auto appoint = [hasVice](const GuildMemberEntry& member) {
        mgr::ViewMgr().showView(view::GUILD_RENMING, Appointment{member, hasVice});
    };
    // A leader may give anybody else a job. Others get a deed here only on the leader's row, where
    // it is the impeachment. The lower deed depends on canDismiss() alone.
    return {guild->job == guild::leader ? Deed{"GUILD_DEC6", appoint}
            : one.job == guild::leader  ? Deed{"GUILD_DEC8", impeach}
                                        : Deed{},
            canDismiss(one) ? Deed{"GUILD_DEC7", dismiss} : Deed{}};
}

void showDeed(Button& button, const Deed& deed, const GuildMemberEntry& one) {
    showIf(deed.title != nullptr, button);
    if (!deed.title) return;
    button.setTitle(uiText(deed.title));
    // Copies both, since the deed is gone once the row is filled and the list may be replaced
    // before the tap.
    button.onTap([act = deed.act, one] { act(one); });
}

}  // namespace

VIEW(GUILD_MEMBER, GuildMemberView)

void GuildMemberView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    bottomType = 1;
    addSelfView();
    table_ = find<TableView>("people");
    // Asks people() at every call, so after a turn of the page a reload is enough to show the
    // other list.
    table_->setSource({.count = [this] { return people().size(); },
                       .fill = [this](Node& row, std::size_t at) { fill(row, people()[at]); }});
    find("refuseAll")->onTap(refuseAll);
    tabs_.addTabs(*this, uiTexts("GUILD_MEMBER_PAGES"));
    tabs_.setBtnCallBack([this](int page, bool) { return turnTo(page); });
    orders_.addTabs(*this, uiTexts("GUILD_MEMBER_ORDERS")[0], "sort_");
    orders_.setBtnCallBack([this](int order, bool) { return sort(order), true; });

    hear<GuildMembersReply>([this](const auto& reply) { take<members>(reply); });
    hear<ApplicantsReply>([this](const auto& reply) { take<applicants>(reply); });
    hear<AppointReply>([this](const auto&) { ask(); });
    hear<DismissReply>([this](const auto&) { ask(); });
    hear<ReviewReply>([this](const auto&) { ask(); });
    hear<Refused<ReviewReply>>([this](const auto&) { ask(); });  // somebody else has decided about him
    redrawOn<GuildChanged>();
    // Comes after the table and both callbacks are in place, because turning to a page uses them
    // all. Any argument but the applicants' page opens the members.
    tabs_.initClick(argument.integer() == applicants ? applicants : members);
    BaseView::askAgain([this] { ask(); });
}

void GuildMemberView::onCloseSelfView() { goTo(view::GUILD_VIEW); }

bool GuildMemberView::turnTo(int page) {
    page_ = page;
    orders_.button(2)->setTitle(uiTexts("GUILD_MEMBER_ORDERS")[static_cast<std::size_t>(page) - 1][1].text());
    showIf(page == applicants, *find("applicants"));
    // 0 matches no order, so the first one counts as new even if it was already chosen. It must
    // not stay: sort() would look before the start of its row of orders.
    order_ = 0;  // from the start
    orders_.initClick(1);
    // Until the reply comes the page shows what was last stored for it.
    ask();
    return true;
}

void GuildMemberView::ask() const {
    // This method hides the ask() that other views call with a message, so the messages go
    // straight to the manager.
    if (page_ == members) mgr::NetMgr().send(GuildMembersAsk{});
    else mgr::NetMgr().send(ApplicantsAsk{});
}

void GuildMemberView::sort(int order) {
    // True if the order differs from the former one; a reply sorted by the same order reloads with
    // true instead.
    const bool isNew = std::exchange(order_, order) != order;
    const auto page = static_cast<std::size_t>(page_) - 1;
    // Stable, so entries equal in all five numbers keep the order in which they came.
    std::ranges::stable_sort(lists_[page], {}, orders[page][order - 1]);
    find("empty")->setVisible(page_ == applicants && people().empty());
    table_->reload(!isNew);
}

void GuildMemberView::updateUi() {
    // Rows are filled again because a change in the guild, such as a new job for the player,
    // changes their buttons; the lists themselves stay as they are.
    table_->refreshVisible();  // what the player may do with them
    const GuildInfo* guild = cache::Guild().info();
    if (guild) find<Label>("count")->setText(text(guild->guildCount, "/", membersAllowed(guild->guildLevel)));
}

// --- a row ---

void GuildMemberView::fill(Node& row, const GuildMemberEntry& one) const {
    showMember(row, one);
    fillDeeds(row, one);
}

void GuildMemberView::fillDeeds(Node& row, const GuildMemberEntry& one) const {
    // Counted over the whole list, not just the visible rows, as appoint() passes it on to the
    // view that gives out jobs.
    const bool hasVice = std::ranges::count(people(), guild::vice, &GuildMemberEntry::job) > 0;
    // Applicants get both buttons whoever is looking; whether he may decide is checked at the tap,
    // in review().
    const auto [upper, lower] = page_ == members ? deedsWith(one, hasVice)
                                                 : std::pair(Deed{"GUILD_DEC_33", review<ReviewAsk::approve>},
                                                             Deed{"GUILD_DEC_34", review<ReviewAsk::refuse>});
    row.find<Button>("upper")->setPictures(page_ == members ? "theme:button-violet" : "theme:button-green");
    showDeed(*row.find<Button>("upper"), upper, one);
    showDeed(*row.find<Button>("lower"), lower, one);
}
