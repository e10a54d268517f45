#include "rewards/missions/mission_list_view.h"

#include <algorithm>

#include "audio/play_sound.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/missions/mission_title_view.h"
#include "ui/place.h"

static constexpr float kRowHeight = MissionTitleView::kHeight * 0.92f;

bool MissionListView::init(Size size, const MissionDescriptionCC* current, Pressed pressed)
{
    constexpr float kMargin = 32 - 0.025f * MissionTitleView::kHeight;
    const auto& missions = MissionCollectionCC::sharedCollection()->getMissions();
    setName("list");
    setContentSize(size);
    scrollView_ = place(this, ScrollView::create(), {}, anchor::bottomLeft);
    scrollView_->setContentSize(size);
    scrollView_->setBounceEnabled(true);
    scrollView_->setInnerContainerSize({size.width, 2 * kMargin + kRowHeight * float(missions.size())});

    Vec2 spot(size.width / 2, scrollView_->getInnerContainerSize().height - kMargin - kRowHeight / 2);
    for (const MissionDescriptionCC* mission : missions) {
        auto* row = place(scrollView_, MissionTitleView::create(mission), spot);
        row->setName("mission" + mission->missionId);
        row->setClickListener([pressed, mission](Widget*) { pressed(mission->missionId); });
        rows_.push_back(row);
        spot.y -= kRowHeight;
    }
    currentRow_ = findMissionTitleView(current->missionId);
    currentRow_->setCurrent(true);
    return true;
}

MissionTitleView* MissionListView::findMissionTitleView(const std::string& missionId) const
{
    auto found = std::ranges::find(rows_, missionId, [](auto* row) { return row->mission->missionId; });
    return found == rows_.end() ? nullptr : *found;
}

void MissionListView::moveCurrentToCenter()
{
    constexpr float kAbove = kRowHeight / 42;
    float room = scrollView_->getInnerContainerSize().height - getContentSize().height;
    if (room <= 0) return;
    auto getPercent = [room](int topRow) {
        return std::clamp(100 * (kRowHeight * float(topRow) - kAbove) / room, 0.f, 100.f);
    };
    scrollView_->jumpToPercent(getPercent(currentRow_->mission->position));
    scrollView_->scrollToPercent(getPercent(currentRow_->mission->position - 2), 0.25f, false);
}

void MissionListView::openMission(const std::string& missionId, Vec2 titlePosition, std::function<void()> done)
{
    constexpr float kFadeSeconds = 0.7f, kFlightSeconds = 0.2f;
    MissionTitleView* row = findMissionTitleView(missionId);
    auto* copy = place(this, MissionTitleView::create(row->mission),
                       convertToNodeSpace(row->convertToWorldSpace(getMiddle(row))));
    if (row == currentRow_) {
        copy->setAsMapTitle(true);
        copy->setCurrent(true);
    } else {
        playSound("UI_GameClick2.mp3");
        copy->setCurrent(true, kFadeSeconds);
        currentRow_->setCurrent(false, kFadeSeconds);
    }
    scrollView_->runAction(act::fadeOut(kFadeSeconds));
    copy->runAction(act::sequence({act::delay(kFadeSeconds), act::moveTo(kFlightSeconds, titlePosition - getPosition()),
                                   act::call(std::move(done))}));
}
