/*
 * Keeps painted pictures as compressed files, one for each name, and reads them back by name.
 * Reading happens on the caller's thread, while writing and painting ahead happen on one worker
 * thread that sleeps until a queue has something. The mutex guards both queues, the end flag and
 * the round number, which rises whenever everything is forgotten, so that work begun before is
 * dropped. Finished pictures go before pictures to be painted ahead.
 */
#include "platform/painted.hpp"

#include <unistd.h>
#include <zlib.h>

#include <cstring>
#include <fstream>

#include "platform/files.hpp"

namespace fs = std::filesystem;

namespace {

// Written as it lies in memory, followed by the name and then the zlib stream, so a change of its
// layout makes older files unreadable.
struct Head {
    std::int32_t width, height;
    Slices slices;
    std::uint32_t shines, nameLength;
};

// Rows are like the ones above them, so only the difference is packed.
void lessRowAbove(Bitmap& bitmap) {
    auto* bytes = reinterpret_cast<std::uint8_t*>(bitmap.pixels.data());
    const std::size_t row = static_cast<std::size_t>(bitmap.width) * 4;
    // From the end backwards, so that the row above still has its first values when it is
    // subtracted. Differences wrap: 3 - 5 is stored as 254, and 254 + 5 gives 3 again.
    for (std::size_t i = bitmap.pixels.size() * 4; i-- > row;)
        bytes[i] = static_cast<std::uint8_t>(bytes[i] - bytes[i - row]);
}
void plusRowAbove(Bitmap& bitmap) {
    auto* bytes = reinterpret_cast<std::uint8_t*>(bitmap.pixels.data());
    const std::size_t row = static_cast<std::size_t>(bitmap.width) * 4, size = bitmap.pixels.size() * 4;
    // Forwards, the other way round: the row above must be restored before it is added.
    for (std::size_t i = row; i < size; ++i) bytes[i] = static_cast<std::uint8_t>(bytes[i] + bytes[i - row]);
}

// Takes the picture by value, because the pixels are turned into differences in place.
std::string packed(const std::string& name, Pictures::Painted painted) {
    Bitmap& bitmap = painted.bitmap;
    const Head head{bitmap.width, bitmap.height, painted.slices, painted.shines,
                    static_cast<std::uint32_t>(name.size())};
    lessRowAbove(bitmap);
    const uLong size = bitmap.pixels.size() * 4;
    // Room for the worst case; the file is cut to the real length after packing.
    uLongf length = compressBound(size);
    std::string file(sizeof head + name.size() + length, '\0');
    char* const pixels = file.data() + sizeof head + name.size();
    std::memcpy(file.data(), &head, sizeof head);
    std::memcpy(file.data() + sizeof head, name.data(), name.size());
    compress2(reinterpret_cast<Bytef*>(pixels), &length, reinterpret_cast<const Bytef*>(bitmap.pixels.data()), size, 1);
    file.resize(sizeof head + name.size() + length);
    return file;
}

Pictures::Painted unpacked(const std::string& name, std::string_view file) {
    Head head;
    if (file.size() < sizeof head) return {};
    std::memcpy(&head, file.data(), sizeof head);
    file.remove_prefix(sizeof head);
    // Files are named by a hash, which two names may share, so the name inside decides whether
    // this is the right picture.
    if (file.substr(0, head.nameLength) != name) return {};
    file.remove_prefix(name.size());
    Bitmap bitmap(head.width, head.height);
    uLongf size = bitmap.pixels.size() * 4;
    const int result = uncompress(reinterpret_cast<Bytef*>(bitmap.pixels.data()), &size,
                                  reinterpret_cast<const Bytef*>(file.data()), file.size());
    // A stream that breaks off or gives too few bytes counts as no picture.
    if (result != Z_OK || size != bitmap.pixels.size() * 4) return {};
    plusRowAbove(bitmap);
    return {std::move(bitmap), head.slices, head.shines != 0};
}

}  // namespace

PaintedPictures::PaintedPictures(fs::path folder, std::string origin)
    : folder_(std::move(folder)), origin_(std::move(origin)) {
    // A missing origin file counts as a different one, so a new folder is created here as well.
    if (readFile(folder_ / "origin") != origin_) forgetAll();
    // Started last, when the folder and all other members are ready for it.
    worker_ = std::thread([this] { work(); });
}

PaintedPictures::~PaintedPictures() {
    {
        const std::lock_guard lock(mutex_);
        // Pictures still waiting to be written are written before the thread ends; those to be
        // painted ahead are dropped.
        ends_ = true;
    }
    wakes_.notify_one();
    worker_.join();
}

fs::path PaintedPictures::fileOf(const std::string& name) const {
    return folder_ / std::to_string(std::hash<std::string>()(name));
}

Pictures::Painted PaintedPictures::find(const std::string& name) const {
    const auto file = readFile(fileOf(name));
    return file ? unpacked(name, *file) : Pictures::Painted();
}

void PaintedPictures::keep(const std::string& name, Pictures::Painted painted) {
    {
        const std::lock_guard lock(mutex_);
        waiting_.emplace_back(name, std::move(painted));
    }
    wakes_.notify_one();
}

void PaintedPictures::forgetAll() {
    const std::lock_guard lock(mutex_);
    waiting_.clear();
    ahead_.clear();
    // The worker may be packing or painting right now without the lock; the new number keeps its
    // result from being written.
    ++round_;
    std::error_code ignored;
    fs::remove_all(folder_, ignored);
    fs::create_directories(folder_, ignored);
    std::ofstream(folder_ / "origin") << origin_;
}

void PaintedPictures::paintAhead(const std::string& name, std::function<Pictures::Painted()> paint) {
    if (fs::exists(fileOf(name))) return;
    {
        const std::lock_guard lock(mutex_);
        ahead_.emplace_back(name, std::move(paint));
    }
    wakes_.notify_one();
}

// A file that breaks off here is painted anew next time.
void PaintedPictures::write(const std::string& name, Pictures::Painted painted, int round) {
    const std::string file = packed(name, std::move(painted));
    // Packing is done before the lock is taken, so `keep` needn't wait for it. The lock is then
    // held over check and writing, so `forgetAll` can't come between them.
    const std::lock_guard lock(mutex_);
    if (round == round_)
        std::ofstream(fileOf(name), std::ios::binary).write(file.data(), static_cast<std::streamsize>(file.size()));
}

void PaintedPictures::work() {
    (void)::nice(10);  // the game goes first; on this system it is about this thread alone
    for (;;) {
        std::unique_lock lock(mutex_);
        wakes_.wait(lock, [this] { return ends_ || !waiting_.empty() || !ahead_.empty(); });
        // Read under the same lock as the entry is taken, so that the two belong together.
        const int round = round_;
        if (!waiting_.empty()) {
            auto [name, painted] = std::move(waiting_.front());
            waiting_.pop_front();
            lock.unlock();
            write(name, std::move(painted), round);
        } else if (ends_) {
            return;
        } else {
            const auto [name, paint] = std::move(ahead_.front());
            ahead_.pop_front();
            lock.unlock();
            // Looked up again, since the picture may have been kept while this entry waited.
            if (!fs::exists(fileOf(name))) write(name, paint(), round);
        }
    }
}
