/*
 * Names two mail screens; MAILVIEWBACK has its own separate path.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(MAILVIEW, "mail.MailView")
VIEW_NAME(MAILVIEWBACK, "mail.MainBackView")
