#pragma once

#include "gamekit/stagecraft.h"

// What the study game's views and cards are made of.
namespace HalvoGameCommon::MathStudyGame
{

inline constexpr Color kAccent{221, 55, 145}, kPaper{226, 248, 255};
inline constexpr const char* kNumberFont = "fonts/opensans_condensed-bold.ttf";
inline constexpr float kNumberSize = 128;
inline constexpr int kOnlooker = 1; // the same on all pages and cards

std::string getImagePath_ui(const std::string& name);
std::string getImagePath_content(const std::string& name);
std::string translate(const std::string& key);

Sprite* createUi(const std::string& name);
Node* createGroup(Size size);
Node* createPlate(Size size, Color color);
Label* createNumber(const std::string& text, float size = kNumberSize, Color color = Color::black);
Label* createBold(const std::string& keyOrText, float size, Color color = Color::black, Size box = {},
                  Align align = Align::center);

Action* shake(float reach);

} // namespace HalvoGameCommon::MathStudyGame
