#pragma once

#include "gamekit/input/answer_box.h"
#include "gamekit/input/problem_sub_node.h"
#include "tools/play/player.h"

// What the players of all games with sub-questions do alike.
template <class GameScene>
struct SubQuestionPlayer : PlayerOf<GameScene> {
    // Of those that are shown; null when all are solved.
    ProblemSubNode* findOpenQuestion() const
    {
        for (auto* question : Finger::findAll<ProblemSubNode>(this->scene))
            if (!question->isSolved()) return question;
        return nullptr;
    }

    bool closePad()
    {
        if (!this->scene->isPadShown()) return false;
        this->tap(Vec2(20, 20));
        return true;
    }

    bool answerQuestion(bool right)
    {
        if (!findOpenQuestion()) return false;
        this->wait(0.7f); // it may be sliding in
        Ref<ProblemSubNode> question = findOpenQuestion();
        if (!question) return false;
        if (Node* choice = question->findOpenChoice(right)) {
            this->tap(choice);
        } else {
            int number = question->getAnswer();
            this->tap(question->getAnswerBox());
            this->wait(0.2f);
            this->answer(right ? number : number == 1 ? 2 : 1);
        }
        this->wait(0.3f);
        return true;
    }
};
