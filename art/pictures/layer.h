#pragma once

#include <optional>
#include <string>
#include <vector>

#include "art/pictures/color.h"

namespace art
{

struct Box {
    float x = 0, y = 0, w = 0, h = 0; // from the top-left corner, y down

    float centerX() const { return x + w / 2; }
    float centerY() const { return y + h / 2; }
    Box inset(float by) const { return {x + by, y + by, w - 2 * by, h - 2 * by}; }
};

// One layer of a picture as its recipe writes it: `button blue pressed radius=20 120x90@60,45`. Each question for a
// word marks it as understood; checkUnderstood() complains about the others.
class Layer
{
public:
    Layer(const std::string& text, float width, float height);

    const std::string& name() const { return name_; }

    // Where it is drawn: "120x90" in the middle, "120x90@60,45" around that point, "@60,45" at full size there,
    // any number with "%" as a part of the whole; all of the picture when nothing is said.
    Box box() const { return box_; }
    void setBox(const Box& box) { box_ = box; }

    // The SVG transform that brings a drawing into the box: whole and in its middle, at an edge ("left", "right",
    // "top", "bottom"), or filling it ("cover").
    std::string fit(const Box& drawing, bool isStretched = false);

    bool flag(const std::string& word);
    Color color(const std::string& otherwise); // the next colour that the layer names
    std::string nextColorName(const std::string& otherwise);
    float number(const std::string& key, float otherwise);
    std::string value(const std::string& key, const std::string& otherwise = "");
    std::string quoted(); // a text in "…"

    void checkUnderstood() const;

private:
    struct Word {
        std::string text;
        bool isQuoted = false, isUnderstood = false;
    };
    void readBox(const std::string& word, float width, float height);

    std::string name_;
    std::vector<Word> words_;
    Box box_;
};

} // namespace art
