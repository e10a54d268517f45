/*
 * Puts up one alert over a plain coloured scene and ends the program when it is answered. The view
 * is made only if the director has none yet, and without one the launch fails.
 */
#include "app/second_start.h"

#include "app/davadade_application.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "ui/palette.h"

bool SecondStart::applicationDidFinishLaunching()
{
    Director* director = Director::getInstance();
    if (!director->getView()) director->setView(createView("DavaDade"));
    if (!director->getView()) return false;
    director->getView()->setDesignResolution(DavaDadeApplication::kDesign);
    // Has to come before getAppText() below, whose texts depend on the language.
    LanguageManager::getInstance()->init();

    Scene* scene = Scene::create();
    scene->addChild(ColorLayer::create(palette::sky));
    director->runScene(scene);
    NativeAlert::showWithCallback("DavaDade", getAppText("[msg]already_open"), getAppText("OK"), "", "", 0,
                                  [director](int, NativeAlert::ButtonType) { director->end(); });
    return true;
}
