/*
 * Serves small HTTP requests without blocking threads of its own: each poll() lets newcomers in,
 * moves every connection on a little and then drops the closed and the idle. A request gathers in
 * the caller's head until its blank line has come, is split into path and query, and goes to the
 * answer function. One connection gets one answer, so whoever owns the server has to keep calling
 * poll().
 */
#include "platform/http_server.hpp"

#include <charconv>

#include "platform/console.hpp"

namespace {

constexpr std::size_t longestHead = 16384, mostCallers = 200;

std::string percentDecode(std::string_view encoded) {
    std::string text;
    for (std::size_t i = 0; i < encoded.size(); ++i) {
        unsigned char letter{};
        const auto digits = encoded.substr(i).substr(0, 3);
        // Only a % with two hex digits after it is decoded, "%41" to "A"; a cut-off or broken one
        // stays in the text as it is.
        if (digits.size() == 3 && digits[0] == '%' &&
            std::from_chars(digits.data() + 1, digits.data() + 3, letter, 16).ptr == digits.data() + 3) {
            text += static_cast<char>(letter);
            i += 2;
        } else {
            text += encoded[i] == '+' ? ' ' : encoded[i];
        }
    }
    return text;
}

// Takes the part before the separator off the text.
std::string_view cut(std::string_view& text, char separator) {
    const auto part = text.substr(0, text.find(separator));
    // Without a separator the part is the whole text and nothing remains, so a pair like "debug"
    // gets an empty value.
    text.remove_prefix(std::min(text.size(), part.size() + 1));
    return part;
}

HttpAsk parseTarget(std::string_view target) {
    HttpAsk ask{percentDecode(cut(target, '?')), {}};
    while (!target.empty()) {
        auto pair = cut(target, '&');
        const auto name = cut(pair, '=');
        ask.query[percentDecode(name)] = percentDecode(pair);
    }
    return ask;
}

}  // namespace

HttpServer::HttpServer(int port, std::function<HttpReply(const HttpAsk&)> answer, double patience)
    : listener_(port), answer_(std::move(answer)), patience_(patience) {}

std::string HttpServer::address() const { return text("http://127.0.0.1:", port()); }

void HttpServer::poll() {
    letIn();
    for (Caller& caller : callers_) serve(caller);
    const double now = wireTime();
    callers_.remove_if([&](const Caller& caller) {
        return caller.socket.state() == Socket::State::closed || now - caller.movedAt > patience_;
    });
}

// Where there are too many, a newcomer takes the place of who has kept still for longest.
void HttpServer::letIn() {
    for (Socket socket; listener_.accept(socket);) {
        if (callers_.size() >= mostCallers) callers_.erase(std::ranges::min_element(callers_, {}, &Caller::movedAt));
        callers_.push_back({std::move(socket)});
    }
}

void HttpServer::serve(Caller& caller) {
    const auto bytes = caller.socket.receive();
    const std::size_t unsent = caller.socket.unsent();
    caller.socket.poll();
    // Only a shrinking rest of the answer renews the time. Bytes of a request do not, so it must
    // be complete within the patience counted from its arrival.
    if (caller.socket.unsent() < unsent) caller.movedAt = wireTime();
    if (caller.answered) return;  // the other end closes when it has read everything
    caller.head += bytes;
    // Checked before the search for the end, so that a head that never ends cannot grow without
    // limit.
    if (caller.head.size() > longestHead) return caller.socket.close();
    if (caller.head.find("\r\n\r\n") == std::string::npos) return;

    caller.answered = true;
    std::string_view line = caller.head;
    const auto method = cut(line, ' ');
    // 405 stands for any method but GET; a GET replaces it with the answer, or with 500 when
    // guarded() reports a failure.
    HttpReply reply{405, {}, {}};
    if (method == "GET" && !guarded("an HTTP request", [&] { reply = answer_(parseTarget(cut(line, ' '))); }))
        reply = {500, {}, {}};
    caller.socket.send(text("HTTP/1.1 ", reply.status, " -\r\nContent-Type: ", reply.type,
                            "\r\nContent-Length: ", reply.body.size(), "\r\nConnection: close\r\n\r\n", reply.body));
}
