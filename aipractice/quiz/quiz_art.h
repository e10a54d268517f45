#pragma once

#include <string>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

class VeskLabelV2;

// What the play screens share. Files go by their names without folder and ending.
namespace AIPracticeQuiz
{

inline constexpr float kBarHeight = 160;
inline constexpr Color kPaperColor{255, 246, 221}, kPadColor{255, 252, 243}, kBarColor{255, 233, 184};
inline constexpr Color kBlue{64, 157, 237}, kOrange{250, 171, 0}, kPink{252, 105, 134};
inline constexpr char kFunctionSound[] = "Sounds/CommonSounds/SFX_DigitEnter2.mp3";

Size getHalfSize(); // of the problem, and of the pad beside it

std::string getNumberFont();
VeskLabelV2* createNumber(const std::string& text, float fontSize, Color color);

std::string getPicture(const std::string& name);
NineSlice* createStretched(const std::string& name, Size size);                 // a side of 0 is the picture's own
Node* createPadGround();                                                        // as large as a half
Skeleton* createFigure(const std::string& name, const std::string& atlas = ""); // "": its own
void addBurst(Node* parent, Vec2 position, float width = 0); // over a right answer that wide; it goes by itself

void playSound(const std::string& name);
void playMusic(const std::string& name);

} // namespace AIPracticeQuiz
