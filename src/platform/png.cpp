/*
 * Decodes one narrow form of PNG straight into a Bitmap. The head is checked against that form
 * first; then zlib unpacks the rows in batches, and each row is summed up from its differences
 * into the bitmap. The first thing that does not fit ends the reading with an empty Bitmap.
 */
#include "platform/png.hpp"

#include <zlib.h>

#include <cstring>
#include <span>

namespace {

using Bytes = std::uint8_t __attribute__((vector_size(4)));

// Eight bytes of signature, 25 of the IHDR chunk and 8 of length and type make 41.
constexpr std::size_t data = 41, packing = 2;  // behind the head, and behind that of the packed rows

std::uint32_t numberAt(std::string_view png, std::size_t at) {
    std::uint32_t number = 0;
    for (const char byte : png.substr(at, 4)) number = number << 8 | static_cast<unsigned char>(byte);
    return number;
}

// Four bytes a pixel, not interlaced, and all rows in one piece.
bool isMade(std::string_view png) {
    using namespace std::string_view_literals;
    constexpr std::uint32_t longest = 1 << 14;
    return png.size() > data + packing && png.substr(24, 5) == "\x08\x06\0\0\0"sv && png.substr(37, 4) == "IDAT" &&
           numberAt(png, 16) <= longest && numberAt(png, 20) <= longest && numberAt(png, 33) > packing;
}

class Unpacker {
public:
    explicit Unpacker(std::string_view packed) {
        stream_.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
        stream_.avail_in = static_cast<uInt>(packed.size());
        // Negative window bits mean bare deflate data, as the caller has already skipped the two
        // bytes of zlib head.
        inflateInit2(&stream_, -MAX_WBITS);
    }
    ~Unpacker() { inflateEnd(&stream_); }
    Unpacker(const Unpacker&) = delete;
    Unpacker& operator=(const Unpacker&) = delete;

    // False: there isn't as much, or it is broken.
    bool fill(std::span<unsigned char> next) {
        stream_.next_out = next.data();
        stream_.avail_out = static_cast<uInt>(next.size());
        // The stream keeps its place, so each call goes on where the last one ended.
        inflate(&stream_, Z_SYNC_FLUSH);
        return stream_.avail_out == 0;
    }

private:
    z_stream stream_{};
};

// False: it isn't written as our makers do, each pixel as what it adds to the one to its left.
bool addUp(const unsigned char* from, std::span<std::uint32_t> row) {
    constexpr unsigned char lessTheOneToItsLeft = 1;
    if (*from++ != lessTheOneToItsLeft) return false;
    Bytes pixel{};
    for (std::uint32_t& to : row) {
        Bytes more;
        std::memcpy(&more, from, sizeof more);
        // Each channel wraps at 256 by itself, as the filter demands: 250 plus 10 gives 4.
        pixel += more;
        std::memcpy(&to, &pixel, sizeof pixel);
        from += sizeof more;
    }
    return true;
}

}  // namespace

Bitmap readMadePng(std::string_view png, int rowsWanted) {
    if (!isMade(png)) return {};
    Bitmap bitmap(static_cast<int>(numberAt(png, 16)), std::min(static_cast<int>(numberAt(png, 20)), rowsWanted));
    const auto width = static_cast<std::size_t>(bitmap.width);
    // A width of 100 gives rows of 401 bytes, 163 at once. At 16384 the row has 65537 bytes and
    // the division gives 0, hence the lower bound.
    const std::size_t packedRow = width * 4 + 1, atOnce = std::max<std::size_t>(1, 65536 / packedRow);
    std::vector<unsigned char> rows(packedRow * atOnce);
    Unpacker unpacker(png.substr(data + packing, numberAt(png, 33) - packing));
    std::uint32_t* to = bitmap.pixels.data();
    for (std::size_t left = static_cast<std::size_t>(bitmap.height); left > 0;) {
        const std::size_t count = std::min(left, atOnce);
        if (!unpacker.fill({rows.data(), count * packedRow})) return {};
        for (std::size_t i = 0; i < count; ++i, to += width)
            if (!addUp(&rows[i * packedRow], {to, width})) return {};
        left -= count;
    }
    return bitmap;
}
