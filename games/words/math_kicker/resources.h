#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

namespace WordKicker
{

inline const std::string kFolder = "exp_Vazozirizu/";

Sprite* createPicture(const std::string& name);
Label* createText(const std::string& text, float size, Color color = {49, 38, 38, 255});
void playOwnSound(const std::string& name);
std::string getLanguage();                           // its folder's name
std::string getSpeechPath(const std::string& sound); // in the language's folder, or beside the effects

// Shows stem + frame + ".png", ten frames a second.
Action* animate(const std::string& stem, const std::vector<std::string>& frames, unsigned loops = Node::kForever);

} // namespace WordKicker
