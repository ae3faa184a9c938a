#pragma once
// The console: plain lines for developers, and the guard that keeps one failing handler from stopping the client.
#include <exception>
#include <functional>
#include <memory>
#include <stdexcept>
#include <vector>

#include "platform/text.hpp"

void printLine(std::string_view line);

template <class... Parts>
void print(const Parts&... parts) {
    printLine(text(parts...));
}

// While it lives, lines go to its function instead of the standard output. For tests and the debug overlay.
class ConsoleTap {
public:
    explicit ConsoleTap(std::function<void(std::string_view)> take);
    ~ConsoleTap();
    ConsoleTap(const ConsoleTap&) = delete;
    ConsoleTap& operator=(const ConsoleTap&) = delete;

private:
    std::function<void(std::string_view)> before_;
};

// An error that remembers where it was raised.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message);
    std::string stack() const;  // one line for each of our own functions, the innermost first

private:
    std::shared_ptr<const std::vector<std::uintptr_t>> callers_;
};

template <class... Parts>
[[noreturn]] void fail(const Parts&... parts) {
    throw Error(text(parts...));
}

void reportError(std::string_view where, std::exception_ptr error) noexcept;

// A mistake of ours that need not stop anybody. It is printed as a failed handler is, and no test passes with one.
template <class... Parts>
void mistake(std::string_view where, const Parts&... parts) {
    reportError(where, std::make_exception_ptr(Error(text(parts...))));
}

// Runs one handler. An error is printed with its call stack and ends this handler alone.
template <class Handler>
bool guarded(std::string_view where, Handler&& handler) {
    try {
        handler();
        return true;
    } catch (...) {
        reportError(where, std::current_exception());
        return false;
    }
}
