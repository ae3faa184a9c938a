/*
 * Fetches a signed package and installs it into one of two folders, "a" and "b", between which the
 * link "current" chooses. The download asks for the signature first, then for the archive, and
 * passes both to an installation on its own thread, which a timer polls. The installation verifies
 * the archive, fills the idle folder, records a checksum for each file and only then replaces the
 * link. Later, files can be compared with those checksums, so that damage on the disk is noticed
 * when a file is wanted.
 */
#include "platform/update.hpp"

#include <fcntl.h>
#include <openssl/evp.h>
#include <openssl/pem.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zip.h>

#include <fstream>
#include <future>
#include <set>

#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/net.hpp"
#include "platform/owned.hpp"

namespace fs = std::filesystem;

namespace {

using Fault = UpdateDownload::Fault;

constexpr HttpLimits packageLimits{3600, 3, 256 << 20};
constexpr std::uint64_t mostUnpacked = 1 << 30;

const unsigned char* bytesOf(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }

// Ed25519 takes no separate digest, hence the null type and the single call over the whole
// archive. A text that holds no readable key, or a key of another kind, gives false.
bool isSigned(const std::string& archive, const std::string& signature, const std::string& publicKeyPem) {
    const Owned<BIO, BIO_free> pem(BIO_new_mem_buf(publicKeyPem.data(), static_cast<int>(publicKeyPem.size())));
    const Owned<EVP_PKEY, EVP_PKEY_free> key(PEM_read_bio_PUBKEY(pem.get(), nullptr, nullptr, nullptr));
    const Owned<EVP_MD_CTX, EVP_MD_CTX_free> check(EVP_MD_CTX_new());
    return key && EVP_PKEY_id(key.get()) == EVP_PKEY_ED25519 &&
           EVP_DigestVerifyInit(check.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
           EVP_DigestVerify(check.get(), bytesOf(signature), signature.size(), bytesOf(archive), archive.size()) == 1;
}

bool isFolder(std::string_view name) { return name.ends_with('/'); }

// Data only, inside the folder. Everything else is refused with the whole package.
bool mayStandAt(const fs::path& name) {
    static const std::set<std::string_view> endings{"json", "xml", "txt", "png", "jpg",    "webp",
                                                    "svg",  "ogg", "wav", "mp3", "version"};
    const std::string_view text = name.native();
    // The ending is what follows the last dot or slash: "res/a.png" gives "png", and "res/version"
    // gives "version". Case counts, so "A.PNG" is refused.
    return name.is_relative() && std::ranges::find(name, "..") == name.end() && text.find('\\') == text.npos &&
           (isFolder(text) || endings.contains(text.substr(text.find_last_of("./") + 1)));
}

class Package {
public:
    struct Entry {
        std::uint64_t index, size;
        std::string name;
    };

    explicit Package(const std::string& archive) {
        // The archive is not copied, so the string must outlive the Package.
        zip_source_t* source = zip_source_buffer_create(archive.data(), archive.size(), 0, nullptr);
        zip_.reset(zip_open_from_source(source, ZIP_RDONLY, nullptr));
        // Opening takes over the source only when it succeeds; otherwise it has to be freed here.
        if (!zip_) zip_source_free(source);
    }

    // Nothing when the archive is broken or holds anything that is not allowed.
    std::optional<std::vector<Entry>> files() const {
        if (!zip_) return {};
        std::vector<Entry> files;
        std::uint64_t size = 0;
        const auto count = static_cast<std::uint64_t>(zip_get_num_entries(zip_.get(), 0));
        for (std::uint64_t index = 0; index < count; ++index) {
            zip_stat_t entry;
            if (zip_stat_index(zip_.get(), index, 0, &entry) != 0 || !isPlain(index) || !mayStandAt(entry.name))
                return {};
            // Testing the single size first keeps the sum from wrapping round: neither part of the
            // addition is ever above the limit.
            if (entry.size > mostUnpacked || (size += entry.size) > mostUnpacked) return {};
            if (!isFolder(entry.name)) files.push_back({index, entry.size, entry.name});
        }
        return files;
    }

    Fault unpack(const Entry& entry, const fs::path& target) const {
        std::error_code error;
        fs::create_directories(target.parent_path(), error);
        fs::remove(target, error);  // the old file may be shared with the data in use
        std::ofstream file(target, std::ios::binary);
        const Owned<zip_file_t, zip_fclose> packed(zip_fopen_index(zip_.get(), entry.index, 0));
        if (!packed) return Fault::archive;
        std::vector<char> part(65536);
        std::uint64_t size = 0;
        // A negative count is a read error, and 0 is the end. An entry that yields more than its
        // stated size is dropped at once, which keeps the total checked in files() true for what
        // is really written.
        while (const auto count = zip_fread(packed.get(), part.data(), part.size())) {
            if (count < 0 || (size += static_cast<std::uint64_t>(count)) > entry.size) return Fault::archive;
            file.write(part.data(), count);
        }
        if (size != entry.size) return Fault::archive;
        // A failure to open or write the file stays in the stream's state, so asking once at the
        // end is enough.
        return file.flush() ? Fault::none : Fault::space;
    }

private:
    // No links, no devices.
    bool isPlain(std::uint64_t index) const {
        std::uint8_t system{};
        std::uint32_t attributes{};
        zip_file_get_external_attributes(zip_.get(), index, 0, &system, &attributes);
        // The upper 16 bits carry the Unix mode. A kind of 0 means that the archive recorded none;
        // a symbolic link has S_IFLNK there and is refused.
        const auto kind = (attributes >> 16) & S_IFMT;
        return system != ZIP_OPSYS_UNIX || kind == 0 || kind == S_IFREG || kind == S_IFDIR;
    }

    Owned<zip_t, zip_discard> zip_;
};

// The old data with the package's files over it. Files that stay are shared, not copied.
Fault fill(const fs::path& fresh, const fs::path& old, const Package& package) {
    // All entries are checked before the folder is emptied or anything is written.
    const auto files = package.files();
    if (!files) return Fault::archive;
    std::error_code error;
    fs::remove_all(fresh, error);
    fs::create_directories(fresh, error);
    // Hard links take no room for the contents, but need both folders on the same file system.
    constexpr auto sharing = fs::copy_options::recursive | fs::copy_options::create_hard_links;
    // Before the first installation there is no old data, and the package alone fills the folder.
    if (fs::is_directory(old)) fs::copy(old, fresh, sharing, error);
    std::uint64_t size = 0;
    for (const auto& entry : *files) size += entry.size;
    if (error || size > fs::space(fresh, error).available) return Fault::space;
    for (const auto& entry : *files)
        if (const Fault fault = package.unpack(entry, fresh / entry.name); fault != Fault::none) return fault;
    return Fault::none;
}

// --- what has suffered on the disk since ---

// Beside the folder: "a.json" tells of "a".
fs::path sumsOf(const fs::path& data) { return data.string() + ".json"; }

std::string sumOf(const fs::path& file) { return md5Hex(readFile(file).value_or("")); }

bool writeSums(const fs::path& data) {
    Value sums{Value::Map()};
    std::error_code error;
    // Keys are paths relative to the data folder, the same form in which WholeFiles looks them up.
    // The sums are stored beside the folder, so they never list themselves.
    for (const auto& entry : fs::recursive_directory_iterator(data, error))
        if (entry.is_regular_file(error)) sums.set(entry.path().lexically_relative(data), sumOf(entry.path()));
    return writeFileSafely(sumsOf(data), writeJson(sums));
}

// Each file is looked at once, when it is first wanted.
class WholeFiles {
public:
    explicit WholeFiles(fs::path current) : current_(std::move(current)) {}

    bool operator()(const fs::path& file) {
        std::error_code none;
        // The link is read at each call. Once it names the other folder, the sums are loaded anew
        // and the earlier verdicts dropped, as they were about other files.
        if (const fs::path data = fs::read_symlink(current_, none); data != data_) {
            data_ = data;
            known_.clear();
            sums_ = parseJson(readFile(sumsOf(current_.parent_path() / data)).value_or("")).value_or(Value());
        }
        const std::string name = file.lexically_relative(current_);
        // A file counts as whole until a recorded sum contradicts it, so one without a sum passes.
        // A bad verdict stays until the link changes.
        const auto [known, isNew] = known_.try_emplace(name, true);
        const Value& sum = sums_[name];
        if (isNew && sum.isText() && sum.text() != sumOf(file)) {
            known->second = false;
            print(name, " of the update is damaged: the shipped one serves");
            fs::remove(current_ / "res/version.json", none);  // the next start fetches all of it anew
        }
        return known->second;
    }

private:
    fs::path current_, data_;
    Value sums_;
    std::map<std::string, bool> known_;
};

// Everything written so far is on the disk.
bool sync(const fs::path& folder) {
    // The folder is opened only to name its file system, all of which syncfs() writes out.
    const int handle = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    const bool synced = handle >= 0 && ::syncfs(handle) == 0;
    if (handle >= 0) ::close(handle);
    return synced;
}

bool pointTo(const fs::path& fresh, const fs::path& link) {
    const fs::path next = link.parent_path() / "next";
    std::error_code error;
    // A link left by an interrupted run would make the creation below fail.
    fs::remove(next, error);
    // The contents must be on the disk before the link names them, or a power cut could leave it
    // pointing to half-written files.
    if (!sync(fresh)) return false;
    // The target is the bare name "a" or "b", relative to the link; installPackage() compares it
    // in that form.
    fs::create_directory_symlink(fresh.filename(), next, error);
    // Renaming replaces the old link in one step, so there is no moment without one.
    if (!error) fs::rename(next, link, error);
    return !error;
}

}  // namespace

fs::path installedData(const fs::path& into) { return into / "current"; }

std::function<bool(const fs::path& file)> wholeFiles(const fs::path& into) { return WholeFiles(installedData(into)); }

// The data stands in one of two folders, and a link tells in which. The other one is filled, then the link replaced.
Fault installPackage(const std::string& archive, const std::string& signature, const std::string& publicKeyPem,
                     const fs::path& into, const UpdateDownload::Check& fits) {
    if (!isSigned(archive, signature, publicKeyPem)) return Fault::signature;
    std::error_code ignored;
    const fs::path current = installedData(into);
    fs::path used = into / "a", fresh = into / "b";
    // With no link yet the comparison fails too, and the first package goes into "a".
    if (fs::read_symlink(current, ignored) != "a") std::swap(used, fresh);
    Fault fault = fill(fresh, current, Package(archive));
    if (fault == Fault::none && fits && !fits(fresh)) fault = Fault::archive;
    if (fault == Fault::none && !(writeSums(fresh) && pointTo(fresh, current))) fault = Fault::space;
    // After a fault the link still names the old folder, so the half-filled one can go. After
    // success the old one goes only when the new link is on the disk as well.
    if (fault != Fault::none) fs::remove_all(fresh, ignored);
    else if (sync(fresh)) fs::remove_all(used, ignored);
    return fault;
}

struct UpdateDownload::State {
    std::string address, publicKeyPem;
    fs::path into;
    Events events;
    Check fits;
    std::string signature{};
    HttpRequest request{};
    std::future<Fault> installing{};  // on its own thread; an owner that goes meanwhile waits for its end
    // Destroyed before `installing`, so the polling has ended when the wait for the thread begins.
    Timer eachFrame{};
    float percent{};

