#include "games/grocery/first_version/first_grocery_scene.h"
#include "tests/games/grocery/common/shopper.h"

namespace DezoRurozir
{

static const Plays<Grocery::Shopper<DezoRurozirScene>> player;

} // namespace DezoRurozir
