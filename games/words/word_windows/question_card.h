#pragma once

#include "engine/engine.h"
#include "games/words/word_windows/mcwp_problem.h"

namespace MultipleChoiceWP
{

// A window with things to count, behind a shutter that tells of them.
class QuestionCard : public Node
{
public:
    static QuestionCard* create(const Problem& problem, size_t index, const std::string& caption, float fontSize);
    using Node::init;
    bool init(const Problem& problem, size_t index, const std::string& caption, float fontSize);

    std::function<void()> onTouched;

    bool isClosed() const { return isClosed_; }
    void goUp() { moveShutter(false); }
    void goDown() { moveShutter(true); }

    // --- Taking away
    const std::vector<Sprite*>& getThings() const { return things_; }
    void fadeLast(size_t count); // the others come back
    void fillBag(float delay);
    void emptyBag();

private:
    void addThings(const Problem& problem, size_t index);
    void addShutter(bool isNarrow, const std::string& caption, float fontSize);
    void moveShutter(bool closed);

    bool isClosed_ = true;
    Sprite *window_ = nullptr, *bag_ = nullptr, *shutter_ = nullptr, *arrow_ = nullptr;
    std::vector<Sprite*> things_;
};

} // namespace MultipleChoiceWP
