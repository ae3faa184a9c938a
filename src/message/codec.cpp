/*
 * Turns records into packets and back by walking the field table of their `Format`, so no message
 * needs code of its own here. `Writer` reserves room for the length, appends the fields in order
 * and fills the length in at the end. `Reader` walks the same table over a body and checks what is
 * left before it takes any bytes. `PacketSplitter` works ahead of the decoding: it joins the
 * pieces of a stream, cuts out whole packets and keeps an unfinished tail for its next call.
 */
#include "message/codec.hpp"

#include <algorithm>
#include <bit>
#include <cstring>

#include "platform/console.hpp"
#include "platform/net.hpp"

namespace {

constexpr std::size_t lengthSize = 4, headSize = 8, checksumSize = 4;
constexpr std::size_t longestReply = 16 << 20, longestRequest = 256 << 10;
constexpr std::int64_t mostAmount = std::int64_t{1} << 53;       // more than any game has: sums stay within their type
constexpr std::size_t longestList = 32767, longestText = 65535;  // their counts are 16 bits wide

// Swapping twice gives the number back, so reading and writing share this. A single byte matches
// none of the sizes and is returned as it is.
template <class T>
T bigEndian(T number) {
    static_assert(std::endian::native == std::endian::little);
    if constexpr (sizeof(T) == 2) return static_cast<T>(__builtin_bswap16(static_cast<std::uint16_t>(number)));
    if constexpr (sizeof(T) == 4) return static_cast<T>(__builtin_bswap32(static_cast<std::uint32_t>(number)));
    if constexpr (sizeof(T) == 8) return static_cast<T>(__builtin_bswap64(static_cast<std::uint64_t>(number)));
    return number;
}

// The caller must have checked that enough bytes are there. They are copied because a number may
// start at an odd address within a packet.
template <class T>
T readNumber(const char* from) {
    T number;
    std::memcpy(&number, from, sizeof number);
    return bigEndian(number);
}

// --- decoding ---

class Reader {
public:
    Reader(bool request, std::string_view bytes) : request_(request), at_(bytes.data()), end_(at_ + bytes.size()) {}

    // What can be empty may be missing at the end, and in a reply whatever follows the first field.
    bool readMessage(const Format& format, void* record) {
        // Stops at the first field that fails; those before it stay filled. A missing field keeps
        // what the record held. In a reply of two int32, a body of 4 bytes passes and leaves the
        // second alone, while one of 6 fails, since 2 bytes are left and 4 are needed.
        return std::ranges::all_of(format.fields, [&](const Field& field) {
            const FieldKind kind = field.type->kind;
            const bool canBeEmpty = kind == FieldKind::list || kind == FieldKind::optional;
            const bool mayBeMissing = canBeEmpty || (!request_ && &field != &format.fields.front());
            return (left() == 0 && mayBeMissing) || read(field, record);
        });
    }

private:
    std::size_t left() const { return static_cast<std::size_t>(end_ - at_); }

    bool read(const Field& field, void* record) { return read(*field.type, static_cast<char*>(record) + field.offset); }

    template <class T>
    bool number(void* into) {
        if (left() < sizeof(T)) return false;
        T value = readNumber<T>(at_);
        // Only signed 64-bit numbers are limited, those in maps included. Doubles and the halves
        // of an `Id64` are read as unsigned, so their bits pass unchanged.
        if constexpr (std::same_as<T, std::int64_t>) value = std::clamp(value, -mostAmount, mostAmount);
        std::memcpy(into, &value, sizeof value);
        at_ += sizeof(T);
        return true;
    }

    bool read(const FieldType& type, void* into) {
        switch (type.kind) {
            case FieldKind::int8: return number<std::int8_t>(into);
            case FieldKind::int16: return number<std::int16_t>(into);
            case FieldKind::int32: return number<std::int32_t>(into);
            case FieldKind::int64: return number<std::int64_t>(into);
            case FieldKind::number: return readDouble(into);
            case FieldKind::yes: return readBool(into);
            case FieldKind::id64: {
                auto& id = *static_cast<Id64*>(into);
                return number<std::uint32_t>(&id.high) && number<std::uint32_t>(&id.low);
            }
            case FieldKind::text: return readText(*static_cast<std::string*>(into));
            case FieldKind::record: return readRecord(type.record(), into);
            case FieldKind::shared:
            // Only `readMessage` lets an optional be absent. Within a record or a list it is read
            // as present, because nothing in the bytes would tell that it was skipped.
            case FieldKind::optional: return read(*type.element, type.refill(into, 1));
            case FieldKind::list: return readList(type, into);
            case FieldKind::map32: return readMap<std::int32_t>(into);
            case FieldKind::map64: return readMap<std::int64_t>(into);
            case FieldKind::value: return true;  // it does not travel
        }
        return false;
    }

    // Unlike `readMessage`, this accepts no missing field: a record that is cut short fails the
    // whole message.
    bool readRecord(const Format& format, void* into) {
        return std::ranges::all_of(format.fields, [&](const Field& field) { return read(field, into); });
    }

