#include "games/arithmetic/feeding_time/leaf.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::DizedaVezod
{

static Label* createWriting(std::string text)
{
    constexpr float kFontSize = 170, kOutline = 9;
    constexpr Color kDarkGreen{20, 100, 60};
    SimpleUtil::replaceAll(text, "x", "×");
    SimpleUtil::replaceAll(text, "-", "−");
    auto* label = HalvoGameLabel::create(text, kFontSize, HalvoFontManager::getInstance()->getHalvoRoundedNumberFont(),
                                         Color::white);
    label->setOutline(kDarkGreen, kOutline);
    return label;
}

bool Leaf::init(const ObjectData& side, int fruit)
{
    constexpr Vec2 kWriting{0, 100};
    constexpr float kLoneNumber = 1.5f;
    bool hasFruit = side.kind == ObjectData::Kind::object;
    EditorFigure::init(getImagePath("topleaf_" + std::to_string(hasFruit ? side.amount : 1) + ".csb"));

    Node* top = getPart("nodeObject");
    if (hasFruit) {
        std::string picture = getImagePath("object/fruit_" + std::to_string(fruit) + ".png");
        for (const auto& spot : std::vector(top->getChildren()))
            food_.push_back(place(top, Sprite::create(picture), spot->getPosition()));
    } else {
        food_.push_back(place(top, createWriting(side.getText()), kWriting));
    }
    if (side.kind == ObjectData::Kind::number) foodScale_ = kLoneNumber;
    for (Node* food : food_) food->setScale(0);
    play("up");
    return true;
}

void Leaf::showFood()
{
    for (Node* food : food_)
        food->runAction(act::sequence({act::scaleTo(0.1f, foodScale_ + 0.2f), act::scaleTo(0.1f, foodScale_)}));
}

void Leaf::feed(Vec2 mouth, float seconds, float lastScale)
{
    for (Node* food : std::exchange(food_, {})) {
        food->setGlobalZOrder(1);
        Action* fly = act::moveTo(seconds, food->getParent()->convertToNodeSpace(mouth));
        food->runAction(act::sequence({act::spawn({fly, act::scaleBy(seconds, lastScale)}), act::removeSelf()}));
    }
}

} // namespace HalvoGameCommon::DizedaVezod
