/*
 * Builds the strip of a mission in layers: three roll frames with a coloured band over them, a
 * badge with the title, a glow and a row of medals. The layers are laid out for the narrow width,
 * and setCurrent scales and shifts them for the wide state while the content size stays as it was.
 * isCurrent_, isMapTitle_ and progress_ together decide whether the medal in progress can be seen,
 * so the methods that change them also bring that medal up to date. Rolling shows one frame after
 * another.
 */
#include "rewards/missions/mission_title_view.h"

#include <algorithm>

#include "engine/drawing/nine_slice.h"
#include "foundation/format_text.h"
#include "foundation/vesk_font_manager.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/missions/mission_medal_view.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

// The current one is as wide as the window, the others are less so.
static constexpr float kNarrower = 158;
// Both sides taken together. setCurrent works out its scales with the same values, so a margin
// keeps its size when the strip gets wider.
static constexpr float kFrameMargins = 36, kBandMargins = 156;
// Measured from the right end. The strip grows by 158 and the distance by 108, so the row of
// medals moves 50 to the right when the mission becomes the current one.
static constexpr float kMedalsFromEnd = 288, kCurrentMedalsFromEnd = 396, kMedalsY = 113;

// Keeps only the pointer, so the mission must outlive the view. It has to be stored before the
// layers are added, as they read its colour, number and title. The medals come last and thus lie
// over the glow.
bool MissionTitleView::init(const MissionDescriptionCC* mission)
{
    if (!Widget::init()) return false;
    this->mission = mission;
    setContentSize({Director::getInstance()->getWinSize().width - kNarrower, kHeight});
    setCascadeOpacity(true);
    setTouchEnabled(true);

    addRoll();
    addWords();
    selectEffect =
        place(this, NineSlice::create("missions/mission_image_list_head-frame01_select_Effect.png"), getMiddle(this));
    selectEffect->setContentSize(getContentSize());
    selectEffect->setOpacity(0);
    addMedals();
    return true;
}

void MissionTitleView::addRoll()
{
    constexpr float kFrameHeight = 178, kBandHeight = 162, kBelowBand = 26;
    constexpr int kFrames = 3;
    float width = getContentSize().width;
    for (int i = 1; i <= kFrames; ++i) {
        Node* frame = NineSlice::create(formatText("missions/mission_image_list_head-frame%02d.png", i));
        frame->setContentSize({width - kFrameMargins, kFrameHeight});
        frame->setVisible(frames_.empty());
        frames_.push_back(place(this, frame, getMiddle(this)));
    }
    colourBand_ = place(this, ColorLayer::create(mission->colour, {width - kBandMargins, kBandHeight}),
                        {width / 2, kBelowBand}, anchor::bottom);
}

// Badge and title hang on one node, so that setCurrent can move them aside together. Position 0 is
// shown as "T", any other with at least two digits, such as "07".
void MissionTitleView::addWords()
{
    constexpr float kBadgeSide = 72, kNumberSize = 48, kTitleSize = 56, kBesideTitle = 760;
    constexpr Vec2 kBadge{142, 141}, kTitle{245, 108};
    words_ = place(this, Node::create(), {});
    words_->setCascadeOpacity(true);

    Node* badge = RoundedRect::create({kBadgeSide, kBadgeSide}, kBadgeSide / 2, palette::ink);
    place(words_, badge, kBadge, anchor::topLeft)->setCascadeOpacity(true);
    std::string number = mission->position == 0 ? "T" : formatText("%02d", mission->position);
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName();
    place(badge, createLineLabel(number, kNumberSize, mission->colour, kBadgeSide, font), getMiddle(badge));
    place(words_, createLineLabel(mission->getTitle(), kTitleSize, palette::ink, getContentSize().width - kBesideTitle),
          kTitle, anchor::left);
}

// After two clears there are three medals: slots 0 and 1 are won and slot 2 shows the progress.
// The row is then 2 * 58 + 2 * 72 = 260 wide, with medals at 72, 130 and 188. From five clears on,
// all five slots are won and progressMedal_ stays null.
void MissionTitleView::addMedals()
{
    constexpr int kSlots = 5;
    constexpr float kApart = 58, kMargin = 72;
    int clears = std::max(0, UserManagerCC::getInstance()->numClearedMission(mission->missionId));
    int count = std::min(clears + 1, kSlots);
    medalRow_ = place(this, Node::create(), {getContentSize().width - kMedalsFromEnd, kMedalsY});
    medalRow_->setCascadeOpacity(true);
    medalRow_->setContentSize({float(count - 1) * kApart + 2 * kMargin, MissionMedalView::kSide});
    for (int slot = 0; slot < count; ++slot) {
        bool won = slot < clears;
        auto* medal = MissionMedalView::create(won, slot);
        medal->setName(won ? "medal" + std::to_string(slot + 1) : "progress");
        place(medalRow_, medal, {kMargin + float(slot) * kApart, getMiddle(medalRow_).y});
        if (!won) progressMedal_ = medal;
    }
    updateProgressGauge();
}

