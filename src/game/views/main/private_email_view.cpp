// A letter to another player, or the answer to his.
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
        // send only hands the letter over. The view waits for LetterReply to close, and a refusal
        // leaves it open with the words still there.
        addWriting([this](const std::string& words) { send(words); });
        takes(&PrivateEmailView::setTarget);
        find<Label>("Text_title")->setText(uiText("LETTER_TITLE"));
        hear<LetterReply>([this](const auto&) { closeSelfView(); });
        hear<Refused<LetterReply>>([this](const auto&) { isSent_ = false; });
    }
    void onCloseSelfView() override {
        // Leaving an unanswered letter without a reply counts as a refusal, and the sender's mail
        // is marked so. A letter that is on its way prevents this, and so does one that answers
        // nothing. The handler of LetterReply calls closeSelfView directly and does not pass here.
        if (to_.answers && !to_.answered && !isSent_)
            proxy::Mail().sendGet(to_.answers, mail::refused, MailStateAsk::Told::nothing);
        closeSelfView();
    }

private:
    void setTarget(const LetterTo& to) {
        to_ = to;
        find<RichText>("about")->setRuns(
            {{.text = uiText("HSUI_DESC44"), .size = 20}, {.text = to.name, .color = tone::marked, .size = 22}});
    }
    void send(const std::string& words) {
        // Unfit words stop here, before the mail is marked as agreed.
        if (!isFitToSend(words, chat::letter, "CHAT_TIPS18")) return;
        // Both go out together, so that no lost line comes between them.
        if (to_.answers) proxy::Mail().sendGet(to_.answers, mail::agreed, MailStateAsk::Told::nothing);
        proxy::PrivateEmail().sendMsg(to_.roleId, words);
        isSent_ = true;
    }

    LetterTo to_;
    bool isSent_{};  // and not refused
};

}  // namespace

VIEW(PRIVATEEMAIL, PrivateEmailView)
