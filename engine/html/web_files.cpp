#include "engine/html/web_files.h"

#include "engine/drawing/image.h"
#include "engine/services/web_address.h"

namespace engine
{

static constexpr size_t kMostFiles = 100, kAtOnce = 6, kLongestText = 2 << 20, kLongestPicture = 8 << 20;
static constexpr int kSeconds = 10; // for each

void WebFiles::stop()
{
    for (auto& request : running_) request->abandon();
    running_.clear();
    waiting_.clear();
    changed_ = nullptr;
}

const WebFiles::File& WebFiles::get(const std::string& address, Kind kind)
{
    static const File missing{.arrived = true, .response = {}, .picture = {}};
    std::string name = address.substr(0, address.find('#'));
    if (auto known = files_.find(name); known != files_.end()) return known->second;
    if (files_.size() >= kMostFiles || !isWebAddress(name)) return missing;
    const File& file = files_[name];
    waiting_.push_back({name, kind});
    texts_ += waiting_.back().isText();
    sendNext();
    return file;
}

void WebFiles::sendNext()
{
    for (; !waiting_.empty() && running_.size() < kAtOnce; waiting_.pop_front()) {
        const Wish& wish = waiting_.front();
        HttpRequest* request = HttpRequest::create();
        request->url = wish.address;
        // Old links are tried the safe way.
        if (wish.address.starts_with("http:") && !isWithinMachine(wish.address)) request->url.replace(0, 4, "https");
        request->headers = {"User-Agent: Mozilla/5.0 (compatible)"}; // some servers want one
        request->seconds = kSeconds;
        request->longestReply = wish.isText() ? kLongestText : kLongestPicture;
        request->followsRedirects = wish.kind != Kind::page;
        request->onResponse = [this, wish](const HttpRequest* sent, const HttpResponse& response) {
            take(wish, sent, response);
        };
        running_.emplace_back(request);
        HttpClient::getInstance()->sendImmediately(request);
    }
}

void WebFiles::take(const Wish& wish, const HttpRequest* request, const HttpResponse& response)
{
    std::erase_if(running_, [request](auto& each) { return each.get() == request; });
    File& file = files_[wish.address];
    file.arrived = true;
    if (wish.isText())
        file.response = response;
    else if (Ref<Image> image = Image::decode(response.body))
        file.picture = Texture::create(image);
    texts_ -= wish.isText();
    sendNext();
    bool isNews = wish.isText() ? texts_ == 0 : running_.empty();
    if (auto tell = changed_; tell && isNews) tell();
}

} // namespace engine
