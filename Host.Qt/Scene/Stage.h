#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Screen.h"

#include <QtCore/QObject>

#include <memory>

class QImage;
class QQuickItem;
class QQuickWindow;

namespace Host
{

class Input;
class WindowInput;

// The window and in its middle the stage: upright, 720 units wide, at least 1280 high. Canvases lie directly on it.
// A wide window gets side bars.
class Stage : public QObject
{
public:
    static constexpr double Width = 720;
    static constexpr double LeastHeight = 1280;

    explicit Stage(Input& input);
    ~Stage() override;

    static Stage& Current(); // Throws when there is none.

    QQuickWindow& Window() const { return *window; }
    QQuickItem& Root() const { return *root; }
    const Host::Screen& Screen() const { return screen; }

    double PixelsPerUnit() const;
    Base::Event<> OnResized;

    void Show(); // In a size that suits the device.

    QImage Picture() const; // of the whole window
    void SavePicture(const QString& file) const;

private:
    void Arrange();

    std::unique_ptr<QQuickWindow> window;
    QQuickItem* root; // The window owns it.
    Host::Screen screen;
    std::unique_ptr<WindowInput> input;
};

}
