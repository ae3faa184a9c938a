#pragma once
// What the mails bring that thank a player for others whom he has invited.
#include "game/base/conf.hpp"
#include "message/mail.hpp"

class InvitateAwardConf : public BaseConf {
public:
    static constexpr std::int32_t thresholds[] = {1, 3, 5, 10};

    InvitateAwardConf() : BaseConf("InvitateAwardConf") {}
    std::vector<const MailTemplate*> getData() const;  // one for each threshold
    const MailTemplate* getMsgByid(std::int32_t id) const { return mails_.find(id); }

private:
    Table<MailTemplate> mails_;
};

namespace conf {
InvitateAwardConf& Invitate();
}
