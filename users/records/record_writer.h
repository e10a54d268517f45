#pragma once

#include "engine/base/value.h"
#include "users/records/record_fields.h"

// Writes all of a record, for its file.
class RecordWriter
{
public:
    static engine::ValueMap write(auto& record)
    {
        RecordWriter writer;
        walk(writer, record);
        return std::move(writer.map_);
    }

    bool isFile() const { return true; }

    template <class T>
    void field(const std::string& name, const T& value, const T& = {})
    {
        map_[name] = engine::Value(value);
    }
    void local(const std::string& name, const auto& value) { field(name, value); }
    void key(const std::string& name, const std::string& value) { field(name, value); }
    void mark(const UploadMark& mark, bool = true) { field("needToUpload", bool(mark)); }
    void part(const std::string& name, auto& record) { map_[name] = engine::Value(write(record)); }
    void block(const std::string& name, auto& record) { part(name, record); }

    void counter(const std::string& name, auto here, auto others)
    {
        field(name, here);
        field(name + "Others", others);
    }

    void options(const std::string& name, const std::map<std::string, bool>& options)
    {
        auto& map = map_[name].asMap();
        for (auto& [option, on] : options) map[option] = engine::Value(on);
    }

    void entries(const std::string& name, auto& entries, EntryRules = {})
    {
        auto& map = map_[name].asMap();
        for (auto& [key, entry] : entries) map[key] = engine::Value(write(entry));
    }

    void list(const std::string& name, auto& list)
    {
        auto& items = map_[name].asVector();
        for (auto& item : list) items.emplace_back(write(item));
    }

private:
    engine::ValueMap map_;
};
