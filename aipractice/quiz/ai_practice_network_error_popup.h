#pragma once

#include "engine/engine.h"
#include "ui/popups/vesk_popup_view_cc.h"

namespace AIPracticeQuiz
{

// No problem has come: try again, or leave the game.
class AIPracticeNetworkErrorPopup : public VeskPopupViewCC
{
public:
    // `answered`: the server did, with nothing that can be played.
    static AIPracticeNetworkErrorPopup* create(Node* parent, bool answered)
    {
        return make<AIPracticeNetworkErrorPopup>(parent, answered);
    }
    using VeskPopupViewCC::init;
    bool init(Node* parent, bool answered);

    std::function<void()> onOK;

private:
    void addButton(const std::string& titleKey, Color color, float side, std::function<void()> pressed);

    bool pressed_ = false;
};

} // namespace AIPracticeQuiz
