#include "foundation/cache_manager_cc.h"

#include <string>

#include "engine/drawing/texture.h"

void CacheManagerCC::getOnboardingCache()
{
    for (const char* picture : {
             "image-recently-login-bg",
             "image-recently-login-icon",
             "image-log-in-bg",
             "button-kakao-long-normal",
             "button-kakao-long-touched",
             "button-google-long-normal",
             "button-google-long-touched",
             "button-email-long-normal",
             "button-email-long-touched",
             "button-back-normal",
             "button-back-touched",
             "button-confirm-yellow-normal",
             "button-confirm-yellow-touched",
         })
        TextureCache::getInstance()->load("onboarding201910/" + std::string(picture) + ".png");
}
