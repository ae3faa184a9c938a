/*
 * Checks the byte layout of requests and replies, their way back into records, and the splitting
 * of a byte stream into packets. A record and its format() go through encodeRequest or
 * encodeReply. The bytes then go to a PacketSplitter, or straight to a decoder once the 12 bytes
 * before the body are cut off. A request also ends in a checksum of four bytes, which has to be
 * left out before decoding. Requests and replies differ in how they treat empty lists and early
 * ends, so both directions are tried.
 */
#include "message/codec.hpp"

#include <gmock/gmock.h>

#include <random>
#include <set>

#include "platform/console.hpp"
#include "support/mail.hpp"

namespace {

using namespace std::string_literals;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

// The order in FIELDS is the order of the bytes: 8 for the guild, 2 for the page, 2 plus the text
// for the name, 8 for the rate, then the list. The list stands last because a request writes
// nothing for an empty one.
struct Ask {
    static constexpr int id = 199001;
    Id64 guild;
    std::int16_t page{};
    std::string name;
    double rate{};
    std::vector<std::int32_t> marks;
    FIELDS(Ask, guild, page, name, rate, marks);
};

struct Everything {
    std::int8_t small{};
    std::int64_t large{};
    bool yes{};
    mails::Reply inner;
    std::vector<std::string> words;
    std::map<std::int32_t, std::int32_t> map;
    FIELDS(Everything, small, large, yes, inner, words, map);
};

// In a request an empty first list leaves no bytes, so a filled second one would be read as the
// first. This record exists to provoke that.
struct TwoLists {
    std::vector<std::int32_t> first, second;
    FIELDS(TwoLists, first, second);
};

struct Brief {  // what may be missing stands last
    std::int32_t page{};
    std::optional<std::int32_t> count;
    std::optional<std::string> name;
    FIELDS(Brief, page, count, name);
};

struct Nothing {
    FIELDS(Nothing);
};

// The id is the same for whatever record is given, so even records without an id of their own can
// be sent.
template <class T>
std::string request(const T& ask) {
    return encodeRequest(199001, T::format(), &ask);
}
template <class T>
std::string reply(const T& reply, int id = 599001, int status = 0) {
    return encodeReply(id, status, T::format(), &reply);
}

// Collects what comes out, whatever the pieces.
struct Stream {
    PacketSplitter splitter;
    std::vector<std::pair<int, std::string>> packets;
    bool take(std::string_view bytes) {
        // Bodies are copied into strings, so packets can still be compared once the bytes they
        // came from are gone.
        return splitter.take(bytes, [this](const Packet& one) { packets.emplace_back(one.id, std::string(one.body)); });
    }
};

class Codec : public ::testing::Test {
    ConsoleTap quiet{[](std::string_view) {}};
};

TEST_F(Codec, RequestsHaveLengthIdBodyAndChecksum) {
    // Without a body a request has 16 bytes: the length word 8, the id 0x00030959, which is
    // 199001, a word that is 1 here, and the checksum.
    EXPECT_EQ(request(Nothing{}), "\0\0\0\x08\0\x03\x09\x59\0\0\0\x01\x31\xC1\x09\x10"s);
    const std::string full = request(Ask{.guild = Id64(57), .page = -2, .name = "剑", .rate = 1, .marks = {5}});
    EXPECT_EQ(full.substr(12, 8), "\0\0\0\0\0\0\0\x39"s);          // the high half first
    EXPECT_EQ(full.substr(20, 7), "\xFF\xFE\0\x03\xE5\x89\x91"s);  // a text after its 16-bit length
    // The rate 1.0 as a big-endian double, then the list's 16-bit count 1 and its entry 5 in four
    // bytes.
    EXPECT_EQ(full.substr(27, 14), "\x3F\xF0\0\0\0\0\0\0\0\x01\0\0\0\x05"s);
    // Three bytes of name text and six of list (count 2, entry 4) fall away. The name keeps its
    // two length bytes even when empty.
    EXPECT_EQ(request(Ask{}).size(), full.size() - 3 - 6);  // no bytes at all for an empty list
}

TEST_F(Codec, BodiesComeBackAsTheyWere) {
    // The large amount needs more than 32 bits, and the empty word must keep its place before "a".
    const Everything sent{.small = -1,
                          .large = -5'000'000'000,
                          .yes = true,
                          .inner = {.page = 2, .read = {1, 2}},
                          .words = {"", "a"},
                          .map = {{7, 100}, {9, -200}}};
    Everything received;
    EXPECT_TRUE(decodeReply(Everything::format(), &received, reply(sent).substr(12)));
    EXPECT_EQ(received, sent);

    const auto list = mails::make(3);
    mails::Reply same;
    EXPECT_TRUE(decodeReply(mails::Reply::format(), &same, reply(list).substr(12)));
    EXPECT_EQ(toValue(same), toValue(list));

    const Ask ask{.name = "x"};
    Ask asked;
    // Takes the 21 bytes of guild, page, name and rate. The empty list adds none, and the checksum
    // behind them must not reach the decoder.
    EXPECT_TRUE(decodeRequest(Ask::format(), &asked, request(ask).substr(12, 8 + 2 + 3 + 8)));
    EXPECT_EQ(asked, ask);
}

TEST_F(Codec, WhatWouldBeMisreadIsNotSent) {
    EXPECT_EQ(request(TwoLists{}).size(), 16);
    EXPECT_THROW(request(TwoLists{.second = {1}}), Error);
    // A text length has 16 unsigned bits, so 65535 is the most. A list count is signed: 32768
    // would turn negative and be read as an empty list.
    EXPECT_THROW(request(Ask{.name = std::string(65536, 'x')}), Error);
    EXPECT_THROW(request(Ask{.marks = std::vector<std::int32_t>(32768)}), Error);
}

// A server may leave out the end of its reply; a request is whole, but for a list that is empty.
TEST_F(Codec, OnlyRepliesMayEndBetweenTheirFields) {
    const std::string body = reply(Ask{.name = "ann", .marks = {5}}).substr(12);
    // Where the fields end: 8, then 8 + 2 = 10, then 10 + 2 + 3 = 15, then 15 + 8 = 23, and 29
    // with the list. A reply may stop at each of these, a request at 23 or 29.
    const std::set<std::size_t> ends{8, 10, 15, 23, body.size()};
    for (std::size_t length = 0; length <= body.size(); ++length) {
        Ask cut;
        EXPECT_EQ(decodeReply(Ask::format(), &cut, body.substr(0, length)), ends.contains(length)) << length;
        EXPECT_EQ(decodeRequest(Ask::format(), &cut, body.substr(0, length)), length >= 23 && ends.contains(length))
            << length;
    }
    for (const Brief& sent : {Brief{1}, Brief{1, 0}, Brief{1, 0, "ann"}}) {
        Brief heard;
        EXPECT_TRUE(decodeReply(Brief::format(), &heard, reply(sent).substr(12)));
        EXPECT_EQ(heard, sent) << "absent is not 0";
    }
    EXPECT_EQ(reply(Brief{}).size(), 12 + 4);
    EXPECT_THROW(reply(Brief{.name = "ann"}), Error) << "its name would be taken for the count";
}

TEST_F(Codec, ShortBodiesAndWildCountsAreRefused) {
    const std::string body = reply(mails::make(2)).substr(12);
    for (std::size_t length = 0; length < body.size(); ++length) {
        // A reply may end after the page, at 4, or before the last list, whose count and entries
        // take 2 + 8 bytes. All other cuts fall inside a field.
        if (length == 4 || length == body.size() - 2 - 8) continue;  // between two fields
        mails::Reply cut;
        EXPECT_FALSE(decodeReply(mails::Reply::format(), &cut, body.substr(0, length))) << length;
    }
    mails::Reply wild;
    // The count 0x7FFF promises 32767 mails, but two bytes follow.
    EXPECT_FALSE(decodeReply(mails::Reply::format(), &wild, "\0\0\0\x01\x7F\xFF\0\0"s));
    EXPECT_TRUE(decodeReply(mails::Reply::format(), &wild, "\0\0\0\x01\xFF\xFF\0\0"s));  // negative: an empty list
    EXPECT_THAT(wild.mails, IsEmpty());
}

TEST_F(Codec, AmountsStayWithinWhatCanBeReckonedWith) {
    for (const std::int64_t wild :
         {std::numeric_limits<std::int64_t>::max(), std::numeric_limits<std::int64_t>::min()}) {
        Everything received;
        EXPECT_TRUE(decodeReply(Everything::format(), &received, reply(Everything{.large = wild}).substr(12)));
        // The bound leaves room to multiply by 100 without overflow. Just size and sign are
        // checked, not the exact value that the extremes are brought down to.
        EXPECT_LT(std::abs(received.large), std::numeric_limits<std::int64_t>::max() / 100);
        EXPECT_EQ(received.large > 0, wild > 0);
    }
}

TEST_F(Codec, TheStreamMayBeCutAnywhere) {
    const std::string bytes = reply(mails::make(1), 599001) + reply(Nothing{}, 599002) + reply(mails::make(2), 599003);
    Stream whole;
    EXPECT_TRUE(whole.take(bytes));
    EXPECT_EQ(whole.packets.size(), 3);
    EXPECT_EQ(whole.packets[1], std::pair(599002, ""s));
    // Cuts at both ends count too: one of the two pieces is then empty and must change nothing.
    for (std::size_t cut = 0; cut <= bytes.size(); ++cut) {
        Stream two;
        EXPECT_TRUE(two.take(bytes.substr(0, cut)) && two.take(bytes.substr(cut)));
        EXPECT_EQ(two.packets, whole.packets) << cut;
    }
    Stream single;
    for (char byte : bytes) EXPECT_TRUE(single.take({&byte, 1}));
    EXPECT_EQ(single.packets, whole.packets);
}

TEST_F(Codec, AHandlerMayStartTheStreamAnew) {
    const std::string packet = reply(Nothing{});
    PacketSplitter splitter;
    int heard = 0;
    // The handler replaces the splitter while its take() is still running. The 5 bytes left over
    // must go with the old one, or the next packet would be read from the wrong place.
    const auto restart = [&](const Packet&) { splitter = PacketSplitter(), ++heard; };
    EXPECT_TRUE(splitter.take(packet + packet.substr(0, 5), restart));
    EXPECT_TRUE(splitter.take(packet, restart));
    EXPECT_EQ(heard, 2);
}

TEST_F(Codec, ImpossibleStreamsAreRefused) {
    // Four bytes are enough for a verdict: the length is judged before the rest arrives.
    EXPECT_FALSE(Stream().take("\0\0\0\x07"s));
    EXPECT_FALSE(Stream().take("\x7F\0\0\0"s));
    Stream fromClient{PacketSplitter(PacketSplitter::Sender::client)}, another = fromClient;
    // 0x00100000 is 1048576 bytes, accepted from a server but not from a client.
    EXPECT_TRUE(Stream().take("\0\x10\0\0"s));
    EXPECT_FALSE(another.take("\0\x10\0\0"s)) << "nobody asks at such length";
    std::string packet = request(Ask{.name = "x"});
    EXPECT_TRUE(fromClient.take(packet));
    // Byte 20 is the first of the page, after 12 bytes of head and 8 of guild. The checksum no
    // longer fits, and the packet must not be handed on.
    packet[20] ^= 1;
    EXPECT_FALSE(fromClient.take(packet));
    EXPECT_EQ(fromClient.packets.size(), 1);
}

TEST_F(Codec, MutatedPacketsDoNoHarm) {
    const std::string sound = reply(mails::make(4)).substr(12);
    // A fixed seed gives the same 20,000 bodies on each run, so a failure can be repeated.
    std::mt19937 random(1);
    for (int run = 0; run < 20'000; ++run) {
        std::string body = sound;
        for (auto changes = random() % 4 + 1; changes > 0; --changes)
            body[random() % body.size()] = static_cast<char>(random());
        // About a third of the bodies are also cut short. The decoder's verdict does not matter
        // here, just that it survives.
        body.resize(random() % 3 ? body.size() : random() % body.size());
        mails::Reply any;
        decodeReply(mails::Reply::format(), &any, body);
    }
}

}  // namespace
