#pragma once

#include <functional>
#include <string>
#include <vector>

class ProblemBank;
class VeskGameScene;

namespace HalvoGameCommon
{
struct HalvoGameVariantInfo;
}

// The tabs of free choice.
enum class GameChoiceGroupEnum {
    counting,
    basicOperation,
    advancedOperation,
    reasoning,
    time,
    geometry,
    measurement,
    concepts,
    notOffered
};

// The categories of brain-power games.
enum class GameThinkingGroupEnum { none, shapes, logic, memory };

// A game of the catalogue.
class VeskGameInfoCC
{
public:
    bool isSupportedLang() const; // it can be played in the app's language
    bool canPlay() const { return (variantInfo || sceneFactory) && isSupportedLang(); } // and this build has it

    std::string gameName, gameKey, title, description; // the last two in the app's language
    std::string freeChoiceThumbnail, thinkingThumbnail, missionThumbnail, challengeThumbnail;
    std::string promptSound; // says in English what to do; may be empty

    std::vector<int> supportedLanguages;               // LanguageManager's types; empty: all
    std::function<void(VeskGameInfoCC*)> localizeHook; // runs whenever the language has changed

    // A kit game has a variant, one of the app's own games the two factories.
    HalvoGameCommon::HalvoGameVariantInfo* variantInfo = nullptr;
    std::function<VeskGameScene*()> sceneFactory;
    std::function<ProblemBank*()> problemBankFactory; // the caller owns the bank

    std::vector<int> levelBands; // how many levels each difficulty has
    int totalLevels = 0;

    bool isMonsterGame = false; // the monster quiz
    bool isThinkingGame = false, isLearningReadiness = false;
    bool isNew = false, isUpdated = false;
    bool needsAnswerPad = false, answerPadBeside = false; // beside: the pad has half of the screen
    bool needsPhysics = false;
    bool hintAfterMiss = true, failEffectOnMiss = true, successEffectOnSolve = true;

    GameChoiceGroupEnum choiceGroup = GameChoiceGroupEnum::notOffered;
    GameThinkingGroupEnum thinkingGroup = GameThinkingGroupEnum::none;
};
