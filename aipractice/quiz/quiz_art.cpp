/*
 * Gives the play screens their common pictures, figures, fonts and sounds. Short names become
 * paths in one place here, so the callers need not know the folders or endings, and sizes are
 * derived from the window so that problem and pad match.
 */
#include "aipractice/quiz/quiz_art.h"

#include "audio/audio_manager.h"
#include "audio/play_sound.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

namespace AIPracticeQuiz
{

static const std::string kImages = "aipracticequiz/image/", kSounds = "aipracticequiz/sound/";

Size getHalfSize()
{
    // The bar's height comes off before the halves are measured: a window of 1000 by 800 gives 500
    // by 640.
    Size window = Director::getInstance()->getWinSize();
    return {window.width / 2, window.height - kBarHeight};
}

std::string getNumberFont()
{
    auto* fonts = VeskFontManager::getInstance();
    return fonts->isDyslexicFontApplied() ? fonts->getVeskDyslexicFontName() : "fonts/HGSoftGGothicssi 60g.ttf";
}

VeskLabelV2* createNumber(const std::string& text, float fontSize, Color color)
{
    return createLineLabel(text, fontSize, color, 0, getNumberFont());
}

std::string getPicture(const std::string& name)
{
    return kImages + name + ".png";
}

NineSlice* createStretched(const std::string& name, Size size)
{
    NineSlice* picture = NineSlice::createCentered(getPicture(name));
    Size own = picture->getOriginalSize();
    // Each side is settled by itself: a line picture 6 wide, asked for as {0, 300}, becomes 6 by
    // 300.
    picture->setContentSize({size.width > 0 ? size.width : own.width, size.height > 0 ? size.height : own.height});
    return picture;
}

Node* createPadGround()
{
    Node* ground = ColorLayer::create(kPadColor, getHalfSize());
    Sprite* meadow = place(ground, Sprite::create(getPicture("img_meadow")), {0, 0}, anchor::bottomLeft);
    // Scaled by width alone, so the meadow spans the pad and keeps its proportions.
    meadow->setScale(getHalfSize().width / meadow->getContentSize().width);
    return ground;
}

Skeleton* createFigure(const std::string& name, const std::string& atlas)
{
    return SpineUtil::createSkeletonAnimation(kImages + name + ".json",
                                              kImages + (atlas.empty() ? name : atlas) + ".atlas");
}

void addBurst(Node* parent, Vec2 position, float width)
{
    constexpr float kSmall = 360, kMiddling = 700;
    // The limits belong to the smaller size: 360 still takes the small burst and 700 the middling
    // one. The default width of 0 takes the small one too.
    const char* name = width <= kSmall ? "ai_fx_suc_s" : width <= kMiddling ? "ai_fx_suc_m" : "ai_fx_suc_b";
    Skeleton* burst = place(parent, createFigure(name, "ai_ingame"), position);
    playOnce(burst, 0, randomInt(0, 1) ? "play1" : "play2", [burst] { burst->removeFromParent(); });
}

// The leading colons reach the global function. Without them the name would find this function
// again, and it would call itself without end.
void playSound(const std::string& name)
{
    ::playSound(kSounds + name + ".mp3");
}

void playMusic(const std::string& name)
{
    AudioManager::getInstance()->playBGM(kSounds + name + ".mp3", true);
}

} // namespace AIPracticeQuiz
