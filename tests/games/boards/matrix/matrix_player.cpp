#include "games/boards/matrix/matrix_object.h"
#include "games/boards/matrix/matrix_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Matrix
{

struct MatrixPlayer : PlayerOf<MatrixScene> {
    void move() override
    {
        for (MatrixObject* option : scene->getOptions())
            for (MatrixObject* cell : scene->getBoardPieces())
                if (option->isLoose() && option->fits(cell)) return drag(option, getMiddle(cell));
    }
    bool mayPutBack() const override { return false; }

    bool moveWrong() override
    {
        waitUntil([this] { return !scene->getOptions().empty(); }, "the loose pieces come");
        MatrixObject* option = scene->getOptions().front();
        drag(option, getMiddle(option) + Vec2(0, -60));
        return true;
    }
};

static const Plays<MatrixPlayer> matrix;

} // namespace HalvoGameCommon::Matrix
