/*
 * Reads a script line by line, splits each line into words and turns each command into calls on
 * the driver. words_ holds a line that is read but not yet run: readOptions may leave one there
 * for play, so it belongs before play. The first command that fails ends the play, and its line
 * number and reason are kept as the error.
 */
#include "play/script.h"

#include <cctype>
#include <cstdio>

#include "play/driver.h"

using namespace engine;

// Words by blanks; quotes group one, with \n, \b and \" inside.
std::vector<std::string> Script::split(const std::string& line)
{
    std::vector<std::string> words;
    // A # at the start of a line makes a comment of it whatever follows; further on, "tap #ok #
    // now" gives the words tap and #ok.
    for (size_t i = 0; i < line.size();) {
        if (std::isspace((unsigned char)line[i])) {
            ++i;
            continue;
        }
        // "# " and a lone "#" start a comment, "#name" is a node.
        if (line[i] == '#' && (words.empty() || i + 1 == line.size() || std::isspace((unsigned char)line[i + 1])))
            break;
        std::string word;
        if (line[i] == '"') {
            for (++i; i < line.size() && line[i] != '"'; ++i) {
                if (line[i] == '\\' && i + 1 < line.size()) {
                    char c = line[++i];
                    word += c == 'n' ? '\n' : c == 'b' ? '\b' : c;
                } else {
                    word += line[i];
                }
            }
            // Steps over the closing quote; where there is none, the word ends with the line. An
            // empty pair of quotes still gives a word.
            ++i;
        } else {
            while (i < line.size() && !std::isspace((unsigned char)line[i])) word += line[i++];
        }
        words.push_back(word);
    }
    return words;
}

static bool isNumber(const std::string& word)
{
    // Goes by the characters alone: -5 and .5 are numbers, 1e3 is not.
    return !word.empty() && word.find_first_not_of("-+.0123456789") == std::string::npos;
}

void Script::run(Driver& driver, const std::vector<std::string>& words)
{
    const std::string& command = words[0];
    auto word = [&](size_t i) {
        if (i >= words.size()) throw Driver::Failure(command + " needs more words");
        return words[i];
    };
    auto number = [&](size_t i) {
        // The call of word comes first because it checks that there is such a word before words[i]
        // is used.
        if (!isNumber(word(i))) throw Driver::Failure("\"" + words[i] + "\" is no number");
        return std::stof(words[i]);
    };
    auto point = [&](size_t i) { return Vec2(number(i), number(i + 1)); };
    auto draw = [&] {
        driver.press(point(1));
        for (size_t i = 3; i < words.size(); i += 2) driver.moveTo(point(i));
        driver.release();
    };
    auto patience = [&] { return words.size() > 2 ? number(2) : 10; };

    // "tap 100 200" means a point, but "tap 7" goes on to the next branch and taps what is called
    // 7.
    if (command == "wait")
        driver.wait(number(1));
    else if (command == "tap" && words.size() == 3 && isNumber(word(1)))
        driver.tap(point(1));
    else if (command == "tap")
        driver.tap(word(1));
    else if (command == "press")
        driver.press(isNumber(word(1)) && words.size() > 2 ? point(1) : driver.getPointOf(word(1)));
    else if (command == "move")
        driver.moveTo(point(1));
    else if (command == "release")
        driver.release();
    else if (command == "drag")
        driver.drag(point(1), point(3), words.size() > 5 ? number(5) : 0.5f);
    else if (command == "draw")
        draw();
    else if (command == "type")
        driver.type(word(1));
    else if (command == "key" && word(1) == "back")
        driver.pressBack();
    else if (command == "see")
        driver.see(word(1), patience());
    else if (command == "gone")
        driver.gone(word(1), patience());
    else if (command == "shot")
        driver.shot(word(1));
    else if (command == "tree")
        std::fputs(driver.getTree(words.size() > 1 ? words[1] : "").c_str(), stdout);
    else if (command == "background")
        driver.background();
    else if (command == "foreground")
        driver.foreground();
    else if (command == "date")
        driver.setDate(word(1));
    else
        throw Driver::Failure("unknown command \"" + command + "\"");
}

// The next one with words
bool Script::readLine()
{
    std::string line;
    // words_ is tested before a line is fetched, so the loop stops without losing the next line.
    // number_ counts blank and comment lines too.
    for (words_.clear(); words_.empty() && std::getline(lines_, line); ++number_) words_ = split(line);
    return !words_.empty();
}

std::vector<std::string> Script::readOptions()
{
    // A first line that isn't "options" stays in words_, and play runs it as the first command.
    if (!readLine() || words_[0] != "options") return {};
    std::vector<std::string> options(words_.begin() + 1, words_.end());
    words_.clear();
    return options;
}

bool Script::play(Driver& driver)
{
    while (!words_.empty() || readLine()) {
        try {
            run(driver, words_);
        } catch (const Driver::Failure& failure) {
            error_ = "line " + std::to_string(number_) + ": " + failure.what();
            return false;
        }
        // Without this the same command would run again and again.
        words_.clear();
    }
    return true;
}
