#include "games/number/missing_number/egg.h"

#include "audio/halvo_game_sound_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "games/number/common/number_game_scene.h"
#include "games/number/common/sounds.h"
#include "games/number/missing_number/resources.h"
#include "ui/place.h"

namespace MissingNumber
{

using namespace NumberGames;

static const std::string kSounds = "Sounds/CommonSounds/";
static constexpr Size kEgg{330, 430};
static constexpr Vec2 kFoot{kEgg.width / 2, 0}, kBelly{kEgg.width / 2, 170};
static constexpr float kFontSize = 130, kMarkSize = 108, kSlotOverlap = 17, kSlotInset = 20, kCardInSlot = 0.85f;
static constexpr Color kInk{115, 48, 34};

std::string getCardPicture(bool forDigit)
{
    return kImages + (forDigit ? "block_bg.png" : "block3_bg.png");
}

static std::string getSlotPicture(const std::string& text, bool lit)
{
    return kImages + (text.size() == 1 ? "Aslot" : "Aslot3") + (lit ? "_highlight.png" : ".png");
}

static Rect getWorldBox(const Node* node, float inset)
{
    Size size = node->getContentSize();
    return node->getNodeToWorldTransform().bounds({inset, inset, size.width - 2 * inset, size.height - 2 * inset});
}

bool Egg::init(const std::string& text, const Problem& problem)
{
    bool question = text == "?";
    number_ = VeskUtil::stoi(question ? problem.answer : text);
    look_ = randomInt(1, 2);
    setContentSize(kEgg);
    halo_ = place(this, Sprite::create(kImages + "eggQ_highlight.png"), getMiddle(this), anchor::middle, -2);
    shell_ = addSkeleton("egg", kFoot, 0);
    playShell("normal");
    leftGleam_ = place(this, Sprite::create(kImages + "egg_highlight.png"), getMiddle(this));
    rightGleam_ = place(this, Sprite::create(kImages + "egg_highlight.png"), getMiddle(this));
    leftGleam_->setFlippedX(true);
    setEggReflection(Reflection::none);

    label_ = place(this, createNumerals(std::to_string(number_), kFontSize, kInk), kBelly);
    label_->setVisible(!question);
    if (question) addSlots(problem.getSlotTexts());
    return true;
}

Skeleton* Egg::addSkeleton(const std::string& name, Vec2 position, int z)
{
    std::string file = kImages + "missingnumber_" + name + "_effect";
    return place(this, SpineUtil::createSkeletonAnimation(file + ".json", file + ".atlas"), position, anchor::middle,
                 z);
}

// --- The answer

void Egg::addSlots(const std::vector<std::string>& texts)
{
    for (const std::string& text : texts) {
        auto* picture = Sprite::create(getSlotPicture(text, false));
        float pitch = picture->getContentSize().width - kSlotOverlap;
        float fromMiddle = float(slots_.size()) - float(texts.size() - 1) / 2;
        place(this, picture, kBelly + Vec2(fromMiddle * pitch, 0))->setName("slot" + std::to_string(slots_.size() + 1));
        place(picture, createNumerals("?", kMarkSize, kInk), getMiddle(picture));

        auto* card = NumberCard::create(text, getCardPicture(text.size() == 1), kCardInk);
        card->setScale(kCardInSlot);
        card->setVisible(false);
        slots_.push_back({picture, place(picture, card, getMiddle(picture))});
    }
}

const Egg::Slot* Egg::getOpenSlot() const
{
    auto found = std::ranges::find(slots_, false, &Slot::isFilled);
    return found == slots_.end() ? nullptr : &*found;
}

const Egg::Slot* Egg::findOpenSlotUnder(const Node* card) const
{
    Rect box = getWorldBox(card, 0);
    auto getDistance = [&](const Slot& slot) { return getWorldBox(slot.picture, 0).center().distance(box.center()); };
    const Slot* nearest = nullptr;
    for (const Slot& slot : slots_) {
        if (slot.isFilled() || !getWorldBox(slot.picture, kSlotInset).intersects(box)) continue;
        if (!nearest || getDistance(slot) < getDistance(*nearest)) nearest = &slot;
    }
    return nearest;
}

void Egg::highlight(const Slot* lit)
{
    for (const Slot& slot : slots_)
        slot.picture->setTexture(getSlotPicture(slot.card->getNumberString(), &slot == lit));
}

void Egg::showNumberString()
{
    for (const Slot& slot : slots_) slot.picture->setVisible(false);
    label_->setVisible(true);
}

// --- Light and motion

void Egg::setEggReflection(Reflection reflection)
{
    halo_->setVisible(reflection == Reflection::all);
    leftGleam_->setVisible(reflection == Reflection::all || reflection == Reflection::left);
    rightGleam_->setVisible(reflection == Reflection::all || reflection == Reflection::right);
}

void Egg::playShell(const std::string& animation)
{
    shell_->setAnimation(0, "egg" + std::to_string(look_) + "_" + animation, false);
}

void Egg::startJumpAnimation(Jump jump, int index, float delay, std::function<void()> started)
{
    stopAllActions(); // a quick child has answered before this egg's turn to speak
    runAfter(this, delay, [=, this] {
        if (jump != Jump::number)
            playSound(kSounds + (jump == Jump::doll ? "pattern_doll_" : "pattern_flag_") + std::to_string(index + 1) +
                      ".mp3");
        else if (isQuestion())
            playSound(kSounds + "tokenappear.mp3");
        else
            HalvoGameCommon::HalvoGameSoundManager::getInstance()->cardinalNumber(number_);
        playShell("shake");
        if (started) started();
    });
}

void Egg::startExplosionAnimation(std::function<void()> done)
{
    playShell("hatch");
    runAfter(this, 1.33f, [this, done] {
        playSound(kSounds + "Ferris_SlotLock.mp3");
        addSkeleton("bird", kFoot, -1)->setAnimation(0, "bird" + std::to_string(randomInt(1, 3)) + "_hello", false);
        addSkeleton("clear", getMiddle(this), 2)->setAnimation(0, "seq", false);
        runAfter(this, 1.3f, done);
    });
}

} // namespace MissingNumber
