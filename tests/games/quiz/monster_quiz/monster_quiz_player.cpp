#include "gamekit/input_lock.h"
#include "games/quiz/monster_quiz/board.h"
#include "games/quiz/monster_quiz/monster_quiz_scene.h"
#include "tools/play/player.h"

using namespace MonsterQuiz;

struct MonsterQuizPlayer : PlayerOf<MonsterQuizScene> {
    void move() override { play(true); }
    bool moveWrong() override
    {
        waitUntil([this] { return isOpen(); }, "the problem stands");
        Board& board = *scene->getBoard();
        if (board.problem.type == "form") {
            auto blocks = findAll<DragButton>(&board);
            size_t added = 0;
            do {
                board.slotList.empty() ? tap("#add ones") : tap(blocks.at(added));
                ++added;
            } while (board.userAnswer == board.correctAnswer);
            tap("#submit");
        } else if (!board.slotList.empty()) {
            return fillSlotsWrongly(board);
        } else if (!board.checkButtonList.empty()) {
            tap(*std::ranges::find_if(board.checkButtonList, [&](PushButton* button) {
                return !has(getItems(board.correctAnswer), button->value);
            }));
            if (findNamed(&board, "submit")) tap("#submit");
        } else {
            play(false);
        }
        return true;
    }

    bool isOpen() const
    {
        Board* board = scene->getBoard();
        return isShown(board) && !board->isJudged() && !HalvoGameCommon::isInputLocked(scene) &&
               std::ranges::none_of(board->getChildren(),
                                    [](const auto& child) { return child->getNumberOfRunningActions() > 0; });
    }

    void play(bool right)
    {
        if (!isOpen()) return;
        Board& board = *scene->getBoard();
        if (board.problem.subType == "make_object") return build(board);
        if (board.problem.type == "form") return layBlocks(board);
        if (!board.slotList.empty()) return fillSlots(board);
        if (!board.checkButtonList.empty()) return tick(board);
        for (PushButton* button : board.pushButtonList)
            if ((button->value == board.correctAnswer) == right) return tap(button);
        answer(board.getAnswerNumber() + !right);
    }

    void build(Board& board)
    {
        int built = toNumber(board.userAnswer), wanted = board.getAnswerNumber();
        if (built / 10 != wanted / 10) return tap(built / 10 < wanted / 10 ? "#add tens" : "#remove tens");
        tap(built == wanted ? "#submit" : built < wanted ? "#add ones" : "#remove ones");
    }

    void layBlocks(Board& board)
    {
        bool needsMore = toNumber(board.userAnswer) < board.getAnswerNumber();
        if (board.userAnswer == board.correctAnswer) return tap("#submit");
        for (auto* block : findAll<DragButton>(&board))
            if (!block->slot == needsMore) return tap(block);
    }

    void fillSlots(Board& board)
    {
        for (Slot* slot : board.slotList) {
            if (slot->button && slot->button->value == slot->answer) continue;
            for (auto* tile : findAll<DragButton>(&board))
                if (tile->value == slot->answer && (!tile->slot || tile->slot->answer != tile->value))
                    return drag(tile, slot);
            fail("no tile shows " + slot->answer);
        }
        tap("#submit");
    }

    bool fillSlotsWrongly(Board& board)
    {
        if (board.problem.subType == "make" && board.slotList.size() > 1) return false; // other pairs may be right too
        for (Slot* slot : board.slotList) {
            auto tiles = findAll<DragButton>(&board);
            std::erase_if(tiles, [](DragButton* tile) { return tile->slot != nullptr; });
            auto wrong = std::ranges::find_if(tiles, [&](DragButton* tile) { return tile->value != slot->answer; });
            drag(wrong == tiles.end() ? tiles.at(0) : *wrong, slot);
            if (board.isJudged()) return true;
            waitUntil([this] { return isOpen(); }, "the tile lies");
        }
        tap("#submit");
        return true;
    }

    void tick(Board& board)
    {
        for (PushButton* button : board.checkButtonList)
            if (button->isChecked() != has(getItems(board.correctAnswer), button->value)) return tap(button);
        tap("#submit");
    }
};
static const Plays<MonsterQuizPlayer> monsterQuiz;
