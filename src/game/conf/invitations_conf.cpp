/*
 * Collects the thank-you mails by fixed ids; a missing one stays as null, keeping places.
 */
#include "game/conf/invitations_conf.hpp"

FEATURE(conf, Invitate, InvitateAwardConf)

std::vector<const MailTemplate*> InvitateAwardConf::getData() const {
    std::vector<const MailTemplate*> rows;
    for (const std::int32_t id : {100203, 100204, 100205, 100206}) rows.push_back(getMsgByid(id));
    return rows;
}