    void start() {
        std::string beside = address;
        // "p.zip?x=1" becomes "p.zip.sig?x=1". Without a question mark, find() gives npos and the
        // minimum is the end of the text.
        beside.insert(std::min(beside.find('?'), beside.size()), ".sig");
        request = HttpRequest(beside, [this](const HttpAnswer& answer) {
            if (!answer.ok()) return end(Fault::connection);
            signature = answer.text;
            download();
        });
    }

    void download() {
        request = HttpRequest(
            address,
            [this](const HttpAnswer& answer) {
                if (!answer.ok()) return end(Fault::connection);
                // std::async copies its arguments, so the thread works on none of the members
                // here.
                installing =
                    std::async(std::launch::async, installPackage, answer.text, signature, publicKeyPem, into, fits);
            },
            packageLimits);
        eachFrame = engine().realTime().every(0, [this] { advance(); });
    }

    void advance() {
        // The future becomes valid only once the archive has arrived; until then the request tells
        // how far it is.
        if (!installing.valid()) return tell(request.percent());
        if (installing.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return tell(100);
        // This value remains if get() rethrows an exception from the installing thread.
        Fault fault = Fault::archive;
        guarded("an update", [&] { fault = installing.get(); });
        end(fault);
    }

    void tell(float now) {
        // Only changes are reported. As percent starts at 0, a first 0 is not.
        if (std::exchange(percent, now) != now) events.progress(now);
    }

    void end(Fault fault) {
        // Stopped before the listener is called, because no member may be touched after that.
        eachFrame.stop();
        const Events told = std::move(events);  // the listener may end this download
        if (fault == Fault::none) told.done();
        else told.failed(fault);
    }
};

UpdateDownload::UpdateDownload(std::string address, fs::path into, std::string publicKeyPem, Events events, Check fits)
    : state_(
          new State{std::move(address), std::move(publicKeyPem), std::move(into), std::move(events), std::move(fits)}) {
    state_->start();
}
// Defined here because the unique_ptr needs the complete State to delete it.
UpdateDownload::~UpdateDownload() = default;
