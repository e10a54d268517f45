#pragma once

#include <string>

#include "engine/engine.h"
#include "practice/problems/practice_problem_unit.h"
#include "ui/palette.h"

// A part of a practice problem. It draws at its natural size, wherever suits it, and is then
// fitted into the room that the problem leaves it.
class PracticeSubview : public Node
{
public:
    // Its drawing goes to the middle of that part of its parent, and shrinks if it must or grows as far as it may.
    void fitInto(const Rect& room);
    Rect getDrawnBounds() const;

    // --- The words of the problem files
    static bool check_if_numeric_expression_only(const std::string& text);
    static bool check_it_is_wording(const std::string& text); // something to read out, and no sum
    static int getNumber(const std::string& text);            // 0 where there is none
    static std::vector<int> getNumbers(const std::string& text, const std::string& separators);
    static float getCodeScale(const std::string& sizeWord); // 0 for "Custom"
    static Color getCodeColor(const std::string& colorWord);

    // --- Pictures and letters
    static std::string getArt(const std::string& fileName) { return "Practice/Arts/" + fileName; }
    static Sprite* getImage(const PracticeImageUnitInfo& picture);            // tinted, outlined, sized and turned
    static Sprite* getImage(const PracticeImageUnitInfo& picture, Size cell); // as large as fits, at most as drawn
    static Label* createText(const std::string& text, float fontSize, Size box = {}, Color color = kInk);

    static constexpr Color kInk = palette::ink, kBlue{55, 153, 240}, kRed{226, 89, 70};
    static constexpr Color kRightAnswer{46, 148, 40}; // told after a miss

protected:
    virtual float getMostScale() const { return kMostGrowth; }

    static constexpr float kMostGrowth = 1.5f; // what is drawn stays sharp

    static constexpr int kOpacity = 229;
    static void finish(Label* label);
    // By the bottom left corner of what is seen of it, however it is turned. Returns that box.
    Rect addAt(Node* child, Vec2 corner);
};
