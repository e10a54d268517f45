/*
 * Shows how a monster quiz ended on one panel, filled by init with either the jar or the gems,
 * depending on the game state. onEnter then starts the sound and the panel's drop. The stars are
 * not part of this: collectStars must be called separately, after init, because it puts them on
 * the panel.
 */
#include "rewards/monster_quiz_complete_scene.h"

#include <algorithm>

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "menus/star_count.h"
#include "rewards/monsters/monster_jar.h"
#include "tables/monster_information_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

static constexpr Size kPanel{1373, 1058};
// In the panel's own coordinates, counted from its lower left corner; the heights further down are
// offsets from it.
static constexpr Vec2 kMiddle{kPanel.width / 2, kPanel.height / 2};
static constexpr float kTextWidth = 0.8f * kPanel.width;

// The controller needs a responder with a game state by the time init runs, as both are
// dereferenced here.
static const VeskGameStateCC& getGameState()
{
    return *GameController::getInstance()->responder->gameState;
}

static VeskLabel* createText(const std::string& key, float size, Size box, const std::string& font)
{
    constexpr Color kInk{64, 64, 64};
    return VeskLabel::createLabelToFitWidth(getAppText(key), size, box, font, kInk, Align::center);
}

bool MonsterQuizCompleteScene::init()
{
    constexpr float kRadius = 140;
    constexpr Color kGold{249, 199, 23};
    if (!initOverlay()) return false;
    Size window = Director::getInstance()->getWinSize();
    panel_ = RoundedRect::create(kPanel, kRadius, kGold);
    // The panel waits at the window's top edge until onEnter runs the drop on it.
    place(this, panel_, {window.width / 2, window.height});

    addDoneButton();
    if (getGameState().isMonsterCaptured())
        setCapturedMonster();
    else
        setMissedMonster();
    return true;
}

void MonsterQuizCompleteScene::addDoneButton()
{
    constexpr Size kSize{416, 166};
    constexpr float kBorder = 5, kShift = 3, kFontSize = 84, kBelowMiddle = 312;
    auto* done = VeskShiftButtonCC::create(kSize, kBorder, kShift, palette::ink, palette::darkInk, palette::ink);
    done->setTitle(getAppText("DONE_childview"), VeskFontManager::getInstance()->getVeskFontName(), kFontSize,
                   {230, 230, 230});
    done->addPressedCallback([this] { pressDone(); });
    done->setName("done");
    place(panel_, done, kMiddle - Vec2(0, kBelowMiddle));
}

void MonsterQuizCompleteScene::setCapturedMonster()
{
    constexpr float kTitleSize = 125, kTitleTop = kMiddle.y + 70, kMessageTop = kMiddle.y - 115, kJarDepth = 0.3f;
    // This sprite is made only to be measured. If the picture were 500 high, the jar would sit 0.3
    // * 500 = 150 below the panel's top, at 908.
    float glow = Sprite::create("monster/monster_jar_effect01.png")->getContentSize().height;
    const auto* monster = AppController::getInstance()->currentMonster;
    place(panel_, MonsterJar::createForResult(monster ? monster->monsterId : ""),
          {kMiddle.x, kPanel.height - kJarDepth * glow});
    auto font = VeskFontManager::getInstance()->getVeskExtraBoldFontName();
    // Hung by its top edge, so a text of more lines grows downwards and its top stays in place.
    place(panel_, createText("Awesome", kTitleSize, {kTextWidth, 300}, font), {kMiddle.x, kTitleTop}, {0.5f, 1});
    addMessage("You got the monster", kMessageTop);
}

