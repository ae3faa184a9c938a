#pragma once
// Brings the client's data up to date: reads the newest version, walks back to the installed one, and installs what
// lies between, the oldest first. Each package is verified before it is unpacked, so a failure changes nothing.
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/net.hpp"
#include "platform/timers.hpp"
#include "platform/update.hpp"

// What the player sees of it.
class UpdateScreen {
public:
    virtual void setWordMiddle(const std::string& text, const std::string& suffix = "") = 0;
    virtual void updateIng(const std::string& text, float percent) = 0;
    virtual void ask(const std::string& text, const std::string& answer, std::function<void()> then) = 0;
    virtual void startChecking() = 0;
    virtual void restartCheck() = 0;

protected:
    ~UpdateScreen() = default;
};

class UpdateChecker {
public:
    explicit UpdateChecker(UpdateScreen& screen) : screen_(screen) {}
    void checkCurrentServerVersion();

private:
    // One step: the package that turns the version before into this one.
    struct Step {
        std::int64_t version, last, kilobytes;
    };
    void read(const std::string& path, const char* again, std::function<void(const Step&)> then);
    void calculateUpdateList(const Step& step);
    void confirmSize();
    void doUpdate();
    void onUpdateProgress(float percent);
    void onUpdateSuccess();
    void onUpdateError(UpdateDownload::Fault fault);
    void offerRetry(const char* message, const char* again);
    void restartGame();
    std::int64_t kilobytes(std::size_t steps) const;

    UpdateScreen& screen_;
    HttpRequest request_;
    std::vector<Step> updateList_;  // the oldest first
    std::size_t current_{};
    std::unique_ptr<UpdateDownload> download_;
    Timer finishing_;
    bool isUpdate_{}, restart_{};  // something was installed; and a version file wants the app to start anew for it
};
