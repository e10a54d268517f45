#include "gamekit/simple_util.h"

#include <cstdlib>
#include <cstring>
#include <json/value.h>
#include <sstream>

#include "foundation/json_text.h"

double SimpleUtil::stod(const std::string& text)
{
    char* end = nullptr;
    double number = std::strtod(text.c_str(), &end);
    return *end && std::strchr("abcdefinpxABCDEFINPX", *end) ? 0 : number;
}

std::string SimpleUtil::stringToUpper(std::string text)
{
    for (char& c : text)
        if (c >= 'a' && c <= 'z') c -= 'a' - 'A';
    return text;
}

bool SimpleUtil::iCompare(const std::string& a, const std::string& b)
{
    return stringToLower(a) == stringToLower(b);
}

bool SimpleUtil::contains(const std::string& text, const std::string& part)
{
    return text.find(part) != std::string::npos;
}

bool SimpleUtil::isBlank(const std::string& text)
{
    auto blank = [](char c) { return c == ' ' || c == '\t'; };
    return !text.empty() && (blank(text.front()) || blank(text.back()));
}

std::vector<std::string> SimpleUtil::splitCSV(const std::string& line)
{
    auto cells = VeskUtil::splitCSV(line);
    if (cells.back().empty()) cells.pop_back();
    return cells;
}

std::vector<std::vector<std::string>> SimpleUtil::readCSV(const std::string& text)
{
    std::vector<std::vector<std::string>> rows;
    std::istringstream stream(text);
    for (std::string line; !safegetline(stream, line).eof();) rows.push_back(splitCSV(line));
    return rows;
}

std::string SimpleUtil::combineCSV(const std::vector<std::string>& row)
{
    std::string line;
    for (std::string cell : row) {
        std::string quote = cell.find_first_of(",\"") == std::string::npos ? "" : "\"";
        replaceAll(cell, "\"", "\"\"");
        line += quote + cell + quote + ",";
    }
    return line;
}

std::vector<std::string> SimpleUtil::readLine(const std::string& text)
{
    std::vector<std::string> lines;
    std::istringstream stream(text);
    for (std::string line; !safegetline(stream, line).eof();)
        if (!line.empty() && line[0] != '#') lines.push_back(line);
    return lines;
}

std::string SimpleUtil::resolvePath(const std::string& path)
{
    std::vector<std::string> folders;
    for (const std::string& folder : split(path, '/')) {
        if (folder.empty() || folder == ".") continue;
        if (folder != "..")
            folders.push_back(folder);
        else if (!folders.empty())
            folders.pop_back();
    }
    return getJoinString(folders, "/");
}

bool SimpleUtil::createDir(const std::string& file)
{
    size_t slash = file.rfind('/');
    if (slash == std::string::npos) return true;
    Files* files = Files::getInstance();
    return files->createDirectory(files->getWritablePath() + file.substr(0, slash));
}

Json::Value SimpleUtil::readJson(const std::string& file)
{
    Json::Value json;
    parseJson(Files::getInstance()->getString(file), json);
    return json;
}

bool SimpleUtil::writeJson(const Json::Value& json, const std::string& fullPath)
{
    return Files::getInstance()->writeString(::writeJson(json), fullPath);
}
