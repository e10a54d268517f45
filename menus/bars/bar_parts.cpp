#include "menus/bars/bar_parts.h"

#include <memory>
#include <utility>

#include "app/app_controller.h"
#include "foundation/fields.h"
#include "foundation/vesk_font_manager.h"
#include "net/connection_blocker.h"
#include "profiles/user_profile_migration_popup.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/modal_around.h"
#include "ui/popups/parental_gate_view.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_label.h"
#include "users/history_manager.h"

namespace bar
{

static constexpr Size kSlot{318, 94};

Node* createBackButton(std::function<void()> pressed)
{
    auto* button = createPictureButton("menu_ui/common_topbar_button_back_normal.png",
                                       "menu_ui/common_topbar_button_back_touch.png", std::move(pressed));
    button->setName("back");
    return button;
}

Node* createUserIcon(std::function<void()> pressed)
{
    auto* button = createPictureButton("menu_ui/user-icon_button_normal.png", "menu_ui/user-icon_button_touch.png",
                                       std::move(pressed));
    button->setName("myInfo");
    return button;
}

Node* createParentsButton(const std::string& title, std::function<void()> pressed)
{
    auto* button = VeskShiftButtonCC::create(kSlot, 10, 6, {152, 219, 177}, palette::darkInk, palette::ink);
    button->setName("parents");
    button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), 42, palette::ink);
    button->addPressedCallback(std::move(pressed));
    return button;
}

Node* createTimer(std::function<std::string()> getTime)
{
    constexpr float kMiddle = kSlot.height / 2;
    auto* panel = RoundedRect::create(kSlot, kMiddle, {86, 56, 41});
    panel->setName("playTimer");
    place(panel, Sprite::create("menu_ui/common_topbar_image_timer.png"), {60, kMiddle});
    auto* label = VeskLabel::createLabelToFitWidth("00:00", 56, {140, 0},
                                                   VeskFontManager::getInstance()->getVeskFontName(), kGold);
    place(panel, label, {190, kMiddle});
    auto show = [label, getTime = std::move(getTime)] { label->setString(getTime()); };
    show();
    label->runAction(act::repeatForever(act::sequence({act::call(show), act::delay(1)})));
    return panel;
}

Sprite* createBadge(const std::string& text)
{
    auto* badge = Sprite::create("menu_ui/subscriber_img_bg.png");
    badge->setName("schoolBadge");
    constexpr Size kRoom{258, 76};
    auto style = getLineStyle(42, palette::ink, kRoom.width);
    style.shrinkToFit = false;
    style.alignment = 1;
    style.lineSpacing = 1;
    place(badge, createFittedText(text, style, kRoom), getMiddle(badge));
    return badge;
}

void openParentsArea(Node* asker)
{
    ParentalGateView::create()->showWithCompletionBlock(findModalAround(asker), [](bool passed) {
        if (passed) AppController::getInstance()->handleTransitionToParentPage(0);
    });
}

void fetchHistory(Node* asker, const std::string& userId, std::function<void(bool)> done)
{
    auto waiting = std::make_shared<Ref<ConnectionBlocker>>();
    auto finish = [waiting, asker = Ref<Node>(asker), done = std::move(done)](bool succeeded) {
        Ref<ConnectionBlocker> blocker = std::exchange(*waiting, nullptr);
        if (!blocker) return false; // given up before
        blocker->removeFromParent();
        if (!asker->isRunning()) return false;
        done(succeeded);
        return true;
    };
    *waiting = ConnectionBlocker::create([finish] { finish(false); });
    (*waiting)->show();
    auto answered = [finish, asker = Ref<Node>(asker)](bool succeeded, const Json::Value& reply) {
        if (!finish(succeeded) || succeeded) return;
        auto* popup = UserProfileMigrationPopup::create(nullptr);
        popup->setState(UserProfileMigrationPopup::getErrorState(fields::getText(reply, "errorCode")));
        popup->show(findModalAround(asker), true);
    };
    HistoryManager::getInstance()->fetchHistory(userId, answered);
}

} // namespace bar
