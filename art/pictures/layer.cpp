/*
 * Splits one recipe line into a name and words, then answers questions about those words. The
 * constructor also takes out the words that give a box. The query methods search the words in
 * order and mark what they match as understood; colours and quoted texts are handed out one after
 * another, so the order of those questions matters. checkUnderstood belongs after all questions,
 * as it throws on the first word that is still unmarked.
 */
#include "art/pictures/layer.h"

#include <algorithm>
#include <regex>
#include <stdexcept>

#include "art/pictures/sketch.h"

namespace art
{

Layer::Layer(const std::string& text, float width, float height) : box_{0, 0, width, height}
{
    for (size_t i = 0; i < text.size();) {
        if (text[i] == ' ' || text[i] == '\t') {
            ++i;
            continue;
        }
        bool isQuoted = text[i] == '"';
        size_t end = isQuoted ? text.find('"', i + 1) : text.find_first_of(" \t", i);
        if (isQuoted && end == std::string::npos) throw std::runtime_error("a quoted text has no end: " + text);
        if (end == std::string::npos) end = text.size();
        // isQuoted counts as 1 here and so skips the quotes: for "a b" at i = 5 the closing quote
        // is at 9, the text is substr(6, 3) and reading goes on at 10.
        words_.push_back({text.substr(i + isQuoted, end - i - isQuoted), isQuoted});
        i = end + isQuoted;
    }
    if (words_.empty()) throw std::runtime_error("an empty layer");
    name_ = words_[0].text;
    words_.erase(words_.begin());
    for (Word& word : words_) {
        // Both halves are optional, so a size, a position or both together match. When there are
        // several boxes, the last one wins.
        static const std::regex box(R"((\d[\d.]*%?x\d[\d.]*%?)?(@-?\d[\d.]*%?,-?\d[\d.]*%?)?)");
        if (word.isQuoted || word.text.empty() || !std::regex_match(word.text, box)) continue;
        readBox(word.text, width, height);
        word.isUnderstood = true;
    }
}

void Layer::readBox(const std::string& word, float width, float height)
{
    size_t at = word.find('@');
    auto length = [](const std::string& text, float whole) {
        // stof stops at the percent sign, so "50%" of 300 gives 50 * 300 / 100 = 150.
        return std::stof(text) * (text.back() == '%' ? whole / 100 : 1);
    };
    float x = width / 2, y = height / 2;
    if (at != std::string::npos) {
        size_t comma = word.find(',', at);
        x = length(word.substr(at + 1, comma - at - 1), width);
        y = length(word.substr(comma + 1), height);
    }
    float w = width, h = height;
    // An @ at the very start means that no size is given, and the full size stays.
    if (at != 0) {
        size_t cross = word.find('x');
        w = length(word.substr(0, cross), width);
        h = length(word.substr(cross + 1, at == std::string::npos ? at : at - cross - 1), height);
    }
    // x and y have meant the centre so far: 120x90@60,45 gets its corner at 0,0.
    box_ = {x - w / 2, y - h / 2, w, h};
}

std::string Layer::fit(const Box& drawing, bool isStretched)
{
    float scaleX = box_.w / drawing.w, scaleY = box_.h / drawing.h;
    // For a 50x50 drawing in a 100x50 box the scales are 2 and 1: 1 keeps it whole, 2 covers the
    // box. A stretched drawing never asks for "cover", so that word stays unmarked.
    if (!isStretched) scaleX = scaleY = flag("cover") ? std::max(scaleX, scaleY) : std::min(scaleX, scaleY);
    float x = box_.x + (box_.w - drawing.w * scaleX) * (flag("left") ? 0 : flag("right") ? 1 : 0.5f);
    float y = box_.y + (box_.h - drawing.h * scaleY) * (flag("top") ? 0 : flag("bottom") ? 1 : 0.5f);
    // SVG scales first and moves afterwards, so the drawing's own corner has to be taken off in
    // scaled units.
    return format("translate(%g %g) scale(%g %g)", x - drawing.x * scaleX, y - drawing.y * scaleY, scaleX, scaleY);
}

bool Layer::flag(const std::string& name)
{
    // Only the first match is marked; the same flag written twice leaves one for checkUnderstood
    // to reject.
    for (Word& word : words_)
        if (!word.isQuoted && word.text == name) return word.isUnderstood = true;
    return false;
}

std::string Layer::nextColorName(const std::string& otherwise)
{
    for (Word& word : words_)
        if (!word.isQuoted && !word.isUnderstood && Color::parse(word.text)) {
            word.isUnderstood = true;
            return word.text;
        }
    return otherwise;
}

Color Layer::color(const std::string& otherwise)
{
    return Color::parse(nextColorName(otherwise)).value();
}

std::string Layer::value(const std::string& key, const std::string& otherwise)
{
    // Words already understood are searched too, so a key can be asked for again with the same
    // answer.
    for (Word& word : words_)
        if (!word.isQuoted && word.text.compare(0, key.size() + 1, key + "=") == 0) {
            word.isUnderstood = true;
            return word.text.substr(key.size() + 1);
        }
    return otherwise;
}

float Layer::number(const std::string& key, float otherwise)
{
    std::string text = value(key);
    // A key with nothing after its "=" counts as not given.
    if (text.empty()) return otherwise;
    char* end = nullptr;
    float number = std::strtof(text.c_str(), &end);
    if (*end) throw std::runtime_error(name_ + ": " + key + " wants a number, not \"" + text + "\"");
    return number;
}

std::string Layer::quoted()
{
    for (Word& word : words_)
        if (word.isQuoted && !word.isUnderstood) {
            word.isUnderstood = true;
            return word.text;
        }
    return "";
}

void Layer::checkUnderstood() const
{
    for (const Word& word : words_)
        if (!word.isUnderstood) throw std::runtime_error(name_ + " doesn't understand \"" + word.text + "\"");
}

} // namespace art
