/*
 * Puts up a board of buttons, each of which opens one popup, and shows on a line at the bottom
 * what the popup answered. showPopups registers a title and a function for every button; a press
 * clears the line, reseeds the random numbers and calls that function with the board. The popup's
 * callback then writes its result through report(). These functions run long after showPopups has
 * returned, so they capture texts and numbers by value.
 */
#include "engine/engine.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/connection_blocker.h"
#include "onboarding/earlier/vesk_web_popup_view.h"
#include "parents/common/privacy_popup.h"
#include "tools/sampler/pages.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/earlier/selection_popup_view.h"
#include "ui/palette.h"
#include "ui/popups/fyi_view.h"
#include "ui/popups/parental_gate_view.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/text/vesk_label.h"
#include "ui/text/vesk_label_v2.h"
#include "ui/vesk_layer.h"

namespace
{

constexpr Color kPale{230, 244, 250};

// Buttons that open popups over it. It reports what they and the back key say.
class PopupBoard : public VeskLayer
{
public:
    bool init() override
    {
        // The base class goes first, and its failure ends init before the label is made. Until
        // this has succeeded report_ is null, so report() must not be called earlier.
        if (!VeskLayer::init()) return false;
        report_ = VeskLabel::createLabel("-", 60, {}, getFont(), palette::blue);
        report_->setPosition(Vec2(getContentSize().width / 2, 60));
        addChild(report_);
        return true;
    }
    void backKeyPressed() override { report("back key"); }
    void report(const std::string& text) { report_->setString(text); }

    // Places the buttons in rows of four, in the order of the calls. The column offsets from the
    // centre are -735, -245, 245 and 735, so a row is symmetric, and a width of 470 leaves gaps of
    // 20. The 26th button has openers_ == 25, which gives column 1 and row 6, at y = 1300 - 720 =
    // 580.
    void addOpener(const std::string& title, std::function<void(PopupBoard*)> open)
    {
        constexpr int kColumns = 4;
        VeskPushButton::Property look;
        look.fontName = getFont();
        look.fontSize = 44;
        look.fontColor = palette::blue;
        look.buttonSize = {470, 90};
        auto* button = VeskPushButton::create();
        button->drawWithProperty(title, look, [this, open](const std::string&) {
            // Wipes the previous answer, so a result seen afterwards belongs to this popup.
            report("-");
            seedRandom(7); // the same task each time
            open(this);
        });
        button->setAnchorPoint({0.5f, 0.5f});
        button->setPosition(getContentSize().width / 2 + float(openers_ % kColumns) * 490 - 735,
                            1300 - float(openers_ / kColumns) * 120);
        // Must follow setPosition, which takes column and row from the old count.
        ++openers_;
        addChild(button);
    }

private:
    static std::string getFont() { return VeskFontManager::getInstance()->getVeskFontName(); }

    Label* report_ = nullptr;
    int openers_ = 0;
};

PopupBoard* addBoard(Node* stage)
{
    auto* board = make<PopupBoard>();
    stage->addChild(board);
    return board;
}

void openGate(PopupBoard* board, bool hard)
{
    // The difficulty is not an argument of the view but a setting, so it is stored before
    // create(). It is not put back afterwards; both openers set it, so neither inherits the value
    // the other left.
    AppKVSManager::setParentalGateHardEnabled(hard);
    ParentalGateView::create()->showWithCompletionBlock(
        board, [board](bool passed) { board->report(passed ? "passed" : "failed"); });
}

} // namespace

