#pragma once

#include "gamekit/input/halvo_number_pad_base_cc.h"

class RoundedButton;

namespace HalvoGameCommon
{

// What all keypads have in common: twelve keys and what is typed on them. Derive from it
// for another look or other rules:
//
//     bool init() override
//     {
//         if (!Layer::init()) return false;
//         addDisplay({.font = "...", .fontSize = 400, .color = Color::white, .box = {46, 950, 924, 600}});
//         addKeys({...});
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
    void runTutorial(TutorialMaskCC* mask) override;
    virtual void showCorrectAnswer(const std::string& text);

    // Tags of the keys; a digit's is the digit.
    static constexpr int kDeleteKey = 100, kConfirmKey = 101;

    struct Rules {
        size_t mostDigits = 4;
        bool deletesOneDigit = false; // else all
        bool keepsLeadingZeros = false;
    };
    void setRules(const Rules& rules);

protected:
    struct Display {
        std::string font;
        float fontSize;
        Color color;
        Rect box;
        Align align = Align::right;
        VerticalAlign vertical = VerticalAlign::center;
    };
    void addDisplay(const Display& look);
    // Of another kind. From the bottom left: delete 0 confirm, 1 2 3, 4 5 6, 7 8 9.
    void addKeys(const std::function<RoundedButton*(int key)>& make, Vec2 first, Vec2 step);
    RoundedButton* getKey(int key) const;

    struct Keys {
        Color digitKey, deleteKey, confirmKey;
        float radius;
        std::string deletePicture, confirmPicture;
        std::string font;
        float fontSize;
        Color textColor;
        float textDrop = 8;                                  // below the middle
        std::string deleteName{}, confirmName{}, nameFont{}; // below the pictures
        float bottom = 9;
    };
    static constexpr Size kKeySize{330, 218};
    void addKeys(const Keys& look);

    virtual void playKeySound(int key) = 0;
    void showInsteadOfAnswer(const std::string& text);

    Label *answerLabel_ = nullptr, *hintLabel_ = nullptr;

private:
    void press(int key);
    void pointAtNextKey();
    void setKeyEnabled(int key, bool enabled);
    void setEntryKeysEnabled(bool enabled);

    Rules rules_;
    std::string typed_;
    bool entryKeysEnabled_ = true; // delete and confirm, while the pad is enabled
};

} // namespace HalvoGameCommon
