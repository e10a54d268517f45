/*
 * Reads a solid from text and works out which squares of its cubes face the eye. read fills the
 * list of cubes that the other two methods work from. Both measure from the middle of the box
 * around the cubes, so the solid turns about its own middle and getRadius holds at every angle.
 * getFaces turns the outer squares, drops their depth and sorts them so that they can be painted
 * over one another.
 */
#include "games/measuring/cube_count/solid.h"

#include <sstream>

namespace HalvoGameCommon::CubeCount
{

using Point = std::array<float, 3>; // z comes towards the eye

Solid Solid::read(const std::string& text)
{
    Solid solid;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        Cube cube;
        if (word == "intro") solid.hasIntro = true;
        // A cube is one word such as "1,0,2", with no blanks inside. Words without three numbers,
        // "intro" among them, are passed over.
        if (std::sscanf(word.c_str(), "%4d,%4d,%4d", &cube[0], &cube[1], &cube[2]) != 3) continue;
        // A cube listed twice would otherwise raise the count that is the answer.
        if (std::ranges::count(solid.cubes, cube) == 0) solid.cubes.push_back(cube);
    }
    return solid;
}

// Of each cube, from the middle of the box around them all
static std::vector<Point> getCenters(const std::vector<Solid::Cube>& cubes)
{
    std::vector<Point> centers(cubes.size());
    for (size_t axis = 0; axis < 3 && !cubes.empty(); ++axis) {
        // Cubes at 0, 1 and 2 have their middle at 1 and land on -1, 0 and 1; cubes at 0 and 1
        // land on -0.5 and 0.5.
        auto [low, high] = std::ranges::minmax(cubes, {}, [axis](const Solid::Cube& cube) { return cube[axis]; });
        for (size_t i = 0; i < cubes.size(); ++i)
            centers[i][axis] = float(cubes[i][axis]) - float(low[axis] + high[axis]) / 2;
    }
    return centers;
}

float Solid::getRadius() const
{
    float radius = 0;
    // Half an edge more on each axis reaches the cube's farthest corner: a lone cube gives 0.87.
    for (auto [x, y, z] : getCenters(cubes))
        radius = std::max(radius, std::hypot(std::abs(x) + 0.5f, std::abs(y) + 0.5f, std::abs(z) + 0.5f));
    return radius;
}

std::vector<Solid::Face> Solid::getFaces(float yawDegrees, float pitchDegrees) const
{
    constexpr Point kLight{-0.4f, 0.8f, 0.45f};
    constexpr Vec2 kSquare[] = {{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}};
    auto turn = [yaw = radians(yawDegrees), pitch = radians(pitchDegrees)](Point p) {
        float x = p[0] * std::cos(yaw) + p[2] * std::sin(yaw), z = p[2] * std::cos(yaw) - p[0] * std::sin(yaw);
        return Point{x, p[1] * std::cos(pitch) - z * std::sin(pitch), p[1] * std::sin(pitch) + z * std::cos(pitch)};
    };

    std::vector<Point> centers = getCenters(cubes);
    std::vector<Face> faces;
    for (size_t i = 0; i < cubes.size(); ++i)
        for (size_t axis = 0; axis < 3; ++axis)
            for (int side : {-1, 1}) {
                Point normal{};
                normal[axis] = float(side);
                normal = turn(normal);
                Cube neighbour = cubes[i];
                neighbour[axis] += side;
                // Drops squares that face away or are seen edge-on, and those between two touching
                // cubes. Neighbours are looked up on the grid, where turning plays no part.
                if (normal[2] < 0.001f || std::ranges::count(cubes, neighbour) > 0) continue;

                // The normal is already turned, so the light stays with the eye and not with the
                // solid. A square that looks straight at the eye gets (1 + 0.45) / 2 = 0.725.
                Face face{{}, i, (1 + normal[0] * kLight[0] + normal[1] * kLight[1] + normal[2] * kLight[2]) / 2};
                for (size_t k = 0; k < 4; ++k) {
                    Point corner = centers[i];
                    corner[axis] += float(side) / 2;
                    corner[(axis + 1) % 3] += kSquare[k].x;
                    corner[(axis + 2) % 3] += kSquare[k].y;
                    corner = turn(corner);
                    face.corners[k] = {corner[0], corner[1]};
                }
                faces.push_back(face);
            }
    // Among equal cubes on a grid, the one with the nearer middle is never covered by the other.
    std::ranges::stable_sort(faces, {}, [&](const Face& face) { return turn(centers[face.cube])[2]; });
    return faces;
}

} // namespace HalvoGameCommon::CubeCount
