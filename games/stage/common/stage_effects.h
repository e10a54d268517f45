#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "gamekit/play_effect.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace engine
{
class Button;
class Image;
} // namespace engine

namespace HalvoGameCommon::StageKit
{

// The pictures, sounds and small moves that the stage games have in common.

std::string getImagePath_ui(const std::string& name);
std::string getImagePath_spine(const std::string& name);

// Of the "ui" folder.
Sprite* addPicture(Node* parent, const std::string& name, Vec2 position, Vec2 point = anchor::middle, int z = 0);
// An empty node that passes its opacity on.
Node* addGroup(Node* parent, Size size, Vec2 position, Vec2 point = anchor::bottomLeft, int z = 0);
Label* createGameLabel(const std::string& text, float fontSize, Color color); // in the game's font
Button* createTextButton(const std::string& title, float fontSize, std::function<void()> tapped);
// Where the node's own point lies in the other node.
Vec2 convertPoint(const Node* node, Vec2 ownPoint, const Node* other);

// As playEffect(), for a sound that is looped, waited for or stopped.
int startEffect(const std::string& name, bool loop = false, std::function<void()> done = {});
void stopEffect(int& id); // which is -1 afterwards

// Each ends what ran under that tag before, and is ended by stopActionByTag(). So hints never pile up.
void replaceAction(Node* node, int tag, Action* action);
void restartTimer(Node* node, int tag, float seconds, std::function<void()> step);
void repeatEvery(Node* node, int tag, float seconds, std::function<void()> step);

void fadeAfter(Node* node, float delay, float seconds, int opacity);
void fadeAway(Node* node, float seconds); // and out of its parent
Action* shakeSideways(float reach);       // "not this one", for 0.4 s
Action* popBigger(float up, float down);  // by a tenth, and back

// Whether the picture, which the sprite shows, is as good as opaque at that point of the world.
bool isSolidAt(const Sprite* sprite, const Image* picture, Vec2 worldPoint);

} // namespace HalvoGameCommon::StageKit
