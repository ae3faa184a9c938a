// What has happened in the guild.
#include "game/common/navigation.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "message/guild.hpp"
#include "message/lines.hpp"

namespace {

class GuildNoticesView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 1;
        addSelfView();
        // Set up before the request goes out, so that the reply finds its listener.
        hear(&GuildNoticesView::show);
        ask(GuildLogAsk{});
    }
    void onCloseSelfView() override { G_MainGuild(); }

private:
    // Of each entry its time and its words.
    void show(const GuildLogReply& reply) {
        find("frame")->setVisible(true);
        auto* log = find<ListView>("log");
        // Without this a second reply would add its entries below those of the first.
        log->clear();
        find("empty")->setVisible(reply.dtList.empty());
        for (const std::string& entry : reply.dtList) {
            std::vector<std::string> fields = fieldsOf(entry);
            // Makes sure that both fields can be read: an entry with fewer gets empty text for the
            // rest, and anything after the second is dropped.
            fields.resize(2);
            Node* row = addCopy(*find("entry"), *log);
            row->find<Label>("time")->setText(fields[0]);
            row->find<Label>("words")->setText(fields[1]);
        }
    }
};

VIEW(GUILD_DT, GuildNoticesView)

}  // namespace
