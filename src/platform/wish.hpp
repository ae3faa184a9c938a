#pragma once
// What the name of a painted picture asks for: "anvil?quality=4&size=80".
#include <charconv>
#include <map>
#include <string_view>

constexpr int largestPicture = 2048;  // a name that asks for more is a slip

inline int toNumber(std::string_view digits, int otherwise) {
    std::from_chars(digits.data(), digits.data() + digits.size(), otherwise);
    return otherwise;
}

// Takes what stands before the mark, and the mark.
inline std::string_view take(std::string_view& rest, char mark) {
    const std::size_t end = rest.find(mark);
    const std::string_view taken = rest.substr(0, end);
    rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
    return taken;
}

class Wish {
public:
    explicit Wish(std::string_view text) {
        // Words may have question marks of their own.
        const std::size_t mark = text.rfind('?');
        subject = text.substr(0, text.find('=', std::min(mark, text.size())) == text.npos ? text.npos : mark);
        text.remove_prefix(std::min(subject.size() + 1, text.size()));
        while (!text.empty()) {
            std::string_view option = take(text, '&');
            const std::string_view key = take(option, '=');
            options_.emplace(key, option);
        }
    }

    std::string_view get(std::string_view key) const {
        const auto found = options_.find(key);
        return found == options_.end() ? std::string_view() : found->second;
    }
    int number(std::string_view key, int otherwise) const { return toNumber(get(key), otherwise); }

    std::string_view subject;

private:
    std::map<std::string_view, std::string_view> options_;
};
