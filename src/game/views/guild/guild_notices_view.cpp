// What has happened in the guild.
#include "game/common/navigation.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "message/guild.hpp"

namespace {

class GuildNoticesView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 1;
        addSelfView();
        // Listens before asking, so that the reply is not missed.
        hear(&GuildNoticesView::show);
        ask(GuildLogAsk{});
    }
    void onCloseSelfView() override { G_MainGuild(); }

private:
    // "time#words"
    void show(const GuildLogReply& reply) {
        auto* log = find<ListView>("log");
        // Each reply holds the list to show, so the old rows go first.
        log->clear();
        find("empty")->setVisible(reply.dtList.empty());
        for (const std::string& entry : reply.dtList) {
            // Without a '#' the search gives npos, which is cut down to the size: the whole entry
            // becomes the time and the words stay empty.
            const std::size_t end = std::min(entry.find('#'), entry.size());
            const std::string words = end < entry.size() ? entry.substr(end + 1) : "";
            Node* row = addCopy(*find("entry"), *log);
            row->find<Label>("time")->setText(entry.substr(0, end));
            // Ends the words at the next '#', if there is one: "12:30#Ann joined#7" shows "12:30"
            // and "Ann joined".
            row->find<Label>("words")->setText(words.substr(0, words.find('#')));
        }
    }
};

VIEW(GUILD_DT, GuildNoticesView)

}  // namespace
