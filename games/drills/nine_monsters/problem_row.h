#pragma once

#include <array>

#include "engine/engine.h"

namespace HalvoGameCommon
{
class Onlooker;
}

namespace HalvoGameCommon::NineMonsters
{

struct Problem;

// One line of the page: 7 + 8 = ?  Its monster sleeps until the line's turn comes.
class ProblemRow : public Node
{
public:
    enum class State { waiting, current, answered };
    static constexpr Size kSize{1024, 240};

    static ProblemRow* create(int monster);
    bool init() override;

    void setProblem(const Problem* problem); // null leaves the line empty
    void setState(State state);
    void setAnswer(const std::string& text, Color color = Color::white);
    void showCheck();
    void cheer();
    void showMiss(int rightAnswer); // for a moment
    std::string getText() const;

private:
    enum Place { kLeft, kSign, kRight, kEquals, kAnswer, kPlaces };

    std::array<Label*, kPlaces> labels_{};
    Onlooker* monster_ = nullptr;
    Node *answerGround_ = nullptr, *questionGround_ = nullptr, *check_ = nullptr;
};

} // namespace HalvoGameCommon::NineMonsters
