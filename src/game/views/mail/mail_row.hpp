#pragma once
// One letter in the post office: what it says, what is in it, and what can be done about it.
#include "message/mail.hpp"
#include "platform/node.hpp"

void showMail(Node& row, const MailRecord& mail);
