/*
 * Opens TCP connections and listens for them without making the caller wait. A socket gets its
 * Connection from connect() or from a listener's accept(), and from then on poll() drives it: it
 * checks the name lookup, then the running attempts, and once one has connected it writes what is
 * queued. Nothing moves between calls, so poll() has to be repeated until the queue is empty.
 * send() queues and polls once, while receive() reads what has arrived and finds out that the peer
 * is gone. The state is not stored: it follows from whether there is a Connection and whether that
 * has a handle.
 */
#include <fcntl.h>
#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>
#include <future>
#include <thread>

#include "platform/console.hpp"
#include "platform/net.hpp"
#include "platform/owned.hpp"

namespace {

// A socket of the system, closed with its owner.
class Handle {
public:
    explicit Handle(int handle = -1) : handle_(handle) {}
    ~Handle() {
        if (handle_ >= 0) ::close(handle_);
    }
    // The source is left with -1, so that the descriptor is closed by one owner and not by both.
    Handle(Handle&& other) noexcept : handle_(std::exchange(other.handle_, -1)) {}
    // The old socket goes into `other` and is closed with it at the end, so assigning Handle()
    // closes a socket at once.
    Handle& operator=(Handle other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    operator int() const { return handle_; }

private:
    int handle_;
};

using Addresses = Owned<addrinfo, ::freeaddrinfo>;

// Without a host: this machine.
Addresses lookUp(const char* host, int port, int flags) {
    addrinfo wanted{}, *found = nullptr;
    // Without a socket type, each address would be listed once for every type.
    wanted.ai_socktype = SOCK_STREAM;
    wanted.ai_flags = flags | AI_NUMERICSERV;
    if (::getaddrinfo(host, std::to_string(port).c_str(), &wanted, &found) != 0) return nullptr;
    return Addresses(found);
}

// A name server may take its time, so it is asked on a thread that nobody waits for.
std::future<Addresses> lookUpLater(const std::string& host, int port) {
    // The task holds its own copy of the host, as it may outlive the caller. Unlike one from
    // std::async, this future doesn't block when it is destroyed, so a socket can be closed in the
    // middle of a lookup.
    std::packaged_task<Addresses()> task([host, port] { return lookUp(host.c_str(), port, AI_ADDRCONFIG); });
    auto addresses = task.get_future();
    std::thread(std::move(task)).detach();
    return addresses;
}

// A non-blocking connect normally reports EINPROGRESS, which counts as started. If no socket could
// be made, connect() fails on -1 and an empty Handle comes back.
Handle startConnecting(const addrinfo& address) {
    Handle handle(::socket(address.ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0));
    const bool started = ::connect(handle, address.ai_addr, address.ai_addrlen) == 0 || errno == EINPROGRESS;
    return started ? std::move(handle) : Handle();
}

enum class Attempt { pending, connected, failed };

// A socket becomes writable when connecting has ended, whether well or badly. Only SO_ERROR tells
// which: 0 means connected.
Attempt outcomeOf(int handle) {
    pollfd asked{handle, POLLOUT, 0};
    if (::poll(&asked, 1, 0) <= 0) return Attempt::pending;
    int fault = 0;
    socklen_t length = sizeof fault;
    const bool known = ::getsockopt(handle, SOL_SOCKET, SO_ERROR, &fault, &length) == 0;
    return known && fault == 0 ? Attempt::connected : Attempt::failed;
}

// Otherwise the system may hold back small pieces until earlier ones are acknowledged.
void sendWithoutDelay(int handle) {
    const int yes = 1;
    ::setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
}

bool nothingYet() { return errno == EAGAIN || errno == EWOULDBLOCK || errno == EINTR; }

}  // namespace

struct Socket::Connection {
    std::future<Addresses> lookup;
    std::vector<Handle> attempts;  // one for each address; the first to connect wins
    Handle handle;                 // once connected
    std::string unsent;
    std::size_t sent{};  // bytes of `unsent` that are already on their way

    void attempt(const Addresses& addresses) {
        for (auto* address = addresses.get(); address; address = address->ai_next)
            if (Handle started = startConnecting(*address); started >= 0) attempts.push_back(std::move(started));
    }

