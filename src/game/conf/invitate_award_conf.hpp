#pragma once
// What the mails bring that thank a player for others whom he has invited.
#include "game/base/conf.hpp"
#include "message/item.hpp"

struct MailGifts {
    std::int32_t id{};
    ItemEntries items;
    FIELDS(MailGifts, id, items);
};

class InvitateAwardConf : public BaseConf {
public:
    static constexpr std::int32_t thresholds[] = {1, 3, 5, 10};

    InvitateAwardConf() : BaseConf("InvitateAwardConf") {}
    std::vector<const MailGifts*> getData() const;  // one for each threshold
    const MailGifts* getMsgByid(std::int32_t id) const { return mails_.find(id); }

private:
    Table<MailGifts> mails_{"mail_template"};
};

namespace conf {
InvitateAwardConf& Invitate();
}
