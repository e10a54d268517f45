/*
 * Builds a popup with a message in its upper part and a row of numbered buttons below, sized from
 * the parent node. The layout is worked out once in init. A press goes through onPressed, which
 * hands the button's index to the callback and then takes the popup down.
 */
#include "ui/popups/vesk_alert_view_cc.h"

#include <algorithm>

#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"

static constexpr Size kButton{380, 140};
static constexpr float kButtonY = 200, kGap = 20, kTextMargin = 40;

VeskAlertViewCC* VeskAlertViewCC::create(Node* parent, const std::string& message,
                                         const std::vector<std::string>& buttonTitles,
                                         std::function<void(int)> pressedCallback)
{
    return make<VeskAlertViewCC>(parent, message, buttonTitles, std::move(pressedCallback));
}

bool VeskAlertViewCC::init(Node* parent, const std::string& message, const std::vector<std::string>& buttonTitles,
                           std::function<void(int)> callback)
{
    if (!VeskPopupViewCC::init(parent)) return false;
    pressedCallback_ = std::move(callback);

    Size room = parentNode->getContentSize();
    // The layout below uses the popup's own units, so the parent's width is divided by the scale:
    // at a scale of 2, a width of 1200 becomes 600.
    setScale(getPhoneScale(room * (2 / 3.f)));
    room.width /= getScale();
    float count = float(buttonTitles.size());
    // The width grows by 532 a button between two thirds of the room and all of it. In a room of
    // 1200, one button gives 800, two give 1064, and three would need 1596 and get 1200.
    Size size(std::min(room.width, std::max(room.width * 2 / 3, 1.4f * kButton.width * count)), room.height * 0.6f);
    setContentSize(size);
    addChild(RoundedRect::create(size, 160, palette::sky));

    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 52;
    style.textColor = Color::white;
    style.alignment = 1;
    style.lineSpacing = 1.4f;
    style.size = {size.width - 2 * kTextMargin, 0};
    float middle = size.height * 0.6f, bottom = kButtonY + kButton.height / 2 + kTextMargin;
    // The text is centred on `middle`, so it may take twice the shorter way to the buttons or to
    // the top margin. With a height of 1000 these are 290 and 360, which gives 580.
    float height = 2 * std::min(middle - bottom, size.height - kTextMargin - middle);
    place(this, createFittedText(message, style, {style.size.width, height}), {size.width / 2, middle});

    // Buttons shrink to keep the gap: three in a width of 1200 stand 300 apart and get a scale of
    // 280 / 380, about 0.74.
    float spacing = size.width / (count + 1), scale = std::min(1.f, (spacing - kGap) / kButton.width);
    for (int i = 0; i < int(buttonTitles.size()); ++i)
        addButton(i, buttonTitles[size_t(i)], {float(i + 1) * spacing, kButtonY}, scale);
    return true;
}

void VeskAlertViewCC::addButton(int index, const std::string& title, Vec2 place, float scale)
{
    static constexpr Color kFaces[] = {{178, 182, 255}, palette::green, {255, 128, 0},
                                       {84, 215, 255},  {255, 204, 36}, {255, 121, 82}};
    auto* button = VeskShiftButtonCC::create(kButton, 5, 6, kFaces[size_t(index) % std::size(kFaces)], palette::darkInk,
                                             palette::ink);
    button->setTitle(title);
    button->addPressedCallback([this, index] { onPressed(index); });
    button->setPosition(place);
    button->setScale(scale);
    addChild(button);
}

void VeskAlertViewCC::onPressed(int index)
{
    // The callback may release the popup, and dismiss still needs it afterwards. The callback is
    // taken out of its member before it runs, so another press finds it empty.
    Ref<VeskAlertViewCC> keep(this);
    if (auto callback = std::exchange(pressedCallback_, nullptr)) callback(index);
    dismiss(false);
}
