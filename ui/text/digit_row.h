#pragma once

#include <map>
#include <string>

#include "engine/engine.h"

// A number made of a picture a digit. The node is just as large as the row, so its anchor aligns it.
class DigitRow : public Node
{
public:
    struct Style {
        std::string pictures;                   // each character and ".png" follow
        float overlap = 0;                      // the part of a picture's width that the next one covers
        float gap = 0;                          // points between neighbours; negative: they overlap
        std::map<char, std::string> signs = {}; // files of characters, as 'x', that are named otherwise
    };

    static DigitRow* create(const std::string& text, const Style& style) { return make<DigitRow>(text, style); }
    static DigitRow* create(int number, const Style& style) { return create(std::to_string(number), style); }
    using Node::init;
    bool init(const std::string& text, const Style& style);

    void setString(const std::string& text);
    void setNumber(int number) { setString(std::to_string(number)); }
    const std::string& getString() const { return text_; }

private:
    Style style_;
    std::string text_;
};
