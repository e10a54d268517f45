#pragma once

#include <string_view>

enum class DailyMapRouteTypeEnum { small, first, second };

class UserRawHelperCC
{
public:
    // The piece of road at that place of the first daily adventure's maps; 'B' outside them.
    static char blockCode(DailyMapRouteTypeEnum routeType, int column, int row)
    {
        struct Grid {
            int width;
            std::string_view letters;
        };
        constexpr Grid kGrids[] = {
            {5, "HHHGHHAFKHHGHHH"}, {8, "GHIFJHEKEFBHCDCDCDGEFBIBABGCFFBG"}, {8, "AJGEFFJHHCDCDGCDEFBIBGEBCFFBGHCK"}};
        if (size_t(routeType) >= std::size(kGrids)) return 'B';
        auto [width, letters] = kGrids[size_t(routeType)];
        bool isInside = column >= 0 && column < width && row >= 0 && row < int(letters.size()) / width;
        return isInside ? letters[size_t(row * width + column)] : 'B';
    }
};
