#pragma once

#include <SDL_events.h>
#include <SDL_rect.h>

namespace engine
{

class Node;

// The window's keyboard: hands on to the text input what is typed.
class Keyboard
{
public:
    Keyboard();
    ~Keyboard();

    void handle(const SDL_Event& event);
    void followField(); // when all events are handled: letters typed after the Return key are for the next field

private:
    void compose(const char* letters);
    void tellPlace();

    const Node* field_ = nullptr; // that is typed into
    SDL_Rect place_{};            // of it
    bool writesKorean_;           // or did last
    const bool hearsBeforeUim_;
    bool repeats_ = false; // the key pressed last
};

} // namespace engine
