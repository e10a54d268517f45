/*
 * Reads typed values out of JSON objects for the other parsers. The readers look a key up through
 * find(), take the fallback or an empty value when it is missing, and throw an Error naming the
 * key when it has the wrong type. A wrong value is thus never replaced by the fallback.
 */
#include "engine/animation/json_reader.h"

#include <cstdlib>

namespace engine::json
{

namespace
{

// Null means only that the key is missing; asking something that is no object throws.
const Value* find(const Value& object, const char* key)
{
    if (!object.IsObject()) throw Error(std::string("an object with \"") + key + "\" belongs here");
    auto member = object.FindMember(key);
    return member == object.MemberEnd() ? nullptr : &member->value;
}

[[noreturn]] void fail(const char* key, const char* wanted)
{
    throw Error(std::string("\"") + key + "\" must be " + wanted);
}

} // namespace

rapidjson::Document parse(const std::string& text)
{
    rapidjson::Document document;
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size()); // however deep it is nested
    if (document.HasParseError()) throw Error("no JSON from byte " + std::to_string(document.GetErrorOffset()));
    if (!document.IsObject()) throw Error("no JSON object");
    return document;
}

float number(const Value& object, const char* key, float fallback)
{
    const Value* value = find(object, key);
    if (!value) return fallback;
    if (!value->IsNumber()) fail(key, "a number");
    return value->GetFloat();
}

bool flag(const Value& object, const char* key, bool fallback)
{
    const Value* value = find(object, key);
    if (!value) return fallback;
    if (!value->IsBool()) fail(key, "true or false");
    return value->GetBool();
}

std::string text(const Value& object, const char* key, const std::string& fallback)
{
    const Value* value = find(object, key);
    if (!value) return fallback;
    if (!value->IsString()) fail(key, "a text");
    return {value->GetString(), value->GetStringLength()};
}

// Looks first, because the fallback of "" could not be told from a text that is there but empty.
std::string text(const Value& object, const char* key)
{
    if (!find(object, key)) throw Error(std::string("\"") + key + "\" is missing");
    return text(object, key, "");
}

Color color(const Value& object, const char* key)
{
    std::string digits = text(object, key, "ffffff");
    char* end = nullptr;
    unsigned long rgb = std::strtoul(digits.c_str(), &end, 16);
    // end stops at the first character that is no hexadecimal digit, so it must have reached the
    // end of the text. "ffa000" then splits into 255, 160 and 0.
    if (digits.size() != 6 || *end) fail(key, "a colour of six hexadecimal digits");
    return {int(rgb >> 16), int(rgb >> 8 & 255), int(rgb & 255)};
}

Value::ConstObject members(const Value& object)
{
    if (!object.IsObject()) throw Error("an object belongs here");
    return object.GetObject();
}

const Value& object(const Value& parent, const char* key)
{
    // Static, because the caller gets a reference that must outlive this call.
    static const Value nothing(rapidjson::kObjectType);
    const Value* value = find(parent, key);
    if (!value) return nothing;
    if (!value->IsObject()) fail(key, "an object");
    return *value;
}

const Value& array(const Value& parent, const char* key)
{
    static const Value nothing(rapidjson::kArrayType);
    const Value* value = find(parent, key);
    if (!value) return nothing;
    if (!value->IsArray()) fail(key, "a list");
    return *value;
}

Curve curve(const Value& keys, const char* at)
{
    if (!keys.IsArray() || keys.Empty()) throw Error("a list of keys belongs here");
    std::vector<Curve::Key> result;
    for (const Value& key : keys.GetArray()) {
        Curve::Key read{number(key, at, 0), number(key, "to", 0)};
        if (!findEase(text(key, "ease", "line"), read.ease)) fail("ease", "one of the known eases");
        // Places must strictly rise: 0, 10, 10 is refused. Curve::sample() searches the keys in
        // order and divides by the distance between two of them, which would be 0 for equal
        // places.
        if (!result.empty() && read.at <= result.back().at) throw Error("keys must follow one another in time");
        result.push_back(read);
    }
    return Curve(std::move(result));
}

} // namespace engine::json
