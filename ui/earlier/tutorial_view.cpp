#include "ui/earlier/tutorial_view.h"

#include <map>
#include <vector>

#include "engine/widgets/button.h"
#include "ui/run_after.h"

static const std::string kFolder = "Pelthorn/tutorial/";
static constexpr float kFadeSeconds = 0.2f;

static const std::map<std::string, std::vector<std::string>> kPictures = {
    {"Tallies", {"Taillies"}},
    {"Counting", {"Counting 1", "Counting 2"}},
    {"DataSort", {"Pictograph I 1", "Pictograph I 2"}},
    {"DataMark", {"Pictograph II 1", "Pictograph II 2"}},
    {"QuickAdd", {"Quick Adding 1", "Quick Adding 2"}},
    {"QuickMul", {"Quick Multiplying 1", "Quick Multiplying 2"}},
    {"QuickSub", {"Quick Subtracting 1", "Quick Subtracting 2"}},
    {"FindNMake", {"Domino math"}},
    {"QuickFacts", {"Quick Facts 1", "Quick Facts 2"}},
    {"RulerCount", {"Ruler I 1", "Ruler I 2"}},
    {"VavuveVavere", {"Rocket Launch 1", "Rocket Launch 2"}},
    {"RulerMeasure", {"Ruler II 1", "Ruler II 2"}},
    {"HundredsBoard", {"100 Board Quiz"}},
    {"RazozaridIvuvevuve", {"Number Balance"}},
};

TutorialView* TutorialView::create()
{
    return make<TutorialView>();
}

bool TutorialView::init()
{
    if (!Layer::init()) return false;
    Size window = Director::getInstance()->getWinSize();
    setCascadeOpacity(true);
    background_ = ColorLayer::create({227, 246, 250}, window);
    background_->setCascadeOpacity(true);
    addChild(background_);

    nextButton_ = Button::create();
    showButton("next");
    nextButton_->setAnchorPoint({1, 1});
    nextButton_->setPosition(window.width, window.height);
    nextButton_->setClickListener([this](Widget*) { advance(); });
    addChild(nextButton_);

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch*) {
        advance();
        return true;
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

bool TutorialView::setupTutorial(const std::string& gameName)
{
    auto found = kPictures.find(gameName);
    if (found != kPictures.end()) pictureQueue_.insert(pictureQueue_.end(), found->second.begin(), found->second.end());
    return !pictureQueue_.empty();
}

void TutorialView::onEnterTransitionDidFinish()
{
    Layer::onEnterTransitionDidFinish();
    if (!currentPicture_) fadeInNext();
}

void TutorialView::advance()
{
    if (busy_ || !currentPicture_) return;
    busy_ = true;
    currentPicture_->runAction(act::fadeOut(kFadeSeconds));
    runAfter(this, kFadeSeconds, [this] { fadeInNext(); });
}

void TutorialView::fadeInNext()
{
    busy_ = true;
    if (pictureQueue_.empty()) {
        runAction(act::sequence({act::fadeOut(kFadeSeconds), act::removeSelf()}));
        return;
    }
    currentPicture_ = Sprite::create(kFolder + "pelthorn_tutorial_image_" + pictureQueue_.front() + ".png");
    pictureQueue_.pop_front();
    currentPicture_->setScale(0.9f);
    currentPicture_->setPosition(Vec2(getContentSize()) / 2);
    currentPicture_->setOpacity(0);
    background_->addChild(currentPicture_);
    currentPicture_->runAction(act::sequence({act::fadeIn(kFadeSeconds), act::call([this] { busy_ = false; })}));
    if (pictureQueue_.empty()) showButton("close");
}

void TutorialView::showButton(const std::string& kind)
{
    std::string file = kFolder + "pelthorn_tutorial_button_" + kind;
    nextButton_->loadTextures(file + "_normal.png", file + "_touch.png", "");
}
