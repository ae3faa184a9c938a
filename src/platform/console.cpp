/*
 * Prints lines to the standard output or to a tap, and reports errors with the functions they came
 * from. An Error stores bare return addresses when it is made; stack() turns them into names and
 * lines later. reportError joins both and prints the result through printLine, so a tap receives
 * errors too. Where the backtrace header is absent, stacks are empty and the rest works the same.
 */
#include "platform/console.hpp"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>

#include "platform/owned.hpp"
#if __has_include(<backtrace.h>)
#include <backtrace.h>
#endif

namespace {

std::function<void(std::string_view)> tap;
bool tapping = false;

#if __has_include(<backtrace.h>)

// Given to the library as its error handler: where debug information is missing, a stack gets
// shorter and nothing fails.
void ignore(void*, const char*, int) {}

backtrace_state* debugInfo() {
    // Made at the first use and kept, since the library has no way to free it. The 1 allows use
    // from several threads.
    static backtrace_state* state = backtrace_create_state(nullptr, 1, ignore, nullptr);
    return state;
}

// Errors that are caught and forgotten cost only this; names are looked up when somebody reads them.
std::vector<std::uintptr_t> callersOfThis() {
    std::vector<std::uintptr_t> places;
    auto add = [](void* into, std::uintptr_t place) {
        static_cast<std::vector<std::uintptr_t>*>(into)->push_back(place);
        // Zero goes on to the next caller; anything else would end the walk.
        return 0;
    };
    // The 1 leaves out this function's own frame.
    backtrace_simple(debugInfo(), 1, add, ignore, &places);
    return places;
}

// "Bag::open" for "void Bag::open<int>(int) const".
std::string readable(const char* symbol) {
    int status = 0;
    // The demangler allocates with malloc, hence std::free. It returns null for names that are not
    // mangled, such as main, and the symbol is then used as it stands.
    const Owned<char, std::free> demangled(abi::__cxa_demangle(symbol, nullptr, nullptr, &status));
    std::string_view whole = demangled ? demangled.get() : symbol;
    if (whole == "operator()") return "(handler)";
    whole = whole.substr(0, whole.find(" [clone"));
    std::string name;
    int depth = 0;
    // Drops what stands in brackets and the skipped parts. "void Bag::open<int>(int) const"
    // becomes "void Bag::open", and the cut after the last space removes the return type. Left in,
    // " const" would be all that remains.
    for (std::size_t i = 0; i < whole.size(); ++i) {
        constexpr std::string_view skipped[] = {"(anonymous namespace)::", "::operator()", " const"};
        auto skip = std::ranges::find_if(skipped, [&](auto part) { return whole.substr(i).starts_with(part); });
        // One less, because the loop itself steps on by one.
        if (skip != std::end(skipped)) i += skip->size() - 1;
        else if (whole[i] == '(' || whole[i] == '<') ++depth;
        else if (whole[i] == ')' || whole[i] == '>') --depth;
        else if (depth == 0) name += whole[i];
    }
    // Without a space rfind gives npos, and npos + 1 is 0: the whole name stays.
    return name.substr(name.rfind(' ') + 1);
}

struct Caller {
    std::string function;
    std::string_view file;
    int line{};

    // Our own code, without the machinery that raises and catches errors.
    bool worthShowing() const {
        return !file.starts_with("/usr/") && !file.ends_with("platform/console.hpp") &&
               !file.ends_with("platform/console.cpp") && !function.starts_with("__libc_");
    }
};

// More than one where functions were inlined.
std::vector<Caller> callersAt(std::uintptr_t place) {
    std::vector<Caller> callers;
    auto add = [](void* into, std::uintptr_t, const char* file, int line, const char* function) {
        if (file && function) static_cast<std::vector<Caller>*>(into)->push_back({readable(function), file, line});
        return 0;
    };
    backtrace_pcinfo(debugInfo(), place, add, ignore, &callers);
    auto nameFully = [](void* caller, std::uintptr_t, const char* symbol, std::uintptr_t, std::uintptr_t) {
        if (symbol) static_cast<Caller*>(caller)->function = readable(symbol);
    };
    // Inlined functions come first and the one that really contains the place comes last. Only
    // that one has an entry in the symbol table, which gives its name with class and namespace.
    if (!callers.empty()) backtrace_syminfo(debugInfo(), place, nameFully, ignore, &callers.back());
    return callers;
}

std::string describe(const std::vector<std::uintptr_t>& places) {
    std::string lines;
    for (auto place : places)
        for (const Caller& caller : callersAt(place))
            if (caller.worthShowing())
                lines += text("  ", caller.function, "  ", caller.file.substr(caller.file.rfind('/') + 1), ":",
                              caller.line, "\n");
    return lines;
}

#else  // it comes with the compiler, and not with every one

std::vector<std::uintptr_t> callersOfThis() { return {}; }
std::string describe(const std::vector<std::uintptr_t>&) { return ""; }

#endif

}  // namespace

void printLine(std::string_view line) {
    if (tap && !tapping) {
        tapping = true;  // what the tap prints itself goes to the standard output
        // A shared_ptr runs its deleter even for a null pointer, so the flag is reset on return
        // and also when the tap throws.
        std::shared_ptr<void> after(nullptr, [](void*) { tapping = false; });
        return tap(line);
    }
    // A string_view need not end in a zero, so the length is passed.
    std::fwrite(line.data(), 1, line.size(), stdout);
    std::fputc('\n', stdout);
    // Flushed line by line, so that the last lines are out if the program dies.
    std::fflush(stdout);
}

// Taps nest: each one puts back the function it found, so they have to end in the reverse order of
// their beginning.
ConsoleTap::ConsoleTap(std::function<void(std::string_view)> take) : before_(std::exchange(tap, std::move(take))) {}
ConsoleTap::~ConsoleTap() { tap = std::move(before_); }

Error::Error(const std::string& message)
    : std::runtime_error(message), callers_(std::make_shared<std::vector<std::uintptr_t>>(callersOfThis())) {}

std::string Error::stack() const { return describe(*callers_); }

// Throws the error again to learn its kind, as an exception_ptr cannot be asked. Printing may
// throw as well, for instance in a tap; the outer catch keeps that from ending the program, since
// nothing may leave a noexcept function.
void reportError(std::string_view where, std::exception_ptr error) noexcept {
    try {
        std::string what = "unknown error", stack;
        try {
            std::rethrow_exception(error);
        } catch (const Error& known) {
            what = known.what();
            stack = known.stack();
        } catch (const std::exception& foreign) { what = foreign.what(); } catch (...) {
        }
        // Foreign errors do not know their origin; the handler's own callers are the next best.
        if (stack.empty()) stack = describe(callersOfThis());
        const std::string line(40, '-');
        print(line, "\n", where, ": ", what, "\n", stack, line);
    } catch (...) {  // nothing left to tell it to
    }
}
