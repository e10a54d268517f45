#pragma once

#include <iosfwd>
#include <json/forwards.h>
#include <string>
#include <vector>

#include "engine/base/value.h"
#include "engine/engine.h"

namespace engine
{
class Image;
}

// Small helpers that every screen and manager shares. Texts are UTF-8.
class VeskUtil
{
public:
    // --- Splitting. Only the first form drops the empty piece behind a last delimiter.
    static std::vector<std::string> split(const std::string& text, char delimiter);
    static std::vector<std::string> splitWithTrim(const std::string& text, char delimiter);
    static ValueVector split(const std::string& text, const std::string& delimiters);
    static std::vector<std::string> splitWithMultipleDelim(const std::string& text, const std::string& delimiters);
    static std::string trim(const std::string& text); // spaces and tabs
    static std::string removeSpaces(std::string text);

    // --- Numbers. Reading stops at the first character that doesn't belong; no number is 0.
    static int stoi(const std::string& text); // "" is the smallest int
    static double stod(const std::string& text);
    static std::string itos(int number);
    static std::string dtos(double number); // six significant digits
    static bool isNumber(const std::string& text);

    // --- Lists
    static std::string getJoinString(const std::vector<int>& items, const std::string& separator);
    static std::string getJoinString(const std::vector<std::string>& items, const std::string& separator);
    static bool vectorIn(const std::vector<int>& items, int item);
    static bool vectorIn(const std::vector<std::string>& items, const std::string& item);
    static void shuffle(std::vector<int>& items);
    static void shuffle(std::vector<std::string>& items);

    // --- Replacing and case
    static void replaceAll(std::string& text, const std::string& pattern, const std::string& replacement);
    static bool replace(std::string& text, const std::string& pattern, const std::string& replacement);
    static std::string replaceString(std::string& text, const std::string& pattern, const std::string& replacement);
    static std::string stringToLower(std::string text);
    static std::string convertFirstLetterToUppercase(std::string text);
    static std::string fancyOpString(const std::string& text); // "*" to "×", ...
    static std::string returnStringOrNullString(const std::string& text);

    // --- Characters
    static bool hasUnicode(const std::string& text); // a Chinese, Japanese or Korean one
    static bool containsMultiBytesChar(const std::string& text);
    static std::string multiBytesSubstr(const std::string& text, unsigned start, unsigned length, bool ellipsis);
    static int countCharacters4AsianLanguage(const std::string& text);

    static bool emailCheck(const std::string& text);
    static std::string urlEncode(const std::string& text);

    // --- Time, in seconds since 1970
    static double getCurrentTimeOfDouble();
    static int getCurrentDateInt(); // 20240305
    static double getTimeIntervalSinceNow(double time);
    static std::string formatYYYYMMDD(const std::string& date); // "2024/03/05"

    // An empty JSON value leaves the target as it is.
    static void convertJsonToMap(const Json::Value& json, Value& target);

    // --- Tables. Lines may end in "\n", "\r\n" or "\r".
    static std::istream& safegetline(std::istream& stream, std::string& line);
    static std::vector<std::string> splitCSV(const std::string& line);
    static std::vector<std::vector<std::string>> readCSV(const std::string& text);
    static std::vector<std::vector<std::string>> readTSV(const std::string& text); // "#" starts a comment line

    // Unpacks a zip archive into the writable folder and deletes it. False when it is no
    // archive, which stays, or when a file couldn't be written.
    static bool decompress(const std::string& archive);

    // --- Nodes. "All" means the node and everything below it.
    static Sprite* createSpriteFill(const std::string& picture, Size size); // covers the size
    static Sprite* createSpriteFit(const std::string& picture, Size size);  // lies within it
    static void setOpacityAll(Node* node, int opacity);
    static void setCascadeOpacityEnabledAll(Node* node);
    static void setTouchEnabledAll(Node* node, bool enabled);
    static bool isInvisibleAll(const Node* node);            // the node itself or something above it is hidden
    static void removeChildNodeByTag(Node* parent, int tag); // each such child
    static void removeNodes(Node* parent, int tag);          // hidden now, removed a little later
    static Rect getRect(const Node* node);                   // in its parent, as if unturned

    // --- Hits. Points are world points; the boxes have the node's scaled size.
    static bool hitTestPoint(Node* node, Vec2 point, bool move = false);
    static bool hitTestObject(const Node* a, const Node* b);
    // By the pictures' pixels; black that hardly shows counts as empty.
    static Image* getImageData(const std::string& picture);
    static bool isZeroPixel(const uint8_t* rgba);
    static bool hitTestPointExact(const Node* node, const std::string& picture, Vec2 point);
    static bool hitTestPointExact(const Node* node, const Image* image, Vec2 point);
    static bool hitTestObjectExact(const Node* a, const std::string& pictureA, const Node* b,
                                   const std::string& pictureB);
    static bool hitTestObjectExact(const Node* a, const Image* imageA, const Node* b, const Image* imageB);
};
