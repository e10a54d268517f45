#include "games/counting/domino_math/zoduzo_vizi_object.h"
#include "games/counting/domino_math/zoduzo_vizi_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::ZoduzoVizi
{

struct ZoduzoViziPlayer : PlayerOf<ZoduzoViziScene> {
    bool lay(bool right)
    {
        for (ZoduzoViziObject* piece : scene->getPieces()) {
            if (piece->isMatched || scene->fits(piece) != right) continue;
            drag(Spot(piece->getParent(), piece->home), Spot(piece->getParent(), scene->getNextZone()));
            return true;
        }
        return false;
    }
    void move() override
    {
        if (scene->isOpen()) lay(true);
    }
    bool moveWrong() override { return lay(false); }
    bool mayPutBack() const override { return false; }
};

static const Plays<ZoduzoViziPlayer> zoduzoVizi;

} // namespace HalvoGameCommon::ZoduzoVizi
