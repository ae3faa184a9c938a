#pragma once
// Texts that carry their own look.
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/widgets.hpp"

// Mails, rules and reports: "勇士，<font>6,小心</font>！" has one word in colour 6 of the palette, red.
struct MailStyle {
    float width{320};
    float size{20};
    std::size_t limit{2000};     // characters; the rest is left out
    Color color{255, 255, 255};  // outside the spans
};
std::shared_ptr<RichText> G_Split_Mail(std::string_view text, const MailStyle& style = {});

// Chat and horn: "[p=1,t=小明:]" takes style 1, "[05]" is a face. What players wrote is read without styles.
struct StrStyle {
    std::optional<Color> color;
    std::optional<float> size, opacity;
};
struct StrPart {
    std::string text;
    std::string name;  // of a face, in place of the text
    StrStyle style;
};
std::vector<StrPart> G_RenderStrKey(std::string_view text, const std::vector<StrStyle>& styles = {});

// What a player wrote, in the look given: its faces are the only thing in it that is not shown as typed.
std::vector<RichText::Run> messageRuns(std::string_view text, const RichText::Run& look = {.size = 22});

// On one line where there is room for it.
void fitRuns(RichText& words, const std::vector<RichText::Run>& runs, float widest);

// A face that players can put into their messages: "01" to "32".
std::string facePicture(std::string_view name);

// Names written from top to bottom take "\n". Spaces, most signs and rare scripts are left out.
std::string G_SplitStr(std::string_view text, std::string_view separator);
std::string G_filterChar(std::string_view text);

// A thin black rim around every label of a part of the screen.
void G_setLabelOutlineStyle(Node& node);
