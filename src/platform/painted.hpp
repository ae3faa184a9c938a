#pragma once
// Painted pictures on the disk, for the next time: unpacking takes a tenth of painting.
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <mutex>
#include <thread>

#include "platform/picture.hpp"

class PaintedPictures {
public:
    // `origin` tells which program painted, and from which files. What another one left is thrown away.
    PaintedPictures(std::filesystem::path folder, std::string origin);
    ~PaintedPictures();
    PaintedPictures(const PaintedPictures&) = delete;
    PaintedPictures& operator=(const PaintedPictures&) = delete;

    Pictures::Painted find(const std::string& name) const;          // an empty one where there is none, or a broken one
    void keep(const std::string& name, Pictures::Painted painted);  // packed and written on a thread of its own
    // On the same thread, when it has nothing else to do. `paint` may use nothing that others change.
    void paintAhead(const std::string& name, std::function<Pictures::Painted()> paint);
    void forgetAll();

private:
    std::filesystem::path fileOf(const std::string& name) const;
    void write(const std::string& name, Pictures::Painted painted, int round);
    void work();

    std::filesystem::path folder_;
    std::string origin_;
    std::mutex mutex_;
    std::condition_variable wakes_;
    std::deque<std::pair<std::string, Pictures::Painted>> waiting_;
    std::deque<std::pair<std::string, std::function<Pictures::Painted()>>> ahead_;
    bool ends_{};
    int round_{};  // what was painted before all was forgotten isn't written any more
    std::thread worker_;
};
