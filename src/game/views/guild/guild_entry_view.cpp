// Who may join the guild.
#include "game/common/trimmed.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "message/guild.hpp"

namespace {

class GuildSetView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        power_ = find<TextField>("power");
        power_->onEvent([this](TextField::Event event) {
            // Puts the number that would be sent in place of what was typed. An empty field stays
            // empty, since save() takes that as leaving the bound alone.
            if (event == TextField::Event::ended && !power_->text().empty()) power_->setText(toText(typedPower()));
        });
        find("Button_sure")->onTap([this] { save(); });
        find<Button>("Button_sure")->setEnabled(false);  // until it is known what holds now
        hear(&GuildSetView::show);
        hear<SetAdmissionReply>([this](const auto&) { closeSelfView(); });
        ask(AdmissionAsk{});
    }

private:
    std::int64_t typedPower() const {
        constexpr double most = 1e12;
        const std::string typed = trimmed(power_->text());
        char* end{};
        const double power = std::strtod(typed.c_str(), &end);
        // The whole text must have been read and hold just digits and points: "12.5" gives 13,
        // while "1e5", "-5" and "1.2.3" give 0.
        const bool isPlain = !*end && typed.find_first_not_of("0123456789.") == typed.npos;  // no "inf", no "0x1F"
        // Capped before rounding, as a very long number would not fit the integer.
        return isPlain ? std::llround(std::min(power, most)) : 0;
    }
    void show(const AdmissionReply& reply) {
        // Kept for save(), which sends the old bound again if nothing was typed.
        admission_ = reply;
        find<CheckBox>("auto")->setChecked(reply.autoJoinFlag != 0);
        if (reply.lastPower > 0) power_->setPlaceholder(toText(reply.lastPower));
        find<Button>("Button_sure")->setEnabled(true);
    }
    void save() {
        // Spaces alone are not an empty field: they send 0 rather than the old bound.
        request(SetAdmissionAsk{.lastPower = power_->text().empty() ? admission_.lastPower : typedPower(),
                                .autoJoinFlag = find<CheckBox>("auto")->checked()});
    }

    TextField* power_{};
    AdmissionReply admission_;
};

VIEW(GUILD_JOB, GuildSetView)

}  // namespace
