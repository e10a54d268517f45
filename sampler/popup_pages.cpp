/*
 * Offers a grid of buttons that each open a popup, and a line of text that tells how the popup
 * ended. showPopups puts one PopupBoard on the stage and gives it its openers; each opener
 * receives the board, shows its popup over it and reports back to it.
 */
#include "engine/engine.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_font_manager.h"
#include "sampler/pages.h"
#include "ui/parental_gate_view.h"
#include "ui/vesk_label.h"
#include "ui/vesk_layer.h"
#include "ui/vesk_popup_view_cc.h"
#include "ui/vesk_push_button.h"

namespace
{

constexpr Color kDark{65, 64, 62}, kBlue{23, 163, 232};

// Buttons that open popups over it. It reports what they and the back key say.
class PopupBoard : public VeskLayer
{
public:
    bool init() override
    {
        if (!VeskLayer::init()) return false;
        report_ = VeskLabel::createLabel("-", 60, {}, getFont(), kBlue);
        report_->setPosition(Vec2(getContentSize().width / 2, 60));
        addChild(report_);
        return true;
    }
    // Only reports the key, so pressing it doesn't leave the page.
    void backKeyPressed() override { report("back key"); }
    void report(const std::string& text) { report_->setString(text); }

    void addOpener(const std::string& title, std::function<void(PopupBoard*)> open)
    {
        constexpr int kColumns = 4;
        VeskPushButton::Property look;
        look.fontName = getFont();
        look.fontSize = 44;
        look.fontColor = kBlue;
        look.buttonSize = {470, 90};
        auto* button = VeskPushButton::create();
        button->drawWithProperty(title, look, [this, open](const std::string&) {
            // Wipes the previous result first, so that a text seen afterwards comes from this
            // popup.
            report("-");
            seedRandom(7); // the same task each time
            open(this);
        });
        button->setAnchorPoint({0.5f, 0.5f});
        // Rows of four from the top, 490 apart; 735 is one and a half of these steps and centres
        // the row. The sixth opener (openers_ is 5) lands in the second column of the second row,
        // at 245 left of the middle and y = 1180.
        button->setPosition(getContentSize().width / 2 + float(openers_ % kColumns) * 490 - 735,
                            1300 - float(openers_ / kColumns) * 120);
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
    // Set at every opening and before the gate is created, so a hard gate opened earlier doesn't
    // carry over to the plain one.
    AppKVSManager::setParentalGateHardEnabled(hard);
    ParentalGateView::create(board)->showWithCompletionBlock(
        board, [board](bool passed) { board->report(passed ? "passed" : "failed"); });
}

} // namespace

void showPopups(Node* stage)
{
    PopupBoard* board = addBoard(stage);
    board->addOpener("Parental gate", [](auto* board) { openGate(board, false); });
    board->addOpener("Hard gate", [](auto* board) { openGate(board, true); });
    board->addOpener("Information", [](auto* board) {
        auto* content = ColorLayer::create(kDark, {1000, 600});
        auto* popup = VeskPopupViewCC::createInfoPopup(nullptr, content);
        popup->setAllowDismissByTouchingOutside(true);
        popup->show(board, true, [board] { board->report("closed"); });
    });
}
