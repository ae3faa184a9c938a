/*
 * Takes pushed chat messages, sorts them by channel, stores them as unread and tells the screens
 * and badges. World messages also go to G_world_chat while the chat screen is closed. Red bags
 * arrive by their own push but are turned into messages and take the same path.
 */
#include "game/proxy/chat_proxy.hpp"

#include "game/cache/chat_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/common/badges.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/people.hpp"
#include "game/widgets/chat_bubble.hpp"
#include "message/rules/words.hpp"

FEATURE(proxy, Chat, ChattingProxy)

namespace {

// Maps the server's channel to the one players see: a horn is said on horn, heard on world, and
// recorded as a horn.
struct Kind {
    chat::Channel said, heard;  // the latter as players know them
    ChatRecord::Kind kind;
};
constexpr Kind kinds[] = {
    {chat::world, chat::world, ChatRecord::text},        {chat::guild, chat::guild, ChatRecord::text},
    {chat::whisper, chat::whisper, ChatRecord::text},    {chat::horn, chat::world, ChatRecord::horn},
    {chat::systemHorn, chat::world, ChatRecord::horn},   {chat::worldRedBag, chat::world, ChatRecord::redBag},
    {chat::guildRedBag, chat::guild, ChatRecord::redBag}};

}  // namespace

ChattingProxy::ChattingProxy() {
    add(&ChattingProxy::receiveMsg, ignored);
    add(&ChattingProxy::receiveRedBag, ignored);
    add<ChatReply>();
    add(&ChattingProxy::reqFriendInfoCallback, ignored);
}

void ChattingProxy::receiveMsg(const ChatPush& push) {
    const auto kind = std::ranges::find(kinds, push.chatType, [](const Kind& one) { return std::int32_t{one.said}; });
    // A channel missing from the table is dropped without a trace.
    if (kind == std::end(kinds)) return;
    // Only plain text is checked for words, before anything is stored; horns and red bags pass
    // unchecked.
    if (kind->kind == ChatRecord::text && checkChatWords(push.contentStr)) return;
    const ChatRecord record{kind->kind, kind->heard, push};
    // Stored before the announcements, so that listeners find the message in the cache.
    cache::Chat().addUnread(record);
    if (record.msgType == ChatRecord::redBag) cache::Redbag().addData({record.chatType, push});
    announce(ChatHeard{record});
    announce(BadgesChanged{});
    // Horns count as world messages here, red bags do not.
    const bool isForAll = record.chatType == chat::world && record.msgType != ChatRecord::redBag;
    if (isForAll && !mgr::ViewMgr().isOpen(view::CHATTING)) G_world_chat({push.roleName, push.contentStr});
}

void ChattingProxy::receiveRedBag(const RedBagPush& push) {
    ChatPush said = push;
    // Without this channel receiveMsg() would not file it as a red bag heard on world.
    said.chatType = chat::worldRedBag;
    receiveMsg(said);
}

void ChattingProxy::reqFriendInfoCallback(const PlayerCardReply& reply) {
    // Placed on the topmost layer, so that it shows above the screen it was asked from.
    mgr::ViewMgr().showView(view::FRIENDINFO, reply, {.layer = ViewOptions::topmost});
}
