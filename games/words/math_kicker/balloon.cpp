#include "games/words/math_kicker/balloon.h"

#include "gamekit/stagecraft.h"
#include "games/words/math_kicker/resources.h"

namespace WordKicker
{

using namespace HalvoGameCommon::Stagecraft;

static constexpr float kHeight = 380, kBeforeMark = 76, kAfterMark = 74, kAfterText = 101, kOutside = 143;
static constexpr float kLineY = 70, kBlankDrop = 60, kBlankHeight = 18;
static constexpr Rect kStretch{200, 0, 21, 380}, kBlankStretch{20, 0, 164, 18};
static constexpr Color kSolvedInk{0, 138, 230, 255}, kTimeOverInk{242, 5, 0, 255};

bool Balloon::init(float sceneWidth)
{
    addChild(paper_ = NineSlice::create());
    speaker_ = createPicture("wardkicker_button_speaker_normal.png");
    Vec2 mark{kBeforeMark + getMiddle(speaker_).x, kHeight / 2};
    place(paper_, speaker_, mark);
    kickerMark_ = place(paper_, createPicture("wardkicker_image_thumbnail_kicker.png"), mark);
    keeperMark_ = place(paper_, createPicture("wardkicker_image_thumbnail_keeper.png"), mark);
    lines_ = place(paper_, Node::create(), mark + Vec2(getMiddle(speaker_).x + kAfterMark, 0));
    maxTextWidth_ = sceneWidth - lines_->getPositionX() - kAfterText - kOutside;
    listen();
    return true;
}

// The speaker's place answers whoever is shown there.
void Balloon::listen()
{
    auto* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    auto hits = [this](Touch* touch) { return mayRead() && covers(speaker_, touch->getLocation()); };
    listener->onTouchBegan = [this, hits](Touch* touch) {
        if (hits(touch)) setPressed(true);
        return hits(touch);
    };
    listener->onTouchMoved = [this, hits](Touch* touch) { setPressed(hits(touch)); };
    listener->onTouchEnded = [this, hits](Touch* touch) {
        setPressed(false);
        if (hits(touch)) onRead();
    };
    listener->onTouchCancelled = [this](Touch*) { setPressed(false); };
}

void Balloon::setPressed(bool pressed)
{
    speaker_->setTexture(kFolder + "wardkicker_button_speaker_" + (pressed ? "playing.png" : "normal.png"));
}

void Balloon::setMark(Mark mark)
{
    speaker_->setVisible(mark == Mark::speakerButton);
    keeperMark_->setVisible(mark == Mark::keeper);
    kickerMark_->setVisible(mark == Mark::kicker);
}

void Balloon::show(const WordKickerProblemStruct& problem, View view, float silentWidth)
{
    lines_->removeAllChildren();
    size_t lineBreak = problem.lineBreakPos, end = std::string::npos;
    float textWidth = writeLine(problem, view, 0, lineBreak ? lineBreak : end, lineBreak ? kLineY : 0);
    if (lineBreak) textWidth = std::max(textWidth, writeLine(problem, view, lineBreak, end, -kLineY));

    float margins = lines_->getPositionX() + kAfterText;
    float room = std::min(problem.sound.empty() ? silentWidth - margins : textWidth, maxTextWidth_);
    paper_->setPicture(kFolder + (view == View::answer ? "wardkicker_image_green.png" : "wardkicker_image_yellow.png"),
                       kStretch);
    paper_->setContentSize({room + margins, kHeight});

    float widest = room;
    for (Node* piece : lines_->getChildren()) widest = std::max(widest, piece->getBoundingBox().maxX());
    lines_->setScale(room / widest);
}

// Its width is that with the blank, so that the balloon keeps its size when the answer comes.
float Balloon::writeLine(const WordKickerProblemStruct& problem, View view, size_t from, size_t to, float y)
{
    float fontSize = problem.sound.empty() ? 180 : 120, blankWidth = problem.sound.empty() ? 300 : 600, x = 0;
    auto add = [&](Node* piece, float drop = 0) {
        x += place(lines_, piece, {x, y - drop}, anchor::left)->getContentSize().width;
    };
    auto write = [&](const std::string& text) {
        if (!text.empty()) add(createText(text, fontSize));
    };

    std::string line = problem.text.substr(from, to - from);
    if (problem.blankPos < from || problem.blankPos >= to) {
        write(line);
        return x;
    }
    size_t blank = problem.blankPos - from;
    write(line.substr(0, blank));
    float afterBlank = x + blankWidth;
    if (view == View::question) {
        auto* rule = NineSlice::create(kFolder + "wardkicker_image_line.png", kBlankStretch);
        rule->setContentSize({blankWidth, kBlankHeight});
        add(rule, kBlankDrop);
    } else {
        add(createText(line.substr(blank, problem.answer.size()), fontSize,
                       view == View::answer ? kSolvedInk : kTimeOverInk));
    }
    float afterAnswer = x;
    write(line.substr(std::min(line.size(), blank + problem.answer.size())));
    return afterBlank + x - afterAnswer;
}

} // namespace WordKicker
