// A letter to another player, or the answer to his.
#include "game/common/tips.hpp"
#include "game/common/writing.hpp"
#include "game/proxy/mail_proxy.hpp"
#include "game/proxy/private_email_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/widgets/writing_view.hpp"
#include "platform/tones.hpp"

namespace {

class PrivateEmailView : public WritingView {
public:
    void init() override {
        addWriting([this](const std::string& words) { send(words); });
        takes(&PrivateEmailView::setTarget);
        find<Label>("Text_title")->setText(uiText("LETTER_TITLE"));
        hear<LetterReply>([this](const auto&) {
            mark(mail::agreed);
            closeSelfView();
            G_TipsOfstr(uiText("CHAT_TIPS17"));
        });
    }
    void onCloseSelfView() override {
        if (!to_.answered) mark(mail::refused);
        closeSelfView();
    }

private:
    void setTarget(const LetterTo& to) {
        to_ = to;
        find<RichText>("about")->setRuns(
            {{.text = uiText("HSUI_DESC44"), .size = 20}, {.text = to.name, .color = tone::marked, .size = 22}});
    }
    // A letter is answered once the answer is on its way.
    void mark(mail::State state) const {
        if (to_.answers) proxy::Mail().sendGet(to_.answers, state, MailStateAsk::Told::nothing);
    }
    void send(const std::string& words) const {
        if (isFitToSend(words, chat::letter, "CHAT_TIPS18")) proxy::PrivateEmail().sendMsg(to_.roleId, words);
    }

    LetterTo to_;
};

}  // namespace

VIEW(PRIVATEEMAIL, PrivateEmailView)
