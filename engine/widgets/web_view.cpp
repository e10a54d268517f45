#include "engine/widgets/web_view.h"

#include <algorithm>
#include <utility>

#include "engine/base/utf8.h"
#include "engine/drawing/renderer.h"
#include "engine/html/html_page.h"
#include "engine/html/web_files.h"
#include "engine/scene/director.h"
#include "engine/services/files.h"
#include "engine/services/web_address.h"

namespace engine
{

// 160 pixels of a document are an inch, and never less than two points each.
static float getPointsPerPixel()
{
    constexpr float kLeast = 2, kPixelsPerInch = 160;
    const View* screen = Director::getInstance()->getView();
    if (!screen) return kLeast;
    return std::max(kLeast, float(screen->getDpi()) / kPixelsPerInch / screen->getPixelsPerPoint());
}

// The whole page, as large as it is; the scroll view shows a part of it.
class WebView::Sheet : public Widget
{
public:
    explicit Sheet(WebView& view) : view_(view) {}

    void draw(Renderer& renderer, const Affine& toWorld) override
    {
        if (!view_.page_) return;
        float scale = view_.pointsPerPixel_, height = getContentSize().height;
        float below = -view_.scroll_->getInnerContainerPosition().y;
        float bottom = height - below, top = bottom - view_.getContentSize().height;
        view_.page_->draw(renderer, toWorld * Affine{scale, 0, 0, scale, 0, height}, top / scale, bottom / scale);
    }

private:
    WebView& view_;
};

WebView* WebView::create()
{
    return make<WebView>();
}

WebView::WebView() = default;

WebView::~WebView()
{
    if (files_) files_->stop(); // the page may keep them a little longer
}

bool WebView::init()
{
    if (!Widget::init()) return false;
    scroll_ = ScrollView::create();
    scroll_->setAnchorPoint({});
    scroll_->setBounceEnabled(true);
    scroll_->setScrollBarAutoHide(false); // a page may end with a whole line
    scroll_->setBackgroundColor(Color::white);
    addInternalChild(scroll_, 0);

    sheet_ = new Sheet(*this);
    sheet_->release(); // the reference holds it
    sheet_->init();
    sheet_->setAnchorPoint({});
    sheet_->setTouchEnabled(true);
    sheet_->setClickListener([this](Widget* sheet) {
        Vec2 point = sheet->convertToNodeSpace(sheet->getTouchEndPosition());
        tap(Vec2(point.x, sheet->getContentSize().height - point.y) / pointsPerPixel_);
    });
    scroll_->addChild(sheet_);
    return true;
}

// --- Loading

void WebView::loadUrl(const std::string& url)
{
    request({url, {}});
}

void WebView::loadHtml(const std::string& html, const std::string& baseUrl)
{
    request({baseUrl, html});
}

void WebView::goBack()
{
    if (!canGoBack()) return;
    Load load = history_[size_t(place_ - 1)];
    load.place = place_ - 1;
    request(load);
}

void WebView::goForward()
{
    if (!canGoForward()) return;
    Load load = history_[size_t(place_ + 1)];
    load.place = place_ + 1;
    request(load);
}

void WebView::setOnShouldStartLoading(std::function<bool(WebView*, const std::string&)> callback)
{
    onShouldStart_ = std::move(callback);
}

void WebView::setOnDidFinishLoading(std::function<void(WebView*, const std::string&)> callback)
{
    onDidFinish_ = std::move(callback);
}

void WebView::request(Load load)
{
    next_ = std::move(load);
    scheduleOnce([this](float) { startLoading(); }, 0, "load");
}

void WebView::onEnter()
{
    Widget::onEnter();
    if (next_) request(*next_); // a clean-up may have dropped the callback
}

void WebView::startLoading()
{
    if (!next_) return;
    Ref<WebView> keep(this);
    Load load = std::move(*next_);
    next_.reset();
    if (auto ask = onShouldStart_; ask && !load.html && !ask(this, load.address)) return;
    if (next_) return; // something else was loaded from inside

    place_ = load.place < 0 ? place_ + 1 : load.place;
    if (load.place < 0) history_.resize(size_t(place_ + 1));
    load.place = place_;
    history_[size_t(place_)] = load;
    if (files_) files_->stop();
    files_ = std::make_shared<WebFiles>([this] { build(); });
    isLoading_ = true;
    build();
}

// --- Building

static std::string escape(const std::string& text)
{
    std::string escaped;
    for (char c : text)
        if (c == '<' || c == '>' || c == '&')
            escaped += "&#" + std::to_string(int(c)) + ";";
        else
            escaped += c;
    return escaped;
}

static std::string describeUnreachable(const std::string& address)
{
    return R"(<body style="text-align: center; color: #777; margin: 60px 20px">
        <p>无法在这里显示此页面。<br>This page can't be shown here.<br>이 페이지는 여기에서 볼 수 없습니다.<br>
        このページはここでは表示できません。<br>Cette page ne peut pas s'afficher ici.<br>
        Diese Seite kann hier nicht angezeigt werden.<br>Esta página no se puede mostrar aquí.<br>
        Esta página não pode ser exibida aqui.</p><p><b>)" +
           escape(address) + "</b></p></body>";
}

