#include "tools/play/script_line.h"

#include <cctype>
#include <charconv>
#include <cmath>

#include "tools/play/driver.h"

static bool isBlank(char c)
{
    return std::isspace((unsigned char)c);
}

static bool readNumber(const std::string& text, float& number)
{
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(number);
}

engine::Vec2 Place::find(Driver& driver) const
{
    return what.empty() ? point : driver.getPointOf(what);
}

ScriptLine::ScriptLine(const std::string& line)
{
    for (size_t i = 0; i < line.size();) {
        if (isBlank(line[i])) {
            ++i;
            continue;
        }
        // "# " and a lone "#" start a comment, "#name" is a node.
        if (line[i] == '#' && (words_.empty() || i + 1 == line.size() || isBlank(line[i + 1]))) break;
        Word word;
        word.quoted = line[i] == '"';
        if (!word.quoted)
            while (i < line.size() && !isBlank(line[i])) word.text += line[i++];
        else {
            while (++i < line.size() && line[i] != '"') {
                if (line[i] != '\\' || i + 1 == line.size()) {
                    word.text += line[i];
                    continue;
                }
                char c = line[++i];
                word.text += c == 'n' ? '\n' : c == 'b' ? '\b' : c;
            }
            if (i++ == line.size()) throw Driver::Failure("a quote is missing at the end");
        }
        words_.push_back(std::move(word));
    }
}

std::string ScriptLine::takeWord()
{
    if (isEmpty()) throw Driver::Failure("something is missing at the end");
    return words_[next_++].text;
}

float ScriptLine::takeNumber()
{
    std::string word = takeWord();
    float number = 0;
    if (!readNumber(word, number)) throw Driver::Failure("\"" + word + "\" is no number");
    return number;
}

engine::Vec2 ScriptLine::takePoint()
{
    float x = takeNumber();
    return {x, takeNumber()};
}

bool ScriptLine::isNumber(size_t index) const
{
    float number;
    return index < words_.size() && !words_[index].quoted && readNumber(words_[index].text, number);
}

Place ScriptLine::takePlace()
{
    if (isNumber(next_) && isNumber(next_ + 1)) return {"", takePoint()};
    return {takeWord(), {}};
}

void ScriptLine::end() const
{
    if (!isEmpty())
        throw Driver::Failure("\"" + words_[next_].text + "\" is too much; a text with blanks needs quotes");
}
