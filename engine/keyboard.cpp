#include "engine/keyboard.h"

#include <SDL.h>

#include "engine/scene/director.h"
#include "engine/widgets/text_input.h"

namespace engine
{

static void insertCopied()
{
    char* text = SDL_GetClipboardText();
    TextInput::getInstance()->paste(text);
    SDL_free(text);
}

static void press(SDL_Keycode key, int held, bool repeats)
{
    auto* input = TextInput::getInstance();
    if ((key == SDLK_v && (held & KMOD_CTRL)) || (key == SDLK_INSERT && (held & KMOD_SHIFT))) return insertCopied();
    if (key == SDLK_BACKSPACE) return input->deleteBackward();
    if (key == SDLK_TAB && (held & (KMOD_SHIFT | KMOD_CTRL | KMOD_ALT)))
        return input->close(); // what is typed next isn't meant for this field
    bool leadsOn = key == SDLK_RETURN || key == SDLK_KP_ENTER || key == SDLK_TAB; // to the next field
    if (leadsOn && !repeats) input->pressReturn();
}

Keyboard::Keyboard()
{
    SDL_StopTextInput();                                  // on from the start
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // or only the end of long Japanese is told
}

void Keyboard::handle(const SDL_Event& event)
{
    auto* input = TextInput::getInstance();
    switch (event.type) {
    case SDL_TEXTEDITING:
        input->compose(event.edit.text);
        break;
    case SDL_TEXTEDITING_EXT: // more than ten letters
        input->compose(event.editExt.text);
        SDL_free(event.editExt.text);
        break;
    case SDL_TEXTINPUT:
        input->insert(event.text.text);
        break;
    case SDL_KEYDOWN:
        press(event.key.keysym.sym, event.key.keysym.mod, event.key.repeat);
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input->keepComposed();
        break;
    default:
        break;
    }
}

// The desktop's on-screen keyboard comes and goes with this, and would cover a game.
void Keyboard::followField()
{
    const Node* field = TextInput::getInstance()->getField();
    if (field != field_) {
        SDL_StopTextInput(); // forgets the letters that are still being composed
        if (field) SDL_StartTextInput();
    }
    field_ = field;
    if (field) tellPlace();
}

// The list of what Chinese letters may mean stands below it.
void Keyboard::tellPlace()
{
    View* view = Director::getInstance()->getView();
    int width = 1;
    SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, nullptr);
    float scale = float(width) / view->getWindowSize().width;
    Size size = field_->getContentSize();
    Vec2 topLeft = view->toPixels(field_->convertToWorldSpace({0, size.height})) * scale;
    Vec2 bottomRight = view->toPixels(field_->convertToWorldSpace({size.width, 0})) * scale;
    Vec2 extent = bottomRight - topLeft;
    SDL_Rect place{int(topLeft.x), int(topLeft.y), int(extent.x), int(extent.y)};
    if (SDL_RectEquals(&place, &place_)) return;
    place_ = place;
    SDL_SetTextInputRect(&place_);
}

} // namespace engine
