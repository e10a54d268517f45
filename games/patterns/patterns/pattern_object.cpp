#include "games/patterns/patterns/pattern_object.h"

#include "gamekit/param_manager.h"
#include "gamekit/play_effect.h"
#include "gamekit/simple_util.h"
#include "gamekit/stagecraft.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/patterns/patterns/patterns_themes.h"

namespace HalvoGameCommon::Patterns
{

using Stagecraft::addSprite;
using Kind = Theme::Kind;

// --- Look

PatternObject* PatternObject::create(const Theme* theme, const std::string& value, const Look& look)
{
    return make<PatternObject>(theme, value, look);
}

PatternObject* PatternObject::createEngine(const Theme* train)
{
    return create(train, "", {"object_train_sorvantel.png"});
}

bool PatternObject::init(const Theme* theme, const std::string& value, const Look& look)
{
    theme_ = theme;
    rank_ = look.rank;
    Property property{.fontName = ParamManager::getInstance()->fontPath,
                      .fontSize = 70,
                      .fontColor = Color::white,
                      .normalImage = getImagePath(look.picture),
                      .titleVisible = theme->showsNumbers(),
                      .dropOnHover = true};
    drawWithProperty(
        value, property, [this] { lift(); }, {}, [this] { putDown(); }, [this] { fix(); }, [this] { onMissed(); });
    setEnable(false);
    addShadow(look.picture);
    if (theme->kind == Kind::train)
        addWheels();
    else
        setAnchorPoint(anchor::bottom);
    if (theme->showsNumbers()) placeTitle();
    return true;
}

// Dolls and flags of all colours share their shadows.
void PatternObject::addShadow(const std::string& picture)
{
    bool isTrain = theme_->kind == Kind::train;
    std::string name = isTrain ? "object_train.png" : picture;
    for (const char* set : {"_A", "_B", "_C"}) SimpleUtil::replaceAll(name, set, "_");
    SimpleUtil::replaceAll(name, ".png", "_shadow.png");
    Vec2 middle = getMiddle(this);
    shadow_ = addSprite(this, name, isTrain ? Vec2(middle.x - 10, 20) : middle, anchor::middle, -1);
}

void PatternObject::addWheels()
{
    bool isEngine = getTitle().empty();
    for (float x : {isEngine ? 40.f : 52.f, isEngine ? 95.f : 116.f, 180.f})
        wheels_.push_back(addSprite(getBackground(), "object_train_wheel.png", {x, 35}));
}

void PatternObject::placeTitle()
{
    constexpr Vec2 kOnFlag{123, 174};
    label_->setAnchorPoint(anchor::bottom);
    label_->setPosition(theme_->kind == Kind::flags ? kOnFlag : Vec2(getMiddle(this).x, float(7 * rank_ + 50)));
}

// --- In the hand

void PatternObject::lift()
{
    playEffect("pattern_" + theme_->handlingSound + "_touch.mp3");
    runAction(act::scaleTo(0.2f, 1.1f));
    shadow_->runAction(act::fadeOut(0.1f));
}

void PatternObject::putDown()
{
    runAction(act::scaleTo(0.2f, 1));
    shadow_->runAction(act::fadeIn(0.2f));
}

void PatternObject::fix()
{
    playEffect("pattern_" + theme_->handlingSound + (theme_->kind == Kind::train ? "_touch.mp3" : "_fix.mp3"));
    setEnable(false);
    onPlaced();
}

// --- In the finished row

void PatternObject::cheer()
{
    std::string note = theme_->showsNumbers() ? std::to_string(rank_) : SimpleUtil::stringToLower(getTitle());
    playEffect("pattern_" + theme_->cheerSound + "_" + note + ".mp3");
    theme_->showsNumbers() ? shake() : jump();
}

void PatternObject::jump()
{
    getBackground()->runAction(act::jumpBy(0.5f, {}, 50, 1));
    shadow_->runAction(act::sequence({act::spawn({act::scaleTo(0.25f, 1.2f, 1), act::fadeTo(0.25f, 90)}),
                                      act::spawn({act::scaleTo(0.25f, 1), act::fadeTo(0.25f, 255)})}));
}

void PatternObject::shake()
{
    std::vector<Action*> turns;
    for (float angle : {5.f, -5.f, 3.5f, -3.5f, 5.f, -5.f, 3.5f, -3.5f, 0.f})
        turns.push_back(act::rotateTo(0.07f, angle));
    runAction(act::sequence(turns));
}

void PatternObject::turnWheels(float seconds, float distance)
{
    constexpr float kDegreesAPoint = -180.f / 157;
    for (Node* wheel : wheels_) wheel->runAction(act::rotateBy(seconds, distance * kDegreesAPoint));
}

} // namespace HalvoGameCommon::Patterns
