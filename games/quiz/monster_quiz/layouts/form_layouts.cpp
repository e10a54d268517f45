/*
 * Builds two boards on which a number is made by hand: one by dragging blocks into a row of slots,
 * the other by adding and removing tens and ones with buttons. Both keep the number made so far as
 * text in board.userAnswer and call enterReady after each change. The builders run once to place
 * the nodes, and the callbacks they leave behind do the rest, so the Board must outlive them.
 */
#include "audio/play_sound.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"

namespace MonsterQuiz
{

static void createForm(Board& board)
{
    constexpr Size kBlock{160, 154};
    // The text is filled twice: with the answer for the speaker, and with "|" in the number's
    // place, so that splitting there gives the words before and after it and the number can have
    // its own colour.
    std::string text = LocalizationManager::getKoreanString(getAppText("Make"), board.correctAnswer);
    std::string question = fillIn(text, {board.correctAnswer}), around = fillIn(text, {"|"});
    place(&board,
          createRow({createRow({createText(getItem(around, 0, '|'), 80, colorCream),
                                createText(board.correctAnswer, 80, colorYellow)},
                               16),
                     createText(getItem(around, 1, '|'), 80, colorCream)},
                    0),
          {400, 1300}, anchor::left);
    board.addSpeaker(question, {335, 1300});

    // An answer above 10 gets a ten laid out beforehand. For 13, given is 10 and three blocks are
    // left to drag.
    int given = board.getAnswerNumber() > 10 ? 10 : 0, count = toNumber(board.problem.optionProperty);
    for (int i = 0; i < given; ++i)
        board.add(createPicture(i < 5 ? "block_purple_light" : "block_purple_dark"),
                  {kMiddle - 85 + spread(i, 10, kBlock.width), 1050});
    Size tray(kBlock.width * float(count) + 60, kBlock.height + 60);
    board.add(createStretched("slot-for-drag", tray), {kMiddle - 85, 850}); // the slots can't be seen
    for (int i = 0; i < count; ++i) {
        auto* slot = board.add(make<Slot>(), {kMiddle - 85 + spread(i, count, kBlock.width), 850});
        slot->setContentSize(kBlock);
        board.slotList.push_back(slot);
    }
    for (int i = 0; i < count; ++i) {
        // Each block is handed board.slotList, so the slots have to be made before the blocks.
        auto* block = board.add(make<DragButton>("MQF_block", "MQF_block_shadow", board.slotList),
                                {kMiddle + spread(i, count, 195), 195});
        block->mode = DragButton::Mode::Fill;
        block->homePos = block->getPosition();
        block->onDrop = [&board, given] {
            // Counts filled slots, so it doesn't matter which ones are used: with given 10 and
            // three filled, the answer is "13".
            auto laid = std::ranges::count_if(board.slotList, [](Slot* slot) { return slot->button != nullptr; });
            board.userAnswer = std::to_string(given + laid);
            board.enterReady(laid > 0);
        };
        // Lists just as many blocks as the answer needs, though there may be more of them: for 13,
        // the first three.
        if (i < board.getAnswerNumber() - given) board.dragButtonList.push_back(block);
    }
    board.createEnter(550);
}

static constexpr float kCubeStep = 70; // ten cubes are a ten, wherever they lie

static Node* createPiece(int worth)
{
    Node* piece = Node::create();
    for (int i = 0; i < worth; ++i) place(piece, createPicture("MQF_ones"), {spread(i, worth, kCubeStep), 0});
    return piece;
}

// The tens or the ones, with their two buttons. Returns what shows a number's share of them.
static std::function<void(int)> addColumn(Board& board, int worth, const std::string& name, float left, float buttonX)
{
    constexpr float kY = 1060, kRowStep = 76, kRemoveGap = 85, kOnButton = 0.55f;
    Node* column = board.add(Node::create(), {left, kY});
    auto* remove = board.add(make<PushButton>(createPicture("MQF_remove_btn"), nullptr), {left - kRemoveGap, kY});
    auto* add = board.add(make<PushButton>(createPicture("MQMC_option_button_normal_2"), nullptr), {buttonX, 200});
    Node* sample = createPiece(worth);
    sample->setScale(kOnButton);
    add->show(sample, {0, 20});
    add->show(createText(getAppText(name), 50, colorLightGrey, {400, 0}), {0, -90});
    add->setName("add " + name);
    remove->setName("remove " + name);
    remove->setVisible(false);

    // Copies the node pointers, because the function is kept by the buttons and the reveal after
    // addColumn has returned. It redraws the column from one digit of the number: 47 shows 4 for
    // worth 10 and 7 for worth 1.
    auto show = [=, &board](int number) {
        int count = number / worth % 10;
        column->removeAllChildren();
        for (int i = 0; i < count; ++i)
            place(column, createPiece(worth),
                  worth > 1 ? Vec2(5 * kCubeStep, -kRowStep * float(i)) : Vec2((float(i) + 0.5f) * kCubeStep, 0));
        remove->setVisible(count > 0 && !board.isJudged());
    };
    // Both columns change the same userAnswer, so the digit is read from it again at each push. A
    // digit stays within 0 to 9 and never carries: 47 plus a ten is 57, but 49 plus a one is
    // refused.
    auto change = [=, &board](int by) {
        int number = toNumber(board.userAnswer), count = number / worth % 10 + by;
        if (count < 0 || count > 9) return;
        number += by * worth;
        show(number);
        playCommonSound("Train_Slotin");
        board.userAnswer = std::to_string(number);
        board.enterReady(number > 0);
    };
    add->onPush = [change] { change(1); };
    remove->onPush = [change] { change(-1); };
    return show;
}

static void createFormMakeObject(Board& board)
{
    board.addQuestion(fillIn(getAppText("question_202"), {board.correctAnswer}), 1300, 80);
    // For the left-handed the two positions are mirrored and also exchanged, so tens stay left of
    // ones.
    auto showTens = addColumn(board, 10, "tens", 350, board.isLeftHanded ? kWidth - 976 : 488);
    auto showOnes = addColumn(board, 1, "ones", 1260, board.isLeftHanded ? kWidth - 488 : 976);
    board.revealCallback = [=, &board] {
        showTens(board.getAnswerNumber());
        showOnes(board.getAnswerNumber());
    };
    board.createEnter();
}

const Layouts& getFormLayouts()
{
    static const Layouts layouts = {{"block", {"bg02", createForm}}, {"make_object", {"bg02", createFormMakeObject}}};
    return layouts;
}

} // namespace MonsterQuiz
