#include "onboarding/earlier/chinese_account_view.h"

#include "foundation/vesk_font_manager.h"
#include "onboarding/earlier/chinese_signin_process.h"
#include "onboarding/earlier/sign_in_view_china.h"
#include "onboarding/styles.h"
#include "ui/buttons/vesk_shift_button_cc.h"

using namespace Onboarding201910;

static constexpr Size kSize{1924, 1276}, kField{890, 156}, kButton{400, 156};
static constexpr Vec2 kTitle{108, 1168}, kFirstRow{108, 980};
static constexpr float kRowsApart = 192, kToButton = 918, kFooterY = 128;

static Vec2 getPlaceOf(int row)
{
    return kFirstRow - Vec2(0, kRowsApart * float(row));
}

bool ChineseAccountView::initPanel(const std::string& title)
{
    if (!AccountView::initPanel(kSize, 140)) return false;
    setAllowDismissByTouchingOutside(true);
    slidesFromTop = true;
    addText(this, title, styles::text(80), kTitle, anchor::topLeft);
    addCrossLink(this, "china/singin-forChina_button_close.png", "关闭", {104, kFooterY}, [this] { dismiss(true); });
    return true;
}

VeskTextFieldCC* ChineseAccountView::addRow(int row, const std::string& name, const std::string& placeholder)
{
    return addField(name, placeholder, {.size = kField, .radius = 78, .inset = 56, .fontSize = 56}, getPlaceOf(row));
}

Vec2 ChineseAccountView::getPlaceBeside(int row)
{
    return getPlaceOf(row) + Vec2(kToButton, 0);
}

void ChineseAccountView::addMainButton(int row, const std::string& title, std::function<void()> whenPressed)
{
    auto* button = VeskShiftButtonCC::create(kButton, 4, 8, Color::white, palette::blue, palette::blue);
    button->setTitle(title, VeskFontManager::getInstance()->getOpenSansExtraBoldFontName(), 72, palette::blue);
    button->setName("send");
    button->addPressedCallback(std::move(whenPressed));
    place(this, button, getPlaceBeside(row), anchor::topLeft);
}

void ChineseAccountView::addFooter(float x, const std::string& question, const std::string& link,
                                   std::function<VeskPopupViewCC*()> createOther)
{
    Node* words = addText(this, question, styles::text(40, palette::ink), {x, kFooterY}, anchor::left);
    addLink(this, "other", link, {x + words->getContentSize().width, kFooterY}, anchor::left,
            [this, createOther = std::move(createOther)] { goOnWith(createOther()); });
}

void ChineseAccountView::addSignInFooter()
{
    addFooter(1320, "已经注册过了？", "点击这里登陆", SignInViewChina::create);
}

void ChineseAccountView::goOnWith(VeskPopupViewCC* next)
{
    dismiss(true);
    next->show(nullptr, true);
}

LoginManagerCC::Callback ChineseAccountView::finishOnSuccess()
{
    return closeOnSuccess([] {
        if (auto completion = ChineseSigninProcess::getInstance()->completionCallback) completion(true);
    });
}
