#include "school/school_list.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "onboarding/styles.h"
#include "profiles/chooser_grid.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace styles = Onboarding201910::styles;

static constexpr float kColumnGap = 88, kBarY = 88, kBarGap = 32;

struct SchoolList::Measures {
    float titleSize, titleY, topBand, bottomBand;
    float headingSize, headingDepth;
    float firstRow, buttonHeight, rowGap;
    BarButton bar;
};

const SchoolList::Measures& SchoolList::getMeasures() const
{
    static constexpr Measures narrow{.titleSize = 88,
                                     .titleY = 1424,
                                     .topBand = 223,
                                     .bottomBand = 272,
                                     .headingSize = 64,
                                     .headingDepth = 90,
                                     .firstRow = 204,
                                     .buttonHeight = 118,
                                     .rowGap = 104,
                                     .bar = {{249, 104}, 4, 48}};
    static constexpr Measures wide{.titleSize = 104,
                                   .titleY = 1412,
                                   .topBand = 247,
                                   .bottomBand = 304,
                                   .headingSize = 92,
                                   .headingDepth = 142,
                                   .firstRow = 303,
                                   .buttonHeight = 170,
                                   .rowGap = 150,
                                   .bar = {{358, 136}, 6, 64}};
    return wide_ ? wide : narrow;
}

bool SchoolList::init(const std::string& titleKey)
{
    if (!ProfileChooser::init()) return false;
    wide_ = !isNarrowScreen();
    const Measures& m = getMeasures();
    Size size = getContentSize();
    margin_ = nextInBar_ = 0.043f * size.width;
    columnWidth_ = (size.width - 2 * margin_ - kColumnGap) / 2;

    auto title = styles::line(m.titleSize, size.width - 2 * margin_, Color::white);
    place(this, createLabel(getAppText(titleKey), title), {margin_, m.titleY}, anchor::left);
    for (float y : {m.bottomBand, size.height - m.topBand})
        place(this, ColorLayer::create(kRule, {size.width, 4}), {0, y}, anchor::left, 1);
    placeBarButton("close", "[school]close", size.width - margin_, anchor::bottomRight)->addPressedCallback([] {
        GameSoundManager::shared()->playMenuBackEffect();
        goHome();
    });
    return true;
}

void SchoolList::onExit()
{
    ProfileChooser::onExit();
    AppController::getInstance()->uncache(this, false);
}

void SchoolList::goHome()
{
    AppController::getInstance()->handleTransitionToTitlePage();
}

// --- The bar

VeskShiftButtonCC* SchoolList::placeBarButton(const std::string& name, const std::string& titleKey, float x, Vec2 point)
{
    auto* button = place(this, createBarButton(titleKey, getMeasures().bar), {x, kBarY}, point);
    button->setName(name);
    return button;
}

void SchoolList::addBarButton(const std::string& name, const std::string& titleKey, std::function<void()> tapped)
{
    placeBarButton(name, titleKey, nextInBar_, anchor::bottomLeft)->addPressedCallback(std::move(tapped));
    nextInBar_ += getMeasures().bar.size.width + kBarGap;
}

// --- The list

float SchoolList::getButtonHeight() const
{
    return getMeasures().buttonHeight;
}

Node* SchoolList::createHeading(const std::string& text) const
{
    auto style = styles::line(getMeasures().headingSize, 2 * columnWidth_, Color::white);
    return createLabel(text, styles::semiBold(style));
}

VeskPushButton* SchoolList::createButton(const std::string& name, bool current, std::function<void()> tapped,
                                         const std::string& childId) const
{
    return ChooserGrid::createButton(name, columnWidth_, wide_, current, std::move(tapped), childId);
}

void SchoolList::addCheckMark(Node* button) const
{
    Sprite* mark = ChooserGrid::createCheckMark(wide_);
    place(button, mark, Vec2(button->getContentSize()) + Vec2(mark->getContentSize()) / 4, anchor::topRight);
}

void SchoolList::addGrid(Node* heading, const std::vector<Node*>& buttons)
{
    const Measures& m = getMeasures();
    float firstRow = heading ? m.firstRow : m.headingDepth;
    ChooserGrid::Cells cells{.first = {margin_, firstRow},
                             .pitch = {columnWidth_ + kColumnGap, m.buttonHeight + m.rowGap},
                             .foot = -m.rowGap / 2};
    auto [width, height] = getContentSize();
    height -= m.topBand + m.bottomBand;
    addScenery(m.bottomBand, height - firstRow - float((buttons.size() + 1) / 2) * cells.pitch.height);
    auto* grid = ChooserGrid::create({width, height}, cells, buttons);
    if (heading) {
        heading->setAnchorPoint(anchor::left);
        grid->addFromTop(heading, {margin_, m.headingDepth});
    }
    place(this, grid, {0, m.bottomBand}, anchor::bottomLeft);
}
