/*
 * Fetches answers over HTTP without blocking, and has small helpers that encode and hash. Each
 * request owns a `State` with its own curl handles and a timer that calls `advance` once a frame;
 * curl hands the bytes to `take`, and the end of the transfer stops the timer and calls back. Curl
 * and the timer keep the address of the `State`, so moving an `HttpRequest` moves only the pointer
 * to it.
 */
#include "platform/net.hpp"

#include <curl/curl.h>
#include <openssl/evp.h>
#include <zlib.h>

#include "platform/engine.hpp"
#include "platform/owned.hpp"

namespace {

std::string hexadecimal(std::string_view bytes, std::string_view digits) {
    // The bytes are read unsigned, or those from 128 on would give a negative index. `digits`
    // needs sixteen characters and decides between upper and lower case.
    std::string text;
    for (const unsigned char byte : bytes) text += {digits[byte >> 4], digits[byte & 15]};
    return text;
}

}  // namespace

// The transfer moves on with each frame, on the main thread.
struct HttpRequest::State {
    State(const std::string& address, std::function<void(const HttpAnswer&)> whenDone, HttpLimits given)
        : done(std::move(whenDone)), limits(given) {
        // What was asked for over https is never redirected to plain http.
        const char* redirectsTo = address.starts_with("https:") ? "https" : "http,https";
        set(CURLOPT_URL, address.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, redirectsTo);
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, 5L);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);  // a request that ends does not wait for a slow name server
        set(CURLOPT_BUFFERSIZE, 512L << 10);
        set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(limits.connecting * 1000));
        set(CURLOPT_TIMEOUT_MS, static_cast<long>(limits.seconds * 1000));
        set(CURLOPT_LOW_SPEED_LIMIT, 1L);  // a line that went silent ends long downloads, too
        set(CURLOPT_LOW_SPEED_TIME, 15L);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_WRITEFUNCTION, &State::take);
        curl_multi_add_handle(transfers.get(), transfer.get());
        eachFrame = engine().realTime().every(0, [this] { advance(); });
    }
    // Curl wants a transfer taken out of its group before either handle is freed, and the members
    // go only after this.
    ~State() { curl_multi_remove_handle(transfers.get(), transfer.get()); }

    template <class Setting>
    void set(CURLoption option, Setting value) {
        // Curl reads the value as a variable argument, so its type must be exactly the one the
        // option expects: numbers are long, hence 1L and the casts.
        curl_easy_setopt(transfer.get(), option, value);
    }

    static std::size_t take(const char* bytes, std::size_t, std::size_t count, State* state) {
        auto& text = state->answer.text;
        // Taking fewer bytes than offered makes curl fail the transfer, so the answer arrives with
        // `readyState` 0 and the text read so far. Exactly `limits.bytes` still pass.
        if (text.size() + count > state->limits.bytes) return 0;  // ends the transfer
        text.append(bytes, count);
        return count;
    }

    void advance() {
        int running = 0, waiting = 0;
        curl_multi_perform(transfers.get(), &running);
        // The group holds a single transfer, so a message means that this one has ended, well or
        // not.
        const CURLMsg* message = curl_multi_info_read(transfers.get(), &waiting);
        if (!message) return;
        long status = 0;
        curl_easy_getinfo(transfer.get(), CURLINFO_RESPONSE_CODE, &status);
        answer.status = static_cast<int>(status);
        answer.readyState = message->data.result == CURLE_OK ? 4 : 0;
        // Stopped before the callback, so `pending` is already false in there.
        eachFrame.stop();
        const auto callback = std::move(done);  // it may end this request
        const auto result = std::move(answer);
        if (callback) callback(result);
    }

    std::function<void(const HttpAnswer&)> done;
    HttpLimits limits;
    HttpAnswer answer;
    Owned<CURL, curl_easy_cleanup> transfer{curl_easy_init()};
    Owned<CURLM, curl_multi_cleanup> transfers{curl_multi_init()};
    Timer eachFrame;
};

HttpRequest::HttpRequest(const std::string& address, std::function<void(const HttpAnswer&)> done, HttpLimits limits)
    : state_(std::make_unique<State>(address, std::move(done), limits)) {}
HttpRequest::HttpRequest() = default;
// These stand here because `State` is complete only in this file, and its owner needs that to
// delete it.
HttpRequest::~HttpRequest() = default;
HttpRequest::HttpRequest(HttpRequest&&) noexcept = default;
HttpRequest& HttpRequest::operator=(HttpRequest&&) noexcept = default;

bool HttpRequest::pending() const { return state_ && state_->eachFrame.running(); }

float HttpRequest::percent() const {
    curl_off_t whole = 0;
    if (!state_) return 0;
    curl_easy_getinfo(state_->transfer.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
    // Curl gives -1 for an unknown length, which counts as 0 percent. 300 bytes of 1200 are 25.
    return whole > 0 ? 100 * static_cast<float>(state_->answer.text.size()) / static_cast<float>(whole) : 0;
}

std::string percentEncode(std::string_view text) {
    std::string encoded;
    for (const char letter : text) {
        // Goes byte by byte, so "a b/é" in UTF-8 becomes "a%20b%2F%C3%A9". The slash is encoded
        // too: pass the parts of an address, not the whole.
        const bool plain = (letter >= '0' && letter <= '9') || (letter >= 'a' && letter <= 'z') ||
                           (letter >= 'A' && letter <= 'Z') ||
                           std::string_view("-_.~").find(letter) != std::string_view::npos;
        encoded += plain ? std::string(1, letter) : "%" + hexadecimal({&letter, 1}, "0123456789ABCDEF");
    }
    return encoded;
}

std::string md5Hex(std::string_view text) {
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned length = 0;
    EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest.data()), &length, EVP_md5(), nullptr);
    // The buffer has room for the longest digest; MD5 fills 16 bytes of it, which become 32
    // digits.
    digest.resize(length);
    return hexadecimal(digest, "0123456789abcdef");
}

std::uint32_t crc32Of(std::string_view bytes) {
    return static_cast<std::uint32_t>(::crc32_z(0, reinterpret_cast<const Bytef*>(bytes.data()), bytes.size()));
}
