#include "school/carts/manage_cart_view.h"

#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "school/carts/passcode_view.h"
#include "school/carts/register_cart_view.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/text/escape_braces.h"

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
    if (!SchoolList::init("[cart]select")) return false;
    std::vector<Node*> buttons;
    for (const Cart& cart : SchoolManagerCC::getInstance()->getCarts()) buttons.push_back(createCartButton(cart));
    addGrid(buttons.empty() ? createHeading(getAppText("[cart]none")) : nullptr, buttons);

    addBarButton("add", "[cart]add", [this] { addCart(); });
    if (buttons.empty()) return true;
    addBarButton("remove", "[cart]remove", [this] {
        for (Node* mark : removeMarks_) mark->setVisible(!mark->isVisible());
    });
    return true;
}

Node* ManageCartView::createCartButton(const Cart& cart)
{
    bool isCurrent = cart.email == AccountManagerCC::getInstance()->currentGroupEmail;
    auto* mark = Sprite::create("menu_ui/parents_icon_del.png");
    auto* button = createButton(cart.name, isCurrent,
                                [this, cart, mark] { mark->isVisible() ? askToRemove(cart) : chooseCart(cart); });
    if (isCurrent) addCheckMark(button);

    float middle = button->getContentSize().height / 2;
    place(button, mark, {middle, middle})->setName("remove-" + cart.email);
    mark->setVisible(false);
    removeMarks_.push_back(mark);
    return button;
}

void ManageCartView::addCart()
{
    RegisterCartView::create([](bool) { showAnew(); })->show(this, true);
}

void ManageCartView::chooseCart(const Cart& cart)
{
    school::PasscodeView::create([](bool) { goHome(); }, cart)->show(this, true);
}

void ManageCartView::askToRemove(const Cart& cart)
{
    auto ask = [this](const std::string& message, const std::vector<std::string>& buttons,
                      std::function<void(int)> answered) {
        VeskAlertViewCC::create(nullptr, message, buttons, std::move(answered))->show(this);
    };
    const auto* account = AccountManagerCC::getInstance();
    std::string ok = getAppText("[button]OK");
    if (cart.email == account->getEmail()) return ask(getAppText("[cart]removing_original"), {ok}, {});
    if (cart.email == account->currentGroupEmail) return ask(getAppText("[cart]removing_current"), {ok}, {});

    ask(fillText(getAppText("[cart]removing_alert"), {escapeBraces(cart.name)}), {getAppText("[button]Cancel"), ok},
        [email = cart.email](int button) {
            if (button == 0) return;
            SchoolManagerCC::getInstance()->delete_(email);
            showAnew();
        });
}
