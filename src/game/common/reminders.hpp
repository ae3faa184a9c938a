#pragma once
// Reminders that the phone itself shows at set times of the day. They are set for the rest of today, and for the
// dates of this year that lie ahead.
void G_Init_PushMsg___();
