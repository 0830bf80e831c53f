#include "Host.Qt/Web/WebViewComponent.h"

#include "Base/MainLoop.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Web/BrowserWebView.h"

namespace Host
{

namespace
{

WebViewComponent::Factory replacedFactory;

}

std::unique_ptr<WebViewComponent> WebViewComponent::Create()
{
    return replacedFactory ? replacedFactory() : std::make_unique<BrowserWebView>();
}

void WebViewComponent::SetFactory(Factory factory) { replacedFactory = std::move(factory); }

void WebViewComponent::Reload()
{
    LoadUrl(Url());
    Post([this] { OnPageReload.Raise(); });
}

void WebViewComponent::PlaceIn(QQuickItem& rect)
{
    setParentItem(&rect);
    connect(&rect, &QQuickItem::widthChanged, this, &WebViewComponent::SetupBounds);
    connect(&rect, &QQuickItem::heightChanged, this, &WebViewComponent::SetupBounds);
    connect(&Stage::Current().Root(), &QQuickItem::scaleChanged, this, &WebViewComponent::SetupBounds);
    SetupBounds();
}

void WebViewComponent::SetVisibility(bool isVisible)
{
    setOpacity(isVisible ? 1 : 0);
    setEnabled(isVisible);
}

void WebViewComponent::Post(std::function<void()> call)
{
    Base::MainLoop::Post(
        [self = QPointer(this), call = std::move(call)]
        {
            if (self)
                call();
        });
}

// The page is drawn in the window's own points. If it were stretched with the stage, its text would be blurred.
void WebViewComponent::SetupBounds()
{
    const double pointsPerUnit = Stage::Current().Root().scale();
    if (!parentItem() || pointsPerUnit <= 0)
        return;

    setTransformOrigin(TopLeft);
    setSize((parentItem()->size() * pointsPerUnit).toSize());
    setScale(1 / pointsPerUnit);
}

}
