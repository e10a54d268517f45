#pragma once

#include "gamekit/dragging/draggable.h"
#include "gamekit/input/problem_sub_node.h"
#include "games/measuring/ruler_measure/ruler_measure_problems.h"

namespace HalvoGameCommon::RulerMeasure
{

class Ruler;

// The ruler, the things and the boxes for their lengths, laid out for the problem's type. It is
// as high as the window, and not always as wide.
class PlayArea : public Node
{
public:
    struct Setting {
        Size window;
        float questionBottom = 0;
        ProblemSubNode::Style style;
        HalvoNumberPadMini* pad = nullptr;
    };

    static PlayArea* create(const ProblemStruct& problem, const Setting& setting)
    {
        return make<PlayArea>(problem, setting);
    }
    using Node::init;
    bool init(const ProblemStruct& problem, const Setting& setting);

    std::function<void()> onAllMeasured;

    float getMargin() const { return margin_; } // left and right
    Ruler* getRuler() const { return ruler_; }
    Node* getThing(size_t index) const;
    Vec2 getZero(size_t index) const; // in a thing's own space: where its length begins
    const std::vector<ProblemSubNode*>& getAnswers() const { return answers_; }

    static std::string getAnswerText(const std::string& unit); // the box and the unit

private:
    struct Measured {
        Draggable* node = nullptr;
        float length = 0, startMargin = 0; // in points
    };

    void addThing(const Thing& thing, Rect window);
    static void keepInSight(Draggable* thing, Rect window);
    ProblemSubNode* createAnswer(size_t thing, float width, Size box);
    Rect addSingleAnswer();
    Label* createName(size_t thing) const;
    float getKeypadEdge() const; // where it begins, at the right
    void hangRuler(float left);
    std::pair<float, float> findRowEnds() const;

    void layAtRuler();
    void scatter();
    void laySingleLine();
    void laySideBySide();
    void layInRows();

    ProblemStruct problem_;
    Setting setting_;
    float margin_ = 0;
    Ruler* ruler_ = nullptr;
    std::vector<Measured> things_;
    std::vector<ProblemSubNode*> answers_;
};

} // namespace HalvoGameCommon::RulerMeasure
