#pragma once

#include "foundation/vesk_util.h"

// The kit's name for the shared helpers, and what only the kit needs.
class SimpleUtil : public VeskUtil
{
public:
    // 0 where the number runs into a letter that numbers may have: "2.5kg" is 2.5, "1.5abc" isn't 1.5.
    static double stod(const std::string& text);
    static float stof(const std::string& text) { return float(stod(text)); }
    static std::string ftos(float number) { return dtos(number); }

    static std::string stringToUpper(std::string text); // ASCII letters only
    static bool iCompare(const std::string& a, const std::string& b);
    static bool startsWith(const std::string& text, const std::string& prefix) { return text.starts_with(prefix); }
    static bool contains(const std::string& text, const std::string& part);
    static bool isBlank(const std::string& text); // begins or ends with a space or a tab

    // Unlike VeskUtil's, rows have no empty last cell.
    static std::vector<std::string> splitCSV(const std::string& line);
    static std::vector<std::vector<std::string>> readCSV(const std::string& text);
    static std::string combineCSV(const std::vector<std::string>& row);
    static std::vector<std::string> readLine(const std::string& text); // "#" starts a comment line

    static std::string resolvePath(const std::string& path); // "/a/./b/../c/" is "a/c"
    static bool createDir(const std::string& file);          // the folders that the file needs, in the writable folder
    static Json::Value readJson(const std::string& file);    // null when missing or broken
    static bool writeJson(const Json::Value& json, const std::string& fullPath);
};
