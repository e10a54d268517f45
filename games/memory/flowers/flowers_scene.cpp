#include "games/memory/flowers/flowers_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/stagecraft.h"
#include "games/memory/common/game_files.h"
#include "games/memory/flowers/flower_bed.h"
#include "games/memory/flowers/flower_object.h"

namespace HalvoGameCommon::Flowers
{

static const KitGame<FlowersScene> flowers("Flowers");

static void sayPrompt()
{
    const auto* params = ParamManager::getInstance();
    std::string file = params->productId == "davadade"
                           ? Memory::getVoiceFile("flowers_voc_touch", params->options.language)
                           : "flowers_voc_touch.mp3";
    HalvoGameSoundManager::getInstance()->playEffectSound(getVoicePath(file));
}

bool FlowersScene::init()
{
    if (!HalvoGameScene::init()) return false;
    affordanceInterval_ = getAffordanceInterval();
    idle_ = Memory::TickTimer::addTo(this, [this](float seconds) { nonPlayingTimer(seconds); });
    Memory::GameFiles::ofKitGame().addBackground(this, "corsi_flower_bg.png");
    bed_ = place(this, make<FlowerBed>(), Vec2(Director::getInstance()->getWinSize()) / 2);
    bed_->onPrompt = sayPrompt;
    bed_->onOpened = [this] { idle_->start(); };
    bed_->onTapped = [this](BedObject*, FlowerBed::Tap) { idle_->reset(); };
    bed_->onFull = [this] { idle_->stop(); };
    bed_->onJudged = [this](bool isRight) { isRight ? onSolve() : onMiss(); };
    return true;
}

size_t FlowersScene::loadProblems()
{
    problems_ = generateProblems(getLevel());
    return problems_.size();
}

void FlowersScene::setProblem()
{
    std::vector<BedObject*> sequence;
    for (const ObjectInfo& info : problems_.front().objects) {
        auto* object = make<FlowerObject>(info);
        object->setName("flower" + std::to_string(bed_->getObjects().size() + 1));
        bed_->add(object, info.position);
        if (info.isInSequence) sequence.push_back(object);
    }
    bed_->present(sequence);
}

void FlowersScene::nonPlayingTimer(float seconds)
{
    if (!bed_->isPulsing() && seconds >= affordanceInterval_) bed_->startAffordance(affordanceInterval_);
}

bool FlowersScene::showHint()
{
    idle_->isPaused = true;
    bed_->stopAffordance();
    return false;
}

void FlowersScene::hideHint()
{
    idle_->isPaused = false;
    idle_->reset();
}

void FlowersScene::onSolve()
{
    for (BedObject* object : bed_->getObjects()) object->onSuccess();
    win();
}

void FlowersScene::onMiss()
{
    lose();
    playEffect("snd_flower_fail.mp3");
}

} // namespace HalvoGameCommon::Flowers
