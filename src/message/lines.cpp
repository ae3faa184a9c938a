/*
 * Packs fields into one line and splits it again; a "#" within a field comes back as "＃", not as a
 * break.
 */
#include "message/lines.hpp"

std::string lineOf(const std::vector<std::string>& fields) {
    std::string line;
    for (const std::string& field : fields) {
        // Compares addresses, as a later field may have the same text as the first.
        if (&field != &fields.front()) line += '#';
        for (const char sign : field)
            if (sign == '#') line += "＃";
            else line += sign;
    }
    return line;
}

std::vector<std::string> fieldsOf(std::string_view line) {
    // Starts with one field, since `back()` needs one before the first sign.
    std::vector<std::string> fields{""};
    for (const char sign : line)
        if (sign == '#') fields.emplace_back();
        else fields.back() += sign;
    return fields;
}
