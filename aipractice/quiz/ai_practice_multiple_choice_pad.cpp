/*
 * Lays out six cells in random order and fills them with answer buttons, then with holes where the
 * choices run out. A click only hands the button to onChoiceSelected; judging it and switching the
 * pad off are left to the owner, which also calls showButtons() to bring the buttons in.
 */
#include "aipractice/quiz/ai_practice_multiple_choice_pad.h"

#include "aipractice/quiz/quiz_art.h"
#include "gamekit/figures/places.h"
#include "ui/place.h"

namespace AIPracticeQuiz
{

static constexpr int kColumns = 2, kCells = 6;
static constexpr float kCellShare = 0.4f, kCellHeight = 238;
static constexpr Vec2 kGap{24, 104};

bool AIPracticeMultipleChoicePad::init(const std::vector<std::string>& choices)
{
    // The shuffle below starts at begin() + 1, which an empty list does not have.
    if (choices.empty()) return false;
    setContentSize(getHalfSize());
    addChild(createPadGround());

    std::vector<std::string> texts = choices;
    // The first choice stays at index 0 and so always gets a cell: of eight choices, it and five
    // random others are shown. Where it stands is still random, as the places are shuffled too.
    std::shuffle(texts.begin() + 1, texts.end(), randomEngine());
    Color color = pick<Color>({{117, 176, 81}, kPink, kOrange, {103, 111, 230}});
    Size cell(std::floor(getContentSize().width) * kCellShare, kCellHeight);
    auto places = HalvoGameCommon::placeInRows(kCells, {.step = Vec2(cell) + kGap, .length = kColumns});
    shuffle(places);
    for (size_t i = 0; i < places.size(); ++i) {
        Node* hole =
            i < texts.size() ? createButton(texts[i], cell, color) : MultipleChoicePushButton::createHole(cell.width);
        place(this, hole, getMiddle(this) + places[i] - Vec2(0, cell.height / 2), anchor::bottom);
    }
    return true;
}

MultipleChoicePushButton* AIPracticeMultipleChoicePad::createButton(const std::string& text, Size size, Color color)
{
    auto* button = MultipleChoicePushButton::create(text, size, color);
    button->setClickListener([this, button](Widget*) {
        if (onChoiceSelected) onChoiceSelected(button);
    });
    return choiceButtons.emplace_back(button);
}

void AIPracticeMultipleChoicePad::showButtons(std::function<void()> done)
{
    // Only the last button carries `done`, so it is handed over once however many buttons there
    // are.
    for (auto* button : choiceButtons) button->show(button == choiceButtons.back() ? done : [] {});
    playSound("se_mole_button_enterance");
}

void AIPracticeMultipleChoicePad::setEnabled(bool enabled)
{
    for (auto* button : choiceButtons) button->setTouchEnabled(enabled);
}

} // namespace AIPracticeQuiz
