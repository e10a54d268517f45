#pragma once

#include "engine/engine.h"
#include "levelfinder/leveltest/leveltest_problem.h"

class SentenceTable;

namespace HalvoGameCommon
{
class SpeakerButton;
}

namespace LevelTest
{

// The blackboard of a problem, with its texts and its speaker. Places on it are measured from its middle.
class QuestionArea : public Node
{
public:
    using Node::init;
    bool init(const leveltest_problemunit_info& problem, Size size);

    void write(const leveltest_problemunit_info& problem, const SentenceTable& sentences);
    void stopSpeaking();

    Size size;
    float band = 0;    // the question's, at the top
    float figureY = 0; // for the first row of pictures

private:
    Node* addText(const std::string& text, Color color);
    Node* addSum(const std::string& text); // large, in the middle
    void addList(const std::string& lines);
    void addSpeaker(const std::string& text, float top);

    HalvoGameCommon::SpeakerButton* speaker_ = nullptr;
};

bool usesSmallerLetters(); // the app's language does

} // namespace LevelTest