void MonsterQuizCompleteScene::setMissedMonster()
{
    constexpr float kTitleSize = 100, kTitle = kMiddle.y + 360, kLine = kMiddle.y + 220, kMessageTop = kMiddle.y - 30;
    auto font = VeskFontManager::getInstance()->getVeskExtraBoldFontName();
    place(panel_, createText("Good Job", kTitleSize, {800, 200}, font), {kMiddle.x, kTitle});
    auto* line = ColorLayer::create(palette::ink);
    line->setContentSize({kPanel.width / 2, 5});
    // Half as wide as the panel and starting at a quarter of it, the line ends up centred.
    place(panel_, line, {kPanel.width / 4, kLine}, {0, 0});
    addGems();
    addMessage("But you need more gems to capture the monster", kMessageTop);
}

// One a problem, lit when it was solved.
void MonsterQuizCompleteScene::addGems()
{
    constexpr float kGap = 5, kWidest = 950, kAboveMiddle = 80;
    auto* row = Node::create();
    row->setName("gems");
    // Starts one gap below zero so that the first gem lands at 0 and no gap is left over at the
    // end. Three gems 100 wide lie at 0, 105 and 210, and the width comes to 310.
    float width = -kGap;
    for (const auto& problem : getGameState().problemStates) {
        std::string look = problem->solved ? "on" : "off";
        auto* gem = Sprite::create("monster/monster_result_popup_gem_" + look + ".png");
        gem->setName("gem_" + look);
        place(row, gem, {width + kGap, 0}, {0, 0.5f});
        width += kGap + gem->getContentSize().width;
    }
    // Without problems the width is still -5, hence the lower limit of 0. The height can be 0
    // because the gems are anchored at half their height.
    row->setContentSize({std::max(width, 0.f), 0});
    // Shrinks a row wider than 950 to just that, for example by half at 1900; a narrower one keeps
    // its scale of 1.
    row->setScale(kWidest / std::max(width, kWidest));
    place(panel_, row, kMiddle + Vec2(0, kAboveMiddle));
}

void MonsterQuizCompleteScene::addMessage(const std::string& key, float top)
{
    constexpr float kFontSize = 60;
    auto font = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    place(panel_, createText(key, kFontSize, {kTextWidth, 200}, font), {kMiddle.x, top}, {0.5f, 1});
}

void MonsterQuizCompleteScene::onEnter()
{
    Node::onEnter();
    MusicManagerCC::getInstance()->fadeOutBGM();
    playSound("CommonSounds/SFX_LEVELCOMPLETE.mp3");
    panel_->runAction(createDrop());
}

// Starts the counter at the child's total and raises it by one for each star of the game, so the
// total read here is taken not to include them yet. The child's record is only read. Without a
// current child, counting starts at 0.
void MonsterQuizCompleteScene::collectStars()
{
    constexpr float kCounterHeight = 140, kDistance = 120, kEach = 0.1f, kGrow = 0.15f, kSettle = 0.1f;
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    int total = child ? child->user.numStars + child->user.numStarsOthers : 0;
    auto* counter =
        StarCount::create({kPanel.width, kCounterHeight}, {0, Director::getInstance()->getWinSize().height});
    counter->setStarNumber(total, false);
    addChild(counter);

    int count = AppController::getInstance()->getStarsCollected();
    for (int i = 0; i < count; ++i) {
        auto* star = Sprite::create("menu_ui/main_image_topbar_start.png");
        star->setName("star");
        star->setScale(0.01f);
        star->setVisible(false);
        // Three stars stand at -120, 0 and 120 from the middle.
        place(panel_, star, kMiddle + Vec2(kDistance * float(i - (count - 1) / 2), 0));
        // Each star starts 0.1 seconds after the one before. The third appears at 0.2 seconds, and
        // at 0.35, when it is largest, the counter shows the total plus 3. The number is worked
        // out beforehand for each star, so no step depends on what the counter shows.
        star->runAction(act::sequence({
            act::delay(kEach * float(i)),
            act::show(),
            act::scaleTo(kGrow, 1.1f),
            act::call([counter, shown = total + 1 + i] { counter->setStarNumber(shown, false); }),
            act::scaleTo(kSettle, 1),
            act::call([] { playSound("Game_StarAddedtoTop.mp3"); }),
        }));
    }
}