    bool readDouble(void* into) {
        std::uint64_t bits = 0;
        if (!number<std::uint64_t>(&bits)) return false;
        *static_cast<double*>(into) = std::bit_cast<double>(bits);
        return true;
    }

    bool readBool(void* into) {
        std::int8_t byte = 0;
        if (!number<std::int8_t>(&byte)) return false;
        *static_cast<bool*>(into) = byte != 0;
        return true;
    }

    bool readText(std::string& into) {
        std::uint16_t length = 0;
        // The order matters: `length` is known, and its own two bytes are gone from `left()`, only
        // once `number` has succeeded.
        if (!number<std::uint16_t>(&length) || left() < length) return false;
        into.assign(at_, length);
        at_ += length;
        return true;
    }

    // Every entry takes at least a byte, so a wild count cannot make us allocate more than the packet warrants.
    bool readCount(std::size_t& count) {
        std::int16_t sent = 0;
        if (!number<std::int16_t>(&sent)) return false;
        // The count is signed, so a negative one such as FF FF, which is -1, is read as an empty
        // list.
        count = sent > 0 ? static_cast<std::size_t>(sent) : 0;
        return count <= left();
    }

    bool readList(const FieldType& type, void* into) {
        std::size_t count = 0;
        if (!readCount(count)) return false;
        const FieldType& element = *type.element;
        // The list gets its full size first, then the entries are decoded in place, `element.size`
        // bytes apart. If one fails, those after it remain as `refill` made them.
        char* entry = static_cast<char*>(type.refill(into, count));
        for (; count > 0; --count, entry += element.size)
            if (!read(element, entry)) return false;
        return true;
    }

    template <class Number>
    bool readMap(void* into) {
        auto& map = *static_cast<std::map<std::int32_t, Number>*>(into);
        std::size_t count = 0;
        if (!readCount(count)) return false;
        // Cleared only after the count has been accepted, so an impossible count leaves the old
        // entries. If a key comes twice, the later value wins.
        map.clear();
        for (; count > 0; --count) {
            std::int32_t key = 0;
            Number value = 0;
            if (!number<std::int32_t>(&key) || !number<Number>(&value)) return false;
            map[key] = value;
        }
        return true;
    }

    bool request_;
    const char *at_, *end_;
};

// --- encoding ---

class Writer {
public:
    // The second word of a request is always 1.
    Writer(bool request, int id, int secondWord) : request_(request) {
        number(std::uint32_t{0});  // the length, as soon as it is known
        number(id);
        number(secondWord);
    }

    void write(const Format& format, const void* record) {
        for (const Field& field : format.fields) write(*field.type, static_cast<const char*>(record) + field.offset);
    }

    // Call it once, as the last step: it moves the buffer out. The length leaves out its own 4
    // bytes and the checksum. A request with a body of 4 bytes has 16 bytes here, gets the length
    // 12 and ends up with 20.
    std::string finish() {
        const auto length = bigEndian(static_cast<std::uint32_t>(bytes_.size() - lengthSize));
        std::memcpy(bytes_.data(), &length, sizeof length);
        // The checksum goes through `number` too, which would otherwise refuse it after an omitted
        // last field.
        leftOut_ = false;
        if (request_) number(crc32Of(std::string_view(bytes_).substr(lengthSize)));
        return std::move(bytes_);
    }

private:
    template <class T>
    void number(T value) {
        // Once a field has been omitted, the bytes of a later one would be decoded in its place.
        // Texts and counts pass through here as well, so they are covered.
        if (leftOut_) fail("what can be missing must be the last field of a message");
        const T swapped = bigEndian(value);
        bytes_.append(reinterpret_cast<const char*>(&swapped), sizeof swapped);
    }
    template <class T>
    void copy(const void* from) {
        number(*static_cast<const T*>(from));
    }

    void write(const FieldType& type, const void* from) {
        switch (type.kind) {
            case FieldKind::int8: return copy<std::int8_t>(from);
            case FieldKind::int16: return copy<std::int16_t>(from);
            case FieldKind::int32: return copy<std::int32_t>(from);
            case FieldKind::int64: return copy<std::int64_t>(from);
            // The bits are taken first because `bigEndian` converts by value, which would turn 2.5
            // into 2.
            case FieldKind::number: return number(std::bit_cast<std::uint64_t>(*static_cast<const double*>(from)));
            case FieldKind::yes: return number(static_cast<std::int8_t>(*static_cast<const bool*>(from)));
            case FieldKind::id64: {
                const auto& id = *static_cast<const Id64*>(from);
                number(id.high);
                return number(id.low);
            }
            case FieldKind::text: return writeText(*static_cast<const std::string*>(from));
            case FieldKind::record: return write(type.record(), from);
            case FieldKind::shared: return writeShared(type, from);
            case FieldKind::list: return writeList(type, from);
            case FieldKind::map32: return writeMap<std::int32_t>(type, from);
            case FieldKind::map64: return writeMap<std::int64_t>(type, from);
            case FieldKind::optional: return writeOptional(type, from);
            case FieldKind::value: return refuse(type);
        }
    }

