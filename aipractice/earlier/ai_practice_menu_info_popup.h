#pragma once

#include "aipractice/ai_practice_manager.h"
#include "engine/engine.h"
#include "ui/popups/vesk_popup_view_cc.h"

// Describes a card of the earlier menu: basic practice by its ten levels, any other not at all.
class AIPracticeMenuInfoPopup : public VeskPopupViewCC
{
public:
    static AIPracticeMenuInfoPopup* create(Node* parent, AIPracticeType type)
    {
        return make<AIPracticeMenuInfoPopup>(parent, type);
    }
    using VeskPopupViewCC::init;
    bool init(Node* parent, AIPracticeType type);

    void createPreparingInfo(); // for a practice that is still to come

private:
    void createRegularInfo();
};
