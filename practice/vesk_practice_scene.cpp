/*
 * Lays out a scrolling page of buttons under a fixed top bar, with a function handed to each
 * button for when it is pressed. Places are given in units of a page 2048 wide with y counted
 * downwards; addLarge() and addSmall() turn y round, and the scale of page_ does the rest. init()
 * must create page_ before the buttons are added. Buttons that open a practice get their function
 * from starter().
 */
#include "practice/vesk_practice_scene.h"

#include "app/app_controller.h"
#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/format_text.h"
#include "foundation/vesk_font_manager.h"
#include "practice/practice_manager.h"
#include "practice/problems/practice_files.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static constexpr float kBarHeight = 174, kPageHeight = 2165;
static constexpr Color kYellow{255, 198, 41};
// A key's place in the list gives the number on its button, the first being "day: 1", so moving a
// key renumbers the days.
static constexpr std::array kDays = {
    "Kinder_CC_count_one_more_less", "Kinder_OAT_add_sub_10_obj",    "Kinder_G_identidy_position",
    "Kinder_CC_count_numbers",       "Kinder_OAT_add_sub_10_wo_obj", "Kinder_PV_compose_numbers_teen",
    "Kinder_OAT_various_op_add_20",  "Kinder_OAT_various_op_sub_20", "First_MD_T_H_hour",
    "First_G_identify_2D_basic",     "Kinder_OAT_wordproblem_add",   "Kinder_OAT_wordproblem_sub"};

static AppController* app()
{
    return AppController::getInstance();
}

static std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskFontName();
}

static std::function<void()> starter(const std::string& key, const std::string& kind = "RegularPractice")
{
    // Holds copies of both strings, since it runs at a later press, when the caller's own may be
    // gone. Mode and challenge id are set first, so that they are in place when startPractice()
    // runs.
    return [key, kind] {
        app()->setCurrentGameMode(GameModeEnum::practice);
        PracticeManager::getInstance()->setCurrentChallengeId(key);
        app()->startPractice(key, kind);
    };
}

Scene* VeskPracticeScene::createScene()
{
    return createSceneWith(make<VeskPracticeScene>(), "VeskPracticeScene");
}

bool VeskPracticeScene::init()
{
    if (!VeskLayer::init()) return false;
    auto [width, height] = getContentSize();
    // At a width of 1024 the zoom is 0.5, and the page takes 2165 * 0.5 = 1082.5 of scrolling
    // height.
    zoom_ = width / 2048;
    addChild(ColorLayer::create({232, 232, 232}));

    auto* scroll = ScrollView::create();
    scroll->setContentSize({width, height - kBarHeight * zoom_});
    // The scroll view is not scaled itself, only page_ inside it, so its sizes carry the zoom.
    scroll->setInnerContainerSize({width, kPageHeight * zoom_});
    scroll->setBounceEnabled(true);
    addChild(scroll);
    // The page's origin lies at the top of the scrolled area, so what stands on it has a negative
    // y.
    page_ = place(scroll, Node::create(), {0, kPageHeight * zoom_});
    page_->setScale(zoom_);

    addTopBar();
    addPractices();
    addLevelTests();
    return true;
}

void VeskPracticeScene::addTopBar()
{
    // Built in the same 2048-wide units and scaled as a whole, so its children need no zoom of
    // their own.
    auto* bar = place(this, ColorLayer::create({65, 159, 234}, {2048, kBarHeight}), {0, getContentSize().height},
                      anchor::topLeft);
    bar->setScale(zoom_);
    bar->addChild(ColorLayer::create({19, 125, 195}, {2048, 8}));
    auto* back =
        Button::create("menu_ui/common_topbar_button_back_normal.png", "menu_ui/common_topbar_button_back_touch.png");
    back->setName("back");
    back->setClickListener([this](Widget*) { backKeyPressed(); });
    place(bar, back, {0, kBarHeight / 2}, anchor::left);
    place(bar, VeskLabel::createLabelToFitWidth("Vesk Practice", 80, {500, 120}, getFont(), palette::ink),
          {240, kBarHeight / 2}, anchor::left);
}

void VeskPracticeScene::addPractices()
{
    addLarge("Practice Problem (Normal Mode)", 500, kYellow, {410, 200}, starter("First_AS_OAT_Addition20_1"));
    addLarge("Practice Problem (True or False Mode)", 500, kYellow, {410, 700}, {});
    addSmall("allFormats", Color::red, {100, 200}, starter("practiceProblem_Grade1_fullproblemFormat"), false);
    // The key has two digits where the title has one: "Timed 1" starts "timed_set01".
    for (int n = 1; n <= 6; ++n)
        addSmall(formatText("Timed %d", n), Color::green, {100 * float(n), 450},
                 starter(formatText("timed_set%02d", n), "TimedPractice"));
    // n counts from 1 for the title and the list from 0. The twelve buttons stand at x = 200 to
    // 1300.
    for (int n = 1; n <= int(kDays.size()); ++n)
        addSmall(formatText("day: %d", n), Color::yellow, {100 + 100 * float(n), 1000}, starter(kDays[size_t(n - 1)]));
    for (int n = 1; n <= 8; ++n)
        addSmall(formatText("TF: %d", n), {180, 230, 255}, {100 + 100 * float(n), 1200},
                 starter(formatText("TrueFalseSetF%d", n), "TrueFalsePractice"));
    // This button and the next start nothing: they set a switch in PracticeFiles. They show no
    // title, so colour tells them apart, and they close the TF row, whose last button is at x =
    // 900.
    addSmall(
        "playAll", Color::green, {1000, 1200}, [] { PracticeFiles::setPlaysAll(true); }, false);
    addSmall(
        "playSome", Color::red, {1100, 1200}, [] { PracticeFiles::setPlaysAll(false); }, false);
}

void VeskPracticeScene::addLevelTests()
{
    // Three tests fill the first column and two the second. For test = 4 the title ends in (E),
    // the place is x = 1510, y = 200 + 250 * 1 = 450, and level test 5 is started.
    for (int test = 0; test < 5; ++test)
        addLarge(formatText("Level Test (%c)", 'A' + test), 350, Color::gray,
                 {test < 3 ? 960.f : 1510.f, 200 + 250 * float(test % 3)}, [test] {
                     app()->setCurrentGameMode(GameModeEnum::practice);
                     app()->startLevelTest(test + 1);
                 });
}

void VeskPracticeScene::addLarge(const std::string& title, float width, Color color, Vec2 position,
                                 std::function<void()> pressed)
{
    auto* button = RoundedButton::create({width, 200}, 40, Color::white);
    button->addInner(6, color);
    button->setTitle(title, getFont(), 40, Color::white);
    button->touchUpInsideBlock = std::move(pressed);
    place(page_, button, {position.x, -position.y});
}

void VeskPracticeScene::addSmall(const std::string& name, Color color, Vec2 position, std::function<void()> pressed,
                                 bool showsName)
{
    auto* button = VeskShiftButtonCC::create({100, 100}, 4, 7, color, palette::darkInk, palette::ink, 16);
    // Set even where no title is shown, so the button can still be found by name.
    button->setName(name);
    if (showsName) button->setTitle(name, getFont(), 22, palette::ink);
    button->addPressedCallback(std::move(pressed));
    place(page_, button, {position.x, -position.y});
}

void VeskPracticeScene::backKeyPressed()
{
    // The bar's back button comes here too. While a game is running, nothing happens.
    if (!app()->getIsInGame()) app()->handleBackToMain();
}
