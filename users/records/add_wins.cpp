#include "users/records/add_wins.h"

static std::string uniteFlags(std::string first, std::string second)
{
    if (first.size() < second.size()) first.swap(second);
    for (size_t i = 0; i < second.size(); ++i) first[i] = std::max(first[i], second[i]);
    return first;
}

static Value addCount(const Value& own, const Value& first, const Value& last)
{
    if (own.getKind() == Value::Kind::integer) return Value(own.asInt() + last.asInt() - first.asInt());
    return Value(own.asFloat() + last.asFloat() - first.asFloat());
}

void addWins(ValueMap& record, const ValueMap& first, const ValueMap& last)
{
    using enum Value::Kind;
    static const Value none;
    for (auto& [name, value] : last) {
        Value& own = record[name];
        auto found = first.find(name);
        const Value& before = found == first.end() ? none : found->second;
        if (own.isNull())
            own = value;
        else if (value.getKind() == map)
            addWins(own.asMap(), before.asMap(), value.asMap());
        else if (value.getKind() == vector)
            std::ranges::copy_if(value.asVector(), std::back_inserter(own.asVector()),
                                 [&own](auto& item) { return std::ranges::count(own.asVector(), item) == 0; });
        else if (last.contains(name + "Others")) // a count, with the share of other devices beside it
            own = addCount(own, before, value);
        else if (value.getKind() == integer)
            own = Value(std::max(own.asInt(), value.asInt()));
        else if (value.getKind() == boolean)
            own = Value(own.asBool() || value.asBool());
        else if (name.ends_with("Flag"))
            own = Value(uniteFlags(own.asString(), value.asString()));
        else if (!value.asString().empty())
            own = value;
    }
    // The server has heard of the other one at most.
    if (record.contains("needToUpload") && record != last) record["needToUpload"] = Value(true);
}
