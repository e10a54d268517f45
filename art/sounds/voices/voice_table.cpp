#include "art/sounds/voices/voice_table.h"

#include <algorithm>
#include <regex>
#include <stdexcept>

#include "art/sounds/recipes/words.h"
#include "art/sounds/voices/language.h"
#include "art/workshop/files.h"
#include "art/workshop/recipe_mistake.h"

namespace art::sound
{

static std::string inLanguage(const std::string& pattern, const std::string& language)
{
    size_t open = pattern.find('<'), close = pattern.find('>');
    if (open == std::string::npos || close == std::string::npos) return pattern;
    std::string name = language == "zh" ? pattern.substr(open + 1, close - open - 1) : language;
    return pattern.substr(0, open) + name + pattern.substr(close + 1);
}

static std::vector<int> numbersIn(const std::string& file)
{
    std::string name = file.substr(file.rfind('/') + 1);
    name = name.substr(0, name.rfind('.'));
    static const std::regex digits("\\d+");
    std::vector<int> numbers;
    for (std::sregex_iterator match(name.begin(), name.end(), digits), end; match != end; ++match)
        numbers.push_back(std::stoi(match->str()));
    return numbers;
}

static std::string fillIn(std::string text, const std::string& file, const std::string& language)
{
    std::vector<int> numbers = numbersIn(file);
    auto replace = [&](const std::string& mark, int number) {
        for (size_t at; (at = text.find(mark)) != std::string::npos;)
            text.replace(at, mark.size(), numberInWords(number, language));
    };
    for (size_t i = 0; i < numbers.size(); ++i) replace("{" + std::to_string(i + 1) + "}", numbers[i]);
    if (numbers.size() > 1) replace("{1x2}", numbers[0] * numbers[1]);
    if (text.find('{') != std::string::npos) throw std::invalid_argument(file + " has no such number: " + text);
    return text;
}

static std::vector<std::string> readHeader(const std::vector<std::string>& cells)
{
    if (cells[0] != "file") throw std::invalid_argument("the first row is: file, then the languages");
    for (size_t i = 1; i < cells.size(); ++i)
        if (std::find(languages().begin(), languages().end(), cells[i]) == languages().end())
            throw std::invalid_argument("nobody speaks \"" + cells[i] + "\"");
    return cells;
}

std::vector<VoiceRow> readVoiceTable(const std::string& place, const std::string& text)
{
    std::vector<VoiceRow> rows;
    std::vector<std::string> header;
    int number = 0;
    for (const std::string& line : splitAt(text, "\n")) {
        std::string here = place + ":" + std::to_string(++number);
        if (line.empty() || line[0] == '#') continue;
        try {
            std::vector<std::string> cells = tabFields(line);
            if (header.empty()) {
                header = readHeader(cells);
                continue;
            }
            if (cells.size() > header.size()) throw std::invalid_argument("more cells than languages");
            for (size_t i = 1; i < cells.size(); ++i) {
                if (cells[i].empty()) continue;
                VoiceRow row{here, {}};
                for (const std::string& file : spellOut(inLanguage(cells[0], header[i])))
                    row.clips.push_back({file, header[i], fillIn(cells[i], file, header[i])});
                rows.push_back(std::move(row));
            }
        } catch (const std::invalid_argument& mistake) {
            throw RecipeMistake(here, mistake.what());
        }
    }
    return rows;
}

} // namespace art::sound
