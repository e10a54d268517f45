#include "games/arithmetic/number_balance/box.h"

#include <algorithm>

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/number_balance/equations.h"
#include "games/arithmetic/number_balance/slot.h"
#include "ui/place.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

constexpr int kGlide = 200; // its action's tag

struct ColorSet {
    Color body, dark, bright;
};
constexpr ColorSet kColors[Box::kColorSets] = {
    {{248, 173, 24}, {235, 164, 23}, {249, 185, 58}},   {{248, 136, 24}, {235, 129, 23}, {249, 154, 58}},
    {{24, 173, 248}, {23, 164, 235}, {58, 185, 249}},   {{112, 204, 21}, {106, 194, 20}, {133, 212, 56}},
    {{235, 100, 206}, {223, 95, 195}, {238, 123, 213}}, {{173, 25, 249}, {144, 24, 236}, {198, 59, 250}},
    {{25, 57, 249}, {44, 24, 236}, {59, 95, 250}},
};

Box* Box::create(const std::string& text, size_t colorSet)
{
    std::string file = text == "+" ? "nodebox_plus.csb" : text == "-" ? "nodebox_minus.csb" : "nodebox_1.csb";
    auto* box = make<Box>(getSetting("animationPath") + file);
    box->text_ = text;
    box->setName("box" + text);
    if (isSign(text))
        box->body_ = box->getPart("node/spriteBody");
    else
        box->drawNumber(colorSet);
    return box;
}

// The file has a weight for one, two and three digits.
void Box::drawNumber(size_t colorSet)
{
    size_t digits = std::clamp<size_t>(text_.size(), 1, 3);
    for (size_t i : {1, 2, 3}) getPart("node_" + std::to_string(i))->setVisible(i == digits);
    std::string weight = "node_" + std::to_string(digits) + "/";
    body_ = getPart(weight + "spriteBody");
    body_->setColor(kColors[colorSet].body);
    getPart(weight + "spriteDark")->setColor(kColors[colorSet].dark);
    getPart(weight + "spriteBright")->setColor(kColors[colorSet].bright);
    Node* holder = getPart(weight + "nodeLabel");
    place(holder,
          HalvoGameLabel::create(text_, float(holder->getTag()), ParamManager::getInstance()->fontPath, Color::black),
          {});
}

bool Box::contains(Vec2 worldPoint) const
{
    return Rect({}, body_->getContentSize()).contains(body_->convertToNodeSpace(worldPoint));
}

void Box::wiggle()
{
    rest();
    std::vector<Action*> steps;
    for (float angle : {4.f, 0.f, -4.f, 0.f, 0.f, 4.f, 0.f, -4.f, 0.f}) steps.push_back(act::rotateTo(0.03f, angle));
    steps.push_back(act::delay(1));
    runAction(act::repeatForever(act::sequence(steps)));
}

void Box::rest()
{
    stopAllActions();
    setRotation(0);
}

void Box::glideToSlot()
{
    Action* glide = act::moveTo(0.1f, slot->getPosition());
    glide->setTag(kGlide);
    runAction(glide);
}

bool Box::isGliding() const
{
    return getActionByTag(kGlide) != nullptr;
}

} // namespace HalvoGameCommon::RazozaridIvuvevuve
