#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "ui/palette.h"

// What the screens of the level choice share.
namespace levelchoice
{

inline constexpr Color kBlue = palette::blue, kGrey = palette::grey;

char getSmallLetter(int level);
std::string getRegularFont();

Node* addBox(Node* parent, Size size, Color color, Vec2 topLeft);
Node* createParagraph(const std::string& text, float fontSize, Color color, Size box);
Node* createButton(const std::string& key, Color color, float height, float depth, std::function<void()> pressed);

} // namespace levelchoice
