#include "foundation/earlier/review.h"

#include "engine/services/key_value_store.h"
#include "foundation/vesk_util.h"

static const char *const kStatus = "reviewStatusForGooglePlay", *const kNextRequest = "RequestReview";

int Review::getReviewStatus()
{
    return KeyValueStore::getInstance()->getInt(kStatus);
}

void Review::setReviewStatus(int status)
{
    constexpr int kPause = 90 * 24 * 3600;
    KeyValueStore* store = KeyValueStore::getInstance();
    int current = getReviewStatus();
    double now = VeskUtil::getCurrentTimeOfDouble();
    if (current == 3 || current == status) return;
    if (current == 2 && status == 1 && now < store->getDouble(kNextRequest)) return;
    if (current == 1 && status == 2) store->setDouble(kNextRequest, now + kPause);
    store->setInt(kStatus, status);
    store->flush();
}
