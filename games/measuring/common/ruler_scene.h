#pragma once

#include "gamekit/input/sub_question_scene.h"

namespace HalvoGameCommon
{

class AnimationSpeakerButton;
class Onlooker;

// A game of lengths: at the top stands its question, beside a button that reads it out.
class RulerScene : public SubQuestionScene
{
protected:
    void addQuestion(const std::string& key);
    void hideQuestion();
    void addOnlooker();
    void wonder(); // after a wrong answer
    static ProblemSubNode::Style createMeasuringStyle();
    float getQuestionBottom() const { return question_->getBoundingBox().minY(); }
    void onCorrect() override;

private:
    AnimationSpeakerButton* speaker_ = nullptr;
    Label* question_ = nullptr;
    Onlooker* onlooker_ = nullptr;
};

} // namespace HalvoGameCommon
