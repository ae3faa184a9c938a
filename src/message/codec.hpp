#pragma once
// Packets of the game server's protocol. All integers are big-endian.
//
//     request   length | id | 1      | body | CRC-32 of what follows the length
//     reply     length | id | status | body
//
// The length counts id, second word and body. An empty list in a request writes nothing, so lists stand last there.
#include <functional>
#include <string>
#include <string_view>

#include "message/record.hpp"

std::string encodeRequest(int id, const Format& format, const void* record);
std::string encodeReply(int id, int status, const Format& format, const void* record);

// Fills the record as far as the body goes. False: the body ended early or holds an impossible count.
bool decodeBody(const Format& format, void* record, std::string_view body);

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
