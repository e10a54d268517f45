#include "parents/common/privacy_popup.h"

#include <cmath>

#include "app/app_controller.h"
#include "foundation/analytics.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "tests/ui/app_screen.h"
#include "tools/play/stage_view.h"

class PrivacyPopupTest : public AppScreen
{
protected:
    void TearDown() override
    {
        AccountManagerCC::getInstance()->currentAccountInfo = nullptr;
        popup = nullptr;
        AppScreen::TearDown();
    }

    void show(PrivacyPopupEnum stage)
    {
        popup = PrivacyPopup::create(nullptr);
        popup->setStage(stage);
        popup->show(nullptr, false);
    }
    Node* find(const std::string& text)
    {
        std::string reason;
        return stageView.find(text, reason);
    }
    // By their texts.
    void tapAll(const std::vector<std::string>& buttons)
    {
        for (const std::string& text : buttons) {
            Node* button = find(text);
            ASSERT_TRUE(button) << text;
            tap(StageView::getPointOf(button));
            frames(0.3f);
        }
    }

    Ref<PrivacyPopup> popup;
    StageView stageView;
};

TEST_F(PrivacyPopupTest, TellsGrownUpsByTheirYearOfBirth)
{
    const char *notice = "Your privacy", *askParent = "Please ask a parent to help you.";
    ASSERT_EQ(VeskUtil::getCurrentDateInt() / 10000, 1970);
    for (auto& [digits, card] : std::initializer_list<std::pair<std::vector<std::string>, const char*>>{
             {{"1", "9", "5", "3"}, notice},
             {{"1", "8", "7", "0"}, notice},
             {{"1", "9", "5", "4"}, askParent},
             {{"1", "8", "6", "9"}, askParent},
             {{"2", "0", "9", "9"}, askParent},
             {{"0", "0", "0", "0"}, askParent},
         }) {
        show(PrivacyPopupEnum::Age);
        tapAll(digits);
        EXPECT_TRUE(find(card)) << digits[2] << digits[3];
        popup->dismiss(false);
    }
    show(PrivacyPopupEnum::Age);
    tapAll({"2", "0", "0", "1", "OK", "1", "9", "0", "1", "Agree"}); // the second year begins anew
    EXPECT_TRUE(find("Thank you!"));
}

TEST_F(PrivacyPopupTest, StoresAndLeadsOnWhatWasAnswered)
{
    using Stage = PrivacyPopupEnum;
    struct {
        Stage stage;
        std::vector<std::string> buttons;
        bool signedIn, collecting, reloads;
    } ways[] = {
        {Stage::GDPR_Notice, {"Agree", "Close"}, false, true, true},
        {Stage::GDPR_Notice, {"Decline", "Decline anyway", "Close"}, false, false, true},
        {Stage::GDPR_Notice, {"Decline", "Agree", "Close"}, false, true, true},
        {Stage::GDPR_Notice, {"Decline", "Decline anyway", "Close"}, true, false, true},
        {Stage::GDPR_Decline_Signoff_Warning, {"Close"}, true, true, true},
        {Stage::GDPR_Setting_Info, {"Close"}, false, true, true},
        {Stage::GDPR_Signup_Notice, {"Agree", "Close"}, false, true, true},
        {Stage::GDPR_Signup_Notice, {"Decline", "Decline anyway", "Close"}, false, false, false},
        {Stage::GDPR_Signup_Notice, {"Decline", "Agree", "Close"}, false, true, true},
        {Stage::GDPR_Upgrade_Notice, {"Agree"}, true, true, false},
    };
    AccountRawInfoCC account;
    int number = 0;
    for (auto& way : ways) {
        SCOPED_TRACE(number++);
        AccountManagerCC::getInstance()->currentAccountInfo = way.signedIn ? &account : nullptr;
        AppController::getInstance()->needReloadViews = false;
        Analytics::agreeDataCollecting();
        show(way.stage);
        tapAll(way.buttons);
        EXPECT_EQ(popup->getParent(), nullptr);
        EXPECT_EQ(Analytics::isDataCollecting(), way.collecting);
        EXPECT_EQ(AppController::getInstance()->needReloadViews, way.reloads);
    }
}

static double getContrastToWhite(Color color)
{
    auto weigh = [](int channel) {
        double part = channel / 255.;
        return part <= 0.04045 ? part / 12.92 : std::pow((part + 0.055) / 1.055, 2.4);
    };
    return 1.05 / (0.2126 * weigh(color.r) + 0.7152 * weigh(color.g) + 0.0722 * weigh(color.b) + 0.05);
}

static void collectLabels(Node* node, std::vector<Label*>& labels)
{
    if (auto* label = dynamic_cast<Label*>(node)) labels.push_back(label);
    for (const auto& child : node->getChildren()) collectLabels(child, labels);
}

TEST_F(PrivacyPopupTest, EveryNoticeCanBeReadOnWhite)
{
    constexpr double kLeast = 4.5;
    for (int stage = 1; stage < 12; ++stage) {
        show(PrivacyPopupEnum(stage));
        std::vector<Label*> labels;
        collectLabels(popup, labels);
        EXPECT_FALSE(labels.empty());
        for (const Label* label : labels) EXPECT_GT(getContrastToWhite(label->getTextColor()), kLeast) << stage;
        popup->dismiss(false);
    }
}

TEST_F(PrivacyPopupTest, EveryCardFitsInEveryLanguage)
{
    Rect window(Vec2(), director()->getWinSize());
    for (const std::string& code : LanguageManager::getInstance()->languageCodes) {
        setLanguage(code);
        for (int stage = 0; stage < 12; ++stage) {
            show(PrivacyPopupEnum(stage));
            ASSERT_EQ(popup->getChildrenCount(), 1);
            Node* card = popup->getChildren()[0];
            Rect box(card->convertToWorldSpace({0, 0}), card->getBoundingBox().size);
            EXPECT_TRUE(window.contains(box.origin) && window.contains({box.maxX(), box.maxY()})) << code << stage;
            for (auto& child : card->getChildren()) {
                Rect inner = child->getBoundingBox();
                EXPECT_TRUE(inner.minX() >= 0 && inner.maxX() <= card->getContentSize().width) << code << stage;
            }
            popup->dismiss(false);
        }
    }
    popup = PrivacyPopup::create(nullptr);
    popup->setStage(PrivacyPopupEnum(12));
    EXPECT_EQ(popup->getChildrenCount(), 0);
}
