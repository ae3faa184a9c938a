#pragma once
// Downloads and installs an update: data only, verified before a byte of it is used, all of it or nothing.
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

class UpdateDownload {
public:
    enum class Fault { none, connection, space, signature, archive };
    struct Events {
        std::function<void(float percent)> progress;
        std::function<void()> done;
        std::function<void(Fault)> failed;
    };
    // Whether this is the data that was asked for. Not called on the main thread.
    using Check = std::function<bool(const std::filesystem::path& data)>;

    // The package's signature stands beside it: ".sig" follows its path.
    UpdateDownload(std::string address, std::filesystem::path into, std::string publicKeyPem, Events events,
                   Check fits = {});
    ~UpdateDownload();
    UpdateDownload(const UpdateDownload&) = delete;
    UpdateDownload& operator=(const UpdateDownload&) = delete;

private:
    struct State;
    std::unique_ptr<State> state_;
};

// Tells of the files of the installed data whether they are as they were unpacked.
std::function<bool(const std::filesystem::path& file)> wholeFiles(const std::filesystem::path& into);

// Where the data of all packages installed into this folder stands: a search path, also before the first of them.
std::filesystem::path installedData(const std::filesystem::path& into);

// Checks the signature (Ed25519, 64 bytes) and every entry, unpacks beside the data in use and switches over in one
// step. Whenever the client is cut off, it starts again with the old data whole or the new data whole.
UpdateDownload::Fault installPackage(const std::string& archive, const std::string& signature,
                                     const std::string& publicKeyPem, const std::filesystem::path& into,
                                     const UpdateDownload::Check& fits = {});
