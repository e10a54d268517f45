/*
 * Runs the sampler: it sets up the view, file search paths and language, then starts with the
 * first page. Every page gets a scene with a title, a link to the contents and a link to the next
 * page. Links hold functions that build a scene, so a scene comes into being only when its link is
 * clicked, and a page starts afresh on each visit.
 */
#include "tools/sampler/sampler_application.h"

#include "engine/engine.h"
#include "engine/services/audio_engine.h"
#include "engine/widgets/button.h"
#include "foundation/language_manager.h"
#include "tools/sampler/pages.h"
#include "ui/palette.h"

// The order here is the order of the contents and of the Next links, and entry 0 is the page shown
// at launch. The list is built once, on the first call.
const std::vector<SamplerPage>& getSamplerPages()
{
    static const std::vector<SamplerPage> pages = {
        {"Popups", showPopups},
        {"Other keypads", showOtherKeypads},
        {"Handwriting", showHandwriting},
        {"Picture reading", showPictureReading},
        {"Voice recording", showVoiceRecording},
        {"Sub-questions", showSubQuestions},
        {"Fireworks", showFireworks},
        {"Edit boxes", showEditBoxes},
        {"Text fields", showTextFields},
        {"General popups", showGeneralPopups},
        {"Tutorials", showTutorials},
        {"Sign-in widgets", showSignInWidgets},
    };
    return pages;
}

// Declared ahead because the contents link to pages and every page links back to the contents.
static Scene* createScene(size_t number);

// Takes a function instead of a finished scene: each page links to the next and the last to the
// first, so building the targets at once would never end. The order of 1 keeps the link above the
// stage.
static void addLink(Node* stage, const std::string& text, Vec2 place, std::function<Scene*()> createNext)
{
    auto* link = Button::create();
    link->setTitleFontName("fonts/OpenSans-Bold.ttf");
    link->setTitleFontSize(56);
    link->setTitleText(text);
    link->setTitleColor(palette::blue);
    link->setPosition(place);
    link->setClickListener([createNext](Widget*) { Director::getInstance()->replaceScene(createNext()); });
    stage->addChild(link, 1);
}

static Scene* createContents()
{
    Scene* scene = Scene::create();
    scene->addChild(ColorLayer::create(palette::paper));
    Size window = Director::getInstance()->getWinSize();
    constexpr size_t kRows = 14;
    // Fills columns of 14 from the top. Entry 13 ends the first column, and entry 14 would start
    // the second at x = 780.
    for (size_t i = 0; i < getSamplerPages().size(); ++i)
        addLink(scene, getSamplerPages()[i].name,
                {300 + float(i / kRows) * 480, window.height - 100 - float(i % kRows) * 100},
                [i] { return createScene(i); });
    return scene;
}

// The number is not checked and must be below the number of pages. The Next link keeps to this by
// wrapping: with 12 pages, 11 leads to (11 + 1) % 12 = 0.
static Scene* createScene(size_t number)
{
    const auto& pages = getSamplerPages();
    Scene* scene = Scene::createWithPhysics();
    Size window = Director::getInstance()->getWinSize();
    scene->addChild(ColorLayer::create(palette::paper));

    auto* title = Label::createWithFile(pages[number].name, "fonts/OpenSans-Bold.ttf", 64);
    title->setTextColor(palette::ink);
    title->setPosition(window.width / 2, window.height - 60);
    scene->addChild(title, 1);
    addLink(scene, "Pages", {140, window.height - 60}, createContents);
    addLink(scene, "Next", {window.width - 120, window.height - 60},
            [number] { return createScene((number + 1) % getSamplerPages().size()); });

    // The 120 units left free at the top hold the title and the links, which are centred 60 below
    // the edge.
    auto* stage = Node::create();
    stage->setContentSize({window.width, window.height - 120});
    scene->addChild(stage);
    // The new scene is not running yet, so a builder that asks the Director for the running scene
    // would not get this one.
    pages[number].build(stage);
    return scene;
}

bool SamplerApplication::applicationDidFinishLaunching()
{
    Director* director = Director::getInstance();
    if (!director->getView()) director->setView(createView("DavaDade"));
    if (!director->getView()) return false;
    // The order matters from here: scenes read the window size while they are built, and pages
    // load images and choose their words by language, so all this comes before createScene(0).
    director->getView()->setDesignResolution({2048, 1536});
    for (const char* folder : {"Menu", "Sounds"}) Files::getInstance()->addSearchPath(folder);
    LanguageManager::getInstance()->init();
    director->runScene(createScene(0));
    return true;
}

void SamplerApplication::applicationDidEnterBackground()
{
    Director::getInstance()->stopLoop();
    AudioEngine::getInstance()->pauseAll();
}

// Undoes what entering the background did, loop first and then sound, and tells listeners once
// both are going again.
void SamplerApplication::applicationWillEnterForeground()
{
    Director::getInstance()->startLoop();
    AudioEngine::getInstance()->resumeAll();
    Director::getInstance()->getEventDispatcher()->dispatchCustomEvent("event_come_to_foreground");
}
