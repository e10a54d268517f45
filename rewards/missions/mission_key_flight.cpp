#include "rewards/missions/mission_key_flight.h"

#include "audio/play_sound.h"
#include "engine/drawing/particles.h"
#include "menus/bars/title_bar2.h"
#include "ui/place.h"

static constexpr float kRise = 0.4f, kStay = 1.2f, kSink = 1.2f, kShrink = 0.4f, kTiny = 0.1f;

static void twinkle(Node* key)
{
    playSound("UISounds/Key_Awarded.mp3");
    if (auto* sparks = ParticleSystem::create("missions/twinkle.plist"))
        place(key, sparks, getMiddle(key))->runAction(act::sequence({act::delay(kStay + kSink), act::removeSelf()}));
}

void showMissionKey(Node* parent, Vec2 box, TitleBar2* bar, std::function<void()> leaving)
{
    Size window = Director::getInstance()->getWinSize();
    Vec2 low(window.width / 2, box.y), high = low + Vec2(0, window.height * 0.2f);
    auto add = [&](const std::string& name) {
        return place(parent, Sprite::create("missions/mission_image_key" + name + ".png"), box);
    };
    auto riseAndSink = [&] {
        return act::sequence({act::moveTo(kRise, high), act::delay(kStay), act::moveTo(kSink, low)});
    };

    for (auto [name, turn] : {std::pair("_effect01", 0.f), {"_effect02", 90.f}, {"_effect03", -90.f}})
        add(name)->runAction(act::sequence({act::spawn({riseAndSink(), act::rotateBy(kRise + kStay + kSink, turn)}),
                                            act::scaleTo(kShrink, kTiny), act::removeSelf()}));

    Node* key = add("");
    key->setName("key");
    key->setScale(kTiny);
    key->runAction(act::sequence({act::scaleTo(kRise, 1), act::call([key] { twinkle(key); })}));
    key->runAction(act::sequence({
        riseAndSink(),
        act::delay(kShrink),
        act::call(std::move(leaving)),
        act::delay(0.4f),
        act::spawn({act::moveTo(0.4f, bar->getKeyWorldPosition()), act::scaleTo(0.4f, kTiny)}),
        act::call([bar] { bar->enterKey(); }),
        act::removeSelf(),
    }));
}
