#include "platform/png.hpp"

#include <zlib.h>

#include <cstring>

namespace {

using Bytes = std::uint8_t __attribute__((vector_size(4)));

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

bool unpack(std::string_view packed, unsigned char* into, std::size_t size) {
    z_stream stream{};
    if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) return false;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(packed.size());
    stream.next_out = into;
    stream.avail_out = static_cast<uInt>(size);
    inflate(&stream, Z_SYNC_FLUSH);
    inflateEnd(&stream);
    return stream.avail_out == 0;
}

}  // namespace

Bitmap readMadePng(std::string_view png, int rowsWanted) {
    if (!isMade(png)) return {};
    Bitmap bitmap(static_cast<int>(numberAt(png, 16)), std::min(static_cast<int>(numberAt(png, 20)), rowsWanted));
    const auto width = static_cast<std::size_t>(bitmap.width);
    const std::size_t size = bitmap.pixels.size() * 4 + static_cast<std::size_t>(bitmap.height);
    const auto rows = std::make_unique_for_overwrite<unsigned char[]>(size);
    if (!unpack(png.substr(data + packing, numberAt(png, 33) - packing), rows.get(), size)) return {};

    std::uint32_t* to = bitmap.pixels.data();
    for (const unsigned char* from = rows.get(); from < rows.get() + size;) {
        constexpr unsigned char lessTheOneToItsLeft = 1;
        if (*from++ != lessTheOneToItsLeft) return {};
        Bytes pixel{};
        for (std::size_t x = 0; x < width; ++x, from += 4, ++to) {
            Bytes more;
            std::memcpy(&more, from, sizeof more);
            pixel += more;
            std::memcpy(to, &pixel, sizeof pixel);
        }
    }
    return bitmap;
}