    // Adds no bytes and only prints the kind as a character; the encoding then goes on with the
    // next field.
    void refuse(const FieldType& type) {
        print(std::string(1, static_cast<char>(type.kind)), " 暂未找到该类型,请检查对应的消息号数据类型");
    }

    void writeText(std::string_view text) {
        // Checked before the cast, which would turn a length of 65536 into 0.
        if (text.size() > longestText) fail("a text of ", text.size(), " bytes is too long for a message");
        number(static_cast<std::uint16_t>(text.size()));
        bytes_ += text;
    }

    void writeCount(std::size_t count) {
        // The limit is half of what 16 bits can hold because `readCount` takes the count as
        // signed: 32768 would come back negative and be read as an empty list.
        if (count > longestList) fail("a list of ", count, " entries is too long for a message");
        number(static_cast<std::uint16_t>(count));
    }

    // An empty pointer is written as the element's blank record. The reader expects a record here
    // in any case, so the fields behind it keep their places.
    void writeShared(const FieldType& type, const void* from) {
        const auto held = type.elements(from);
        write(*type.element, held.count ? held.first : type.element->record().blank);
    }

    void writeOptional(const FieldType& type, const void* from) {
        const auto held = type.elements(from);
        if (held.count) write(*type.element, held.first);
        else leftOut_ = true;
    }

    void writeList(const FieldType& type, const void* from) {
        const auto list = type.elements(from);
        // An empty list in a reply is normally written as a count of 0, two bytes. In a request,
        // or after something was omitted, it writes nothing. A list with entries after a gap still
        // runs into the check in `number`.
        if (list.count == 0 && (request_ || leftOut_)) {
            leftOut_ = true;  // whatever came now would be taken for its count
            return;
        }
        writeCount(list.count);
        const auto* entry = static_cast<const char*>(list.first);
        for (std::size_t i = 0; i < list.count; ++i, entry += type.element->size) write(*type.element, entry);
    }

    template <class Number>
    void writeMap(const FieldType& type, const void* from) {
        if (request_) return refuse(type);
        const auto& map = *static_cast<const std::map<std::int32_t, Number>*>(from);
        // After a gap even a count of 0 would be misplaced, so an empty map is dropped as well.
        if (map.empty() && leftOut_) return;
        writeCount(map.size());
        for (const auto& [key, value] : map) {
            number(key);
            number(value);
        }
    }

    // `leftOut_` is set when an optional or an empty list has been omitted, and it holds for the
    // rest of the message, nested records included.
    bool request_, leftOut_{};
    std::string bytes_;
};

}  // namespace

std::string encodeRequest(int id, const Format& format, const void* record) {
    Writer writer(true, id, 1);
    writer.write(format, record);
    return writer.finish();
}

std::string encodeReply(int id, int status, const Format& format, const void* record) {
    Writer writer(false, id, status);
    writer.write(format, record);
    return writer.finish();
}

bool decodeRequest(const Format& format, void* record, std::string_view body) {
    return Reader(true, body).readMessage(format, record);
}

bool decodeReply(const Format& format, void* record, std::string_view body) {
    return Reader(false, body).readMessage(format, record);
}

bool PacketSplitter::take(std::string_view bytes, const std::function<void(const Packet&)>& deliver) {
    // `rest` and the bodies of all packets point into this string, so it must stay unchanged until
    // the last one is delivered.
    std::string stream = std::move(waiting_);
    stream += bytes;
    std::string_view rest = stream;
    std::vector<Packet> packets;
    const bool asks = sender_ == Sender::client;
    // Only requests carry a checksum, and they have a much lower limit than replies.
    const std::size_t trailer = asks ? checksumSize : 0, longest = asks ? longestRequest : longestReply;
    bool sound = true;
    while (rest.size() >= lengthSize) {
        const std::size_t length = readNumber<std::uint32_t>(rest.data());
        // Judged before the content has arrived, so that an absurd length ends the stream at once
        // instead of filling the buffer. Anything below 8 has no room for the id and the second
        // word.
        sound = length >= headSize && length <= longest;
        // The checksum must be there too, since it is read just behind `content`. A request of
        // length 12 needs 4 + 12 + 4 = 20 bytes; with 18 it waits.
        if (!sound || rest.size() < lengthSize + length + trailer) break;
        const std::string_view content = rest.substr(lengthSize, length);
        sound = !trailer || readNumber<std::uint32_t>(content.data() + length) == crc32Of(content);
        if (!sound) break;
        packets.push_back({readNumber<std::int32_t>(content.data()), readNumber<std::int32_t>(content.data() + 4),
                           content.substr(headSize)});
        rest.remove_prefix(lengthSize + length + trailer);
    }
    if (!sound) print("the stream of packets is broken");
    else if (!rest.empty()) print("剩余消息需要黏包", std::string(52, '!'));
    // Before the packets are handed over: their handler may start this splitter anew.
    waiting_ = packets.empty() ? std::move(stream) : std::string(rest);
    // Packets found before a broken one are still delivered, and only then does the caller learn
    // of the break. From here on only local variables are used, so the handler may change this
    // object.
    for (const Packet& packet : packets) deliver(packet);
    return sound;
}
