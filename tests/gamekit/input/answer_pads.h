#pragma once

#include <gmock/gmock.h>

#include "app/game_controller.h"
#include "gamekit/guides/tutorial_mask_cc.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "tests/ui/screen.h"

// An answer pad on a screen, and what it hands over.
class AnswerPads : public Screen
{
protected:
    template <class Pad>
    Pad* show(Pad* pad, int answer = 42)
    {
        scene->addChild(pad);
        pad->_answerCallback = [this](const std::string& text) { answers.push_back(text); };
        pad->setCorrectAnswer(answer);
        pad->clear();
        pad->setEnabled(true);
        frame();
        return pad;
    }

    void tap(Node* node)
    {
        Screen::tap(node->convertToWorldSpace(Vec2(node->getContentSize()) / 2));
        frame();
    }

    // Of the whole scene, as in games: only what it points at can be touched.
    HalvoGameCommon::TutorialMaskCC* addMask()
    {
        auto* mask = HalvoGameCommon::TutorialMaskCC::create(scene, true);
        scene->addChild(mask);
        return mask;
    }

    std::vector<std::string> answers;
};
