// How fast packets are read. `bench_codec mutate [COUNT]` reads damaged ones instead: build it with the test preset,
// and the sanitizers watch.
#include "message/codec.hpp"

#include <cstdio>
#include <random>

#include "clock.hpp"
#include "platform/console.hpp"
#include "support/mail.hpp"

namespace {

// A packet as it goes over the wire, with its header, so that it can be fed to a PacketSplitter.
std::string mailPacket(int count) {
    const mails::Reply reply = mails::make(count);
    return encodeReply(mails::Reply::id, 0, mails::Reply::format(), &reply);
}

void measure() {
    const std::string packet = mailPacket(500);
    std::size_t bytes = 0, entries = 0;
    const double start = workingSeconds();
    double seconds = 0;
    // One splitter takes the same packet again and again. The clock is read after each, so the
    // loop ends soon after two seconds of work, and seconds is not zero when it divides below.
    for (PacketSplitter splitter; seconds < 2; seconds = workingSeconds() - start) {
        bytes += packet.size();
        splitter.take(packet, [&](const Packet& one) {
            mails::Reply reply;
            if (decodeReply(mails::Reply::format(), &reply, one.body)) entries += reply.mails.size();
        });
    }
    std::printf("decoded %.0f MB/s, %.1f million list entries a second\n", static_cast<double>(bytes) / seconds / 1e6,
                static_cast<double>(entries) / seconds / 1e6);
}

// Damages whole streams: lengths and ids as well as bodies.
void mutate(int count) {
    const ConsoleTap quiet([](std::string_view) {});
    const std::string sound = mailPacket(1) + mailPacket(5);
    // A fixed seed: the same count damages the same streams, so a failure can be had again.
    std::mt19937 random(1);
    std::size_t packets = 0, whole = 0;
    for (int run = 0; run < count; ++run) {
        std::string stream = sound;
        // One to four bytes are overwritten. A new byte may equal the old one, so now and then a
        // stream stays whole.
        for (auto changes = random() % 4 + 1; changes > 0; --changes)
            stream[random() % stream.size()] = static_cast<char>(random());
        // The stream comes in two pieces, to try packets that are split anywhere. The first piece
        // may be empty, the second has at least one byte.
        const std::size_t cut = random() % stream.size();
        PacketSplitter splitter;
        const auto read = [&](const Packet& one) {
            mails::Reply reply;
            ++packets;
            whole += decodeReply(mails::Reply::format(), &reply, one.body);
        };
        // Once take() has returned false, the splitter gets nothing more of this stream.
        if (splitter.take(std::string_view(stream).substr(0, cut), read))
            splitter.take(std::string_view(stream).substr(cut), read);
    }
    std::printf("%d damaged streams: %zu packets found, %zu of them read to their end\n", count, packets, whole);
}

}  // namespace

// A COUNT that is no number is read as 0, and then no stream is damaged.
int main(int count, char** arguments) {
    if (count > 1 && std::string_view(arguments[1]) == "mutate")
        mutate(count > 2 ? std::atoi(arguments[2]) : 1'000'000);
    else measure();
}
