/*
 * Leafs through a fixed list of sample pages, one scene for each, with a title, a Next button and
 * a stage that the page's own function fills. The launch makes sure of a view, sets the design
 * size and runs the first page. Going to the background stops the loop and pauses the sound, and
 * coming back undoes both.
 */
#include "sampler/sampler_application.h"

#include "engine/engine.h"
#include "engine/services/audio_engine.h"
#include "engine/widgets/button.h"
#include "sampler/pages.h"

const std::vector<SamplerPage>& getSamplerPages()
{
    // Built at the first call and kept. The order is the one Next follows, and the first entry
    // opens at launch.
    static const std::vector<SamplerPage> pages = {
        {"Texts", showTexts},       {"Shapes", showShapes},       {"Pictures", showPictures},
        {"Actions", showActions},   {"Skeletons", showSkeletons}, {"Editor scene", showEditorScene},
        {"Forms", showForms},       {"List", showList},           {"Sound", showSound},
        {"Document", showDocument}, {"Physics", showPhysics},
    };
    return pages;
}

static Scene* createScene(size_t number)
{
    const auto& pages = getSamplerPages();
    Scene* scene = Scene::createWithPhysics();
    Size window = Director::getInstance()->getWinSize();
    scene->addChild(ColorLayer::create({255, 253, 250}));

    auto* title = Label::createWithFile(pages[number].name, "fonts/OpenSans-Bold.ttf", 64);
    title->setTextColor({65, 64, 62});
    title->setPosition(window.width / 2, window.height - 60);
    scene->addChild(title, 1);

    auto* next = Button::create();
    next->setTitleFontName("fonts/OpenSans-Bold.ttf");
    next->setTitleFontSize(56);
    next->setTitleText("Next");
    next->setTitleColor({23, 163, 232});
    next->setPosition(Vec2(window.width - 120, window.height - 60));
    next->setClickListener([number](Widget*) {
        // Wraps from the last page to the first: with 11 pages, (10 + 1) % 11 is 0. The scene is
        // created at the tap, so a page starts afresh on each visit.
        Director::getInstance()->replaceScene(createScene((number + 1) % getSamplerPages().size()));
    });
    scene->addChild(next, 1);

    auto* stage = Node::create();
    // Leaves the top 120 to the title and Next. The size is set before build is called, as page
    // functions lay out their content by it.
    stage->setContentSize({window.width, window.height - 120});
    scene->addChild(stage);
    pages[number].build(stage);
    return scene;
}

bool SamplerApplication::applicationDidFinishLaunching()
{
    Director* director = Director::getInstance();
    // A view that is already set is kept. The second check catches a failed creation and ends the
    // launch.
    if (!director->getView()) director->setView(createView("DavaDade"));
    if (!director->getView()) return false;
    // Must come before createScene, which places everything by the window size.
    director->getView()->setDesignResolution({2048, 1536});
    director->runScene(createScene(0));
    return true;
}

void SamplerApplication::applicationDidEnterBackground()
{
    Director::getInstance()->stopLoop();
    AudioEngine::getInstance()->pauseAll();
}

void SamplerApplication::applicationWillEnterForeground()
{
    Director::getInstance()->startLoop();
    AudioEngine::getInstance()->resumeAll();
}
