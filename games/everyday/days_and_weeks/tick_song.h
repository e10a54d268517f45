#pragma once

#include <vector>

#include "engine/engine.h"

namespace DaysAndWeeks
{

// Plays a song and shows its words page by page. Bobbing notes mark the one that is sung.
class TickSong : public Node
{
public:
    static TickSong* create(const std::string& name, bool isInARow) { return make<TickSong>(name, isInARow); }
    using Node::init;
    bool init(const std::string& name, bool isInARow);
    void onExit() override;

    void play(std::function<void()> done);

private:
    struct Word {
        float delay = 0;
        std::string text; // empty: the page ends
        Label* label = nullptr;
    };

    Node* addNotes(char group, Vec2 position, const std::vector<Vec2>& places);
    void showPage(size_t first);
    void sing(size_t index);

    std::string file_;
    std::vector<Word> words_;
    bool isInARow_ = false, isPlaying_ = false;
    Node *page_ = nullptr, *notes_ = nullptr, *groupA_ = nullptr, *groupB_ = nullptr;
};

} // namespace DaysAndWeeks