    // False: there is no way left.
    bool finishConnecting() {
        if (lookup.valid()) {
            if (lookup.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return true;
            // get() leaves the future invalid, so the next call goes straight to the attempts. A
            // failed lookup gives no addresses, thus no attempts, and ends in false below.
            attempt(lookup.get());
        }
        for (Handle& attempt : attempts)
            if (const auto outcome = outcomeOf(attempt); outcome == Attempt::failed) {
                attempt = Handle();
            } else if (outcome == Attempt::connected) {
                // The handle is moved out before use() clears the list it stands in; the loop must
                // not go on after that.
                use(std::move(attempt));
                return true;
            }
        // Failed attempts were set to -1 above. They are removed only here, since erasing inside
        // the loop would upset it.
        std::erase(attempts, -1);
        return !attempts.empty();
    }

    void use(Handle connected) {
        handle = std::move(connected);
        attempts.clear();
        sendWithoutDelay(handle);
    }

    // A peer that is gone shows when everything it sent has been read.
    void write() {
        while (sent < unsent.size()) {
            // Without MSG_NOSIGNAL, writing to a closed connection would raise SIGPIPE, which ends
            // the process by default.
            const auto taken = ::send(handle, unsent.data() + sent, unsent.size() - sent, MSG_NOSIGNAL);
            if (taken < 0 && nothingYet()) {
                // The front is cut off once for each call, not after each send. With 100 bytes
                // queued and 60 taken in two sends, 40 remain and `sent` is 0 again.
                unsent.erase(0, std::exchange(sent, 0));
                return;
            }
            if (taken < 0) break;
            sent += static_cast<std::size_t>(taken);
        }
        unsent.clear();
        sent = 0;
    }
};

Socket::Socket() = default;
Socket::~Socket() = default;
Socket::Socket(Socket&&) noexcept = default;
Socket& Socket::operator=(Socket&&) noexcept = default;

Socket::State Socket::connect(const std::string& host, int port) {
    connection_ = std::make_unique<Connection>();
    const bool thisMachine = host == "localhost";
    // A numeric address needs no name server and can be looked up right here. A null host stands
    // for the loopback address, so "localhost" takes this way too.
    if (auto known = lookUp(thisMachine ? nullptr : host.c_str(), port, AI_NUMERICHOST)) connection_->attempt(known);
    else connection_->lookup = lookUpLater(host, port);
    return poll();
}

Socket::State Socket::poll() {
    // The second check sees a connection made by the first, so bytes queued while connecting leave
    // in the same call.
    if (state() == State::connecting && !connection_->finishConnecting()) close();
    if (state() == State::connected) connection_->write();
    return state();
}

std::string Socket::receive() {
    constexpr std::size_t atOnce = 1 << 16;  // the rest comes with the next call
    std::string bytes;
    while (state() == State::connected && bytes.size() < atOnce) {
        char part[16384];
        const auto count = ::recv(connection_->handle, part, sizeof part, 0);
        if (count < 0 && nothingYet()) break;
        // Zero bytes mean that the peer has finished. close() changes the state and thereby ends
        // the loop, but what was read before is still returned.
        if (count > 0) bytes.append(part, static_cast<std::size_t>(count));
        else close();
    }
    return bytes;
}

void Socket::send(std::string_view bytes) {
    if (!connection_) return;
    connection_->unsent += bytes;
    poll();
}

void Socket::close() { connection_.reset(); }

Socket::State Socket::state() const {
    if (!connection_) return State::closed;
    return connection_->handle >= 0 ? State::connected : State::connecting;
}

std::size_t Socket::unsent() const { return connection_ ? connection_->unsent.size() - connection_->sent : 0; }

Listener::Listener(int port) : handle_(::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)) {
    const int yes = 1;
    ::setsockopt(handle_, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    socklen_t length = sizeof address;
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    // Only programs on this machine can reach the port.
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* generic = reinterpret_cast<sockaddr*>(&address);
    if (::bind(handle_, generic, length) != 0 || ::listen(handle_, SOMAXCONN) != 0) {
        // Taken before close(), which may change errno.
        const std::string why = std::strerror(errno);
        ::close(handle_);
        fail("Port ", port, " cannot be listened on: ", why);
    }
    ::getsockname(handle_, generic, &length);
    // Port 0 lets the system choose a free one, so the real number is read back.
    port_ = ntohs(address.sin_port);
}

Listener::~Listener() { ::close(handle_); }

bool Listener::accept(Socket& into) {
    // On Linux the new socket doesn't inherit these flags from the listening one. False means that
    // nobody is waiting or that accepting failed.
    Handle caller(::accept4(handle_, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC));
    if (caller < 0) return false;
    into.connection_ = std::make_unique<Socket::Connection>();
    into.connection_->use(std::move(caller));
    return true;
}
