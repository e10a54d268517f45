#include "games/shapes/study_game/study_look.h"

#include "app/halvo_game_controller.h"
#include "gamekit/text/halvo_font_manager.h"

namespace HalvoGameCommon::MathStudyGame
{

std::string getImagePath_ui(const std::string& name)
{
    return getImagePath("ui/" + name);
}

std::string getImagePath_content(const std::string& name)
{
    return getImagePath("content/" + name);
}

std::string translate(const std::string& key)
{
    return key.starts_with('[') ? HalvoGameController::getInstance()->getStringForKey(key) : key;
}

Sprite* createUi(const std::string& name)
{
    return Sprite::create(getImagePath_ui(name));
}

Node* createGroup(Size size)
{
    auto* group = Node::create();
    group->setContentSize(size);
    group->setCascadeOpacity(true);
    return group;
}

Node* createPlate(Size size, Color color)
{
    return Stagecraft::createStretched("ui/plate.png", size, color);
}

Label* createNumber(const std::string& text, float size, Color color)
{
    return HalvoGameLabel::create(text, size, kNumberFont, color);
}

Label* createBold(const std::string& keyOrText, float size, Color color, Size box, Align align)
{
    return HalvoGameLabel::create(keyOrText, size, HalvoFontManager::getInstance()->getHalvoBoldFont(), color, box,
                                  {.horizontal = align});
}

Action* shake(float reach)
{
    return act::sequence({act::moveBy(0.03f, {reach, 0}), act::moveBy(0.06f, {-2 * reach, 0}),
                          act::moveBy(0.06f, {2 * reach, 0}), act::moveBy(0.03f, {-reach, 0})});
}

} // namespace HalvoGameCommon::MathStudyGame
