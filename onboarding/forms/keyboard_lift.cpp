#include "onboarding/forms/keyboard_lift.h"

#include <limits>

#include "engine/widgets/edit_box.h"
#include "ui/double_tap.h"

static constexpr float kRoomBelowBox = 50, kPointsASecond = 3000;
static constexpr float kWhileTouched = std::numeric_limits<float>::infinity();
static constexpr int kAboveTheForm = 1;

static EditBox* findBoxInUse(Node* node)
{
    if (auto* box = dynamic_cast<EditBox*>(node)) return box->isEditing() ? box : nullptr;
    for (const auto& child : node->getChildren())
        if (EditBox* box = findBoxInUse(child)) return box;
    return nullptr;
}

void KeyboardLift::addTo(Node* form)
{
    form->getParent()->addChild(make<KeyboardLift>(form), form->getLocalZOrder() + kAboveTheForm);
}

bool KeyboardLift::init(Node* form)
{
    if (!Node::init()) return false;
    form_ = form;
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch*) {
        still_ = kWhileTouched;
        return true;
    };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) { still_ = kDoubleTapSeconds; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    scheduleUpdate();
    return true;
}

float KeyboardLift::getWantedLift() const
{
    EditBox* box = TextInput::getInstance()->isAttached() ? findBoxInUse(form_) : nullptr;
    if (!box) return 0;
    float foot = box->convertToWorldSpace({0, 0}).y - lift_ - kRoomBelowBox;
    return std::max(0.f, kKeyboardShare * Director::getInstance()->getWinSize().height - foot);
}

void KeyboardLift::update(float seconds)
{
    still_ = std::max(0.f, still_ - seconds);
    if (still_ > 0) return;
    float step = std::clamp(getWantedLift() - lift_, -kPointsASecond * seconds, kPointsASecond * seconds);
    lift_ += step;
    form_->setPositionY(form_->getPositionY() + step);
}
