/*
 * Builds a layer of pulsing sparkles and flying confetti over a given area. create places both and
 * starts the updates; update then moves the confetti frame by frame, and takes the whole layer
 * away when none of it is inside the area.
 */
#include "practice/result/practice_celebration.h"

#include "foundation/format_text.h"
#include "ui/place.h"

static const std::string kPictures = "practice_system/challenge_image_game-result_effect_particle-";

PracticeCelebration* PracticeCelebration::create(Size area, int trophies)
{
    constexpr Vec2 kSparkles[] = {{-408, -276}, {-153, -420}, {101, -460}, {155, -196}, {364, -408}};
    constexpr int kBits = 100;
    auto* all = make<PracticeCelebration>();
    all->setContentSize(area);
    Vec2 top(area.width / 2, area.height);

    // Two sparkles for each trophy while places last: 1 trophy gives 2, but 3 give 5 and not 6.
    for (int i = 0; i < std::min(2 * trophies, int(std::size(kSparkles))); ++i)
        place(all, Sprite::create(kPictures + (i % 3 == 0 ? "01.png" : "02.png")), top + kSparkles[i])
            ->runAction(act::repeatForever(act::sequence(
                {act::delay(0.1f * float(randomInt(0, 3))), act::scaleTo(0.5f, 1.5f), act::scaleTo(0.5f, 0.5f)})));
    for (int i = 0; i < kBits; ++i) {
        // The first 50 bits start left of the middle, the other 50 right of it, all below the top
        // edge.
        Vec2 from(randomFloat(300, 600) * (i < kBits / 2 ? -1.f : 1.f), -randomFloat(100, 300));
        auto* sprite = place(all, Sprite::create(kPictures + formatText("S%02d.png", randomInt(1, 10))), top + from);
        all->bits_.push_back({sprite, {randomFloat(-1000, 1000), -randomFloat(0, 800)}});
    }
    all->scheduleUpdate();
    return all;
}

void PracticeCelebration::update(float seconds)
{
    constexpr float kSinking = 4000;
    bool isAnyLeft = false;
    for (auto [sprite, velocity] : bits_) {
        sprite->setPosition(sprite->getPosition() + (velocity - Vec2(0, kSinking * seconds)) * seconds);
        sprite->setVisible(Rect({}, getContentSize()).contains(sprite->getPosition()));
        isAnyLeft |= sprite->isVisible();
    }
    // The sparkles repeat forever and end only here, as children of this node.
    if (!isAnyLeft) removeFromParent();
}
