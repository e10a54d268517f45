#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <variant>
#include <vector>

namespace engine
{

class Value;
using ValueVector = std::vector<Value>;
using ValueMap = std::map<std::string, Value>;

// A value that knows its kind; reads convert between the scalar ones.
class Value
{
public:
    enum class Kind { null, byte, integer, unsignedInteger, floating, doubleFloating, boolean, string, vector, map };

    Value() = default;
    explicit Value(unsigned char v) : data_(v) {}
    explicit Value(int v) : data_(v) {}
    explicit Value(unsigned v) : data_(v) {}
    explicit Value(float v) : data_(v) {}
    explicit Value(double v) : data_(v) {}
    explicit Value(bool v) : data_(v) {}
    explicit Value(const char* v) : data_(std::string(v)) {}
    explicit Value(std::string v) : data_(std::move(v)) {}
    explicit Value(ValueVector v);
    explicit Value(ValueMap v);

    Kind getKind() const { return Kind(data_.index()); }
    bool isNull() const { return getKind() == Kind::null; }

    int asInt() const;
    unsigned asUnsigned() const;
    float asFloat() const;
    double asDouble() const;
    bool asBool() const;
    // Floats with 7 decimals, doubles with 16; null, vector and map give "".
    std::string asString() const;
    const ValueVector& asVector() const; // empty for any other kind
    const ValueMap& asMap() const;
    ValueVector& asVector(); // becomes one
    ValueMap& asMap();

    bool operator==(const Value& other) const;

private:
    // In the order of Kind.
    std::variant<std::monostate, unsigned char, int, unsigned, float, double, bool, std::string, ValueVector, ValueMap>
        data_;
};

} // namespace engine
