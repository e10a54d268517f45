#pragma once

#include <string>

#include "engine/engine.h"

class VeskGameInfoCC;

// The card with a game's title that covers the screen while the game comes in.
class VeskTransitionLayer : public Layer
{
public:
    static VeskTransitionLayer* create(const VeskGameInfoCC* info);
    void setGame(const VeskGameInfoCC* info);

private:
    void addMonsterCard();
    void addLevelTestCard();
    void addPictureCard(Color color, const std::string& picture, float pictureY, const std::string& title,
                        float titleDistance);
    void addGameCard(const VeskGameInfoCC* info);

    Sprite* addPicture(const std::string& file, Vec2 place);
    Node* addTitle(const std::string& text, Color color, Vec2 place);
};
