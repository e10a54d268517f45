#pragma once

#include <json/value.h>

#include "users/records/record_fields.h"

// Writes what the server needs of a record: this device's counts and the marked parts. It notes
// the marks that it passes.
class UploadWriter
{
public:
    static Json::Value write(auto& record, std::vector<UploadMark*>& marks)
    {
        UploadWriter writer(marks);
        walk(writer, record);
        return std::move(writer.json_);
    }

    bool isFile() const { return false; }

    template <class T>
    void field(const std::string& name, const T& value, const T& = {})
    {
        json_[name] = value;
    }
    void local(const std::string&, const auto&) {}
    void key(const std::string&, const std::string&) {}
    void counter(const std::string& name, auto here, auto) { field(name, here); }
    void mark(UploadMark& mark, bool = true) { marks_.push_back(&mark); }
    void block(const std::string& name, auto& record) { part(name, record); }

    void options(const std::string& name, const std::map<std::string, bool>& options)
    {
        Json::Value& json = json_[name];
        for (auto& [option, on] : options) json[option] = on;
    }

    void part(const std::string& name, auto& record)
    {
        if (!isMarked(record)) return;
        if (Json::Value json = write(record, marks_); !json.empty()) json_[name] = std::move(json);
    }

    void entries(const std::string& name, auto& entries, EntryRules rules = {})
    {
        for (auto& [key, entry] : entries)
            if (rules.uploadAll || isMarked(entry)) json_[name][key] = write(entry, marks_);
    }

    void list(const std::string&, auto&) {}

private:
    explicit UploadWriter(std::vector<UploadMark*>& marks) : marks_(marks) {}

    static bool isMarked(const auto& record)
    {
        if constexpr (requires { record.needToUpload; }) return record.needToUpload;
        return false;
    }

    Json::Value json_;
    std::vector<UploadMark*>& marks_;
};
