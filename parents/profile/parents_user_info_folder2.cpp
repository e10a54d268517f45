#include "parents/profile/parents_user_info_folder2.h"

#include "daily/course_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "ui/run_after.h"

using namespace parents;

static constexpr Size kCard = ParentsUserInfoFolder2::folderSize, kButton{231, 84}, kGauge{492, 11};
static constexpr Vec2 kMargin{30, 27};
static constexpr ButtonLook kLook{
    5, 3, palette::yellow, palette::darkInk, palette::ink, {semiBold, 30, palette::darkInk}};
static const std::string kFolder = "menu_ui/parents/";

bool ParentsUserInfoFolder2::init()
{
    setContentSize(folderSize);
    return true;
}

ParentsUserInfoFolder2* ParentsUserInfoFolder2::create(const std::string& name, int level, int percent, bool synced)
{
    auto* card = make<ParentsUserInfoFolder2>();
    card->drawChild(name.empty() ? LanguageManager::getInstance()->defaultUserLocalName() : name, level, percent,
                    synced);
    return card;
}

ParentsUserInfoFolder2* ParentsUserInfoFolder2::createEmpty()
{
    auto* card = make<ParentsUserInfoFolder2>();
    place(card, Sprite::create(kFolder + "image-name-card-bg-empty.png"), getMiddle(card));
    ButtonLook look = kLook;
    look.pen = {semiBold, 28, kSlate};
    auto* button = createButton(getAppText("[parents]add_new_user"), {491, kButton.height}, look, [card] {
        VeskAnalytics::trackEvent("vmNewuser");
        if (card->profileCallback) card->profileCallback();
    });
    place(card, button, {kCard.width / 2, kMargin.y}, anchor::bottom)->setName("addChild");
    return card;
}

void ParentsUserInfoFolder2::drawChild(const std::string& name, int level, int percent, bool synced)
{
    place(this, Sprite::create(kFolder + "image-name-card-bg.png"), getMiddle(this));
    Rect nameBox = place(this, createLine(name, {semiBold, 44, palette::darkInk}, {400, 0}),
                         {kMargin.x, kCard.height - kMargin.y}, anchor::topLeft)
                       ->getBoundingBox();
    if (synced) place(this, Sprite::create(kFolder + "icon-sync.png"), {nameBox.maxX() + 30, nameBox.midY()});
    place(this, createLine(getCourseText(level), {semiBold, 28, palette::darkInk}), {kMargin.x, kCard.height - 122},
          anchor::bottomLeft);
    place(this,
          createGauge(kGauge, kFolder + "image-progress-bar-bg.png", kFolder + "image-progress-bar-gauge.png", percent),
          {kCard.width / 2, kCard.height - 142});
    addDeleteButton();
    if (!AccountManagerCC::getInstance()->isRemoteAccess()) addCourseButton(level);
    addReportButton();
}

void ParentsUserInfoFolder2::addCourseButton(int level)
{
    auto* button = createButton("", kButton, kLook, [this] {
        VeskAnalytics::trackEvent("vmLevel");
        if (profileCallback) profileCallback();
    });
    button->setName("course");
    constexpr Size kFace{kButton.width - 2 * kLook.borderWidth, kButton.height - 2 * kLook.borderWidth - kLook.depth};
    constexpr float kIconRoom = 60, kGap = 12;
    float left = level > 0 ? kIconRoom : kGap; // the question takes all the room
    button->addChildToFront(createLine(getCourseText(level), kLook.pen, {kFace.width - left - kGap, kFace.height - 30}),
                            {(left + kFace.width - kGap) / 2, kFace.height / 2});
    if (level > 0)
        button->addChildToFront(Sprite::create(kFolder + "button-icon-level-setting.png"), {35, kFace.height / 2});
    place(this, button, kMargin, anchor::bottomLeft);
}

void ParentsUserInfoFolder2::addReportButton()
{
    auto* button = createButton(getAppText("parents_profile_progress_button"), kButton, kLook, [this] {
        if (!std::exchange(reportReady_, false)) return;
        if (reportCallback) reportCallback();
        VeskAnalytics::trackEvent("vmReportParents");
        runAfter(this, 2, [this] { reportReady_ = true; });
    });
    place(this, button, {kCard.width - kMargin.x, kMargin.y}, anchor::bottomRight)->setName("report");
}
