#include "menus/free_choice/level_choice_scene.h"

#include <algorithm>
#include <numeric>

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/on_off_switch.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_manager_cc.h"

static constexpr Color kBandColors[] = {
    {86, 240, 230}, palette::green, {255, 204, 36}, {255, 121, 82}, {192, 142, 255}};
static constexpr int kBands = int(std::size(kBandColors));
static constexpr float kLevelSide = 84, kBounce = 60;

struct LevelGrid {
    int inARow;
    Vec2 step;
    float scale; // of a button
};
static constexpr LevelGrid kGrid{10, {134, 122}, 1.25f}, kPhoneGrid{8, {168, 144}, 1.5f}; // large enough for a finger

static const LevelGrid& getGrid()
{
    return AppController::getInstance()->isThisPhone() ? kPhoneGrid : kGrid;
}

static Sprite* createPart(const std::string& name)
{
    return Sprite::create("FreeChoice/freechoice_" + name + ".png");
}

static std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskFontName();
}

static Label* createLevelLabel(const std::string& gameName, int level)
{
    static const char* const kCalendar[] = {"Week", "Year", "Jan", "Feb", "Mar", "Apr", "May",
                                            "Jun",  "Jul",  "Aug", "Sep", "Oct", "Nov", "Dec"};
    bool named = gameName == "DaysAndWeeks" && level <= int(std::size(kCalendar));
    std::string text = named ? getAppText(kCalendar[level - 1]) : std::to_string(level);
    float size = !named ? 42 : level <= 2 ? 26 : 30;
    return VeskLabel::createLabelToFitWidth(text, size, {kLevelSide - 6, kLevelSide}, getFont(), palette::ink);
}

LevelChoiceScene* LevelChoiceScene::create(VeskGameInfoCC* game, std::function<void()> closed)
{
    return make<LevelChoiceScene>(game, std::move(closed));
}

// --- The panel

bool LevelChoiceScene::init(VeskGameInfoCC* game, std::function<void()> closed)
{
    if (!Layer::init()) return false;
    gameInfo_ = game;
    closedCallback_ = std::move(closed);
    addChild(ColorLayer::create({0, 0, 0, 100}), -1);
    listenOutside();

    panel_ = place(this, createPart("popup_bg"), {getMiddle(this).x, getContentSize().height}, anchor::middle, 1);
    panel_->setName("tallie");
    constexpr float kBeyond = 250; // twice what the close button stands out
    panel_->setScale(getPhoneScale({panel_->getContentSize().width, panel_->getContentSize().height + kBeyond}));
    auto* close = VeskButtonCC::createImageButton("FreeChoice/freechoice_popup_button_close.png");
    close->setName("close");
    close->addPressedBlock([this] { backKeyPressed(); });
    place(panel_, close, Vec2(panel_->getContentSize()) + Vec2(-120, 40), anchor::middle, -1);

    addDescription();
    addLevels();
    addEffects();
    addStartButton();
    addLegs();

    addClearMarks();
    int highest =
        int(levels_.rend() - std::find_if(levels_.rbegin(), levels_.rend(), [](auto& l) { return l.marked; }));
    int last = AppController::getInstance()->getCurrentFreechoiceGameLevel(game->gameName);
    setCurrentLevel(last < highest ? last : highest + 1);
    return true;
}

