#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

namespace Onboarding201910
{

// Lines that end only at "\n", made of pieces: what stands in {braces} has a second look. Each piece can be touched.
class MultilineLabel : public Node
{
public:
    struct Property {
        int fontSize = 0;
        int highlightFontSize = 0; // 0: fontSize
        Color textColor;
        Color highlightColor = Color::transparent; // transparent: textColor
        bool underlineHighlight = false;
        bool boldHighlight = false;
        float lineSpacing = 1; // times the highlighted size
    };

    static MultilineLabel* create();
    void initWithInfo(const std::string& text, Property look);
    Rect getTouchArea(int index) const; // of the piece that comes as the index-th; empty when there is none

    // Made smaller, never larger.
    static void scaleToWidth(Node* node, float width);
    static void scaleToHeight(Node* node, float height);

private:
    Node* addPiece(const std::string& text, bool highlighted, const Property& look, Vec2 left);

    std::vector<Rect> touchAreas_;
};

} // namespace Onboarding201910
