#include "Tovrask.ScreenshotTools/ScreenshotTakerComponent.h"

#include "Host.Qt/Scene/Stage.h"

#include <QtGui/QKeyEvent>
#include <QtQuick/QQuickItem>
#include <QtQuick/QQuickWindow>

namespace Tovrask::ScreenshotTools
{

namespace
{

// Returns true if an item that accepts text has the focus. Other items can have the focus, too, such as the window's
// own root item.
bool IsTyping(const QQuickWindow& window)
{
    const QQuickItem* item = window.activeFocusItem();
    return item && item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
}

}

ScreenshotTakerComponent::ScreenshotTakerComponent(std::shared_ptr<IAspectRatioSetter> aspectRatioSetter)
{
    taker.AspectRatioSetter = std::move(aspectRatioSetter);
    Host::Stage::Current().Window().installEventFilter(this);
}

ScreenshotTakerComponent::~ScreenshotTakerComponent() { Host::Stage::Current().Window().removeEventFilter(this); }

bool ScreenshotTakerComponent::eventFilter(QObject*, QEvent* event)
{
    if (event->type() != QEvent::KeyPress)
        return false;

    const auto& key = static_cast<const QKeyEvent&>(*event);
    if (key.key() != Qt::Key_C || key.isAutoRepeat() || IsTyping(Host::Stage::Current().Window()))
        return false;

    const bool usesAllAspectRatios = key.modifiers().testFlag(Qt::AltModifier);
    // An exception must not reach Qt.
    Guard(
        [&]
        {
            if (usesAllAspectRatios)
                Spawn(taker.TakeScreenshotAsync(AspectRatios));
            else
                Spawn(taker.TakeScreenshotAsync());
        });
    return false; // The key also reaches the other handlers.
}

}
