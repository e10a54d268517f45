#include "games/patterns/little_farm/animal_panel.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::LittleFarm
{

using Stagecraft::addSprite;

bool AnimalPanel::init()
{
    front_ = Sprite::create(getImagePath("card_bg.png"));
    setContentSize(front_->getContentSize());
    if (!VeskControl::init()) return false;
    place(this, front_, getMiddle(this));
    faces_ = place(front_, Node::create(), getMiddle(this));
    back_ = addSprite(this, "lf_card_back.png", getMiddle(this));
    back_->setVisible(false);
    return true;
}

void AnimalPanel::setAnimals(const Animals& animals)
{
    // From the middle, in tenths of the card. The fewer faces, the larger.
    struct Layout {
        float scale;
        std::vector<Vec2> places;
    };
    static const Layout layouts[] = {{1, {{0, 0}}},
                                     {0.72f, {{-2, 0}, {2, 0}}},
                                     {0.72f, {{-2, -2}, {2, -2}, {0, 2}}},
                                     {0.72f, {{-2, -2}, {2, -2}, {-2, 2}, {2, 2}}},
                                     {0.6f, {{-3, -3}, {3, -3}, {0, 0}, {-3, 3}, {3, 3}}},
                                     {0.55f, {{-2, -3}, {2, -3}, {-2, 0}, {2, 0}, {-2, 3}, {2, 3}}},
                                     {0.55f, {{-2, -3}, {2, -3}, {-3, 0}, {0, 0}, {3, 0}, {-2, 3}, {2, 3}}}};
    faces_->removeAllChildren();
    if (animals.empty()) return;
    const auto& [scale, places] = layouts[std::min(animals.size(), std::size(layouts)) - 1];
    Size tenth = getContentSize() / 10;
    for (size_t i = 0; i < places.size(); ++i) {
        auto* face = Sprite::create(getImagePath("card_animal_face_" + getImageName(animals[i]) + "_normal.png"));
        place(faces_, face, {places[i].x * tenth.width, places[i].y * tenth.height})->setScale(scale);
    }
}

void AnimalPanel::shake()
{
    runAction(
        act::repeat(act::sequence({act::rotateTo(0.04f, 5), act::rotateTo(0.08f, -5), act::rotateTo(0.04f, 0)}), 2));
}

void AnimalPanel::check()
{
    addSprite(faces_, "mc_green_check.png", {});
}

void AnimalPanel::flip()
{
    constexpr float kHalfTurn = 0.15f;
    front_->runAction(act::sequence({act::scaleTo(kHalfTurn, 0, 1), act::hide()}));
    back_->setScale(0, 1);
    back_->runAction(act::sequence({act::delay(kHalfTurn), act::show(), act::scaleTo(kHalfTurn, 1)}));
}

} // namespace HalvoGameCommon::LittleFarm
