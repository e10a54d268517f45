#pragma once

#include "games/stage/origami/cut_shape.h"
#include "games/stage/origami/folding.h"

namespace HalvoGameCommon::Origami
{

// A place on the paper, and the name of the shape for it or "any".
struct Place {
    int position = 0;
    std::string shape;
    Rect rect;
};

// A shape, made for a place.
struct Piece {
    CutShape shape;
    Place place;

    Polygon getHoleAt(Vec2 middle) const;
    Polygon getHole() const { return getHoleAt(place.rect.center()); }
};

struct Problem {
    bool isGuess = false;
    Folding folding;
    std::vector<Piece> cuts;   // a guess's, on the folded paper
    std::vector<Place> places; // to be filled from the tray: on the folded paper, for a guess on the open one
    std::vector<Piece> tray;   // shuffled
};

// The game's three files of entries and shapes.
class ProblemBook
{
public:
    ProblemBook(std::vector<SheetRow> foldncut, std::vector<SheetRow> guessnopen,
                const std::vector<SheetRow>& cutshapes);
    static ProblemBook load(); // those that the settings name

    // Nothing for an unknown name, or for an entry that could not be played to its end.
    std::optional<Problem> drawProblem(const std::string& name) const;
    // For developers, levels from 101 and from 201 without rows are one entry of the first and of the second file.
    std::vector<Problem> drawProblems(int level) const;

private:
    std::optional<Problem> drawFoldncut(const SheetRow& row) const;
    std::optional<Problem> drawGuessnopen(const SheetRow& row) const;
    std::vector<Piece> findPieces(const std::vector<Place>& pairs) const;

    std::vector<SheetRow> foldncut_, guessnopen_;
    std::vector<CutShape> shapes_;
};

} // namespace HalvoGameCommon::Origami
