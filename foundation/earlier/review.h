#pragma once

// How far the parent has come with rating the app in the store.
class Review
{
public:
    static int getReviewStatus();
    // 3 is final. From 2 back to 1 it takes 90 days since 2 was reached.
    static void setReviewStatus(int status);
};
