#include "rewards/monsters/monster_jar.h"

#include "audio/play_sound.h"
#include "rewards/monsters/monster_figure.h"
#include "ui/run_after.h"

static constexpr float kTilt = 8;

static Sprite* addPicture(Node* parent, const std::string& name, Vec2 spot = {})
{
    auto* picture = Sprite::create("monster/monster_" + name + ".png");
    picture->setPosition(spot);
    parent->addChild(picture);
    return picture;
}

static void playCork()
{
    playSound("CommonSounds/BottleCapture2.mp3");
}

void MonsterJar::addRays(float turnSeconds)
{
    addPicture(this, "result_popup_effect_01")->runAction(act::repeatForever(act::rotateBy(turnSeconds, 360)));
    addPicture(this, "result_popup_effect_02")->runAction(act::repeatForever(act::rotateBy(turnSeconds, -360)));
}

void MonsterJar::addGlass(bool ropeOverGlow)
{
    constexpr Vec2 kRope{0, 240};
    if (ropeOverGlow) addPicture(this, "jar_effect03");
    addPicture(this, "jar_rope", kRope);
    if (!ropeOverGlow) addPicture(this, "jar_effect03");
    addPicture(this, "jar");
    setName("jar");
}

MonsterJar* MonsterJar::createForResult(const std::string& monsterId)
{
    constexpr float kTurnSeconds = 36;
    constexpr Vec2 kFeet{0, -150};
    auto* jar = make<MonsterJar>();
    jar->addRays(kTurnSeconds);
    jar->addGlass(false);
    Skeleton* figure = Monster::createFigure(monsterId, Monster::Skin::card);
    figure->setPosition(kFeet);
    jar->addChild(figure);
    Monster::startIdleCycle(figure);
    return jar;
}

Node* MonsterJar::addWigglingMonster(const std::string& category)
{
    constexpr Vec2 kPlace{-17, 10}, kLegs{0, -85}, kIcon{0, -22}, kBob{0, 10}, kSink{0, -30};
    auto* monster = Node::create();
    monster->setPosition(kPlace);
    monster->setRotation(kTilt);
    addChild(monster);
    Sprite* body = addPicture(monster, "map_body");
    addPicture(monster, "map_legs", kLegs);
    if (!category.empty()) {
        auto* icon = Sprite::create(Monster::getCategoryIconPath(category));
        icon->setPosition(Vec2(body->getContentSize().width / 2, body->getContentSize().height / 2) + kIcon);
        body->addChild(icon);
    }

    auto later = [monster](float delay, Action* move) { monster->runAction(act::sequence({act::delay(delay), move})); };
    later(0.5f, act::repeat(act::sequence({act::moveBy(0.5f, kBob), act::moveBy(0.5f, -kBob)}), 100));
    later(0.3f, act::repeat(act::sequence({act::rotateBy(0.3f, -2), act::rotateBy(0.3f, 2)}), 100));
    later(0.3f, ease::bounceInOut(act::moveBy(1, kSink)));
    return monster;
}

void MonsterJar::showOverScene(const std::string& category, std::function<void()> done)
{
    constexpr float kTurnSeconds = 10, kAboveScreen = 300;
    constexpr Vec2 kDown{0, -600}, kUp{0, 800}, kJolt{0, -50};
    Size window = Director::getInstance()->getWinSize();
    auto* jar = make<MonsterJar>();
    jar->addRays(kTurnSeconds);
    jar->addGlass(true);
    Node* monster = jar->addWigglingMonster(category);
    jar->setPosition(window.width / 2, window.height + kAboveScreen);
    Director::getInstance()->getRunningScene()->addChild(jar);

    playCork();
    runAfter(jar, 0.3f, playCork);
    jar->runAction(act::sequence({
        ease::bounceOut(act::moveBy(1, kDown)),
        act::delay(2),
        act::call([=] {
            monster->runAction(act::sequence({act::delay(0.5f), act::moveBy(0.2f, kJolt)}));
        }),
        ease::in(act::moveBy(1, kUp), 5),
        act::call([done] {
            if (done) done();
        }),
        act::removeSelf(),
    }));
}
