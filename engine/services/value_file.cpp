/*
 * Turns maps of values into property list XML and back. Writing appends everything to the one
 * string of a ValueText, nested values by recursion, and hands the finished text to FileWriter.
 * Reading lets pugixml build a tree, which readMap() and readValue() walk by calling each other.
 * readValueMap() also tells UnreadableFiles how it went, because a broken file may give the same
 * empty map as a missing one.
 */
#include "engine/services/value_file.h"

#include <charconv>
#include <cstring>
#include <filesystem>
#include <pugixml.hpp>

#include "engine/base/log.h"
#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"

namespace engine
{

namespace
{

// --- Texts. XML can't hold a zero byte: such a text goes as hexadecimal digits.

std::string toHex(std::string_view bytes)
{
    std::string digits;
    // Two digits for each byte, the high half first: an "a" and a zero byte become "6100". The
    // bytes are unsigned, or those from 128 on would give a negative index.
    for (unsigned char c : bytes) {
        digits += "0123456789abcdef"[c >> 4];
        digits += "0123456789abcdef"[c & 15];
    }
    return digits;
}

std::string fromHex(std::string_view digits)
{
    std::string bytes;
    // An odd digit at the end is dropped, and a pair that doesn't begin with a hexadecimal digit
    // gives a zero byte.
    for (size_t i = 0; i + 1 < digits.size(); i += 2) {
        unsigned char c = 0;
        std::from_chars(&digits[i], &digits[i] + 2, c, 16);
        bytes += char(c);
    }
    return bytes;
}

// As XML holds a text.
void escape(std::string_view text, std::string& escaped)
{
    // Control characters other than tab and line feed go as two-digit references, a carriage
    // return as "&#13;". Zero bytes don't get here, as writeText() sends such texts through
    // toHex(). Quotes stay as they are, so this isn't fit for attributes.
    for (char c : text) {
        if (c == '&')
            escaped += "&amp;";
        else if (c == '<')
            escaped += "&lt;";
        else if (c == '>')
            escaped += "&gt;";
        else if (uint8_t(c) < ' ' && c != '\t' && c != '\n')
            escaped += {'&', '#', char('0' + c / 10), char('0' + c % 10), ';'};
        else
            escaped += c;
    }
}

void writeText(std::string_view element, std::string_view text, std::string& file)
{
    bool zeros = text.find('\0') != std::string_view::npos;
    file.append("<").append(element).append(zeros ? " encoding=\"hex\">" : ">");
    zeros ? void(file += toHex(text)) : escape(text, file);
    file.append("</").append(element).append(">");
}

std::string readText(pugi::xml_node element)
{
    // A sheet may mix plain text and CDATA.
    std::string text;
    for (auto child : element) text += child.value();
    // The attribute's presence alone decides; its value isn't looked at.
    return element.attribute("encoding") ? fromHex(text) : text;
}

// --- Numbers

template <class T>
void writeNumber(std::string_view element, T number, std::string& file)
{
    char digits[64];
    // Gives the shortest digits that read back as the same number, with a point whatever the
    // locale.
    char* end = std::to_chars(digits, std::end(digits), number).ptr;
    file.append("<").append(element).append(">").append(digits, end).append("</").append(element).append(">");
}

template <class T>
T toNumber(pugi::xml_node element)
{
    std::string text = readText(element);
    // from_chars() takes neither leading blanks nor a plus sign, so they are skipped.
    size_t start = text.find_first_not_of(" \t\r\n+");
    T number = 0;
    // Reads as far as it can, "12px" as 12. Without digits, or when the number doesn't fit the
    // type, as 300 for a byte, it stays 0.
    if (start != std::string::npos) std::from_chars(&text[start], text.data() + text.size(), number);
    return number;
}

// --- Values

constexpr int kDeepest = 200; // what lies deeper is lost

ValueMap readMap(pugi::xml_node dict, int depth);

Value readValue(pugi::xml_node element, int depth)
{
    // The outermost map has depth 0 and its values 1. The limit keeps a deeply nested file from
    // exhausting the stack.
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
    // "<null/>" ends here, and so do unknown elements, which keep their place in a list as null.
    return Value();
}

ValueMap readMap(pugi::xml_node dict, int depth)
{
    ValueMap map;
    for (auto key : dict.children("key")) {
        // Steps over texts and comments between a key and its value.
        auto value = key.next_sibling();
        while (value && value.type() != pugi::node_element) value = value.next_sibling();
        // A key followed directly by another key has no value and is left out. Of duplicate keys
        // the last one wins.
        if (value && std::strcmp(value.name(), "key") != 0)
            map.insert_or_assign(readText(key), readValue(value, depth + 1));
    }
    return map;
}

bool load(const std::string& text, pugi::xml_document& document)
{
    // Blanks and line ends inside a text belong to it.
    constexpr unsigned options = pugi::parse_cdata | pugi::parse_escapes | pugi::parse_ws_pcdata_single;
    // Text of blanks alone is kept only where it is an element's single child: "<string>
    // </string>" keeps its blank, while indentation between elements vanishes.
    return bool(document.load_buffer(text.data(), text.size(), options, pugi::encoding_utf8));
}

// False for broken XML and for a text without the outer dict; an empty dict is fine.
bool parse(const std::string& text, ValueMap& map)
{
    pugi::xml_document document;
    if (!load(text, document)) return false;
    auto dict = document.child("plist").child("dict");
    map = readMap(dict, 0);
    return dict;
}

} // namespace

// --- Writing

void ValueText::openFile()
{
    text += "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict>";
}

void ValueText::closeFile()
{
    text += "</dict></plist>";
}

// Must be followed by exactly one value, as readMap() pairs a key with the next element.
void ValueText::key(std::string_view name)
{
    writeText("key", name, text);
}

void ValueText::add(int value)
{
    writeNumber("integer", value, text);
}

void ValueText::add(float value)
{
    writeNumber("float", value, text);
}

void ValueText::add(std::string_view value)
{
    writeText("string", value, text);
}

void ValueText::add(const Value& value)
{
    // Bytes, integers, floats and doubles have different element names, so that readValue()
    // restores the kind as well as the number.
    switch (value.getKind()) {
    case Value::Kind::null:
        // Written rather than skipped, so that the items behind it in a list don't move up.
        text += "<null/>";
        break;
    case Value::Kind::byte:
        writeNumber("byte", value.asInt(), text);
        break;
    case Value::Kind::integer:
        add(value.asInt());
        break;
    case Value::Kind::unsignedInteger:
        writeNumber("unsigned", value.asUnsigned(), text);
        break;
    case Value::Kind::floating:
        add(value.asFloat());
        break;
    case Value::Kind::doubleFloating:
        writeNumber("real", value.asDouble(), text);
        break;
    case Value::Kind::boolean:
        add(value.asBool());
        break;
    case Value::Kind::string:
        add(std::string_view(value.asString()));
        break;
    case Value::Kind::vector:
        openList();
        for (auto& item : value.asVector()) add(item);
        closeList();
        break;
    case Value::Kind::map:
        openMap();
        for (auto& [name, member] : value.asMap()) key(name), add(member);
        closeMap();
        break;
    }
}

void writeValueMap(const ValueMap& map, const std::string& fullPath, std::function<void()> failed)
{
    ValueText file;
    file.openFile();
    for (auto& [name, value] : map) file.key(name), file.add(value);
    file.closeFile();
    // The text is complete by now, so the map may change while the file is being written.
    FileWriter::getInstance()->write(fullPath, makeFileText(std::move(file.text)), std::move(failed));
}

// --- Reading

ValueMap readValueMap(const std::string& file)
{
    auto* files = Files::getInstance();
    auto* unreadable = UnreadableFiles::getInstance();
    std::string text = files->getString(file), path = files->getFullPath(file);
    ValueMap map;
    // A missing file is no error: the map is empty and nothing is logged.
    if (path.empty()) return map;
    if (parse(text, map)) {
        unreadable->remove(path);
        return map;
    }
    log("broken value file: %s", file.c_str());
    std::error_code error;
    // No text from a file that has a size means that reading failed, not that the content is bad,
    // so a later try may succeed. A file of 0 bytes counts as broken instead. If even the size
    // can't be had, file_size() gives its highest value, and the file counts as unread.
    bool isUnread = text.empty() && std::filesystem::file_size(path, error) > 0;
    if (path.starts_with(files->getWritablePath())) unreadable->add(path, isUnread);
    return map;
}

// Broken text gives an empty map, which the caller can't tell from an empty dict.
ValueMap parseValueMap(const std::string& text)
{
    ValueMap map;
    parse(text, map);
    return map;
}

// Saves what it can from a text that breaks off, since pugixml keeps the nodes it had read before
// the error. If the text ends in key a, integer 1, key b, integer "12", that last integer might
// have been 123, so it is removed; b then has no value and is left out, and a=1 remains.
ValueMap parseRemains(const std::string& text)
{
    pugi::xml_document document;
    load(text, document);
    pugi::xml_node last = document;
    while (last.last_child()) last = last.last_child();
    // A plain text goes together with its element, or an empty value would be left behind.
    if (last.type() == pugi::node_pcdata) last = last.parent();
    last.parent().remove_child(last); // may be cut off
    return readMap(document.child("plist").child("dict"), 0);
}

} // namespace engine
