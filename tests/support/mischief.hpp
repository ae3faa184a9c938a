/*
 * Produces random records in two ways: fill() writes through the offsets and kinds of a format,
 * while spoilt() turns a good record into a Value tree, damages that and reads it back into a new
 * record. Both take their numbers from number(), which mixes extremes, small values and whatever
 * hear() has collected, so replies should be passed to hear() along the way. A single seeded
 * generator makes every choice, so an extra draw anywhere shifts all that follow.
 */
#pragma once
// Somebody who fills any message with what should never stand in it: numbers at the edge of their kind, endless texts,
// and numbers that are right elsewhere, for he remembers those that he has heard.
#include <limits>
#include <random>

#include "message/record.hpp"
#include "support/environment.hpp"

class Mischief {
public:
    explicit Mischief(std::uint32_t seed, std::size_t shortestList = 0) : random_(seed), shortest_(shortestList) {}

    void fill(const Format& format, void* record) {
        for (const Field& field : format.fields) fill(*field.type, static_cast<char*>(record) + field.offset);
    }
    void hear(const Value& said) {
        if (said.isMap())
            for (const auto& [name, entry] : said.map()) hear(entry);
        if (said.isList())
            for (const Value& entry : said.list()) hear(entry);
        // Numbers up to 20 are skipped, as number() draws small ones by itself. The cap of 20'000
        // keeps a long run from growing without end; later numbers are then ignored.
        if (const std::int64_t number = said.integer(); number > 20 && heard_.size() < 20'000) heard_.push_back(number);
    }

    template <class List>
    const auto& oneOf(const List& list) {
        return list[below(std::size(list))];
    }
    // The end is exclusive and must be above 0: for 0, end - 1 would wrap round to the largest
    // size. oneOf() therefore needs a list that is not empty.
    std::size_t below(std::size_t end) { return std::uniform_int_distribution<std::size_t>(0, end - 1)(random_); }

    // Right on the whole, with some of it absurd, missing or double; and now and then not right at all.
    std::shared_ptr<void> spoilt(const Format& format, const void* record) {
        static constexpr std::size_t rarities[] = {1, 2, 5, 15, 60};
        // Drawn once per message and used throughout it, so a message is spoilt evenly. At 1 every
        // entry of a map would be dropped, which is why that case fills a fresh record instead.
        rarely_ = oneOf(rarities);
        const std::shared_ptr<void> other = format.make();
        if (rarely_ == 1) fill(format, other.get());
        else fromValue(format, other.get(), upToGap(format, spoilt(toValue(format, record))));
        return other;
    }

private:
    // A message ends with the first field that is missing from it.
    static Value upToGap(const Format& format, const Value& said) {
        // Only a missing optional field cuts the rest off. If a, b and c are fields and only b is
        // optional, losing b drops c as well, while losing a leaves b and c in place.
        Value::Map kept;
        for (const Field& field : format.fields) {
            const auto found = said.map().find(field.name);
            if (found != said.map().end()) kept.insert(*found);
            else if (field.type->kind == FieldKind::optional) break;
        }
        return kept;
    }

    template <class Number>
    Number edge() {
        using Limits = std::numeric_limits<Number>;
        static constexpr Number edges[] = {
            0, -1, 1, Limits::max(), Limits::min(), Limits::max() - 1, Limits::max() / 2};
        return oneOf(edges);
    }
    template <class Number>
    Number number() {
        // One draw in six is an extreme, two are 0 to 11, and three are heard numbers; while
        // nothing has been heard, small ones take their share. The cast wraps in narrow types: a
        // heard 300 becomes 44 as int8.
        const std::size_t way = below(6);
        if (way == 0) return edge<Number>();
        if (way < 3 || heard_.empty()) return static_cast<Number>(below(12));
        return static_cast<Number>(oneOf(heard_));
    }
    template <class Number>
    void fillMap(void* at) {
        auto& map = *static_cast<std::map<std::int32_t, Number>*>(at);
        // Up to three entries, or fewer when a key is drawn twice.
        for (std::size_t i = below(4); i > 0; --i) map[number<std::int32_t>()] = number<Number>();
    }
    std::string words() {
        // The string of three zero bytes is built by length, since a literal would end at the
        // first of them.
        static const std::string all[] = {"",
                                          "ann",
                                          "%d%s%n",
                                          "<font>6,红</font>",
                                          "\xff\xfe\xc0",
                                          "1_2,3_4|5",
                                          "-1",
                                          "99999999999999999999",
                                          std::string(3, '\0'),
                                          std::string(60'000, 'x')};
        return oneOf(all);
    }
    Value spoilt(const Value& said) {
        const bool isHit = below(rarely_) == 0;
        if (said.isMap()) {
            Value::Map entries;
            // Each entry is lost once in rarely_ times, and the others are spoilt in their turn. A
            // hit on the map itself adds an entry under a number as its name.
            for (const auto& [key, entry] : said.map())
                if (below(rarely_) > 0) entries[key] = spoilt(entry);
            if (isHit) entries[std::to_string(number<std::int32_t>())] = number<std::int32_t>();
            return entries;
        }
        if (said.isList()) {
            Value::List entries;
            for (const Value& entry : said.list())
                for (std::size_t times = below(rarely_) ? 1 : below(3); times > 0; --times)
                    entries.push_back(spoilt(entry));
            return entries;
        }
        if (!isHit) return said;
        if (said.isText()) return words();
        // A hit number may be replaced by one of either width, so it can exceed what the field
        // holds.
        return below(2) ? Value(number<std::int32_t>()) : Value(number<std::int64_t>());
    }
    // Nine times in ten a list has 0 to 7 elements above the shortest length, and otherwise 300
    // above it.
    std::size_t length() { return shortest_ + (below(10) ? below(8) : 300); }

    // The kind alone decides the cast, so at must point to an object of exactly that type.
    void fill(const FieldType& type, void* at) {
        switch (type.kind) {
            case FieldKind::int8: *static_cast<std::int8_t*>(at) = number<std::int8_t>(); return;
            case FieldKind::int16: *static_cast<std::int16_t*>(at) = number<std::int16_t>(); return;
            case FieldKind::int32: *static_cast<std::int32_t*>(at) = number<std::int32_t>(); return;
            case FieldKind::int64: *static_cast<std::int64_t*>(at) = number<std::int64_t>(); return;
            case FieldKind::id64: *static_cast<Id64*>(at) = Id64(number<std::int64_t>()); return;
            case FieldKind::number: *static_cast<double*>(at) = static_cast<double>(number<std::int64_t>()); return;
            case FieldKind::yes: *static_cast<bool*>(at) = below(2) == 1; return;
            case FieldKind::text: *static_cast<std::string*>(at) = words(); return;
            case FieldKind::record: return fill(type.record(), at);
            case FieldKind::map32: return fillMap<std::int32_t>(at);
            case FieldKind::map64: return fillMap<std::int64_t>(at);
            case FieldKind::list: return refill(type, at, length());
            // Shared and optional fields always receive one element here; absent ones come from
            // spoilt().
            case FieldKind::shared: return refill(type, at, 1);
            case FieldKind::optional: return refill(type, at, 1);
            case FieldKind::value: return;  // it never travels
        }
    }
    void refill(const FieldType& type, void* at, std::size_t count) {
        // The elements lie side by side, so the pointer moves on by the size of one element.
        auto* element = static_cast<char*>(type.refill(at, count));
        for (; count > 0; --count, element += type.element->size) fill(*type.element, element);
    }

    std::minstd_rand random_;
    std::size_t shortest_;
    std::vector<std::int64_t> heard_;
    std::size_t rarely_{1};  // one value in so many is spoilt
};
