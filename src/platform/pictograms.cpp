/*
 * Finds one-colour shapes by name in a sorted text file, where a line holds a name, a tab and an
 * SVG path, and draws them as masks. The file is mapped on the first lookup and stays mapped as
 * long as the Pictograms object lives. path() hands out views into that mapping, so they must not
 * outlive it. find() settles which name to use, and draw() turns a name into pixels.
 */
#include "platform/pictograms.hpp"

#include <fcntl.h>
#include <sys/mman.h>
#include <unistd.h>

#include "platform/text.hpp"
#include "platform/wish.hpp"

// A file that is read where it is looked at.
class Pictograms::MappedFile {
public:
    explicit MappedFile(const std::filesystem::path& path) {
        const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
        if (file < 0) return;
        const auto size = static_cast<std::size_t>(std::max<off_t>(0, lseek(file, 0, SEEK_END)));
        // An empty file has size 0, which mmap refuses, so it ends as an empty text, just like a
        // missing one.
        if (void* start = mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0); start != MAP_FAILED)
            text_ = {static_cast<const char*>(start), size};
        close(file);
    }
    ~MappedFile() {
        if (!text_.empty()) munmap(const_cast<char*>(text_.data()), text_.size());
    }
    MappedFile(const MappedFile&) = delete;
    MappedFile& operator=(const MappedFile&) = delete;

    std::string_view text() const { return text_; }

private:
    std::string_view text_;
};

Pictograms::Pictograms(const Files& files) : files_(files) {}
Pictograms::~Pictograms() = default;

Mask Pictograms::draw(std::string_view name, int size) { return drawPictogram(path(name), size); }

std::string Pictograms::find(std::string_view name, std::string_view list) {
    if (!lists_) lists_ = files_.readJson("theme/pictograms.json").value_or(Value(Value::Map()));
    const Value& names = lists_[list];
    if (names[name]) return names[name].text();
    if (has(name) || names.size() == 0) return std::string(name);
    // FNV-1a gives the same number on every run and platform, which std::hash doesn't promise, so
    // a name keeps its entry while the list is unchanged. The list can't be empty here, so the
    // remainder is defined.
    std::uint32_t hash = 2166136261;
    for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619;
    return names[(hash >> 8) % names.size()].text();
}

// The lines are sorted: a few jumps find one.
std::string_view Pictograms::path(std::string_view name) {
    if (!file_) file_ = std::make_unique<MappedFile>(files_.find("pictograms.txt").value_or(""));
    const std::string_view lines = file_->text();
    std::size_t low = 0, high = lines.size();
    while (low < high) {
        const std::size_t middle = low + (high - low) / 2;
        // The middle may fall inside a line, so this goes back to where the line starts. With no
        // newline before it, npos + 1 wraps to 0, the start of the file.
        const std::size_t start = middle == 0 ? 0 : lines.rfind('\n', middle - 1) + 1;
        const std::size_t end = std::min(lines.find('\n', start), lines.size());
        std::string_view line = lines.substr(start, end - start);
        const std::string_view found = take(line, '\t');
        if (found == name) return line;
        if (found < name) low = end + 1;
        else high = start;
    }
    return {};
}

// A small one is drawn at twice the size and halved, which keeps fine lines clear.
Mask drawPictogram(std::string_view path, int size) {
    if (path.empty() || size < 1 || size > largestPicture) return {};
    constexpr int small = 150;
    // A size of 150 is drawn at 300 and halved; 151 is drawn as it is.
    const int drawn = size <= small ? size * 2 : size;
    const Mask large(drawSvg(text("<svg viewBox='0 0 512 512'><path d='", path, "'/></svg>"), drawn, drawn));
    if (drawn == size) return large;
    Mask mask(size, size);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const int left = 2 * x, top = 2 * y;
            const int sum =
                large.at(left, top) + large.at(left + 1, top) + large.at(left, top + 1) + large.at(left + 1, top + 1);
            mask.row(y)[x] = static_cast<std::uint8_t>(sum / 4);
        }
    return mask;
}
