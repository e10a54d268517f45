#pragma once

#include "engine/services/value_file.h"
#include "users/records/record_fields.h"

// Writes all of a record, for its file. A child's finished games are left out: GameTexts keeps their texts.
class RecordWriter
{
public:
    static std::string write(auto& record)
    {
        engine::ValueText file = begin(record);
        file.closeFile();
        return std::move(file.text);
    }
    static engine::ValueText begin(auto& record) // all but the file's end
    {
        RecordWriter writer;
        writer.file_.openFile();
        walk(writer, record);
        return std::move(writer.file_);
    }
    static std::string writeEntries(auto begin, auto end)
    {
        RecordWriter writer;
        for (; begin != end; ++begin) writer.writeMap(*begin);
        return std::move(writer.file_.text);
    }

    bool isFile() const { return true; }

    template <class T>
    void field(std::string_view name, const T& value, const T& = {})
    {
        file_.key(name);
        file_.add(value);
    }
    void local(std::string_view name, const auto& value) { field(name, value); }
    void key(std::string_view name, const std::string& value) { field(name, value); }
    void mark(const UploadMark& mark, bool = true) { field("needToUpload", bool(mark)); }
    void block(std::string_view name, auto& record) { part(name, record); }

    void part(std::string_view name, auto& record)
    {
        file_.key(name);
        writeMap(record);
    }

    void counter(const std::string& name, auto here, auto others)
    {
        field(name, here);
        field(name + "Others", others);
    }

    void options(std::string_view name, const std::map<std::string, bool>& options)
    {
        file_.key(name);
        file_.openMap();
        for (auto& [option, on] : options) field(option, on);
        file_.closeMap();
    }

    void entries(std::string_view name, auto& entries, EntryRules = {})
    {
        file_.key(name);
        file_.openMap();
        for (auto& [key, entry] : entries) part(key, entry);
        file_.closeMap();
    }

    void list(std::string_view name, auto& list)
    {
        file_.key(name);
        file_.openList();
        for (auto& item : list) writeMap(item);
        file_.closeList();
    }
    void list(std::string_view, std::vector<GameHistoryRawEntryCC>&) {}

private:
    void writeMap(auto& record)
    {
        file_.openMap();
        walk(*this, record);
        file_.closeMap();
    }

    engine::ValueText file_;
};