// --- Its looks

void MissionTitleView::setCurrent(bool current, float seconds)
{
    constexpr float kWordsAside = -65;
    isCurrent_ = current;
    float narrow = getContentSize().width, width = current ? narrow + kNarrower : narrow;
    int glow = current ? 255 : 0;
    auto stretch = [&](Node* node, float margins) {
        // Margins are left out of the scale. In a window 2048 wide the strip is 1890, so a frame
        // gets (2048 - 36) / (1890 - 36), about 1.085.
        float scale = (width - margins) / (narrow - margins);
        if (seconds > 0)
            node->runAction(act::scaleTo(seconds, scale, 1));
        else
            node->setScaleX(scale);
    };
    auto move = [&](Node* node, Vec2 position) {
        if (seconds > 0)
            node->runAction(act::moveTo(seconds, position));
        else
            node->setPosition(position);
    };
    stretch(frames_.front(), kFrameMargins);
    stretch(colourBand_, kBandMargins);
    stretch(selectEffect, 0);
    move(words_, {current ? kWordsAside : 0, 0});
    move(medalRow_, {width - (current ? kCurrentMedalsFromEnd : kMedalsFromEnd), kMedalsY});
    if (seconds > 0)
        for (Node* node : {selectEffect, medalRow_}) node->runAction(act::fadeTo(seconds, glow));
    else
        selectEffect->setOpacity(glow);
    // Must follow the change of isCurrent_, since an empty medal shows only on the current
    // mission.
    updateProgressGauge();
}

// Matters only for a medal without progress; one with progress is visible anyway. The opacity is
// set first so that the fade starts from what was on show, and the medal is hidden only after it
// has faded out.
void MissionTitleView::setAsMapTitle(bool mapTitle)
{
    constexpr float kFadeSeconds = 0.3f;
    isMapTitle_ = mapTitle;
    if (!progressMedal_ || progress_ != 0) return;
    bool showed = progressMedal_->isVisible(), shows = isMapTitle_ && isCurrent_;
    if (shows == showed) return;
    progressMedal_->setVisible(true);
    progressMedal_->setOpacity(showed ? 255 : 0);
    progressMedal_->runAction(shows ? act::fadeIn(kFadeSeconds)
                                    : act::sequence({act::fadeOut(kFadeSeconds), act::hide()}));
}

void MissionTitleView::updateProgressGauge()
{
    updateProgressGauge(UserManagerCC::getInstance()->getMissionProgress(mission->missionId));
}

// Takes a count that may differ from the record, until the version without a parameter or
// setCurrent reads the record again. With 3 of 12 stages the gauge stands at 0.25, and it stops at
// 1.
void MissionTitleView::updateProgressGauge(int stagesDone)
{
    if (!progressMedal_) return;
    progress_ = stagesDone;
    progressMedal_->setVisible(progress_ > 0 || (isCurrent_ && isMapTitle_));
    progressMedal_->setProgress(std::min(1.f, float(progress_) / float(mission->stageCount)));
}

void MissionTitleView::animateMedal()
{
    if (progressMedal_)
        progressMedal_->runAction(act::repeat(act::sequence({act::scaleTo(0.3f, 1.2f), act::scaleTo(0.3f, 1)}), 3));
}

// --- While the map is rolled up or out

void MissionTitleView::startRolling()
{
    // 13 steps of 0.033 seconds take about 0.43 seconds. Starting from frame 0 they end on frame
    // 13 % 3 = 1, so stopRolling is needed to bring back the first.
    constexpr unsigned kSteps = 13;
    Action* step = act::call([this] { showFrame((rollingIndex_ + 1) % frames_.size()); });
    runAction(act::repeat(act::sequence({step, act::delay(0.033f)}), kSteps));
}

void MissionTitleView::showFrame(size_t index)
{
    rollingIndex_ = index;
    for (size_t i = 0; i < frames_.size(); ++i) {
        // This is the scale of the wide state, whether or not the mission is the current one.
        frames_[i]->setScaleX(1 + kNarrower / getContentSize().width);
        frames_[i]->setVisible(i == index);
    }
}
