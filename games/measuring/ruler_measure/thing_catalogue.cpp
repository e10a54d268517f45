/*
 * Finds the look of a thing by its id in a table that is built anew for each call. This way pick
 * can give crayons and paper clips another colour each time, while ids that name a colour always
 * get that one. An id that isn't in the table gets the line picture.
 */
#include "games/measuring/ruler_measure/thing_catalogue.h"

namespace HalvoGameCommon::RulerMeasure
{

ThingLook drawLook(const std::string& id)
{
    using enum ThingLook::Drawing;
    const std::string own = "ruler_object/ruler_image_", counted = "count_object/ruler_image_";
    // A colour added to the first list needs a crayon, a tape, a narrow tape and a cylinder
    // picture, as the loop below makes ids for it too; one added to the second needs a clip.
    const std::vector<std::string> colors{"green", "orange", "red"}, clipColors{"red", "blue", "yellow"};
    // Ids must match to the letter, with their spaces, brackets and small letters. "Milk 01" would
    // come out as a line.
    std::map<std::string, ThingLook> looks{{"spoon", {scaled, own + "spoon_13cm"}},
                                           {"carrot", {scaled, own + "carrot_15cm"}},
                                           {"crayon", {stretched, own + "crayon_" + pick(colors), 4, 4}},
                                           {"candy01", {tiled, own + "candy01"}},
                                           {"candy02", {tiled, own + "candy02"}},
                                           {"milk 01", {stretched, counted + "milk_a_6cm", 57, 23}},
                                           {"milk 02", {stretched, counted + "milk_b_6cm", 57, 23}},
                                           {"giftbox", {stretched, own + "box_3in", 45, 34}},
                                           {"paperclip", {scaled, counted + "clip_4cm_" + pick(clipColors)}},
                                           {"bottle 01", {stretched, counted + "bottle_a_6cm", 33, 13}},
                                           {"bottle 02", {stretched, counted + "bottle_b_6cm", 33, 13}},
                                           {"toy1 (car)", {flexible, own + "toy01"}},
                                           {"red pencil", {stretched, own + "pencil_red_9cm"}},
                                           {"blue pencil", {stretched, own + "pencil_blue_4cm"}},
                                           {"woodblock01", {flexible, own + "woodblock01"}},
                                           {"woodblock02", {flexible, own + "woodblock02"}},
                                           {"woodcylinder", {stretched, counted + "woodcylinder_2cm", 41, 36}},
                                           {"vesk math coin", {ThingLook::round, counted + "coin"}}};
    // "blue clip" gets the picture ending in "clip_4cm_blue", one of those a plain "paperclip" may
    // draw.
    for (const std::string& color : clipColors) looks[color + " clip"] = {scaled, counted + "clip_4cm_" + color};
    for (const std::string& color : colors) {
        looks[color + " tape"] = {stretched, own + "tape_" + color + "_2cm", 0, 8};
        looks[color + " narrow tape"] = {stretched, own + "narrow_tape_" + color + "_2cm", 0, 8};
        looks[color + " cylinder"] = {stretched, counted + "cylinder_" + color + "_2cm", 4, 54};
    }
    // Asking with contains first keeps the index operator from adding an empty look for an unknown
    // id.
    return looks.contains(id) ? looks[id] : ThingLook{.picture = "ruler_image_line_40x40", .thickness = 60};
}

} // namespace HalvoGameCommon::RulerMeasure
