#include "games/words/word_to_equation/word_to_equation_object.h"

#include "foundation/vesk_font_manager.h"
#include "games/words/word_to_equation/equation.h"
#include "games/words/word_to_equation/resources.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace WordToEquation
{

static constexpr Color kSignInk{0, 133, 60, 255}, kNumberInk{0, 90, 170, 255};
static constexpr float kSignRise = 0.08f, kNumberRise = 0.03f; // of the face's height
static constexpr const char* kSigns[] = {"+", "−", "X", "="};

bool WordToEquationObject::init(int type, bool isSmall)
{
    type_ = type;
    std::string prefix = getImagePath(isSmall ? "WTE_7_" : "WTE_5_");
    Sprite* face = Sprite::create(prefix + "main_option.png");
    Size size = face->getContentSize();
    setContentSize(size);
    setCascadeOpacity(true);
    shadow_ = place(this, Sprite::create(prefix + "option_shadow.png"), getMiddle(this));
    depth_ = place(this, Sprite::create(prefix + "option_depth.png"), getMiddle(this));
    place(this, face, getMiddle(this));

    bool sign = isSign(type);
    auto* label = VeskLabel::createLabelToFitWidth(
        sign ? kSigns[type - kPlus] : std::to_string(type), isSmall ? 170 : 190, size,
        VeskFontManager::getInstance()->getVeskRoundFontName(true), sign ? kSignInk : kNumberInk);
    place(this, label, getMiddle(this) + Vec2(0, size.height * (sign ? kSignRise : kNumberRise)));
    return true;
}

void WordToEquationObject::setSlotIn()
{
    shadow_->setVisible(false);
    depth_->setVisible(false);
}

bool WordToEquationObject::isTouchedIn(Vec2 point) const
{
    return !isSlotIn() && Rect(origin_ - getMiddle(this), getContentSize()).contains(point);
}

} // namespace WordToEquation
