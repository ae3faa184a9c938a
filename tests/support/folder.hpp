/*
 * Makes a uniquely named folder under the system's temporary path and removes it with all its
 * content on destruction.
 */
#pragma once
// An empty folder for one test, gone when it ends.
#include <stdlib.h>

#include <filesystem>

class TestFolder {
public:
    TestFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "client-test-XXXXXX").string();
        // mkdtemp writes the final name over the X's, hence the writable string.
        path_ = ::mkdtemp(name.data());
    }
    ~TestFolder() {
        // With an error code, a failed removal does not throw out of the destructor.
        std::error_code ignored;
        std::filesystem::remove_all(path_, ignored);
    }
    // A copy would remove the same folder twice.
    TestFolder(const TestFolder&) = delete;
    TestFolder& operator=(const TestFolder&) = delete;

    const std::filesystem::path& path() const { return path_; }
    std::filesystem::path operator/(std::string_view name) const { return path_ / name; }

private:
    std::filesystem::path path_;
};
