#pragma once

#include <functional>
#include <string>

#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace engine
{
class OneFingerListener;
}

// Short words for what kit games do all the time. Files are the running game's own.
namespace HalvoGameCommon::Stagecraft
{

Sprite* addSprite(Node* parent, const std::string& name, Vec2 position = {}, Vec2 point = anchor::middle, int z = 0);
NineSlice* createStretched(const std::string& name, Size size, Color tint = Color::white);
HalvoGameLabel* createCaption(const std::string& keyOrText, float size, Color color, Size box = {},
                              LabelConfig config = {});

void runSteps(Node* node, std::vector<Action*> steps);
Action* easeScale(float seconds, float scale);
Action* easeMove(float seconds, Vec2 position);

TouchListener* addTouchListener(Node* node);
engine::OneFingerListener* addOneFingerListener(Node* node); // for what is dragged, drawn or held
bool covers(const Node* node, Vec2 worldPoint);

} // namespace HalvoGameCommon::Stagecraft