static std::string readFile(const std::string& address)
{
    std::string file = address.starts_with("file://") ? address.substr(7) : address;
    file = file.substr(0, file.find_first_of("?#"));
    std::string scheme = getScheme(address);
    bool isFile = (scheme.empty() || scheme == "file") && Files::getInstance()->exists(file);
    return isFile ? Files::getInstance()->getString(file) : describeUnreachable(address);
}

// Null while it is on its way, or where another page comes in its place.
std::optional<std::string> WebView::getHtml(const Load& load)
{
    constexpr int kMostRedirects = 5;
    if (load.html) return load.html;
    if (!isWebAddress(load.address)) return load.isFromWeb ? describeUnreachable(load.address) : readFile(load.address);

    const auto& [arrived, response, picture] = files_->getPage(load.address);
    if (!arrived) return {};
    if (!response.redirect.empty() && load.redirects < kMostRedirects) {
        request({.address = response.redirect,
                 .html = {},
                 .place = load.place,
                 .redirects = load.redirects + 1,
                 .isFromWeb = true});
        return {};
    }
    bool isPage = !response.body.empty() && response.type.find("html") != std::string::npos;
    return isPage ? toUtf8(toUtf32(response.body)) : describeUnreachable(load.address);
}

// Once for the text, again with its style sheets, and once more with its pictures.
void WebView::build()
{
    Ref<WebView> keep(this);
    const Load load = history_[size_t(place_)];
    std::optional<std::string> html = getHtml(load);
    if (!html) return;
    auto page = std::make_unique<HtmlPage>(*html, load.address, files_);
    if (files_->isWaitingForText()) return;
    page_ = std::move(page);
    layOut();
    if (!std::exchange(isLoading_, false)) return;
    scroll_->jumpToTop();
    if (size_t part = load.address.find('#'); part != std::string::npos) scrollTo(load.address.substr(part + 1));
    if (auto finished = onDidFinish_) finished(this, load.address);
}

// --- The page

void WebView::setScalesPageToFit(bool scales)
{
    scalesPage_ = scales;
    layOut();
}

void WebView::onSizeChanged()
{
    Widget::onSizeChanged();
    if (!scroll_) return;
    scroll_->setContentSize(getContentSize());
    layOut();
}

void WebView::layOut()
{
    Size view = getContentSize();
    if (!page_ || view.width <= 0) return;
    pointsPerPixel_ = getPointsPerPixel();
    page_->layOut(view / pointsPerPixel_);
    Size page = page_->getSize();
    if (scalesPage_ && page.width * pointsPerPixel_ > view.width) pointsPerPixel_ = view.width / page.width;
    float height = std::max(page.height * pointsPerPixel_, view.height);
    float below = scroll_->getInnerContainerPosition().y + scroll_->getInnerContainerSize().height; // of the page's top
    scroll_->setInnerContainerSize({view.width, height});
    scroll_->setInnerContainerPosition({0, std::clamp(below - height, view.height - height, 0.f)});
    sheet_->setContentSize({view.width, height});
}

void WebView::scrollTo(const std::string& part)
{
    auto top = page_->findAnchor(part);
    if (!top) return;
    float room = scroll_->getInnerContainerSize().height - scroll_->getContentSize().height;
    scroll_->stopAutoScroll();
    scroll_->setInnerContainerPosition({0, std::min(*top * pointsPerPixel_, room) - room});
}

void WebView::tap(Vec2 pagePoint)
{
    constexpr float kReach = 14; // a line is lower than a finger
    std::string link;
    for (float off : {0.f, -kReach, kReach})
        if (page_ && link.empty()) link = page_->findLink(pagePoint + Vec2(0, off));
    if (link.empty()) return;
    if (link[0] == '#') return scrollTo(link.substr(1));
    const std::string& page = history_[size_t(place_)].address;
    request({.address = resolveLink(page, link), .html = {}, .isFromWeb = isWebAddress(page)});
}

} // namespace engine
