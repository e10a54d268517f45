#include "games/grocery/word_grocery/dezo_rurozir_scene.h"
#include "tests/games/grocery/common/shopper.h"

namespace DezoRurozir2
{

static const Plays<Grocery::Shopper<DezoRurozirScene>> player;

} // namespace DezoRurozir2
