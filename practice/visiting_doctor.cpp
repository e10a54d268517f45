#include "practice/visiting_doctor.h"

#include "foundation/format_text.h"
#include "ui/place.h"

void showVisitingDoctor(Node* parent, int pose, float height, Vec2 stop)
{
    auto getFrame = [pose](int frame) { return formatText("practice_system/De-Zave_%d-%d.png", pose, frame); };
    auto* doctor = place(parent, Sprite::create(getFrame(1)), {-100, -100}, anchor::bottomLeft);
    doctor->setName("doctor");
    doctor->setScale(height / doctor->getContentSize().height);
    auto show = [&](int frame) {
        return act::call([doctor, picture = getFrame(frame)] { doctor->setTexture(picture); });
    };
    Action* talk = act::repeat(act::sequence({act::delay(0.2f), show(2), act::delay(0.2f), show(1)}), 2);
    doctor->runAction(act::sequence({act::delay(1), act::moveTo(1, stop), act::delay(1), talk, act::delay(1.2f),
                                     act::fadeOut(0.2f), act::removeSelf()}));
}
