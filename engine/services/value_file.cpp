#include "engine/services/value_file.h"

#include <charconv>
#include <cstring>
#include <pugixml.hpp>
#include <sstream>

#include "engine/base/log.h"
#include "engine/services/files.h"

namespace engine
{

namespace
{

// --- Texts. XML can't hold a zero byte: such a text goes as hexadecimal digits.

std::string toHex(const std::string& bytes)
{
    std::string digits;
    for (unsigned char c : bytes) {
        digits += "0123456789abcdef"[c >> 4];
        digits += "0123456789abcdef"[c & 15];
    }
    return digits;
}

std::string fromHex(std::string_view digits)
{
    std::string bytes;
    for (size_t i = 0; i + 1 < digits.size(); i += 2) {
        unsigned char c = 0;
        std::from_chars(&digits[i], &digits[i] + 2, c, 16);
        bytes += char(c);
    }
    return bytes;
}

void writeText(pugi::xml_node element, const std::string& text)
{
    bool zeros = text.find('\0') != std::string::npos;
    if (zeros) element.append_attribute("encoding") = "hex";
    element.text() = (zeros ? toHex(text) : text).c_str();
}

std::string readText(pugi::xml_node element)
{
    // A sheet may mix plain text and CDATA.
    std::string text;
    for (auto child : element) text += child.value();
    return element.attribute("encoding") ? fromHex(text) : text;
}

// --- Numbers

template <class T>
std::string toText(T number)
{
    char digits[64];
    return {digits, std::to_chars(digits, std::end(digits), number).ptr};
}

template <class T>
T toNumber(pugi::xml_node element)
{
    std::string text = readText(element);
    size_t start = text.find_first_not_of(" \t\r\n+");
    T number = 0;
    if (start != std::string::npos) std::from_chars(&text[start], text.data() + text.size(), number);
    return number;
}

// --- Values

void writeMap(pugi::xml_node parent, const ValueMap& map);

void writeValue(pugi::xml_node parent, const Value& value)
{
    auto add = [&](const char* name, const std::string& text) { parent.append_child(name).text() = text.c_str(); };
    switch (value.getKind()) {
    case Value::Kind::null:
        parent.append_child("null");
        break;
    case Value::Kind::byte:
        add("byte", toText(value.asInt()));
        break;
    case Value::Kind::integer:
        add("integer", toText(value.asInt()));
        break;
    case Value::Kind::unsignedInteger:
        add("unsigned", toText(value.asUnsigned()));
        break;
    case Value::Kind::floating:
        add("float", toText(value.asFloat()));
        break;
    case Value::Kind::doubleFloating:
        add("real", toText(value.asDouble()));
        break;
    case Value::Kind::boolean:
        parent.append_child(value.asBool() ? "true" : "false");
        break;
    case Value::Kind::string:
        writeText(parent.append_child("string"), value.asString());
        break;
    case Value::Kind::vector: {
        auto array = parent.append_child("array");
        for (auto& item : value.asVector()) writeValue(array, item);
        break;
    }
    case Value::Kind::map:
        writeMap(parent, value.asMap());
        break;
    }
}

void writeMap(pugi::xml_node parent, const ValueMap& map)
{
    auto dict = parent.append_child("dict");
    for (auto& [key, value] : map) {
        writeText(dict.append_child("key"), key);
        writeValue(dict, value);
    }
}

constexpr int kDeepest = 200; // what lies deeper is lost

ValueMap readMap(pugi::xml_node dict, int depth);

Value readValue(pugi::xml_node element, int depth)
{
    if (depth > kDeepest) return Value();
    std::string_view name = element.name();
    if (name == "string") return Value(readText(element));
    if (name == "integer") return Value(toNumber<int>(element));
    if (name == "real") return Value(toNumber<double>(element));
    if (name == "true") return Value(true);
    if (name == "false") return Value(false);
    if (name == "dict") return Value(readMap(element, depth));
    if (name == "array") {
        ValueVector items;
        for (auto child : element.children())
            if (child.type() == pugi::node_element) items.push_back(readValue(child, depth + 1));
        return Value(std::move(items));
    }
    if (name == "float") return Value(toNumber<float>(element));
    if (name == "unsigned") return Value(toNumber<unsigned>(element));
    if (name == "byte") return Value(toNumber<unsigned char>(element));
    return Value();
}

ValueMap readMap(pugi::xml_node dict, int depth)
{
    ValueMap map;
    for (auto key : dict.children("key")) {
        auto value = key.next_sibling();
        while (value && value.type() != pugi::node_element) value = value.next_sibling();
        if (value && std::strcmp(value.name(), "key") != 0)
            map.insert_or_assign(readText(key), readValue(value, depth + 1));
    }
    return map;
}

bool parse(const std::string& text, ValueMap& map)
{
    // Blanks and line ends inside a text belong to it.
    constexpr unsigned options = pugi::parse_cdata | pugi::parse_escapes | pugi::parse_ws_pcdata_single;
    pugi::xml_document document;
    if (!document.load_buffer(text.data(), text.size(), options, pugi::encoding_utf8)) return false;
    auto dict = document.child("plist").child("dict");
    map = readMap(dict, 0);
    return dict;
}

} // namespace

bool writeValueMap(const ValueMap& map, const std::string& fullPath)
{
    pugi::xml_document document;
    auto plist = document.append_child("plist");
    plist.append_attribute("version") = "1.0";
    writeMap(plist, map);
    std::ostringstream text;
    document.save(text, "", pugi::format_raw, pugi::encoding_utf8);
    return Files::getInstance()->writeString(text.str(), fullPath);
}

ValueMap readValueMap(const std::string& file)
{
    std::string text = Files::getInstance()->getString(file);
    ValueMap map;
    if (!text.empty() && !parse(text, map)) log("broken value file: %s", file.c_str());
    return map;
}

ValueMap parseValueMap(const std::string& text)
{
    ValueMap map;
    parse(text, map);
    return map;
}

} // namespace engine
