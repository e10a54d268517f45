#include "games/shapes/study_game/concept_card_popup.h"

#include <climits>
#include <regex>

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/base/utf8.h"
#include "engine/widgets/button.h"
#include "gamekit/buttons/button_utility.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/spine_util.h"
#include "gamekit/text/halvo_font_manager.h"
#include "games/shapes/study_game/study_look.h"
#include "ui/phone_scale.h"

namespace HalvoGameCommon::MathStudyGame
{

using namespace Stagecraft;

static constexpr Size kPanel{1704, 1284}, kContent{1592, 1044};
static constexpr Vec2 kContentMiddle{852, 578}, kTitle{76, kPanel.height - 98};
static constexpr float kTextMargin = 56, kPageMargin = 48;

// Black, with what stands in braces highlighted.
static Label* createSentence(const std::string& key)
{
    std::string text = translate(key);
    size_t first = std::string::npos, end = std::string::npos;
    size_t open = text.find('{'), close = text.find('}');
    if (open != std::string::npos && close != 0) {
        first = toUtf16(text.substr(0, open)).size();
        if (close != std::string::npos) {
            end = toUtf16(text.substr(0, close)).size() - 1;
            text.erase(close, 1);
        }
        text.erase(text.find('{'), 1);
    }
    auto* label =
        HalvoGameLabel::create(text, 52, HalvoFontManager::getInstance()->getHalvoRegularFont(), Color::white);
    label->setMaxLineWidth(kContent.width - 2 * kTextMargin);
    if (label->hasSystemFont()) label->setTextColor(Color::black);
    for (size_t i = 0, letters = toUtf16(label->getString()).size(); i < letters; ++i)
        if (Node* letter = label->getLetter(int(i))) letter->setColor(i >= first && i < end ? kAccent : Color::black);
    return label;
}

static Node* createBoxed(const std::string& key, Color color)
{
    Label* label = createBold(key, 48, Color::white);
    auto* box = createStretched("ui/cc_op_division_vertical_bg.png", {label->getContentSize().width + 64, 82}, color);
    place(box, label, getMiddle(box));
    return box;
}

ConceptCardPopup* ConceptCardPopup::create(bool isMain, std::vector<ConceptCardData> cards)
{
    auto* popup = make<ConceptCardPopup>();
    popup->isMainPopup_ = isMain;
    popup->cards_ = std::move(cards);
    return popup;
}

// --- Opening

void ConceptCardPopup::show(std::function<void()> onClose)
{
    completionCallback_ = std::move(onClose);
    HalvoGameSoundManager::getInstance()->pauseBGM();

    dim_ = ColorLayer::create(Color::black.withAlpha(0));
    dim_->runAction(ease::in(act::fadeTo(0.2f, isMainPopup_ ? 204 : 127), 2));
    addChild(dim_);
    setContentSize(dim_->getContentSize());
    setTouchEnabled(true); // nothing reaches the game
    place(HalvoGameController::getInstance()->getGameRootScene(), this, {}, anchor::bottomLeft, INT_MAX);

    addPanel();
    setCurrentConceptCard();
    panel_->setScale(0.8f);
    panel_->runAction(ease::backOut(act::scaleTo(0.3f, 1)));
    isShown_ = true;
}

void ConceptCardPopup::addPanel()
{
    constexpr int kBehindThePanel = -1;
    constexpr Vec2 kOverTheEdge{kPanel.width - 420, kPanel.height - 68};
    panel_ = place(this, createStretched("ui/popup_bg.png", kPanel), getMiddle(this));
    content_ = place(panel_, createStretched("ui/concept_card_content_bg.png", kContent), kContentMiddle);
    panel_->setCascadeOpacity(true);
    content_->setCascadeOpacity(true);
    title_ = place(panel_, createBold("", 72), kTitle, anchor::left);
    place(panel_, Onlooker::create(kOnlooker), kOverTheEdge, {}, kBehindThePanel)->setScale(0.8f);

    auto* close = Button::create(getImagePath_ui("concept_card_close.png"));
    close->setName("closeCard");
    close->setLeastTouchSize(getLeastTouchSize());
    close->setTouchEventListener([this](Widget* sender, TouchEvent event) {
        ButtonUtility::touchWidgetScale(
            sender, event, [this] { dismiss(); }, 0.9f);
    });
    place(panel_, close, {kPanel.width - kTitle.x - close->getContentSize().width / 2, kTitle.y});
}

// --- A card

void ConceptCardPopup::setCurrentConceptCard()
{
    const ConceptCardData& card = getCard();
    title_->setString(card.title);
    if (cards_.size() > 1) {
        Label* page = createBold(std::to_string(currentCardIndex_ + 1) + "/" + std::to_string(cards_.size()), 48);
        page->setOpacity(102);
        place(content_, page, {kContent.width - kPageMargin, kPageMargin}, anchor::bottomRight);
    }
    description_ = place(content_, createSentence(card.description), {kTextMargin, kContent.height - kTextMargin},
                         anchor::topLeft);

    cardAnimation_ =
        SpineUtil::createSkeletonAnimation(getImagePath_ui(card.skeletonFile), getImagePath_ui(card.atlasFile));
    cardAnimation_->setCascadeOpacity(true);
    cardAnimation_->setVisible(false);
    place(content_, cardAnimation_, {kContent.width / 2, -kTextMargin}, anchor::bottom);
    pinTexts();
}

void ConceptCardPopup::pinTexts()
{
    static const std::regex ofAllSolids("cc_3dshape_(face|edge|vertex)");
    static const std::regex ofOneSolid("cc_(cube|(horizontalrectangular|verticalrectangular|triangular)prism|"
                                       "(triangular|long|short)pyramid)_(face|edge|vertex)");
    const ConceptCardData& card = getCard();
    if (std::regex_match(card.cardId, ofAllSolids)) {
        for (auto bone : {"string_text1", "string_text2", "string_text3"})
            pin(bone, createBold(card.text1, 72), anchor::left);
        pin("result_text", createBold(card.text2, 72), anchor::middle);
    } else if (std::regex_match(card.cardId, ofOneSolid)) {
        constexpr Size kName{680, 150}; // "pyramide triangulaire" would leave the card
        pin("string_text1", createBold(card.text1, 72, Color::black, kName, Align::left), anchor::left);
        pin("result_text", createBold(translate(card.text2) + " : " + translate(card.text3), 72), anchor::middle);
    } else if (card.cardId == "cc_op_division_object") {
        pin("div_text", createSentence(card.text1), anchor::middle);
        pin("div_text_2", createSentence(card.text2), anchor::middle);
    } else if (card.cardId == "cc_op_division_vertical") {
        pin("div_text1", createBoxed(card.text1, Color::black), anchor::middle);
        pin("div_text2", createBoxed(card.text2, Color::black), anchor::middle);
        for (auto bone : {"share_text1", "share_text2"})
            pin(bone, createBoxed("[studygame]conceptcard_instruction_quotient", kAccent), anchor::middle);
    }
}

void ConceptCardPopup::pin(const std::string& bone, Node* node, Vec2 point)
{
    node->setCascadeOpacity(true);
    node->setVisible(false); // until its bone has placed it
    place(cardAnimation_, node, {}, point);
    SpineUtil::runActionNodeWithBone(cardAnimation_, bone, node, {}, 0, true);
}

void ConceptCardPopup::startAnimation()
{
    if (!isShown_) return;
    auto goOn = [this](Skeleton::Entry*) { runAfter(this, 0.2f, [this] { nextConceptCard(); }); };
    Skeleton::Entry* last = nullptr;
    for (const std::string& name : getCard().animationNames)
        if (cardAnimation_->getData()->hasAnimation(name))
            last = last ? cardAnimation_->addAnimation(0, name, false) : cardAnimation_->setAnimation(0, name, false);
    if (!last) return goOn(nullptr);
    last->onComplete = goOn;
    cardAnimation_->setEventListener([this, sound = getCard().effectSound](Skeleton::Entry*, const std::string& event) {
        if (isShown_ && event == "sfx") playEffect(sound);
    });
    cardAnimation_->update(0); // its first pose
    cardAnimation_->setVisible(true);
}

void ConceptCardPopup::nextConceptCard()
{
    if (currentCardIndex_ + 1 == cards_.size()) {
        if (isMainPopup_) runAfter(this, 2, [this] { dismiss(); });
        return;
    }
    ++currentCardIndex_;
    runSteps(content_, {ease::sineOut(act::spawn({act::scaleTo(0.3f, 0.2f), act::fadeOut(0.3f)})),
                        act::call([this] { content_->removeAllChildren(); }),
                        ease::sineIn(act::spawn({act::scaleTo(0.3f, 1), act::fadeIn(0.3f)})), act::delay(0.2f),
                        act::call([this] { revealCard(); })});
}

void ConceptCardPopup::revealCard()
{
    setCurrentConceptCard();
    description_->setOpacity(0);
    description_->runAction(ease::sineOut(act::fadeIn(0.2f)));
    runAfter(content_, 1.05f, [this] { startAnimation(); });
}

// --- Closing

void ConceptCardPopup::dismiss()
{
    if (!std::exchange(isShown_, false)) return;
    HalvoGameSoundManager::getInstance()->stopAllEffects();
    dim_->stopAllActions();
    dim_->runAction(ease::sineIn(act::fadeOut(0.2f)));
    panel_->stopAllActions();
    panel_->runAction(ease::sineIn(act::spawn({act::scaleTo(0.2f, 0.86f), act::fadeOut(0.2f)})));
    runSteps(this, {act::delay(0.2f), act::call([this] {
                        if (completionCallback_) completionCallback_();
                    }),
                    act::removeSelf()});
}

// Also when the game is left while the cards show.
void ConceptCardPopup::onExit()
{
    HalvoGameSoundManager::getInstance()->resumeBGM();
    Widget::onExit();
}

} // namespace HalvoGameCommon::MathStudyGame
