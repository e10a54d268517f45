#pragma once

#include "engine/engine.h"
#include "gamekit/figures/places.h"
#include "games/quiz/monster_quiz/cells.h"
#include "ui/place.h"

// What several layouts draw. Pictures are named without folder and ".png".
namespace MonsterQuiz
{

inline constexpr float kWidth = 2048, kHeight = 1439, kMiddle = kWidth / 2;

std::string fillIn(std::string text, const Words& values); // its %d and %s, in turn
std::string getSignText(const std::string& token);         // "×" for "x", "÷" for "/", "−" for "-"
std::string drawObject();                                  // an animal or a sweet

Sprite* createPicture(const std::string& name);
Sprite* createPicture(const std::string& name, Size room); // made smaller to fit
Node* createStretched(const std::string& name, Size size);
Node* createText(const std::string& text, float size, Color color, Size room = {kWidth, 0});
Node* createRow(const std::vector<Node*>& nodes, float gap, float mostWidth = kWidth);
Node* createDots(int count, const std::string& picture = "MQMC_dot");
Node* createObject(const std::string& object, float size = 144);
Node* createObjects(const std::string& object, int count, const HalvoGameCommon::Rows& rows, float size = 144);
Node* createScattered(const std::string& object, int count, Rect area);
// Of counters, or of an object; those from `plain` on are only hinted at.
Node* createTenframe(int count, const std::string& object = "", int plain = 10);
Node* createTenframes(int count, float gap, const std::string& object = ""); // in columns of five
// Those of a sum in two colours; of a difference, what is taken away turns dashed after the delay.
Node* createCounters(const Words& formula, int rowLength, float delay);

} // namespace MonsterQuiz
