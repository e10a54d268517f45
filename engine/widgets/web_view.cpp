#include "engine/widgets/web_view.h"

#include <algorithm>
#include <array>
#include <cctype>

#include "engine/drawing/renderer.h"
#include "engine/html/html_page.h"
#include "engine/scene/director.h"
#include "engine/services/files.h"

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

WebView::~WebView() = default;

bool WebView::init()
{
    if (!Widget::init()) return false;
    scroll_ = ScrollView::create();
    scroll_->setAnchorPoint({});
    scroll_->setBounceEnabled(true);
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

void WebView::loadFile(const std::string& file)
{
    request({file, {}});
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

    if (load.place < 0) {
        history_.resize(size_t(place_ + 1));
        history_.push_back(load);
        load.place = place_ + 1;
    }
    place_ = load.place;
    show(load);
    if (auto finished = onDidFinish_) finished(this, load.address);
}

// --- Addresses

// "http", "mailto", ...; "" for a file's name.
static std::string getScheme(const std::string& address)
{
    size_t end = address.find(':');
    if (end == std::string::npos || end < 2) return "";
    auto isPart = [](unsigned char c) { return std::isalnum(c) || c == '+' || c == '-' || c == '.'; };
    return std::all_of(address.begin(), address.begin() + long(end), isPart) ? address.substr(0, end) : "";
}

static std::string getFolder(const std::string& address)
{
    return address.substr(0, address.rfind('/') + 1);
}

static std::string getFileName(const std::string& address)
{
    std::string file = address.starts_with("file://") ? address.substr(7) : address;
    return file.substr(0, file.find_first_of("?#"));
}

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

void WebView::show(const Load& load)
{
    std::string scheme = getScheme(load.address), file = getFileName(load.address), html;
    if (load.html)
        html = *load.html;
    else if ((scheme.empty() || scheme == "file") && Files::getInstance()->exists(file))
        html = Files::getInstance()->getString(file);
    else
        html = describeUnreachable(load.address);
    page_ = std::make_unique<HtmlPage>(html, getFolder(file));
    layOut();
    scroll_->jumpToTop();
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
    scroll_->setInnerContainerSize({view.width, height});
    sheet_->setContentSize({view.width, height});
}

void WebView::tap(Vec2 pagePoint)
{
    std::string link = page_ ? page_->findLink(pagePoint) : "";
    if (link.empty()) return;
    if (link[0] == '#') {
        if (auto part = page_->findAnchor(link.substr(1))) {
            Size inner = scroll_->getInnerContainerSize(), view = scroll_->getContentSize();
            float room = inner.height - view.height;
            scroll_->stopAutoScroll();
            scroll_->setInnerContainerPosition({0, std::min(*part * pointsPerPixel_, room) - room});
        }
        return;
    }
    const std::string& here = history_[size_t(place_)].address;
    bool isWhole = !getScheme(link).empty() || link[0] == '/';
    loadUrl(isWhole ? link : getFolder(here) + link);
}

} // namespace engine
