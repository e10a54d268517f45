#include "foundation/vesk_util.h"
#include "levelfinder/level_test_manager.h"
#include "levelfinder/leveltest/build_board.h"
#include "levelfinder/leveltest/drag_board.h"
#include "levelfinder/leveltest/leveltest_view.h"
#include "tools/play/player.h"

using namespace LevelTest;

struct LevelTestPlayer : PlayerOf<leveltestView> {
    bool isReady() const override { return scene->getBoard() && !scene->getBoard()->isAnswered(); }
    bool isWon() const override { return scene->getMarks().find('0') == std::string::npos; }

    void move() override { give(true); }
    bool moveWrong() override
    {
        give(false);
        return true;
    }

    void give(bool right)
    {
        wait(1.3f); // until the cards stand
        if (!isReady()) return;
        const leveltest_problemunit_info& problem = scene->getBoard()->getProblem();
        int number = VeskUtil::stoi(problem.correctAnswer) + !right;
        if (problem.usesKeypad()) {
            answer(number);
        } else if (auto* box = dynamic_cast<BuildBoard*>(scene->getBoard())) {
            build(*box, problem.mains[0].displayTarget == "image", number + (!right && number % 10 == 1 ? 9 : 0));
        } else if (auto* row = dynamic_cast<DragBoard*>(scene->getBoard())) {
            fill(*row, right);
        } else {
            const auto& cards = problem.format == LevelTestFormat::clickWithoutButton ? problem.mains : problem.options;
            tap(getCard(std::ranges::find(cards, right, &leveltest_object_info::isCorrect) - cards.begin()));
        }
        awaitVerdict();
    }

    static std::string getCard(long index) { return "#card" + std::to_string(index); }

    void build(const BuildBoard& box, bool onlyOnes, int number)
    {
        for (bool tens : {true, false}) {
            int wanted = onlyOnes ? (tens ? 0 : number) : tens ? number / 10 : number % 10;
            while (int missing = wanted - box.getShown(tens)) {
                tap(std::string(missing > 0 ? "#add" : "#remove") + (tens ? " tens" : " ones"));
                wait(0.2f);
            }
        }
        tap("#confirm");
    }

    void fill(const DragBoard& row, bool right)
    {
        for (const DragBoard::Slot& slot : row.getSlots())
            if (slot.card) drag(slot.face->getPosition(), Vec2(20, 20));
        wait(0.3f);
        std::vector<leveltest_object_info> cards = row.getProblem().options;
        for (const DragBoard::Slot& slot : row.getSlots()) {
            auto card = std::ranges::find_if(cards, [&](const leveltest_object_info& each) {
                return each.isShow && (each.numberValue == slot.wanted.numberValue) == right;
            });
            if (card == cards.end()) fail("no card fits");
            card->isShow = false; // used
            drag(getCard(card - cards.begin()), getMiddle(slot.face));
        }
        tap("#confirm");
    }
};

static const Plays<LevelTestPlayer> levelTest;