void showPopups(Node* stage)
{
    PopupBoard* board = addBoard(stage);
    board->addOpener("Parental gate", [](auto* board) { openGate(board, false); });
    board->addOpener("Hard gate", [](auto* board) { openGate(board, true); });
    const auto* texts = LocalizationManager::getInstance();
    std::string title = texts->getStringForKey("[privacy]privacy_notice_title"),
                text = texts->getStringForKey("[privacy]gdpr_notice_desc");
    // Makes the dismiss callback for a given board. The board is known only when an opener runs,
    // hence a function that returns a function.
    auto whenDismissed = [](auto* board) { return [board] { board->report("closed"); }; };
    board->addOpener("Information", [=](auto* board) {
        auto* content = VeskLabelV2::create();
        content->drawSimple(text, "", palette::ink, {1000, 0}, 40);
        auto* popup = VeskPopupViewCC::createInfoPopup(nullptr, content);
        popup->setAllowDismissByTouchingOutside(true);
        popup->show(board, true, whenDismissed(board));
    });
    // The three alerts differ in their number of buttons: 1 gives OK alone, 2 gives OK and Cancel,
    // 7 gives OK and six times Cancel. The single-button alert carries the long text, the others
    // the short title. The capture buttons = buttons is needed because a lambda could not capture
    // a structured binding directly before C++20.
    for (auto [name, buttons] : {std::pair("Long alert", 1), {"Question", 2}, {"Wide alert", 7}})
        board->addOpener(name, [=, buttons = buttons](auto* board) {
            std::vector<std::string> titles{texts->getStringForKey("[button]OK")};
            for (int i = 1; i < buttons; ++i) titles.push_back(texts->getStringForKey("[button]Cancel"));
            VeskAlertViewCC::create(nullptr, buttons == 1 ? text : title, titles, [board](int index) {
                board->report("button " + std::to_string(index));
            })->show(board);
        });
    board->addOpener("Connecting", [](auto* board) {
        // The callback is handed to create() before there is a pointer to capture, so it finds the
        // blocker by name in the running scene. The name here and the one in setName() must stay
        // the same.
        auto* blocker = ConnectionBlocker::create([board] {
            Director::getInstance()->getRunningScene()->removeChildByName("blocker");
            board->report("given up");
        });
        blocker->setName("blocker");
        blocker->show();
    });
    board->addOpener("FYI text", [=](auto* board) {
        FYIView::create(nullptr, title, text)->show(board, true, whenDismissed(board));
    });
    board->addOpener("FYI node", [=](auto* board) {
        auto* content = ColorLayer::create(kPale);
        FYIView::create(nullptr, title, content)->show(board, true, whenDismissed(board));
    });
    board->addOpener("FYI scroll", [=](auto* board) {
        auto* label = VeskLabelV2::create();
        std::string paragraphs;
        for (int i = 0; i < 8; ++i) paragraphs += text + "\n\n";
        // Draw before measuring: the inner container takes its size from the finished label, whose
        // eight paragraphs share a given width of 1100.
        label->drawSimple(paragraphs, "", palette::ink, {1100, 0}, 40);
        auto* content = ScrollView::create();
        content->setInnerContainerSize(label->getContentSize());
        content->addChild(label);
        FYIView::create(nullptr, title, content)->show(board, true, whenDismissed(board));
    });
    for (auto [name, count] : {std::pair("Few choices", 5), {"Many choices", 8}})
        board->addOpener(name, [=, count = count](auto* board) {
            // The list has count entries, the title first and then numbered ones: a count of 5
            // gives the title and OK 1 to OK 4.
            std::vector<std::string> items{title};
            for (int i = 1; i < count; ++i)
                items.push_back(texts->getStringForKey("[button]OK") + " " + std::to_string(i));
            auto* popup = SelectionPopupView::create(nullptr, title, items);
            popup->setChoice(2);
            // The choice is read when the callback runs, so it is the one made by then and not the
            // 2 set above.
            popup->show(board, true, [=] { board->report("choice " + std::to_string(popup->getChoice())); });
        });
    board->addOpener("Web page", [=](auto* board) {
        VeskWebPopupView::create(nullptr, "document/privacy_policy_en.html", "")
            ->show(board, true, whenDismissed(board));
    });
    board->addOpener("Web text", [=](auto* board) {
        // Wraps the same title and text in markup and passes it as the last argument, where the
        // opener above passes a document path as the second.
        std::string page = "<h1>" + title + "</h1><p>" + text + "</p>";
        VeskWebPopupView::create(nullptr, "", page)->show(board, true, whenDismissed(board));
    });

    const std::pair<const char*, PrivacyPopupEnum> stages[] = {
        {"Age", PrivacyPopupEnum::Age},
        {"Ask parent", PrivacyPopupEnum::AskParent},
        {"Notice of data", PrivacyPopupEnum::GDPR_Notice},
        {"Agreed", PrivacyPopupEnum::GDPR_Agree_Result},
        {"Decline?", PrivacyPopupEnum::GDPR_Decline_Warning},
        {"Signed in", PrivacyPopupEnum::GDPR_Decline_Signoff_Warning},
        {"Declined", PrivacyPopupEnum::GDPR_Decline_Result},
        {"Data setting", PrivacyPopupEnum::GDPR_Setting_Info},
        {"Signing up", PrivacyPopupEnum::GDPR_Signup_Notice},
        {"Sign-up: decline?", PrivacyPopupEnum::GDPR_Signup_Decline_Warning},
        {"Sign-up declined", PrivacyPopupEnum::GDPR_Signup_Decline_Result},
        {"New policy", PrivacyPopupEnum::GDPR_Upgrade_Notice},
    };
    // From here on stage means a step of the privacy dialogue and hides the node parameter of the
    // same name. The step is set before show(), and on closing the board reports whether analytics
    // is collecting at that moment, so the effect of an answer can be seen.
    for (auto [name, stage] : stages)
        board->addOpener(name, [=, stage = stage](auto* board) {
            auto* popup = PrivacyPopup::create(nullptr);
            popup->setStage(stage);
            popup->show(board, true,
                        [board] { board->report(Analytics::isDataCollecting() ? "collecting" : "not collecting"); });
        });
}
