#pragma once

#include <functional>
#include <string>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "engine/widgets/button.h"

class VeskGameInfoCC;
class VeskLabelV2;

// What the screens of the brain-power area are made of. Files are named without folder and ending.
namespace Thinking
{

Sprite* createPicture(const std::string& name);
NineSlice* createStretched(const std::string& name, Size size);
Skeleton* createSkeleton(const std::string& name, const std::string& atlas);
Button* createStretchedButton(const std::string& normal, const std::string& pressed, Size size);
Button* createDebugButton(const std::string& title);
void shrinkWhilePressed(Widget* widget, float scale, std::function<void()> action);
VeskLabelV2* createParagraph(const std::string& text, float fontSize, Color color, float width, float spacing = 1.1f);
void playThinkingSound(const std::string& name);

float getSideMargin();
std::string getCategoryName(int group);       // 1 to 3; "" for any other
std::string getTrophyCount(int withheld = 0); // "{3}/12"
void logChoice(const VeskGameInfoCC* game, int level);

} // namespace Thinking
