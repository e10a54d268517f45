#include "parents/lock_screen_setting_popup.h"

#include <algorithm>
#include <cmath>

#include "parents/common/looks.h"
#include "parents/lock_screen_timer.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/phone_scale.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

using namespace parents;
using Option = LockScreenTimer::LockScreenOptionType;

static constexpr Size kSize{1420, 1156};
static constexpr float kMiddle = kSize.width / 2, kKnobX[] = {68, 316, 556, 800, 1044};

bool LockScreenSettingPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, kSize)) return false;
    setScale(getPhoneScale(kSize));
    addChild(RoundedRect::create(kSize, 104, palette::paper));
    Node* close = createPictureButton("lockscreen/setting_button_close_normal.png",
                                      "lockscreen/setting_button_close_touched.png", [this] { finish(false); });
    place(this, close, {kSize.width - 82, kSize.height - 80}, anchor::topRight)->setName("close");
    place(this, createLine(getAppText("[timer]setting_title"), {regular, 100, palette::blue}, {600, 0}),
          {kMiddle, kSize.height - 180});

    auto style = getLineStyle(54, palette::blue, 1200, Pen{regular, 54}.getFont());
    style.alignment = 1;
    style.lineSpacing = 1.67f;
    place(this,
          createLabel(getAppText("[timer]setting_description1") + "\n" + getAppText("[timer]setting_description2"),
                      style),
          {kMiddle, 722});
    addOptions();

    VeskPushButton::Property look;
    look.normalImage = "lockscreen/setting_button_confirm_normal.png";
    look.activeImage = "lockscreen/setting_button_confirm_tuoched.png";
    look.fontName = Pen{semiBold, 80}.getFont();
    look.fontSize = 80;
    look.fontColor = palette::blue;
    look.activeFontColor = Color::white;
    auto* confirm = VeskPushButton::create();
    confirm->drawWithProperty(getAppText("[onboard]confirm"), look, [this](auto) { finish(true); });
    place(this, confirm, {kMiddle, 180})->setName("confirm");
    return true;
}

void LockScreenSettingPopup::addOptions()
{
    constexpr Pen kPen{regular, 48, palette::blue};
    constexpr Size kTouchArea{236, 260}; // the knob's place and its label
    Node* bar = place(this, Sprite::create("lockscreen/setting_timeset_bg.png"), {kMiddle, 470});
    Node* label = nullptr;
    for (size_t option = 0; option < std::size(kKnobX); ++option) {
        Vec2 position(kKnobX[option], getMiddle(bar).y);
        label = place(bar, createLine(LockScreenTimer::getOptionText(Option(option)), kPen, {220, 0}),
                      {position.x, -22}, anchor::top);
        optionKnobs_.push_back(place(bar, Sprite::create("lockscreen/setting_time_set_button.png"), position));
        place(bar, createTouchArea(kTouchArea, [this, option] { select(option); }), position - Vec2(0, 30))
            ->setName("option" + std::to_string(option));
    }
    place(bar, createLine(getAppText("[school]timer_length"), kPen, {170, 0}),
          {label->getBoundingBox().maxX() + 6, -22}, anchor::topLeft);
    select(size_t(LockScreenTimer::getInstance()->option));
    addDrag(place(bar, Node::create(), {})); // above the touch areas, which keep their taps
}

void LockScreenSettingPopup::addDrag(Node* rail)
{
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this, rail](Touch* touch) {
        return optionKnobs_[selectedOption_]->getBoundingBox().contains(rail->convertToNodeSpace(touch->getLocation()));
    };
    listener->onTouchMoved = [this, rail](Touch* touch) {
        float x = rail->convertToNodeSpace(touch->getLocation()).x;
        select(size_t(std::ranges::min_element(kKnobX, {}, [x](float knob) { return std::abs(knob - x); }) - kKnobX));
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, rail);
}

void LockScreenSettingPopup::select(size_t option)
{
    selectedOption_ = option < optionKnobs_.size() ? option : 0;
    for (Node* knob : optionKnobs_) knob->setVisible(knob == optionKnobs_[selectedOption_]);
}

void LockScreenSettingPopup::showWithCompletionBlock(VeskLayerModal* modal, bool animated,
                                                     std::function<void(bool)> completion)
{
    show(modal, animated);
    completionBlock_ = std::move(completion);
}

void LockScreenSettingPopup::finish(bool confirmed)
{
    if (!isShowing) return;
    if (confirmed) LockScreenTimer::getInstance()->setOptionType(Option(selectedOption_));
    dismiss(true);
    if (completionBlock_) completionBlock_(confirmed);
}
