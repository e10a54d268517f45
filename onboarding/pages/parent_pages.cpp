// The invitation to parents, and the question that tells them from their children.

#include "app/app_controller.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/forms/form_alerts.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/pages/birth_year_row.h"
#include "onboarding/styles.h"

namespace Onboarding201910
{

static constexpr int kYoungestParent = 14, kOldest = 120;
static constexpr Vec2 kYearRow{729, 736}, kFirstKey{467, 511}, kKeysApart{279, -232};
static constexpr float kMessageWidth = 1900;

static VeskLabelV2::Property getMessageStyle(float size, float lineSpacing)
{
    VeskLabelV2::Property style = styles::line(size, kMessageWidth);
    style.alignment = 1;
    style.lineSpacing = lineSpacing;
    return style;
}

static VeskPushButton::Property getButtonStyle(const std::string& pictures, Color title)
{
    auto style = styles::pictureButton(pictures + "-normal.png", pictures + "-touched.png", 80, title);
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.pressDepth = 10;
    return style;
}

void OnboardingScene::showParentGuide()
{
    addText(contentNode_, "Register your parents account\nand get all the features of Vesk Math for free",
            getMessageStyle(80, 1.39f), {kCenterX, 1256});
    addButton(contentNode_, "login", "Parents Login", getButtonStyle("button-confirm-yellow", palette::ink),
              {kCenterX, 863}, [this] { showPage("parentCheck"); });
    addButton(contentNode_, "later", "Not now", getButtonStyle("button-sigin-up-after", palette::blue), {kCenterX, 600},
              [] { AppController::getInstance()->handleTransitionToTitlePage(); });
}

void OnboardingScene::showParentCheck()
{
    drawBackButton();
    addText(contentNode_, "Parental confirmation", styles::line(100, 916), {kCenterX, 1302});
    addText(contentNode_, "Please enter the year of birth.\nNo input will be saved.", getMessageStyle(60, 1.47f),
            {kCenterX, 1108});

    int thisYear = VeskUtil::stoi(TimeManagerCC::getDateTime());
    auto* row = BirthYearRow::create(pageReplies_.guard([this, thisYear](int year) {
        int leastAge = thisYear - year - 1;
        if (leastAge < 0 || leastAge > kOldest) return showNotice("Please enter a valid year.");
        if (leastAge < kYoungestParent) return showNotice("The login function is only available to parents.");
        showPage("selectAccountType");
    }));
    row->setPosition(kYearRow);
    contentNode_->addChild(row);

    auto style = getButtonStyle("button-number-pad", palette::blue);
    auto place = [](int column, int line) {
        return kFirstKey + Vec2(kKeysApart.x * float(column), kKeysApart.y * float(line));
    };
    for (int i = 0; i < 10; ++i) {
        std::string digit = std::to_string((i + 1) % 10);
        addButton(contentNode_, "key" + digit, digit, style, place(i % 5, i / 5),
                  [row, digit] { row->type(digit[0]); });
    }
    Node* erase = addButton(contentNode_, "erase", "", style, place(5, 1), [row] { row->erase(); });
    addPicture(erase, getPicture("button-back-space.png"), getMiddle(erase))->setName("extension");
}

} // namespace Onboarding201910
