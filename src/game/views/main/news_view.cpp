// The publisher's page of news, read before the login.
#include "game/manager/view.hpp"
#include "game/screens/main.hpp"
#include "game/sdk/sdk.hpp"
#include "platform/engine.hpp"
#include "platform/net.hpp"

namespace {

// Loads the page as plain text into a label. Both buttons lead on to the login, whether or not the
// page has come.
class NewsView : public BaseView {
public:
    void init() override;

private:
    void loadPage();
    void onBtnClose();

    HttpRequest page_;
};

// What is written on the page.
std::string wordsOf(std::string_view html) {
    // Tags are dropped, and the end of a tag breaks the line unless the text is still empty or a
    // break stands there already. "<p>Hi</p><b>you</b>" becomes "Hi", a break, "you" and a break.
    std::string words;
    bool inTag = false;
    for (const char letter : html) {
        if (letter == '<') inTag = true;
        else if (letter != '>') words.append(inTag ? 0 : 1, letter);
        else if (std::exchange(inTag, false) && !words.empty() && words.back() != '\n') words += '\n';
    }
    return words;
}

}  // namespace

VIEW(NEWS_VIEW, NewsView)

void NewsView::init() {
    showtype = view_show_type::GUIDE;
    addSelfView();
    for (const char* button : {"Button_close", "Button_sure"}) find(button)->onTap([this] { onBtnClose(); });
    if (vars().platform != "win32") loadPage();
}

void NewsView::loadPage() {
    const std::string address = vars().news_url;
    if (address.empty()) return;
    // The time makes the address a new one each second, so that a copy cached under an older
    // address is not used.
    const auto now = static_cast<std::int64_t>(engine().wallTime());
    page_ = HttpRequest(text(address, "/gonggao_", vars().platform_id, ".html?t=", now),
                        [page = Ref<Label>(find<Label>("page"))](const HttpAnswer& answer) {
                            // The view may be closed before the answer comes, so the label is
                            // checked first. A failed request leaves the page as it is.
                            if (page && answer.ok()) page->setText(wordsOf(answer.text));
                        });
}

void NewsView::onBtnClose() {
    if (vars().platform != "win32") mgr::sdk().login();
    closeSelfView();
}
