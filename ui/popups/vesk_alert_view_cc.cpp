#include "ui/popups/vesk_alert_view_cc.h"

#include <algorithm>

#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/popups/answer_button.h"
#include "ui/popups/message_panel.h"
#include "ui/text/fitted_text.h"

static constexpr Size kPanel{1240, 760};
static constexpr float kRadius = 140, kButtonY = 160, kButtonPitch = 420, kGap = 20;
static constexpr float kTextX = 100, kTextBottom = 280, kTextTop = 680, kTextY = (kTextBottom + kTextTop) / 2;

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
    size_t count = buttonTitles.size();
    float width = std::max(kPanel.width, kButtonPitch * float(count + 1));
    Size size(std::min(width, 0.95f * parentNode->getContentSize().width), kPanel.height);
    setContentSize(size);
    setScale(getPhoneScale(size));
    addChild(RoundedRectV2::create(size, kRadius, Color::white));

    Size room(size.width - 2 * kTextX, kTextTop - kTextBottom);
    auto style = MessagePanel::getMessageStyle(60, 1.4f, room.width);
    place(this, createFittedText(message, style, room), {size.width / 2, kTextY});

    float pitch = size.width / float(count + 1);
    for (size_t i = 0; i < count; ++i) {
        auto* button = createAnswerButton(buttonTitles[i], i + 1 == count, [this, i] { onPressed(int(i)); });
        button->setScale(std::min(1.f, (pitch - kGap) / button->getContentSize().width));
        place(this, button, {float(i + 1) * pitch, kButtonY});
    }
    return true;
}

void VeskAlertViewCC::onPressed(int index)
{
    Ref<VeskAlertViewCC> keep(this);
    if (auto callback = std::exchange(pressedCallback_, nullptr)) callback(index);
    dismiss(false);
}
