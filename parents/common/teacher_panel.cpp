/*
 * Builds a panel with two sections of text on the left and two links on the right. The sections
 * are laid out from the top down, each giving the height at which the next may start. A tapped
 * link looks up the surrounding modal layer and opens its popup there: one shows a spinner while
 * data is downloaded, the other registers a cart.
 */
#include "parents/common/teacher_panel.h"

#include "app/app_controller.h"
#include "parents/common/looks.h"
#include "school/carts/register_cart_view.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/popups/modal_around.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/rounded_rect.h"
#include "users/sync_manager_cc.h"

using namespace parents;

static constexpr Size kPanel{1978, 800}, kSyncPopup{1600, 1200};
static constexpr float kTextX = 125, kLinkX = 1250, kTop = 740, kLinkPitch = 64;

// The small print needs more than the page's own enlargement.
static float getTextScale()
{
    return getPageScale() > 1 ? 1.25f : 1;
}

static VeskPopupViewCC* showSyncPopup(VeskLayerModal* screen)
{
    constexpr float kMiddle = kSyncPopup.width / 2;
    auto* popup = VeskPopupViewCC::create(nullptr, kSyncPopup);
    popup->setAllowDismissByTouchingOutside(true);
    // Set, like the content, before the popup is shown at the end.
    popup->slidesFromTop = true;
    popup->addChild(RoundedRect::create(kSyncPopup, 140, palette::sky));
    place(popup, createLine(getAppText("[user]syncing_msg"), {regular, 60, Color::white}, {1360, 100}), {kMiddle, 1080},
          anchor::top);

    auto* spinner = place(popup, Sprite::create("menu_ui/loading_img_white.png"), getMiddle(popup));
    spinner->setScale(0.7f);
    spinner->runAction(act::repeatForever(act::rotateBy(2, 360)));

    ButtonLook look{4, 8, Color::white, palette::blue, palette::blue, {bold, 72, palette::blue}};
    place(popup, createButton(getAppText("[button]Cancel"), {400, 156}, look, [popup] { popup->close(); }),
          {kMiddle, 250}, anchor::top);
    popup->show(screen, true);
    return popup;
}

static void syncNow(VeskLayerModal* screen)
{
    // The Ref keeps the popup alive for as long as the callbacks hold it, even after it has been
    // closed.
    Ref<VeskPopupViewCC> popup = showSyncPopup(screen);
    auto finished = [popup](bool succeeded, const std::string& errorCode) {
        // Cancel or a tap outside may have closed the popup already. The result is then dropped
        // without an error message.
        if (!popup->isRunning()) return;
        popup->close();
        if (!succeeded) GeneralPopupV2::getErrorMessageAndAlert(errorCode);
    };
    SyncManagerCC::getInstance()->userDownload(finished, [popup] { popup->close(); });
}

static void registerCart(VeskLayerModal* screen)
{
    // The parent page is reopened whichever result is passed in.
    auto registered = [](bool) { AppController::getInstance()->handleTransitionToParentPage(0); };
    RegisterCartView::create(registered)->show(screen, true);
}

static void addLink(Node* panel, const std::string& key, float top, void (*open)(VeskLayerModal* screen))
{
    // The modal layer is looked up on the tap, not here: the panel has no parent yet while
    // createTeacherPanel is building it.
    auto tapped = [panel, open] { open(findModalAround(panel)); };
    Node* link = place(panel, createLink(getAppText(key), {regular, 32 * getTextScale()}, tapped), {kLinkX, top - 22},
                       anchor::left);
    // Placed inside the link, so the dot moves with it and sits to the left of its text.
    place(link, Sprite::create("menu_ui/orangedot_icon.png"), {-41, getMiddle(link).y});
}

// Gives the top of what follows.
static float addSection(Node* panel, const std::string& headingKey, const std::string& textKey, float top)
{
    constexpr float kWidth = 1000;
    Label* heading = createParagraph(getAppText(headingKey), {regular, 32 * getTextScale()}, kWidth);
    // Each top comes from the real bottom of the block above, so wrapped text pushes the rest
    // down. From 740, a heading 40 high ends at 700 and the text starts at 676.
    top = place(panel, heading, {kTextX, top}, anchor::topLeft)->getBoundingBox().minY() - 24;
    Label* text =
        createParagraph(getAppText(textKey), {regular, 24 * getTextScale(), palette::ink.withAlpha(190)}, kWidth);
    // Must come before the text is measured below, as the line height changes where it ends.
    text->setLineHeight(36 * getTextScale());
    return place(panel, text, {kTextX, top}, anchor::topLeft)->getBoundingBox().minY() - 32;
}

Node* createTeacherPanel()
{
    Node* panel = createBox(kPanel);
    float top = addSection(panel, "[teacher]contents1", "[teacher]contents2", kTop);
    addSection(panel, "[teacher]contents5", "[teacher]contents6", top);
    addLink(panel, "[teacher]sync", kTop, syncNow);
    // The pitch grows with the text: the second link's top is 740 - 64 = 676, or 740 - 80 = 660 at
    // scale 1.25.
    addLink(panel, "[teacher]cart_title", kTop - kLinkPitch * getTextScale(), registerCart);
    return panel;
}
