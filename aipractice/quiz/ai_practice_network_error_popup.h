#pragma once

#include "engine/engine.h"
#include "ui/popups/vesk_popup_view_cc.h"

namespace AIPracticeQuiz
{

// No problem has come: try again, or leave the game.
class AIPracticeNetworkErrorPopup : public VeskPopupViewCC
{
public:
    static AIPracticeNetworkErrorPopup* create(Node* parent) { return make<AIPracticeNetworkErrorPopup>(parent); }
    using VeskPopupViewCC::init;
    bool init(Node* parent);

    std::function<void()> onOK;

private:
    void addButton(const std::string& titleKey, Color color, float side, std::function<void()> pressed);

    bool pressed_ = false;
};

} // namespace AIPracticeQuiz
