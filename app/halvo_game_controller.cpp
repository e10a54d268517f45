#include "app/halvo_game_controller.h"

#include "audio/tts_cloud_v2.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/halvo_font_manager.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/param_manager.h"

using namespace HalvoGameCommon;

HalvoGameController* HalvoGameController::getInstance()
{
    static HalvoGameController controller;
    return &controller;
}

HalvoGameController::HalvoGameController()
{
    TTSEngineBase::_ttsEngineCreator = [] { return TTSCloudV2::getInstance(); };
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

void HalvoGameController::setGameParams(HalvoGameVariantInfo* variant)
{
    currentVariant = variant;
    auto* params = ParamManager::getInstance();
    auto* fonts = HalvoFontManager::getInstance();
    bool usesAppFont = variant->fontFile == "fonts2108/NotoSansCJK-Bold.ttc";
    params->fontPath = usesAppFont ? fonts->getHalvoBoldFont() : variant->fontFile;
    if (VeskFontManager::getInstance()->isDyslexicFontApplied()) params->fontPath = fonts->getHalvoDyslexicBoldFont();
    params->settingsPath = variant->settingsPath;
    params->sheetPath = variant->dataSheetPath;
}

void HalvoGameController::handleGameComplete() {}
