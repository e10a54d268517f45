/*
 * Checks how a Value reads as int, double, bool and text, and how it behaves as a container. One
 * table drives the scalar conversions, with four expected readings a row. The other tests rely on
 * the two forms of asMap and asVector: the const one only looks, the other one makes the value a
 * container that can be written into.
 */
#include "engine/base/value.h"

#include <climits>
#include <gtest/gtest.h>

using namespace engine;

TEST(Value, ConvertsBetweenScalars)
{
    struct Case {
        Value value;
        int integer;
        double real;
        bool boolean;
        std::string text;
    };
    // Text is read as a number from its front, so " 12.9 apples" gives 12.9 and 12, while "infant"
    // gives 0 and not infinity. Doubles beyond int stop at INT_MAX or INT_MIN, but the unsigned
    // 4000000000 wraps.
    for (auto& c : {
             Case{Value(), 0, 0, false, ""},
             {Value((unsigned char)'A'), 65, 65, true, "A"},
             {Value(-7), -7, -7, true, "-7"},
             {Value(4000000000u), int(4000000000u), 4e9, true, "4000000000"},
             {Value(0.5f), 0, 0.5, true, "0.5000000"},
             {Value(-2.75), -2, -2.75, true, "-2.7500000000000000"},
             {Value(1e300), INT_MAX, 1e300, true, Value(1e300).asString()},
             {Value(false), 0, 0, false, "false"},
             {Value(" 12.9 apples"), 12, 12.9, true, " 12.9 apples"},
             {Value("+3"), 3, 3, true, "+3"},
             {Value("-99999999999"), INT_MIN, -99999999999., true, "-99999999999"},
             {Value("infant"), 0, 0, true, "infant"},
             {Value("false"), 0, 0, false, "false"},
             {Value("0"), 0, 0, false, "0"},
             {Value(""), 0, 0, false, ""},
             {Value(ValueVector{Value(1)}), 0, 0, false, ""},
         }) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(c.value.asInt(), c.integer);
        EXPECT_EQ(c.value.asDouble(), c.real);
        EXPECT_EQ(c.value.asBool(), c.boolean);
        EXPECT_EQ(c.value.asString(), c.text);
    }
}

TEST(Value, CopiesAreApart)
{
    Value first(ValueMap{{"a", Value(ValueVector{Value(1)})}});
    Value second = first;
    // Writes two levels down: a copy that shared the inner vector would change first as well.
    second.asMap()["a"].asVector()[0] = Value(2);
    EXPECT_EQ(std::as_const(first).asMap().at("a"), Value(ValueVector{Value(1)}));
    EXPECT_FALSE(first == second);
}

TEST(Value, BecomesWhatIsWrittenInto)
{
    Value value("text");
    // Looking at text as a const map gives an empty map and must not convert it.
    EXPECT_TRUE(std::as_const(value).asMap().empty());
    value.asMap()["key"] = Value(1);
    EXPECT_EQ(value.getKind(), Value::Kind::map);
    EXPECT_TRUE(std::as_const(value).asVector().empty());
}
