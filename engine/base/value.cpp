/*
 * Reads a variant as whichever type the caller asks for. Scalar reads mostly meet in asDouble(),
 * which turns text into a number through parseNumber(), and asInt() and asUnsigned() clamp what
 * comes out of it. What can't be converted gives 0, false, an empty text or an empty container.
 * The non-const asVector() and asMap() differ, as they change the value's kind.
 */
#include "engine/base/value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace engine
{

namespace
{

// The number at the start of a text, whatever the locale; 0 when there is none.
double parseNumber(const std::string& text)
{
    const char* end = text.data() + text.size();
    const char* start = std::find_if(text.data(), end, [](char c) { return !std::isspace((unsigned char)c); });
    if (start != end && *start == '+') ++start;
    // from_chars would take "infant" for infinite.
    const char* digits = start != end && *start == '-' ? start + 1 : start;
    if (digits == end || !(std::isdigit((unsigned char)*digits) || *digits == '.')) return 0;
    double number = 0;
    // Stops at the first character that doesn't fit, so "12px" gives 12; a number out of range
    // leaves the 0.
    std::from_chars(start, end, number);
    return number;
}

// Casting a double outside T's range is undefined, hence the clamp: 3e9 as int gives 2147483647.
// NaN lies in no range, so it is taken out first.
template <class T>
T clampTo(double number)
{
    if (std::isnan(number)) return 0;
    using Limits = std::numeric_limits<T>;
    return T(std::clamp(number, double(Limits::min()), double(Limits::max())));
}

std::string toFixed(auto number, int decimals)
{
    // The largest double has 309 digits before the point, so it fits with 16 decimals.
    char digits[400];
    auto end = std::to_chars(digits, std::end(digits), number, std::chars_format::fixed, decimals).ptr;
    return {digits, end};
}

} // namespace

Value::Value(ValueVector v) : data_(std::move(v)) {}
Value::Value(ValueMap v) : data_(std::move(v)) {}

int Value::asInt() const
{
    // Keeps the bits instead of clamping: 4294967295 becomes -1, and asUnsigned() turns it back.
    if (auto v = std::get_if<unsigned>(&data_)) return int(*v);
    return clampTo<int>(asDouble());
}

unsigned Value::asUnsigned() const
{
    if (auto v = std::get_if<int>(&data_)) return unsigned(*v);
    return clampTo<unsigned>(asDouble());
}

float Value::asFloat() const
{
    return float(asDouble());
}

double Value::asDouble() const
{
    switch (getKind()) {
    case Kind::byte:
        return std::get<unsigned char>(data_);
    case Kind::integer:
        return std::get<int>(data_);
    case Kind::unsignedInteger:
        return std::get<unsigned>(data_);
    case Kind::floating:
        return std::get<float>(data_);
    case Kind::doubleFloating:
        return std::get<double>(data_);
    case Kind::boolean:
        return std::get<bool>(data_);
    case Kind::string:
        return parseNumber(std::get<std::string>(data_));
    default:
        return 0;
    }
}

bool Value::asBool() const
{
    // Text is judged by its spelling, not its number: "0.0" is true.
    if (auto text = std::get_if<std::string>(&data_)) return !text->empty() && *text != "0" && *text != "false";
    return asDouble() != 0;
}

std::string Value::asString() const
{
    switch (getKind()) {
    case Kind::byte:
        // A byte is a character here: 65 gives "A", though asInt() gives 65.
        return {char(std::get<unsigned char>(data_))};
    case Kind::integer:
        return std::to_string(std::get<int>(data_));
    case Kind::unsignedInteger:
        return std::to_string(std::get<unsigned>(data_));
    case Kind::floating:
        return toFixed(std::get<float>(data_), 7);
    case Kind::doubleFloating:
        return toFixed(std::get<double>(data_), 16);
    case Kind::boolean:
        return std::get<bool>(data_) ? "true" : "false";
    case Kind::string:
        return std::get<std::string>(data_);
    default:
        return "";
    }
}

const ValueVector& Value::asVector() const
{
    static const ValueVector none;
    auto v = std::get_if<ValueVector>(&data_);
    return v ? *v : none;
}

const ValueMap& Value::asMap() const
{
    static const ValueMap none;
    auto v = std::get_if<ValueMap>(&data_);
    return v ? *v : none;
}

ValueVector& Value::asVector()
{
    // Whatever the value held before is lost.
    if (getKind() != Kind::vector) data_ = ValueVector();
    return std::get<ValueVector>(data_);
}

ValueMap& Value::asMap()
{
    if (getKind() != Kind::map) data_ = ValueMap();
    return std::get<ValueMap>(data_);
}

bool Value::operator==(const Value& other) const
{
    // The kinds must match too: Value(1) and Value(1.0) differ.
    return data_ == other.data_;
}

} // namespace engine
