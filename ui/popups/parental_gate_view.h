#pragma once

#include <functional>
#include <string>

#include "engine/scene/events.h"
#include "engine/scene/node.h"
#include "ui/popups/vesk_layer_modal.h"
#include "ui/text/vesk_label_v2.h"

class RoundedButton;
class RoundedRect;

// Keeps children out of the parents' places: holding the number that a sentence names, or a
// multiplication where the settings ask for it. Every other way out has failed.
class ParentalGateView : public Node, public VeskLayerModal
{
public:
    static ParentalGateView* create();
    bool init() override;

    // `completion` is told at the end whether the gate was passed. Developers pass unasked.
    void showWithCompletionBlock(VeskLayerModal* modal, std::function<void(bool)> completion);
    void dismiss(bool passed); // only the first one counts
    void backKeyPressed() override;

    void onEnter() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void cleanup() override;

private:
    void addFrame(Size window);
    RoundedButton* addKey(int index, const std::string& title, const std::string& fontName, Vec2 place);

    void drawNormal();
    void startTimer();
    void stopTimer();
    void processTimer(float seconds);

    void drawHard();
    void pressKey(const std::string& digit);

    Node *backView_ = nullptr, *slider_ = nullptr; // the slider moves with all but the dark view
    RoundedRect* panel_ = nullptr;
    Node* task_ = nullptr;
    ColorLayer *gaugeBack_ = nullptr, *gaugeFill_ = nullptr;
    VeskLabelV2* answerLabel_ = nullptr;
    VeskLabelV2::Property typedStyle_;
    Ref<TouchListener> fingers_; // tells when one leaves the screen
    double heldSeconds_ = 0;
    int answer_ = 0;
    bool dismissed_ = false;
    std::function<void(bool)> completion_;
};
