#include "foundation/json_text.h"

#include <json/reader.h>
#include <json/writer.h>
#include <memory>

bool parseJson(const std::string& text, Json::Value& root)
{
    std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    try {
        if (reader->parse(text.data(), text.data() + text.size(), &root, nullptr)) return true;
    } catch (const Json::Exception&) { // nested too deeply
    }
    root = Json::Value();
    return false;
}

std::string writeJson(const Json::Value& root)
{
    Json::StreamWriterBuilder builder;
    builder["indentation"] = "";
    builder["commentStyle"] = "None";
    return Json::writeString(builder, root) + "\n";
}
