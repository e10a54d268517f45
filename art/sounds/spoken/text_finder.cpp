#include "art/sounds/spoken/text_finder.h"

#include <json/json.h>

#include <algorithm>
#include <map>
#include <regex>
#include <sstream>
#include <stdexcept>

#include "art/sounds/recipes/words.h"
#include "art/workshop/files.h"

namespace fs = std::filesystem;

namespace art::sound
{

static Json::Value readJson(const fs::path& file)
{
    Json::Value value;
    std::istringstream(readFile(file)) >> value;
    return value;
}

using Row = std::map<std::string, std::string>; // a value by its column's name

static std::vector<Row> readObjects(const fs::path& file)
{
    std::vector<Row> rows;
    Json::Value list = *readJson(file).begin();
    for (const Json::Value& object : list) {
        Row& row = rows.emplace_back();
        for (const std::string& name : object.getMemberNames()) row[name] = object[name].asString();
    }
    return rows;
}

// The first line names the columns, behind a "#".
static std::vector<Row> readLines(const fs::path& file)
{
    std::vector<Row> rows;
    std::vector<std::string> columns;
    std::istringstream lines(readFile(file));
    for (std::string line; std::getline(lines, line);) {
        std::vector<std::string> cells = tabFields(line);
        if (columns.empty()) {
            columns = tabFields(line.substr(1));
            continue;
        }
        Row& row = rows.emplace_back();
        for (size_t i = 0; i < std::min(cells.size(), columns.size()); ++i) row[columns[i]] = cells[i];
    }
    return rows;
}

// The last one of these marks.
static std::string fillLastGap(const std::string& pattern, const std::string& mark, const std::string& words)
{
    size_t at = pattern.rfind(mark);
    return at == std::string::npos ? pattern : std::string(pattern).replace(at, mark.size(), words);
}

TextFinder::TextFinder(fs::path project, const fs::path& appTexts)
    : project_(std::move(project)), language_(appTexts.stem().string()), appTexts_(readJson(appTexts))
{
}

std::vector<TextFinder::Text> TextFinder::find(const std::string& line) const
{
    static const std::regex kOneLanguage("([a-z]{2}(?:-[A-Za-z]+)?): (.*)"), kFilled("(.*) <- (.*)"),
        kWordsAlone("(.*) \\(words\\)"), kTable("<(\\S+) (.*)");
    std::smatch match;
    std::vector<Text> found;
    if (std::regex_match(line, match, kOneLanguage)) {
        if (match[1] != language_) return {};
        found = find(match[2]);
    } else if (std::regex_match(line, match, kFilled)) {
        for (const Text& text : find(match[1]))
            for (const Text& words : find(match[2]))
                found.push_back({words.name, fillLastGap(text.words, "%@", words.words)});
    } else if (std::regex_match(line, match, kWordsAlone)) {
        found = find(match[1]);
        for (Text& text : found) text.words = std::regex_replace(text.words, std::regex("%@"), "{#word}");
    } else if (std::regex_match(line, match, kTable)) {
        return readTable(project_ / fillLastGap(match[1], "{language}", language_), match[2]);
    } else if (line[0] == '<') {
        found = readSentences(project_ / line.substr(1));
    } else if (line[0] == '=') {
        found = {{line, line.substr(1)}};
    } else {
        found = findAppTexts(line);
    }
    if (found.empty()) throw std::invalid_argument("there is no text " + line);
    return found;
}

std::vector<TextFinder::Text> TextFinder::findAppTexts(const std::string& key) const
{
    std::vector<Text> found;
    bool isBeginning = key.back() == '*';
    for (const std::string& name : appTexts_.getMemberNames())
        if (isBeginning ? name.starts_with(key.substr(0, key.size() - 1)) : name == key)
            found.push_back({name, appTexts_[name].asString()});
    return found;
}

// The first line names the columns.
std::vector<TextFinder::Text> TextFinder::readSentences(const fs::path& file) const
{
    std::vector<Text> found;
    size_t column = 0;
    for (const std::string& line : splitAt(readFile(file), "\n")) {
        std::vector<std::string> cells = splitAt(line, "|");
        auto isOurs = [this](const std::string& cell) { return cell.starts_with(language_); };
        if (column == 0) column = size_t(std::ranges::find_if(cells, isOurs) - cells.begin());
        bool isQuestion = line.find("[Value]") == std::string::npos; // else an answer, which nobody reads out
        if (column < cells.size() && line[0] != '#' && isQuestion) found.push_back({cells[0], cells[column]});
    }
    return found;
}

std::vector<TextFinder::Text> TextFinder::readTable(const fs::path& file, const std::string& pattern) const
{
    std::vector<Text> found;
    if (!fs::exists(file)) return found;
    for (const Row& row : file.extension() == ".json" ? readObjects(file) : readLines(file)) {
        std::string words = pattern;
        for (const auto& [name, value] : row) words = fillLastGap(words, "{" + name + "}", value);
        found.push_back({file.stem().string(), words});
    }
    return found;
}

} // namespace art::sound
