#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A digit to drag into an answer, or the empty slot for one.
class HalvoPadNumberCard : public Node
{
public:
    static HalvoPadNumberCard* create(int number) { return make<HalvoPadNumberCard>(number); }
    using Node::init;
    bool init(int number);

    void setNumber(int number);
    void setWidth(float width) { setScale(width / getContentSize().width); }
    void showShadow() { shadow_->setVisible(true); }
    void hideShadow() { shadow_->setVisible(false); }
    void setSocketMode();
    void setCardMode();
    bool isTouchedIn(Vec2 pointInParent) const;

private:
    Node *face_ = nullptr, *shadow_ = nullptr, *socket_ = nullptr;
    Label* digit_ = nullptr;
};

} // namespace HalvoGameCommon
