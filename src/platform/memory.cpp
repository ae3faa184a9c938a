#include "platform/memory.hpp"

#ifdef __GLIBC__
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <fstream>

namespace {

constexpr std::size_t kept = 32'000'000;

// What the system has given, but for what is in use.
std::size_t freeMemory() {
    std::size_t whole = 0, resident = 0, ofFiles = 0;
    std::ifstream("/proc/self/statm") >> whole >> resident >> ofFiles;
    const std::size_t given = (resident - ofFiles) * static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
    const struct mallinfo2 heap = mallinfo2();
    return given - std::min(given, heap.uordblks + heap.hblkhd);
}

}  // namespace

void keepFreeMemory() {
    constexpr int largest = 32 << 20;
    mallopt(M_MMAP_THRESHOLD, largest);  // still larger pieces go back at once
    mallopt(M_TRIM_THRESHOLD, kept);
}

// It lies between what is in use, and the system doesn't know.
void returnSpareMemory() {
    if (freeMemory() > kept) malloc_trim(0);
}
#else
void keepFreeMemory() {}
void returnSpareMemory() {}
#endif
