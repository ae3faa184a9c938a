/*
 * Draws a letter with three attachments from a record made on the spot rather than read from a
 * mailbox.
 */
#include "game/screens/mail.hpp"
#include "game/common/navigation.hpp"
#include "message/mail.hpp"
#include "platform/text.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example letter{view::MAILVIEWBACK, [] {
                         std::string words;
                         // Twelve numbered paragraphs, each closed by an empty line, make a long
                         // body; the count decides how much text the view has to fit.
                         for (int rule = 1; rule <= 12; ++rule)
                             words += text("第", rule, "条、信放在这里不会变坏，面包会。附件请早些取走。\n\n");
                         return MailRecord{.mtype = mail::notice,
                                           .titleStr = "邮局的几条规矩",
                                           .contentStr = words,
                                           .items = {{221015002, 1}, {221051001, 20000}, {221011002, 3}}};
                     }};

}  // namespace
