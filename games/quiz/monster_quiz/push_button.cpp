#include "games/quiz/monster_quiz/push_button.h"

#include "engine/scene/one_finger_listener.h"

namespace MonsterQuiz
{

bool PushButton::init(Node* normal, Node* checked)
{
    if (!Node::init()) return false;
    setContentSize(normal->getBoundingBox().size);
    normal_ = place(this, normal, getMiddle(this));
    if (checked) checked_ = place(this, checked, getMiddle(this));
    face_ = place(this, Node::create(), {});
    setChecked(false);

    auto* listener = engine::OneFingerListener::create(); // a second finger would take the choice back
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!isVisible() || !getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation())))
            return false;
        onPush();
        return true;
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void PushButton::setMark(Node* mark, Vec2 position)
{
    mark_ = place(this, mark, position);
    mark_->setName("mark");
    mark_->setVisible(isChecked_);
}

void PushButton::setChecked(bool checked)
{
    isChecked_ = checked;
    normal_->setVisible(!checked || !checked_);
    for (Node* node : {checked_, mark_})
        if (node) node->setVisible(checked);
    face_->setPosition(getMiddle(this) + Vec2(0, checked ? 0 : 8));
}

} // namespace MonsterQuiz
