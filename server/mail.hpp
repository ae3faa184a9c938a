#pragma once
// What the server writes to players, by the templates of the table mail_template.
#include "message/mail.hpp"
#include "server/server.hpp"

using MailSlots = std::map<std::string, std::string>;  // "#name" in the template takes the value of "name"

// What players have chosen, such as their names, brings no colours of its own. Their letters are shown as written.
std::string filled(std::string_view pattern, const MailSlots& slots, bool isLetter = false);
// `goods` come on top of what the template gives.
void sendMail(Player& player, std::int32_t from, const MailSlots& slots = {}, Id64 sender = {},
              const ItemEntries& goods = {});
bool waitsFor(Player& player, mail::Type type, Id64 sender);  // he has such a mail of his, unanswered

// What follows when somebody agrees to what a mail of this type asks. A status; 0: it is done.
struct MailAnswer {
    MailAnswer(mail::Type type, int (*agree)(Session&, const MailRecord&));
};
