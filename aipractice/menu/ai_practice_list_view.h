#pragma once

#include "aipractice/menu/ai_practice_menu_card_v2.h"

// The panel below a tab, with a card for each operation while it is shown.
class AIPracticeListView : public Node
{
public:
    static constexpr Size kSize{2338, 1215};

    static AIPracticeListView* create(AIPracticeType type) { return make<AIPracticeListView>(type); }
    using Node::init;
    bool init(AIPracticeType type);

    void show(bool animated, std::function<void()> done); // with fresh cards
    void hide();
    void timedUnlockAnimationPlay(std::function<void()> done);

    std::vector<AIPracticeMenuCardV2*> cards; // in the operations' order

private:
    AIPracticeType practiceType_ = AIPracticeType::basic;
    Node* container_ = nullptr;
    size_t pendingUnlocks_ = 0;
};
