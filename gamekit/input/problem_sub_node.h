#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{
class HalvoNumberPadMini;
}

// A question below a task, line by line from the top: text, choices to tap, boxes to type a
// number in. Whoever adds something to answer sets _solvedCallback.
class ProblemSubNode : public Node
{
public:
    struct Style {
        std::string buttonImage;       // and "_normal.png", "_touch.png", "_disabled.png", "_wrong.png"
        Size buttonSize{376, 176};     // that of answer boxes, too
        float buttonMargin = 0;        // at least, on both sides of a choice's text
        bool listsLongChoices = false; // one below the other, when a text needs more room
        float rightMargin = 0, lineStep = 0;
        std::string fontName;
        Color solvedColor = Color::black, wrongColor = Color::black; // when all is done
    };

    static ProblemSubNode* create(float width, const Style& style) { return make<ProblemSubNode>(width, style); }
    using Node::init;
    bool init(float width, const Style& style);

    std::function<void()> _solvedCallback;

    void addProblemString(const std::string& text);
    // All those named as answers must be found.
    void addChoices(const std::vector<std::string>& choices, const std::vector<std::string>& answers);
    void addAnswerBox(int answer, HalvoGameCommon::HalvoNumberPadMini* pad);
    // "7 is # more than 4": a box for each "#".
    void addStringWithAnswerBox(const std::string& text, int answer, HalvoGameCommon::HalvoNumberPadMini* pad);
    void addCheckMark();

    // From the top down. Spread: over the whole height, with room above and below.
    static void arrangeSubNodes(Node* container, const std::vector<ProblemSubNode*>& nodes, bool spread);

private:
    class Choice;

    Label* write(const std::string& text, float fontSize) const;
    void grow(float height);
    void choose(Choice* choice);
    Node* createBox(int answer, int maxLength, HalvoGameCommon::HalvoNumberPadMini* pad);

    Style style_;
    float width_ = 0;
    Node* content_ = nullptr; // hangs from the top left corner
    std::vector<Choice*> choices_;
};
