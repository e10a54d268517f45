/*
 * Joins the mini-game kit to the app in both directions. The kit's questions about texts, sizes
 * and fonts are passed on to the app's managers, and the events of the running game go to the
 * responder that GameController holds at that moment. The constructor sets the hooks and the kit's
 * pad creator, so getInstance() has to be called before the kit needs either. setupHalvoFont()
 * belongs before setGameParams(), which asks HalvoFontManager for the fonts to use.
 */
#include "app/halvo_game_controller.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/halvo_shell_info_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/input/answer_sketch_pad.h"
#include "gamekit/input/halvo_handwriting_number_pad.h"
#include "gamekit/input/halvo_number_pad.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_font_manager.h"
#include "host/host.h"

using namespace HalvoGameCommon;

HalvoGameController* HalvoGameController::getInstance()
{
    static HalvoGameController controller;
    return &controller;
}

static GameControllerResponder* responder()
{
    return GameController::getInstance()->responder;
}

HalvoGameController::HalvoGameController()
{
    // The hooks capture nothing and look the responder up on each call, so setting them once also
    // serves later games with another responder.
    onBeginHook = [](int total) { responder()->onBeginWithTotalProblems(total); };
    onReadyHook = [] { responder()->onReady(); };
    onSolveHook = [] { responder()->onSolve(); };
    onMissHook = [] { responder()->onMiss(); };
    // Decides anew for each pad: true gives the keypad, false the handwriting pad if the picture
    // reader is ready by then and the sketch pad if not. Two games in one run can thus get
    // different pads.
    HalvoNumberPadBaseCC::_numberPadCreator = [](bool keypad) -> HalvoNumberPadBaseCC* {
        if (keypad) return HalvoNumberPad::create();
        if (HandWriteTensorFlow::getInstance()->isReady()) return HalvoHandwritingNumberPad::create();
        return AnswerSketchPad::create();
    };
}

std::string HalvoGameController::getStringForKey(const std::string& key) const
{
    return LocalizationManager::getInstance()->getStringForKey(key);
}

std::string HalvoGameController::getStringWithFormat(const std::string& key,
                                                     const std::vector<std::string>& arguments) const
{
    auto* texts = LocalizationManager::getInstance();
    if (arguments.size() == 1) return texts->getStringForKey(key, arguments[0]);
    if (arguments.size() == 2) return texts->getStringForKey(key, arguments[0], arguments[1]);
    return key;
}

std::string HalvoGameController::makeMathSentence(int a, int operation, int b, int result) const
{
    // Strings and not single characters, as ÷ takes more than one byte in UTF-8.
    static const std::vector<std::string> signs = {"+", "-", "x", "÷"};
    // The range is checked before the index is used, so -1 or 4 gives an empty sign instead of a
    // read outside the list.
    std::string sign = operation >= 0 && operation < int(signs.size()) ? signs[size_t(operation)] : "";
    return std::to_string(a) + sign + std::to_string(b) + "=" + std::to_string(result);
}

bool HalvoGameController::isPhone() const
{
    return AppController::getInstance()->isThisPhone();
}

Size HalvoGameController::getPlayAreaSize() const
{
    return GameController::getInstance()->playAreaSize;
}

int HalvoGameController::getTitleBarHeight() const
{
    constexpr int kUsual = 96;
    // The int fallback picks the int overload, which answers this command with AppController's
    // height.
    return HalvoShellInfoManager::getValue(ShellCommand::titleBarHeight, kUsual);
}

void HalvoGameController::startPictureReader()
{
    HandWriteTensorFlow::getInstance()->initWithSampleImage([](bool ready) {
        // The event is sent for a failure only; success shows in isReady(), which the pad creator
        // asks.
        if (ready) return;
        const auto* device = VeskDeviceDataCC::getInstance();
        VeskAnalytics::trackEvent("vmPerfCheck",
                                  std::map<std::string, std::string>{{"country", device->localeCountry},
                                                                     {"device_id", device->getDeviceID()},
                                                                     {"device_name", device->deviceName},
                                                                     {"AppVersion", device->getVersion()},
                                                                     {"language", Host::getInstance()->getLanguage()},
                                                                     {"PerfInfo", R"({"tfmodel_avail":false})"}});
    });
}

void HalvoGameController::setupHalvoFont()
{
    auto* fonts = HalvoFontManager::getInstance();
    auto* appFonts = VeskFontManager::getInstance();
    fonts->setDyslexic(appFonts->isDyslexicFontApplied());
    fonts->setHalvoRegularFont(appFonts->getVeskRegularFontName());
    fonts->setHalvoBoldFont(appFonts->getVeskFontName());
    fonts->setHalvoDyslexicRegularFont("fonts/OpenDyslexic-Regular.otf");
    fonts->setHalvoDyslexicBoldFont("fonts/OpenDyslexic-Bold.otf");
}

// Keeps the pointer and not a copy, so the variant must not be null and has to outlive its use as
// currentVariant.
void HalvoGameController::setGameParams(HalvoGameVariantInfo* variant)
{
    currentVariant = variant;
    auto* params = ParamManager::getInstance();
    auto* fonts = HalvoFontManager::getInstance();
    bool usesAppFont = variant->fontFile == "fonts2108/NotoSansCJK-Bold.ttc";
    params->fontPath = usesAppFont ? fonts->getHalvoBoldFont() : variant->fontFile;
    // Comes last so that it wins over both cases above: with the dyslexic font on, even a variant
    // with a font file of its own gets the dyslexic bold one.
    if (VeskFontManager::getInstance()->isDyslexicFontApplied()) params->fontPath = fonts->getHalvoDyslexicBoldFont();
    params->settingsPath = variant->settingsPath;
    params->sheetPath = variant->dataSheetPath;
}

// --- The running game

void HalvoGameController::handleAnswerEntered(std::string& answer)
{
    if (responder()) responder()->onAnswerEntered(answer);
}

void HalvoGameController::handleRightAnswer()
{
    // A right answer that arrives while no problem is ready is dropped.
    if (responder() && responder()->problemReady) responder()->gameState->onCorrect();
}

void HalvoGameController::handleGameComplete()
{
    responder()->onGameComplete();
}

Scene* HalvoGameController::getGameRootScene() const
{
    return AppController::getInstance()->gameRootScene;
}
