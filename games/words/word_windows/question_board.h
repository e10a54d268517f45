#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace MultipleChoiceWP
{

// The sign above the windows: the question with its speaker, and on its back the hints.
class QuestionBoard : public Node
{
public:
    static QuestionBoard* create(const std::string& question, const std::string& language);
    using Node::init;
    bool init(const std::string& question, const std::string& language);

    void readAloudAfter(float seconds); // unless the child has asked for it by then
    void silence();
    bool showHint(const std::string& hint); // true when it has turned so far that the hint can be read
    void showQuestion();

private:
    void write(const std::string& text, float size, Color color);
    void turnTo(bool hint, std::function<void()> writeFace);

    std::string question_;
    float questionSize_ = 0;
    bool turnsToHint_ = false, isHintWritten_ = false;
    Node* text_ = nullptr;
    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
};

} // namespace MultipleChoiceWP
