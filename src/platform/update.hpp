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
    // The package's signature stands beside it, at the same address followed by ".sig".
    UpdateDownload(std::string address, std::filesystem::path into, std::string publicKeyPem, Events events);
    ~UpdateDownload();
    UpdateDownload(const UpdateDownload&) = delete;
    UpdateDownload& operator=(const UpdateDownload&) = delete;

private:
    struct State;
    std::shared_ptr<State> state_;
};

// Checks the signature (Ed25519) and every entry's path, unpacks beside the folder and swaps it in.
UpdateDownload::Fault installPackage(const std::string& archive, const std::string& signature,
                                     const std::string& publicKeyPem, const std::filesystem::path& into);
