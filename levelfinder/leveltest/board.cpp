#include "levelfinder/leveltest/board.h"

#include "audio/play_sound.h"
#include "engine/widgets/button.h"
#include "levelfinder/leveltest/figures.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/question_area.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace LevelTest
{

bool Board::init(Size size, const leveltest_problemunit_info& unit, const SentenceTable& table, Answered answered)
{
    problem = unit;
    sentences = &table;
    answered_ = std::move(answered);
    setContentSize(size);
    Rect room = addInput();
    area = place(this, make<QuestionArea>(problem, room.size), room.origin + Vec2(room.size) / 2);

    runAfter(this, 0.2f, [this] {
        area->write(problem, *sentences);
        drawFigure(area, problem);
        showMainView();
    });
    if (!problem.options.empty()) runAfter(this, 0.6f, [this] { showOptionView(); });
    return true;
}

void Board::stopSpeaking()
{
    area->stopSpeaking();
}

void Board::answer(bool correct)
{
    if (!std::exchange(isAnswered_, true)) answered_(correct);
}

void Board::slideIn(Node* card, Vec2 home, float delay, float seconds)
{
    place(this, card, {getContentSize().width + 400, home.y});
    card->runAction(act::sequence({act::delay(delay), act::moveTo(seconds, home)}));
}

void Board::setConfirmButton(float line, std::function<bool()> isCorrect)
{
    confirm_ = Button::create(getArt("confirm_active"), "", getArt("confirm_inactive"));
    confirm_->setName("confirm");
    confirm_->setTouchEventListener([this, isCorrect = std::move(isCorrect)](Widget*, TouchEvent event) {
        if (event != TouchEvent::began) return;
        playCommonSound("Train_Pickup");
        answer(isCorrect());
        setConfirmEnabled(false);
    });
    place(this, confirm_, {getContentSize().width - confirm_->getContentSize().width - 27, line / 2});
    setConfirmEnabled(false);
}

void Board::setConfirmEnabled(bool enabled)
{
    confirm_->setEnabled(enabled && !isAnswered_);
}

} // namespace LevelTest
