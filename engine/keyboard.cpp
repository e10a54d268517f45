#include "engine/keyboard.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <cstdlib>
#include <linux/input-event-codes.h>
#include <map>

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

static bool asksForCopied(const SDL_Keysym& key)
{
    return (key.sym == SDLK_v && (key.mod & KMOD_CTRL)) || (key.sym == SDLK_INSERT && (key.mod & KMOD_SHIFT));
}

static void press(SDL_Keycode key, int held, bool repeats)
{
    auto* input = TextInput::getInstance();
    if (key == SDLK_BACKSPACE) return input->deleteBackward();
    if (key == SDLK_TAB && (held & (KMOD_SHIFT | KMOD_CTRL | KMOD_ALT)))
        return input->close(); // what is typed next isn't meant for this field
    bool leadsOn = key == SDLK_RETURN || key == SDLK_KP_ENTER || key == SDLK_TAB; // to the next field
    if (leadsOn && !repeats) input->pressReturn();
}

// The key of a native event, as linux/input-event-codes.h names it.
static int getNativeKey(const SDL_Event& event)
{
    if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return KEY_RESERVED;
    const XEvent& native = event.syswm.msg->msg.x11.event;
    return native.type == KeyPress ? int(native.xkey.keycode) - 8 : KEY_RESERVED;
}

// --- Korean on Debian 12
//
// Its ibus-hangul takes every key, and SDL doesn't hear which ones it gives back: Backspace, Return, Tab, Ctrl, blanks
// and digits would do nothing. It leaves a key alone that comes with the modifier "mode": while Korean is written,
// those keys get it.

static bool isSystemKorean()
{
    const char* language = std::getenv("LANG");
    return language && std::string_view(language).starts_with("ko");
}

static bool isKorean(std::string_view letters)
{
    return (letters >= "ㄱ" && letters <= "ㆎ") || (letters >= "가" && letters <= "힣");
}

static bool passesHangul(int key, int held)
{
    switch (key) {
    case KEY_SPACE:
        return !(held & KMOD_SHIFT); // together they switch to Latin letters
    case KEY_TAB:
    case KEY_ENTER:
    case KEY_KPENTER:
    case KEY_LEFTCTRL:
    case KEY_INSERT:
        return true;
    default:
        if (key >= KEY_KP7 && key <= KEY_KPDOT) return true;
        // Some Korean keyboards end a syllable with a digit.
        bool changesSyllable = key == KEY_BACKSPACE || (key >= KEY_1 && key <= KEY_0);
        return changesSyllable && TextInput::getInstance()->getComposed().empty();
    }
}

// ibus is asked only after this.
static int SDLCALL passHangulBy(void* writesKorean, SDL_Event* event)
{
    if (int key = getNativeKey(*event)) {
        int held = SDL_GetModState() & ~KMOD_MODE;
        bool passes = *static_cast<bool*>(writesKorean) && passesHangul(key, held);
        SDL_SetModState(SDL_Keymod(passes ? held | KMOD_MODE : held));
    }
    return 0;
}

// --- Japanese with uim, on Debian's desktops other than GNOME
//
// SDL tells of a key before uim has it: the Return that ends a word would lead on, and the word come to the next field.
// The native event comes when uim gives the key back. Debian 14's SDL waits for uim itself.

static bool hearsBeforeUim()
{
    const char* method = std::getenv("XMODIFIERS");
    return !SDL_VERSION_ATLEAST(2, 32, 50) && method && std::string_view(method) == "@im=uim" &&
           SDL_GetCurrentVideoDriver() == std::string_view("x11");
}

static void pressNative(const SDL_Event& event, bool repeats)
{
    static const std::map<int, SDL_Keycode> kKeys{
        {KEY_BACKSPACE, SDLK_BACKSPACE}, {KEY_TAB, SDLK_TAB}, {KEY_ENTER, SDLK_RETURN}, {KEY_KPENTER, SDLK_KP_ENTER}};
    if (auto key = kKeys.find(getNativeKey(event)); key != kKeys.end()) press(key->second, SDL_GetModState(), repeats);
}

// --- The window's events

Keyboard::Keyboard() : writesKorean_(isSystemKorean()), hearsBeforeUim_(hearsBeforeUim())
{
    SDL_StopTextInput();                                  // on from the start
    SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1"); // or only the end of long Japanese is told
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
    SDL_AddEventWatch(passHangulBy, &writesKorean_);
}

Keyboard::~Keyboard()
{
    SDL_DelEventWatch(passHangulBy, &writesKorean_);
}

void Keyboard::handle(const SDL_Event& event)
{
    auto* input = TextInput::getInstance();
    switch (event.type) {
    case SDL_TEXTEDITING:
        compose(event.edit.text);
        break;
    case SDL_TEXTEDITING_EXT: // more than ten letters
        compose(event.editExt.text);
        SDL_free(event.editExt.text);
        break;
    case SDL_TEXTINPUT:
        input->insert(event.text.text);
        break;
    case SDL_KEYDOWN:
        repeats_ = event.key.repeat;
        if (asksForCopied(event.key.keysym))
            insertCopied();
        else if (!hearsBeforeUim_)
            press(event.key.keysym.sym, event.key.keysym.mod, repeats_);
        break;
    case SDL_SYSWMEVENT:
        if (hearsBeforeUim_) pressNative(event, repeats_);
        break;
    case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input->keepComposed();
        break;
    default:
        break;
    }
}

void Keyboard::compose(const char* letters)
{
    if (*letters) writesKorean_ = isKorean(letters);
    TextInput::getInstance()->compose(letters);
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
