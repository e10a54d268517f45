#pragma once

#include "users/records/record_fields.h"

// Sets every upload mark of a record.
class RecordMarker
{
public:
    bool isFile() const { return false; }
    void field(const std::string&, const auto&...) {}
    void local(const std::string&, const auto&) {}
    void key(const std::string&, const std::string&) {}
    void options(const std::string&, const auto&) {}
    void counter(const std::string&, auto, auto) {}
    void mark(UploadMark& mark, bool = true) { mark = true; }
    void part(const std::string&, auto& record) { walk(*this, record); }
    void block(const std::string&, auto& record) { walk(*this, record); }
    void entries(const std::string&, auto& entries, EntryRules = {})
    {
        for (auto& [key, entry] : entries) walk(*this, entry);
    }
    void list(const std::string&, auto&) {}
};
