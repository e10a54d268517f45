#include "games/shapes/shape_matching/shape_matching_card.h"

#include "app/halvo_game_controller.h"
#include "engine/drawing/particles.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::ShapeMatching
{

using namespace Stagecraft;

static constexpr Color kInk{122, 63, 16};
static constexpr float kPictureScale = 0.8f, kShineScale = 1.8f;
static constexpr Vec2 kFace{0, 13}, kNumber{0, 37}, kWord{0, -144}; // from the card's middle

std::string getShapeName(const std::string& shape)
{
    return HalvoGameController::getInstance()->getStringForKey(getSetting("key_shape_" + shape));
}

static bool isPlural(int count)
{
    return count != 1 && (count != 0 || ParamManager::getInstance()->options.language != "fr");
}

ShapeMatchingCard* ShapeMatchingCard::create(const CardInfo& info)
{
    return make<ShapeMatchingCard>(info);
}

bool ShapeMatchingCard::init(const CardInfo& info)
{
    if (!Draggable::init()) return false;
    shape_ = info.shape;
    setContentSize(addSprite(this, "matching_shape_cardbg_new.png", {}, anchor::bottomLeft)->getContentSize());
    setCascadeOpacity(true);
    if (SimpleUtil::contains(info.content, ".png")) {
        Sprite* picture = addSprite(this, info.content, getMiddle(this) + kFace);
        picture->setRotation(float(info.rotation));
        picture->setScale(info.scale * kPictureScale);
    } else if (SimpleUtil::contains(info.content, "Face")) {
        addCount(info.content, "face");
    } else if (SimpleUtil::contains(info.content, "Side")) {
        addCount(info.content, "side");
    } else {
        addName();
    }
    createShiningParticle();
    return true;
}

void ShapeMatchingCard::addCount(const std::string& content, const std::string& thing)
{
    int count = std::atoi(content.c_str());
    addSprite(this, "matchinggame_numbers_type1_" + std::to_string(count) + ".png", getMiddle(this) + kNumber)
        ->setScale(kPictureScale);
    std::string key = getSetting("key_" + thing + (isPlural(count) ? "s" : ""));
    place(this, createCaption(key, 72, kInk, {getContentSize().width - 60, 100}), getMiddle(this) + kWord);
}

void ShapeMatchingCard::addName()
{
    std::string name = getShapeName(shape_);
    std::ranges::replace(name, ' ', '\n');
    auto* label = createCaption(name, 90, kInk, {getContentSize().width - 90, 300}, {.minimumSizeRatio = 0.6f});
    place(this, label, getMiddle(this) + kFace);
}

void ShapeMatchingCard::createShiningParticle()
{
    for (std::string kind : {"blur", "circle", "star"}) {
        auto* particles = ParticleSystem::create(getImagePath("shining_particle_" + kind + ".plist"));
        if (!particles) continue;
        particles->setScale(kShineScale);
        shine_.push_back(place(this, particles, getMiddle(this)));
    }
    stopParticle();
}

void ShapeMatchingCard::setLinked(bool linked)
{
    linked_ = linked;
    for (ParticleSystem* particles : shine_) linked ? particles->start() : particles->stop();
    if (!linked && !isHeld()) runAction(ease::elasticOut(act::scaleTo(0.3f, 1)));
}

void ShapeMatchingCard::stopParticle()
{
    for (ParticleSystem* particles : shine_) particles->stop();
}

} // namespace HalvoGameCommon::ShapeMatching
