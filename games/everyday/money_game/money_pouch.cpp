#include "games/everyday/money_game/money_pouch.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace MoneyGame
{

static constexpr Color kInk{115, 45, 13};

bool MoneyPouch::init(const MoneyLevel& level, const MoneyObject& money)
{
    value_ = money.value;
    spokenName_ = kFolder + level.gameName + "/Sounds/MoneyName/" + money.name + ".mp3";
    markStays_ = level.pouchMoneyVisible;
    const std::string picture = kFolder + "CommonArts/CoinSort_image_moneybox";
    selectEffect_ = place(this, Sprite::create(picture + "_select_effect.png"), {0, 13});
    box_ = place(this, Sprite::create(picture + ".png"), {});
    correctEffect_ = place(this, Sprite::create(picture + "_correct-effect.png"), {});
    const float quarter = getSize().height / 4;
    mark_ = place(this, Sprite::create(money.markImage), {0, quarter});
    selectEffect_->setVisible(false);
    correctEffect_->setVisible(false);
    mark_->setVisible(markStays_);

    auto write = [&](const std::string& text, const std::string& font, float size, float raised) {
        place(this,
              VeskLabel::createLabelToFitWidth(text, size, {getSize().width, size + 10}, font, kInk, Align::center),
              {0, raised - quarter});
    };
    auto* fonts = VeskFontManager::getInstance();
    if (level.gameName == "US") {
        write(money.name, fonts->getVeskNonDyslexicFontName(true), 80, 60);
        write(money.displayName, fonts->getVeskNonDyslexicFontName(true), 70, -30);
    } else {
        write(money.displayName, fonts->getVeskFontName(), 110, 30);
    }
    return true;
}

void MoneyPouch::swallow(TouchableMoney* coin)
{
    playCommonSound("coin insert");
    playSound(spokenName_);
    coin->leaveTable();
    successHighlighted();
    coin->runAction(act::sequence({act::moveTo(0.3f, getPosition()), act::delay(0.1f), act::rotateTo(0.01f, 0),
                                   act::call([this, coin] {
                                       mark_->setVisible(true);
                                       coin->insertAnimation();
                                   }),
                                   act::delay(0.3f), act::call([this, coin] {
                                       coin->finishInsert();
                                       mark_->setVisible(markStays_);
                                   })}));
}

void MoneyPouch::successHighlighted()
{
    auto shine = [this](bool on) {
        return act::call([this, on] {
            correctEffect_->setVisible(on);
            box_->setVisible(!on);
        });
    };
    runAction(act::sequence({act::delay(0.5f), shine(true), act::delay(0.3f), shine(false)}));
}

} // namespace MoneyGame
