#pragma once

#include "gamekit/input/halvo_number_pad_base_cc.h"

class RoundedButton;

namespace HalvoGameCommon
{

// What all keypads have in common: twelve keys and what is typed on them, up to four
// digits without leading zeros. Derive from it for another look:
//
//     bool init() override
//     {
//         if (!Layer::init()) return false;
//         addDisplay(makeLine(), makeLine());
//         addKeys([this](int key) { return makeKey(key); }, {9, 9}, {338, 226});
//         return true;
//     }
class NumberKeypad : public HalvoNumberPadBaseCC
{
public:
    void clear() override;
    void setCorrectAnswer(int answer) override;
    void showHint() override;
    void hideHint() override;
    void clearAnswerLabel() override;
    std::string getAnswer() override;
    void setEnabled(bool enabled) override;
    void disableTouchEvent() { setEnabled(false); }
    void runTutorial(TutorialMaskCC* mask) override;
    virtual void showCorrectAnswer(const std::string& text);

    // Tags of the keys; a digit's is the digit.
    static constexpr int kDeleteKey = 100, kConfirmKey = 101;

protected:
    // The hint covers the answer.
    void addDisplay(Label* answer, Label* hint);
    // From the bottom left: delete 0 confirm, 1 2 3, 4 5 6, 7 8 9.
    void addKeys(const std::function<RoundedButton*(int key)>& make, Vec2 first, Vec2 step);
    RoundedButton* getKey(int key) const;

    // The usual keys.
    struct KeyLook {
        Color digitKey, deleteKey, confirmKey;
        float radius;
        std::string deletePicture, confirmPicture;
        std::string font;
        float fontSize;
        Color textColor;
        Vec2 textPlace;
    };
    static constexpr Size kKeySize{330, 218};
    void addKeys(const KeyLook& look, float bottom = 9);

    virtual void playKeySound(int key) = 0;

    Label *answerLabel_ = nullptr, *hintLabel_ = nullptr;

private:
    void press(int key);
    void pointAtNextKey();
    void setEntryKeysEnabled(bool enabled);

    int number_ = 0;
    std::string typed_;
    bool entryKeysEnabled_ = true; // delete and confirm, while the pad is enabled
};

} // namespace HalvoGameCommon
