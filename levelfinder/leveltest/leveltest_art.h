#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"
#include "levelfinder/leveltest/leveltest_problem.h"

// What all formats of the level test draw with.
namespace LevelTest
{

inline constexpr Color kQuestionColor{204, 235, 255}, kDescriptionColor{255, 219, 38}, kDotColor{242, 175, 60};
inline constexpr Size kTenBox{530, 70};
inline constexpr float kOptionBand = 511; // at the foot

inline std::string getArt(const std::string& name)
{
    return "LevelTest/Arts/leveltest_" + name + ".png";
}
Size getArtSize(const std::string& name);

float adaptToFont(float size); // the dyslexic font is set smaller
// One line that shrinks to the box, made bolder by an outline of its own colour.
Label* createText(const std::string& text, float size, Size box, Color color, float outline = 2);

Node* createDot(float radius = 20, Color color = kDotColor);
Node* createTenBox();
Sprite* createImage(const leveltest_object_info& object); // in the size that it asks for

// The corners of the cells that fit into the room, in random order: all but its last column and row. They lie as far
// apart as so many images can.
std::vector<Vec2> scatter(Rect room, Size image, int count, int firstCell = 0);

} // namespace LevelTest
