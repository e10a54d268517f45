/*
 * Lists the school's carts between a title and a bar of buttons. Tapping a cart asks for its code
 * and then goes on to the title page; the remove button brings up a cross beside each cart, which
 * asks before deleting. The rows are built once from the school manager, so after an addition or a
 * removal the whole scene is replaced instead of the list being updated.
 */
#include "school/carts/manage_cart_view.h"

#include "app/app_controller.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "profiles/chooser_grid.h"
#include "school/carts/passcode_view.h"
#include "school/carts/register_cart_view.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/text/escape_braces.h"
#include "ui/text/line_label.h"

static constexpr Color kGround{54, 200, 245}, kRule{255, 255, 255, 128}, kBarFace{40, 199, 247}, kCartFace{247, 255, 4};
static constexpr Size kCartButton{550, 135}, kBarButton{250, 88};
static constexpr float kMargin = 116, kRuleMargin = 66, kBand = 224, kRowPitch = 185, kListMargin = 40;

static float getBarScale()
{
    return getPhoneScale(kBarButton);
}

static void showAnew()
{
    Director::getInstance()->replaceScene(ManageCartView::createScene());
}

Scene* ManageCartView::createScene()
{
    return createSceneWith(create(), "ManageCartView");
}

bool ManageCartView::init()
{
    if (!VeskLayer::init()) return false;
    auto [width, height] = getContentSize();

    addChild(ColorLayer::create(kGround));
    place(this, createLineLabel(getAppText("[cart]select"), 114, Color::white, width - 480), {kMargin, height - 128},
          anchor::left);
    // The two rules frame the list: addList gets the same two heights as its top and bottom.
    for (float y : {height - kBand, kBand})
        place(this, ColorLayer::create(kRule, {width - 2 * kRuleMargin, 4}), {kRuleMargin, y}, anchor::topLeft);
    addList(height - kBand, kBand);

    // The new scene comes whatever result the form hands over.
    addBarButton("add", "[cart]add", kMargin, anchor::left,
                 [this] { RegisterCartView::create([](bool) { showAnew(); })->show(this, true); });
    // The bar's buttons are scaled, so the step from the first to the second is scaled too: 116 +
    // 280 = 396 at scale 1, but 536 at 1.5. Unscaled, the two would overlap on a large scale.
    addBarButton("remove", "[cart]remove", kMargin + (kBarButton.width + 30) * getBarScale(), anchor::left, [this] {
        // All crosses start hidden and are switched together, so a second tap hides them again.
        for (Node* mark : removeMarks_) mark->setVisible(!mark->isVisible());
    });
    addBarButton("close", "[school]close", width - kMargin, anchor::right, [this] { backKeyPressed(); });
    return true;
}

void ManageCartView::backKeyPressed()
{
    AppController::getInstance()->handleTransitionToTitlePage();
}

void ManageCartView::addBarButton(const std::string& name, const std::string& titleKey, float x, Vec2 point,
                                  std::function<void()> tapped)
{
    auto* button = VeskShiftButtonCC::create(kBarButton, 6, 0, kBarFace, palette::darkInk, palette::ink);
    button->setTitle(getAppText(titleKey), VeskFontManager::getInstance()->getVeskFontName(), 50, palette::ink);
    button->addPressedCallback(std::move(tapped));
    button->setScale(getBarScale());
    place(this, button, {x, kBand / 2}, point)->setName(name);
}

void ManageCartView::addList(float top, float bottom)
{
    std::vector<Node*> rows;
    for (const Cart& cart : SchoolManagerCC::getInstance()->getCarts()) {
        Node* row = rows.emplace_back(Node::create());
        auto* button = VeskShiftButtonCC::create(kCartButton, 0, 0, kCartFace, palette::darkInk, palette::ink);
        // Escaped so that braces in a cart's name are shown as part of it.
        button->setTitle(escapeBraces(cart.name), VeskFontManager::getInstance()->getVeskFontName(), 64, palette::ink);
        // Keeps its own copy of the cart, because the loop's reference is gone by the time of a
        // tap.
        button->addPressedCallback([this, cart] { chooseCart(cart); });
        // The row's origin is the middle of the button's top edge. The cross at (330, -67) is
        // therefore halfway down the button, 135 high, and 55 beyond its right edge at 275.
        place(row, button, {0, 0}, anchor::top);

        auto* mark = VeskButtonCC::createImageButton("common_ui/browser_button_close.png");
        mark->setName("remove-" + cart.email);
        mark->setVisible(false);
        mark->addPressedBlock([this, cart] { askToRemove(cart); });
        removeMarks_.push_back(place(row, mark, {330, -67}));
    }
    float width = getContentSize().width;
    // The text stands at the height of the first row's middle. The grid is still created, with no
    // rows.
    if (rows.empty())
        place(this, createLineLabel(getAppText("[cart]none"), 64, Color::white, width - 2 * kMargin),
              {kMargin, top - kRowPitch / 2}, anchor::left);
    ChooserGrid::Cells cells{1, {width / 2, kListMargin}, {width, kRowPitch}, kListMargin};
    place(this, ChooserGrid::create({width, top - bottom}, cells, rows), {0, bottom}, anchor::bottomLeft);
}

void ManageCartView::chooseCart(const Cart& cart)
{
    // The passcode view doesn't close by itself; going to the title page takes it away with this
    // scene.
    school::PasscodeView::create([this](bool) { backKeyPressed(); }, cart)->show(this, true);
}

void ManageCartView::askToRemove(const Cart& cart)
{
    auto ask = [this](const std::string& message, const std::vector<std::string>& buttons,
                      std::function<void(int)> answered) {
        VeskAlertViewCC::create(nullptr, message, buttons, std::move(answered))->show(this);
    };
    const auto* account = AccountManagerCC::getInstance();
    std::string ok = getAppText("[button]OK");
    // The account's own cart and the one in use can't be removed: these alerts have only an OK
    // button and no action. A cart that is both gets the first message.
    if (cart.email == account->getEmail()) return ask(getAppText("[cart]removing_original"), {ok}, {});
    if (cart.email == account->currentGroupEmail) return ask(getAppText("[cart]removing_current"), {ok}, {});

    ask(fillText(getAppText("[cart]removing_alert"), {escapeBraces(cart.name)}), {getAppText("[button]Cancel"), ok},
        [email = cart.email](int button) {
            // The number is the button's place in the list above: 0 is Cancel, 1 is OK.
            if (button == 0) return;
            SchoolManagerCC::getInstance()->delete_(email);
            // After the deletion, since the new scene reads the carts again.
            showAnew();
        });
}
