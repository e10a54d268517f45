#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/drawing/texture.h"
#include "engine/services/http.h"

namespace engine
{

// What a page needs from the network. A file is fetched when it is first asked for, a few at a time, and within limits
// of size, number and time.
class WebFiles
{
public:
    struct File {
        bool arrived = false; // or never will
        HttpResponse response;
        Ref<Texture> picture;
    };

    // `changed`: there are new texts, or all pictures have come. Never inside a call.
    explicit WebFiles(std::function<void()> changed) : changed_(std::move(changed)) {}
    ~WebFiles() { stop(); }
    void stop(); // nothing more comes

    const File& getPage(const std::string& address) { return get(address, Kind::page); } // its owner follows redirects
    const std::string& getStyle(const std::string& address) { return get(address, Kind::style).response.body; }
    Texture* getPicture(const std::string& address) { return get(address, Kind::picture).picture; }
    bool isWaitingForText() const { return texts_ > 0; }

private:
    enum class Kind { page, style, picture };
    struct Wish {
        bool isText() const { return kind != Kind::picture; }

        std::string address;
        Kind kind;
    };

    const File& get(const std::string& address, Kind kind);
    void sendNext();
    void take(const Wish& wish, const HttpRequest* request, const HttpResponse& response);

    std::function<void()> changed_;
    std::map<std::string, File> files_;
    std::deque<Wish> waiting_;
    std::vector<Ref<HttpRequest>> running_;
    int texts_ = 0; // waiting or running
};

} // namespace engine
