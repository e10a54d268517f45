#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"

class RoundedRect;

// A white card: texts, and a row of buttons under them.
struct PrivacyCard {
    static constexpr Color kHeading{12, 110, 160}; // the palette's blue is too pale to read on white

    struct Text {
        enum Look { title, subtitle, line, leftLine, paragraph };
        Look look;
        const char* key;
        float size, gapBelow;
    };
    struct Choice {
        std::string key;
        std::function<void()> action;
        bool wide = false; // and wider still for a long title
    };

    float margin, bottom;
    std::vector<Text> texts;
    std::vector<Choice> choices;
    bool asWideAsTexts = false; // else as wide as it may be

    RoundedRect* draw(float widest) const;

private:
    Node* createText(const Text& text, float widest) const;
    Node* createButton(const Choice& choice, float widest) const;
};
