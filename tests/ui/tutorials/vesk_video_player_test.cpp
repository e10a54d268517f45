#include "ui/tutorials/vesk_video_player.h"

#include "tests/ui/app_screen.h"

using VeskVideoPlayerTest = AppScreen;

TEST_F(VeskVideoPlayerTest, FilmsFitTheScreen)
{
    for (auto [type, size] : {std::pair(0, Size(200, 100)), {1, Size(100, 50)}, {2, Size(100, 50)}, {7, Size()}}) {
        auto* player = VeskVideoPlayer::create();
        player->initialize(VeskVideoPlayer::ScreenType(type), {200, 50}, {100, 50});
        EXPECT_EQ(player->getContentSize(), size) << type;
    }
}
