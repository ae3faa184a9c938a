#pragma once
// Packets of the game server's protocol. All integers are big-endian.
//
//     request   length | id | 1      | body | CRC-32 of what follows the length
//     reply     length | id | status | body
//
// The length counts id, second word and body. An empty list in a request writes nothing, so lists stand last there.
// What a server may leave out is a std::optional in its reply; without it nothing follows but what is empty.
#include <functional>
#include <string>
#include <string_view>

#include "message/record.hpp"

std::string encodeRequest(int id, const Format& format, const void* record);
std::string encodeReply(int id, int status, const Format& format, const void* record);

// They fill the record as far as the body goes. False: it ended early or holds an impossible count. A reply may end
// between two of its fields, but not within a list or a record.
bool decodeRequest(const Format& format, void* record, std::string_view body);
bool decodeReply(const Format& format, void* record, std::string_view body);

// The reply to request 1xxyyy is 5xxyyy, unless the request names another. 0: the server does not answer.
inline constexpr int replyAfterRequest = 400'000;
template <class Ask>
constexpr int replyId() {
    if constexpr (requires { Ask::reply; }) return Ask::reply;
    else return Ask::id + replyAfterRequest;
}

struct Packet {
    int id{}, status{};
    std::string_view body;  // while it is handed over
};

// Finds the packets in a stream that is cut anywhere.
class PacketSplitter {
public:
    enum class Sender { server, client };
    explicit PacketSplitter(Sender sender = Sender::server) : sender_(sender) {}

    // Hands over each packet that these bytes complete. False: the stream makes no sense and must be closed.
    bool take(std::string_view bytes, const std::function<void(const Packet&)>& deliver);

private:
    Sender sender_;
    std::string waiting_;  // the beginning of a packet
};
