#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

class AnswerBox;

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
        bool wrapsChoices = false;     // always one below the other, and as high as their texts need
        float choiceGap = 14;
        float raisedText = 7, loweredText = -7; // above a choice's middle
        float rightMargin = 0, lineStep = 0;
        float sentenceMargin = 0; // if any, a sentence's words shrink to leave this of the width free
        bool padAside = false;    // the keypad opens at the window's edge, and not over the task
        bool padAtRight = false;  // and at the right one, whichever hand writes
        std::string fontName;
        float textSize = 64, sentenceSize = 64, choiceSize = 46;
        float textOffsetY = 0; // of questions and choices
        Color choiceColor{41, 40, 39};
        Color solvedColor = Color::black, wrongColor = Color::black; // when all is done
        std::string checkMark = "common_ui/data_image_checked.png";
        std::string keySound = "Sounds/CommonSounds/se_number_key_01_03.mp3";
        std::string rightSound = "numberpad/SFX_CrayonCorrect.mp3", wrongSound = "numberpad/SFX_CrayonWrong.mp3";
    };

    static ProblemSubNode* create(float width, const Style& style) { return make<ProblemSubNode>(width, style); }
    using Node::init;
    bool init(float width, const Style& style);

    std::function<void()> _solvedCallback;
    std::function<void()> onWrongAnswer;
    std::function<void()> onPadOpened, onPadClosed;

    void addProblemString(const std::string& text);
    // All those named as answers must be found.
    void addChoices(const std::vector<std::string>& choices, const std::vector<std::string>& answers);
    void addAnswerBox(int answer, HalvoGameCommon::HalvoNumberPadMini* pad);
    // "7 is # more than 4": a box for each "#".
    void addStringWithAnswerBox(const std::string& text, int answer, HalvoGameCommon::HalvoNumberPadMini* pad,
                                bool centred = true); // else at the right margin
    void addCheckMark();
    void forceCorrect(); // shows the answer and the check mark, and tells nobody

    bool isSolved() const { return solved_; }
    AnswerBox* getAnswerBox() const { return box_; } // the last one, or null
    int getAnswer() const { return answer_; }
    Node* findOpenChoice(bool right) const;
    Node* getContentNode(size_t index) const { return content_->getChildren()[index]; }

    static Size getLabelSize(const std::string& problemString, float width, const Style& style);

    // From the top down. Spread: over the whole height, with room above and below.
    static void arrangeSubNodes(Node* container, const std::vector<ProblemSubNode*>& nodes, bool spread);
    // The same at their own size, from `top` below the container's top.
    static void stackSubNodes(Node* container, const std::vector<ProblemSubNode*>& nodes, float gap, float top = 0);

private:
    class Choice;

    void grow(float height);
    void listChoices();
    void choose(Choice* choice);
    void tellWrong();
    void showSolved();
    Node* createBox(int answer, int maxLength, HalvoGameCommon::HalvoNumberPadMini* pad);

    Style style_;
    float width_ = 0;
    Node* content_ = nullptr; // hangs from the top left corner
    std::vector<Choice*> choices_;
    AnswerBox* box_ = nullptr;
    int answer_ = 0;
    bool solved_ = false;
};
