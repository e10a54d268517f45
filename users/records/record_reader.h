#pragma once

#include <cstdlib>
#include <type_traits>

#include "engine/base/log.h"
#include "engine/base/value.h"
#include "users/records/record_fields.h"

// Fills a record from a file, where what is missing takes its default, or from the server, where
// it stays as it is. A value that can't be what its field is counts as missing.
class RecordReader
{
public:
    RecordReader(const engine::Value& source, bool fromServer, std::string key = "")
        : source_(source.asMap()), fromServer_(fromServer), key_(std::move(key))
    {
    }

    bool isFile() const { return !fromServer_; }

    template <class T>
    void field(const std::string& name, T& value, const T& fileDefault = {})
    {
        if (!read(find(name), value) && isFile()) value = fileDefault;
    }
    void local(const std::string& name, auto& value) { field(name, value); }
    void key(const std::string&, std::string& value) { value = key_; }

    template <class T>
    void counter(const std::string& name, T& here, T& others)
    {
        if (fromServer_) {
            RecordReader shares(find(name), true);
            shares.field("here", here);
            shares.field("others", others);
        } else if (T stored{}; read(find(name), stored)) {
            if (here == 0) here = stored;
            field(name + "Others", others);
        } else {
            here = others = 0;
        }
    }

    void mark(UploadMark& mark, bool fileDefault = true)
    {
        if (fromServer_) return;
        bool marked = false;
        field("needToUpload", marked, fileDefault);
        mark = marked;
    }

    void options(const std::string& name, std::map<std::string, bool>& options)
    {
        for (auto& [option, value] : find(name).asMap())
            if (bool on = false; read(value, on)) options[option] = on;
    }

    void part(const std::string& name, auto& record)
    {
        RecordReader reader(find(name), fromServer_);
        walk(reader, record);
    }

    template <class T>
    void block(const std::string& name, T& record)
    {
        if (isMap(find(name))) record = makeRecord<T>(find(name));
    }

    template <class T>
    void entries(const std::string& name, std::map<std::string, T>& entries, EntryRules rules = {})
    {
        const engine::Value& source = find(name);
        if (isFile() || (rules.serverSendsAll && isMapOrNull(source))) entries.clear();
        for (auto& [key, value] : source.asMap())
            if (isMapOrNull(value)) entries[key] = makeRecord<T>(value, key);
    }

    template <class T>
    void list(const std::string& name, std::vector<T>& list)
    {
        if (isFile()) list.clear();
        for (auto& value : find(name).asVector())
            if (isMap(value)) list.push_back(makeRecord<T>(value));
    }

private:
    using Kind = engine::Value::Kind;

    static bool isMap(const engine::Value& value) { return value.getKind() == Kind::map; }
    static bool isMapOrNull(const engine::Value& value) { return isMap(value) || value.isNull(); }

    static bool isNumber(const std::string& text)
    {
        char* end = nullptr;
        std::strtod(text.c_str(), &end);
        return !text.empty() && !*end;
    }

    template <class T>
    static bool read(const engine::Value& source, T& value)
    {
        if (isMapOrNull(source) || source.getKind() == Kind::vector) return false;
        if constexpr (std::is_same_v<T, std::string>) {
            value = source.asString();
        } else {
            if (source.getKind() == Kind::string && !isNumber(source.asString())) return false;
            if constexpr (std::is_same_v<T, bool>) value = source.asBool();
            if constexpr (std::is_same_v<T, int>) value = source.asInt();
            if constexpr (std::is_same_v<T, float>) value = source.asFloat();
        }
        return true;
    }

    template <class T>
    T makeRecord(const engine::Value& source, const std::string& key = "") const
    {
        T record;
        RecordReader reader(source, fromServer_, key);
        if constexpr (std::is_same_v<T, AIPracticeBadgeRawEntryCC>)
            engine::log("confirmed:%s", reader.find("confirmed").asString().c_str());
        walk(reader, record);
        return record;
    }

    const engine::Value& find(const std::string& name) const
    {
        static const engine::Value missing;
        auto found = source_.find(name);
        return found == source_.end() ? missing : found->second;
    }

    const engine::ValueMap& source_;
    bool fromServer_;
    std::string key_;
};
