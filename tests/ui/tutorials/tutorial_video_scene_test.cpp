#include "ui/tutorials/tutorial_video_scene.h"

#include "tests/ui/film_stage.h"

using TutorialVideoTest = FilmStage;

TEST_F(TutorialVideoTest, GameFollowsItsTutorial)
{
    addFilm("video/tutorial/tutorial_video_snails.mp4", 1);
    EXPECT_TRUE(TutorialVideoScene::tutorialExists("Snails"));
    Ref<Scene> game = Scene::create();
    for (bool closed : {false, true}) {
        Ref<Scene> tutorial = TutorialVideoScene::createScene("Snails", game, closed);
        push(tutorial);
        frames(0.7f);
        EXPECT_EQ(getRunning(), tutorial);
        if (closed) {
            Vec2 corner(1024 + 659 - 79 - 60, 768 - 36 + 523 - 37 + 60);
            tap(corner);
            tap(corner);
        } else {
            frames(0.6f);
        }
        frame();
        EXPECT_EQ(getRunning(), game);
        frames(1);
        director()->popScene();
        frame();
        EXPECT_EQ(getRunning(), scene);
    }
}

TEST_F(TutorialVideoTest, MissingTutorialIsSkipped)
{
    EXPECT_FALSE(TutorialVideoScene::tutorialExists("Snails"));
    Ref<Scene> game = Scene::create();
    push(TutorialVideoScene::createSceneWithCustomFileName("Intro.mp4", game, false));
    frames(0.3f);
    EXPECT_EQ(getRunning(), game);
}

TEST_F(TutorialVideoTest, NamesOfFilmsAndVoices)
{
    setLanguage("zh-Hans");
    EXPECT_EQ(TutorialVideoScene::getTutorialFileWithCustomName("Intro.mp4"), "video/tutorial/Intro.mp4");
    EXPECT_EQ(TutorialVideoScene::getGuideSoundFile("QuickAdd"),
              "video/tutorial/guide_zh-Hans/tutorial_guide_quickadd.mp3");
}