void LevelChoiceScene::listenOutside()
{
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    listener->onTouchEnded = [this](Touch* touch) {
        if (!panel_->getBoundingBox().contains(convertToNodeSpace(touch->getLocation()))) backKeyPressed();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void LevelChoiceScene::addDescription()
{
    constexpr float kTextWidth = 840;
    float top = panel_->getContentSize().height;
    auto* frame = place(panel_, createPart("popup_image_character-frame"), {60, top - 40}, anchor::topLeft, 1);
    place(frame, createPart("image_zivazor_eyes"), {176, frame->getContentSize().height - 28});
    if (Sprite* thumbnail = Sprite::createIfExists(gameInfo_->freeChoiceThumbnail))
        place(panel_, thumbnail, frame->getBoundingBox().center() + Vec2(0, 4));

    Vec2 start(frame->getContentSize().width + 100, top - 114);
    place(panel_,
          VeskLabel::createLabelToFitWidth(gameInfo_->title, 100, {kTextWidth, 140},
                                           VeskFontManager::getInstance()->getVeskExtraBoldFontName(), {255, 249, 184}),
          start, anchor::left);
    place(panel_,
          VeskLabel::createLabelMultiline(gameInfo_->description, 36, {kTextWidth, 600}, getFont(), {0, 0, 0, 190}),
          start - Vec2(0, 70), anchor::topLeft);
    if (AppController::getInstance()->showDebug() && gameInfo_->gameName == "DezoRurozir")
        addTestingSwitch(start - Vec2(0, 270));
}

void LevelChoiceScene::addTestingSwitch(Vec2 position)
{
    auto* button =
        createOnOffSwitch(AppKVSManager::isAutomatedTestingEnabled(), AppKVSManager::setAutomatedTestingEnabled);
    place(panel_, button, position, anchor::left);
    place(button, VeskLabel::createLabelMultiline("Automated Testing", 36, {}, getFont(), {0, 0, 0, 127}), {177, 41},
          anchor::left);
}

void LevelChoiceScene::addLevels()
{
    const std::vector<int>& bands = gameInfo_->levelBands;
    int total = std::accumulate(bands.begin(), bands.end(), 0);
    auto [inARow, step, scale] = getGrid();
    Vec2 first = getMiddle(panel_) +
                 Vec2(-float(std::min(total, inARow) - 1) * step.x / 2, float((total - 1) / inARow) * step.y / 2 - 72);
    for (int band = 0; band < std::min(int(bands.size()), kBands); ++band) {
        for (int i = 0; i < bands[size_t(band)]; ++i) {
            int index = int(levels_.size()), level = index + 1;
            auto* button = RoundedButton::create({kLevelSide, kLevelSide}, kLevelSide / 2, kBandColors[band]);
            button->setName("level" + std::to_string(level));
            Label* label = createLevelLabel(gameInfo_->gameName, level);
            label->setPosition(getMiddle(button));
            button->setLabel(label);
            button->touchUpInsideBlock = [this, level] { startGame(level); };
            Vec2 offset(float(index % inARow) * step.x, -float(index / inARow) * step.y);
            place(panel_, button, first + offset, anchor::middle, 1)->setScale(scale);
            levels_.push_back({button, band});
        }
    }
}

void LevelChoiceScene::addEffects()
{
    effects_ = place(panel_, Node::create(), {0, 0});
    effects_->setName("currentLevel");
    effects_->setScale(0);
    for (auto [ring, seconds] : {std::pair{"03", 42.f}, {"02", 23.f}, {"01", 19.f}})
        place(effects_, createPart(std::string("level_select_effect") + ring), {0, 0})
            ->runAction(act::repeatForever(act::rotateBy(seconds, 360)));
}

void LevelChoiceScene::addStartButton()
{
    auto* button = VeskShiftButtonCC::create({642, 240}, 10, 7, palette::green, palette::darkInk, palette::ink);
    button->setName("start");
    button->setTitle(getAppText("[button]START"), getFont(), 116, palette::ink);
    button->addPressedCallback([this] { startGame(currentLevel_); });
    place(panel_, button, {getMiddle(panel_).x, 160});
}

void LevelChoiceScene::addLegs()
{
    legs_ = place(panel_, Node::create(), getMiddle(panel_), anchor::middle, -1);
    legs_->setContentSize(panel_->getContentSize());
    place(legs_, Sprite::create("menu_ui/result_image_leg_left.png"), {20, 20});
    place(legs_, Sprite::create("menu_ui/result_image_leg_right.png"), {panel_->getContentSize().width - 20, 20});
}

// --- Levels

bool LevelChoiceScene::addClearMarks()
{
    bool added = false;
    for (size_t i = 0; i < levels_.size(); ++i) {
        Level& level = levels_[i];
        if (level.marked || !UserManagerCC::getInstance()->isFreechoiceCleared(gameInfo_->gameName, int(i) + 1))
            continue;
        auto* mark = createPart("level_select_success_mark");
        mark->setName("mark" + std::to_string(i + 1));
        place(level.button, mark, {kLevelSide / 2, kLevelSide - 4}, anchor::middle, 10);
        added = level.marked = true;
    }
    return added;
}

void LevelChoiceScene::setCurrentLevel(int level)
{
    level = std::max(1, std::min(level, int(levels_.size())));
    if (std::exchange(currentLevel_, level) == level || levels_.empty()) return;
    for (Level& each : levels_) each.button->removeBackgroundImage();

    const Level& current = levels_[size_t(level - 1)];
    bool outer = current.band == 0 || current.band == kBands - 1;
    current.button->setBackgroundImage(createPart(outer ? "level_recommend_pre" : "level_recommend_common"));
    effects_->stopAllActions();
    effects_->setScale(0);
    effects_->setPosition(current.button->getPosition());
    effects_->runAction(act::sequence({act::delay(0.15f), ease::backOut(act::scaleTo(0.25f, getGrid().scale))}));
}

void LevelChoiceScene::checkMaxLevelUpdate()
{
    // The result can lead on from level to level, so several may have been won.
    if (!addClearMarks()) return;
    auto next = std::find_if(levels_.begin() + currentLevel_ - 1, levels_.end(), [](auto& l) { return !l.marked; });
    if (next == levels_.end()) return;
    playSound("UI_StarAdded.mp3");
    setCurrentLevel(int(next - levels_.begin()) + 1);
}

void LevelChoiceScene::startGame(int level)
{
    if (!isChoosing_) return;
    isChoosing_ = false;
    GameSoundManager::shared()->playGeneralSelectEffect();
    AppController::getInstance()->setBackKeyEnabled(false);
    setCurrentLevel(level);
    VeskAnalytics::trackEvent("vmFreechoiceGameSelect",
                              ValueMap{{"gameName", Value(gameInfo_->gameName)}, {"level", Value(level)}});
    scheduleOnce([this, level](float) { AppController::getInstance()->startGame(gameInfo_, level); }, 0.3f, "start");
    scheduleOnce([this](float) { isChoosing_ = true; }, 1.5f, "choose"); // should the game not start
}

// --- Coming and going

void LevelChoiceScene::onEnter()
{
    Layer::onEnter();
    Analytics::SetCurrentScreen("LevelChoiceScene", "LevelChoiceScene");
    if (!isScheduled("choose")) return;
    unschedule("choose");
    isChoosing_ = true;
}

// Else they stay on the ground while the panel bounces.
void LevelChoiceScene::carryLegs(bool carried)
{
    Ref<Node> keep = legs_;
    legs_->removeFromParent();
    if (carried)
        place(panel_, legs_, getMiddle(panel_), anchor::middle, -1)->setScale(1);
    else
        place(this, legs_, getMiddle(this))->setScale(panel_->getScale());
}

void LevelChoiceScene::startLandAnimation()
{
    panel_->runAction(act::sequence({act::moveTo(0.05f, getMiddle(this)), act::call([this] {
                                         carryLegs(false);
                                         playSound("UI_NormalClick.mp3");
                                     }),
                                     act::moveBy(0.1f, {0, -kBounce}), act::moveBy(0.1f, {0, kBounce}),
                                     act::call([this] { isChoosing_ = true; })}));
}

void LevelChoiceScene::backKeyPressed()
{
    if (!isChoosing_ || AppController::getInstance()->getIsInGame()) return;
    isChoosing_ = false;
    leaveParentModal();
    playSound("UI_GameCancel.mp3");
    panel_->runAction(act::sequence(
        {act::moveBy(0.05f, {0, -kBounce}), act::moveBy(0.05f, {0, kBounce}), act::call([this] { carryLegs(true); }),
         act::moveTo(0.08f, {getMiddle(this).x, getContentSize().height}), act::call(closedCallback_)}));
}
