#include "engine/services/value_file.h"

#include <limits>

#include "tests/engine/services/writable_folder.h"

using namespace engine;

class ValueFileTest : public WritableFolder
{
};

TEST_F(ValueFileTest, EveryKindComesBackAsItWent)
{
    ValueMap map{
        {"null", Value()},
        {"byte", Value((unsigned char)0)},
        {"int", Value(std::numeric_limits<int>::min())},
        {"unsigned", Value(4294967295u)},
        {"float", Value(0.1f)},
        {"double", Value(0.1)},
        {"infinite", Value(std::numeric_limits<double>::infinity())},
        {"yes", Value(true)},
        {"no", Value(false)},
        {"digits", Value(std::string(80, '0'))},
        {"empty", Value("")},
        {"blanks", Value(" \t\r\n ")},
        {"controls", Value("\x01\x1f\x7f\r\nend")},
        {"zero", Value(std::string("a\0b", 3))},
        {std::string("zero\0key", 8), Value("k")},
        {"", Value("no key")},
        {"markup & <b>", Value("]]> &amp; <string>\"'</string>")},
        {"languages", Value("스타 ¿Dónde? 星")},
        {"list", Value(ValueVector{Value(1), Value(), Value(ValueVector{}), Value(ValueMap{{"key", Value("key")}})})},
        {"map", Value(ValueMap{})},
    };
    writeValueMap(map, writable("userinfo_1"));
    ValueMap back = readValueMap(writable("userinfo_1"));
    for (auto& [key, value] : map) EXPECT_TRUE(back.contains(key) && back[key] == value) << key;
    EXPECT_EQ(back.size(), map.size());
}

TEST_F(ValueFileTest, MissingAndBrokenFilesAreEmpty)
{
    EXPECT_TRUE(readValueMap(writable("none")).empty());
    writeValueMap({{"a", Value("text")}, {"b", Value(2)}}, writable("whole"));
    std::string whole = files->getString(writable("whole"));
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(writable("whole")).permissions(), perms::owner_read | perms::owner_write);
    for (size_t length = 0; length < whole.size(); ++length)
        EXPECT_TRUE(parseValueMap(whole.substr(0, length)).empty()) << length;
    bool failed = false;
    writeValueMap({}, writable("no/folder"), [&failed] { failed = true; });
    FileWriter::getInstance()->finish();
    EXPECT_TRUE(failed);
}

TEST(PropertyList, ReadsTheUsualPropertyLists)
{
    ValueMap map = parseValueMap(R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple Computer//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
    <dict>
        <key>frames</key>
        <dict>
            <!-- the star -->
            <key>star.png</key>
            <dict>
                <key>frame</key>
                <string>{{2,2},{60,58}}</string>
                <key>rotated</key>
                <false/>
            </dict>
        </dict>
        <key>angle</key><real>-90.5</real>
        <key>count</key><integer> +12 </integer>
        <key>names</key><array><string>a</string><string><![CDATA[b<]]></string></array>
    </dict>
</plist>)");
    const Value& star = map["frames"].asMap()["star.png"];
    EXPECT_EQ(star.asMap().at("frame"), Value("{{2,2},{60,58}}"));
    EXPECT_EQ(star.asMap().at("rotated"), Value(false));
    EXPECT_EQ(map["angle"], Value(-90.5));
    EXPECT_EQ(map["count"], Value(12));
    EXPECT_EQ(map["names"], Value(ValueVector{Value("a"), Value("b<")}));
}
