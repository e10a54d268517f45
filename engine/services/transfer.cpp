/*
 * Runs one HTTP exchange with curl, blocking the calling thread. run() takes the thread's own
 * handle, sets every option anew and performs the request, during which curl calls receive() for
 * arriving bytes and stopIfCancelled() for progress. Both reach the Transfer through a Running on
 * the stack of run(), so neither may be called after it returns.
 */
#include "engine/services/transfer.h"

#include <curl/curl.h>
#include <memory>
#include <strings.h>

#include "engine/services/web_address.h"

namespace engine
{

namespace
{

using Handle = std::unique_ptr<CURL, void (*)(CURL*)>;

struct Running {
    const Transfer& transfer;
    CURL* handle;
};

// Any result other than count makes curl end the transfer with an error, which is how onBytes
// stops it.
size_t receive(char* bytes, size_t, size_t count, void* context)
{
    auto& running = *static_cast<Running*>(context);
    curl_off_t expected = 0;
    curl_easy_getinfo(running.handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
    auto& onBytes = running.transfer.onBytes;
    // curl gives -1 for an unknown length, which is passed on as 0.
    return !onBytes || onBytes({bytes, count}, expected > 0 ? expected : 0) ? count : 0;
}

// Anything but 0 makes curl abort.
int stopIfCancelled(void* context, curl_off_t, curl_off_t, curl_off_t, curl_off_t)
{
    auto& isCancelled = static_cast<Running*>(context)->transfer.isCancelled;
    return isCancelled && isCancelled();
}

std::string getInfo(CURL* handle, CURLINFO info)
{
    const char* text = nullptr;
    return curl_easy_getinfo(handle, info, &text) == CURLE_OK && text ? text : "";
}

constexpr long kStandstill = 100; // bytes a second, which no network is as slow as

// Each thread keeps its connections for its next request.
CURL* takeHandle()
{
    // A static, so that curl is set up once, whichever thread comes first, and before any handle
    // is made.
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    thread_local Handle handle(started == CURLE_OK ? curl_easy_init() : nullptr, curl_easy_cleanup);
    // Drops the options of the last request, whose pointers lead to things that are gone by now.
    if (handle) curl_easy_reset(handle.get());
    return handle.get();
}

} // namespace

Transfer::Result Transfer::run() const
{
    CURL* curl = takeHandle();
    if (!curl) return {.status = -1, .error = "no network library", .type = {}, .redirect = {}};
    Running running{*this, curl};
    char error[CURL_ERROR_SIZE] = "";

    // Packed answers are unpacked here, whether a header asks for them or not.
    curl_easy_setopt(curl, CURLOPT_ACCEPT_ENCODING, "gzip");
    curl_slist* lines = curl_slist_append(nullptr, "Expect:"); // no waiting before a long body
    // A header given here replaces curl's own, so the caller's Accept-Encoding is left out,
    // however it is capitalized.
    for (auto& header : headers)
        if (strncasecmp(header.c_str(), "Accept-Encoding:", 16) != 0) lines = curl_slist_append(lines, header.c_str());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, lines);

    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    if (post) {
        // curl doesn't copy the body, which must stay unchanged until the transfer is through. The
        // size is given because a body may hold zero bytes.
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.data());
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
    }
    // In the clear only within this machine, and then past any proxy.
    bool isWithin = isWithinMachine(url);
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, isWithin ? "http,https" : "https");
    if (isWithin) curl_easy_setopt(curl, CURLOPT_PROXY, "");
    // A redirect may lead only to https, even from an http address within this machine.
    curl_easy_setopt(curl, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, long(followsRedirects));
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, long(connectTimeout));
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, kStandstill);
    // With 60, a transfer ends after 60 seconds below kStandstill; a slow one that stays above it
    // goes on until wholeTimeout, if there is one.
    curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, long(readTimeout));
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, long(wholeTimeout));
    // Keeps curl from using signals for its timeouts, which don't go well with several threads.
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &running);
    // Without this curl wouldn't call stopIfCancelled().
    curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, stopIfCancelled);
    curl_easy_setopt(curl, CURLOPT_XFERINFODATA, &running);

    Result result;
    CURLcode code = curl_easy_perform(curl);
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    // An answer that breaks off may already have status 200, but code isn't CURLE_OK then, so
    // status stays -1 and error says why.
    if (code == CURLE_OK && status > 0)
        result.status = int(status);
    else
        result.error = *error ? error : curl_easy_strerror(code);
    result.type = getInfo(curl, CURLINFO_CONTENT_TYPE);
    result.redirect = getInfo(curl, CURLINFO_REDIRECT_URL);
    // Only after the transfer, as curl uses the list without copying it.
    curl_slist_free_all(lines);
    return result;
}

} // namespace engine
