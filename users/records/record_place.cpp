#include "users/records/record_place.h"

#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"

// The first that was written beside a file, and the last.
static std::string getFirst(const std::string& path)
{
    return path + UnreadableFiles::kBeside + "-first";
}

static std::string getLast(const std::string& path)
{
    return path + UnreadableFiles::kBeside + "-last";
}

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

// What a child has won only grows. A count has the share of other devices beside it.
static void addWins(ValueMap& record, const ValueMap& first, const ValueMap& last)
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
        else if (last.contains(name + "Others"))
            own = addCount(own, before, value);
        else if (value.getKind() == integer)
            own = Value(std::max(own.asInt(), value.asInt()));
        else if (name.ends_with("Flag"))
            own = Value(uniteFlags(own.asString(), value.asString()));
        else if (value != before)
            own = value;
    }
}

std::string getPlaceToRead(const std::string& path)
{
    auto* files = Files::getInstance();
    std::string first = getFirst(path), last = getLast(path);
    if (!files->exists(first)) return path;
    if (!files->exists(last)) last = first;
    ValueMap record = readValueMap(path);
    if (UnreadableFiles::getInstance()->isUnread(path)) return last;
    addWins(record, readValueMap(first), readValueMap(last));
    writeValueMap(record, path);
    FileWriter::getInstance()->waitFor(path);
    files->removeFile(first);
    files->removeFile(last);
    return path;
}

std::string getPlaceToSave(const std::string& path)
{
    if (!UnreadableFiles::getInstance()->isUnread(path)) return path;
    return Files::getInstance()->exists(getFirst(path)) ? getLast(path) : getFirst(path);
}
