#pragma once

class CacheManagerCC
{
public:
    static void getOnboardingCache(); // loads the pictures of the sign-in screens
};
