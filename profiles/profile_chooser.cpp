#include "profiles/profile_chooser.h"

#include "app/app_controller.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/parental_gate_view.h"

static constexpr Color kGround{54, 200, 245};

bool ProfileChooser::init()
{
    if (!VeskLayer::init()) return false;
    addChild(ColorLayer::create(kGround));
    return true;
}

// Friends wait on the hills where the buttons leave them room.
void ProfileChooser::addScenery(float foot, float room)
{
    Vec2 middle(getContentSize().width / 2, foot);
    place(this, Sprite::create("user/chooser-hills.png"), middle, anchor::bottom);
    auto* friends = Sprite::create("user/chooser-friends.png");
    if (friends->getContentSize().height < room) place(this, friends, middle, anchor::bottom);
}

bool ProfileChooser::offersParentsArea()
{
    const auto* account = AccountManagerCC::getInstance();
    return !account->isUsedInSchool() && !account->isRemoteAccess();
}

VeskShiftButtonCC* ProfileChooser::createBarButton(const std::string& titleKey, const BarButton& style)
{
    auto* button = VeskShiftButtonCC::create(style.size, 6, style.depth, kGround, palette::darkInk, palette::ink);
    button->setTitle(getAppText(titleKey), VeskFontManager::getInstance()->getVeskFontName(), style.fontSize,
                     palette::ink);
    return button;
}

VeskShiftButtonCC* ProfileChooser::createParentsButton(const BarButton& style)
{
    auto* button = createBarButton("PARENTS", style);
    button->setName("parents");
    button->addPressedCallback([this] {
        VeskAnalytics::trackEvent("vmParents");
        moveToParents();
    });
    return button;
}

VeskShiftButtonCC* ProfileChooser::createCloseButton(const BarButton& style)
{
    auto* button = createBarButton("[school]close", style);
    button->setName("close");
    button->addPressedCallback([] {
        VeskAnalytics::trackEvent("vmProfileClose");
        AppController::getInstance()->handleTransitionToTitlePage();
    });
    return button;
}

void ProfileChooser::moveToParents()
{
    ParentalGateView::create()->showWithCompletionBlock(this, [](bool passed) {
        if (passed) AppController::getInstance()->handleTransitionToParentPage(0);
    });
}
