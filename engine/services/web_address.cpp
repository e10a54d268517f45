#include "engine/services/web_address.h"

#include <algorithm>
#include <cctype>
#include <curl/curl.h>
#include <memory>

namespace engine
{

std::string getScheme(const std::string& address)
{
    size_t end = address.find(':');
    if (end == std::string::npos || end < 2) return "";
    auto isPart = [](unsigned char c) { return std::isalnum(c) || c == '+' || c == '-' || c == '.'; };
    return std::all_of(address.begin(), address.begin() + long(end), isPart) ? address.substr(0, end) : "";
}

bool isWebAddress(const std::string& address)
{
    std::string scheme = getScheme(address);
    return scheme == "http" || scheme == "https";
}

using Parts = std::unique_ptr<CURLU, void (*)(CURLU*)>;

static Parts split(const std::string& address)
{
    Parts parts(curl_url(), curl_url_cleanup);
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK) parts = nullptr;
    return parts;
}

static std::string get(const Parts& parts, CURLUPart part)
{
    char* text = nullptr;
    if (!parts || curl_url_get(parts.get(), part, &text, 0) != CURLUE_OK) return "";
    std::string copy = text;
    curl_free(text);
    return copy;
}

bool isWithinMachine(const std::string& webAddress)
{
    std::string host = get(split(webAddress), CURLUPART_HOST);
    return host == "127.0.0.1" || host == "localhost" || host == "[::1]";
}

std::string resolveLink(const std::string& page, const std::string& link)
{
    if (!getScheme(link).empty()) return link;
    if (!isWebAddress(page)) return link.starts_with('/') ? link : page.substr(0, page.rfind('/') + 1) + link;
    Parts parts = split(page);
    if (parts) curl_url_set(parts.get(), CURLUPART_URL, link.c_str(), 0);
    return get(parts, CURLUPART_URL);
}

} // namespace engine
