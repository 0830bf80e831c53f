#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Screen.h"

#include <QtCore/QMargins>
#include <QtCore/QObject>

#include <memory>

class QImage;
class QQuickItem;
class QQuickWindow;

namespace Host
{

class Input;
class PictureWorkers;
class WindowInput;

// The window and in its middle the stage: at least 720 by 1280 units. On a tall phone it is higher, on a tablet wider.
// Canvases lie directly on it. A window that is wider than 3:4 gets side bars.
class Stage : public QObject
{
public:
    static constexpr double Width = 720; // at least
    static constexpr double LeastHeight = 1280;
    static constexpr double WidestShape = 3.0 / 4;

    explicit Stage(Input& input);
    ~Stage() override;

    static Stage& Current(); // Throws when there is none.

    QQuickWindow& Window() const { return *window; }
    QQuickItem& Root() const { return *root; }
    const Host::Screen& Screen() const { return screen; }
    PictureWorkers& Pictures() const { return *pictures; }

    double PixelsPerUnit() const;
    Base::Event<> OnResized;
    double ResizedTime() const { return resizedTime; } // real time. Before, all may have lain elsewhere.

    // What cut-outs and bars of the system hide at the window's edges, in its points.
    QMargins Cutouts() const { return cutouts; }
    void SetCutouts(QMargins changed) { cutouts = changed; }

    void Show();    // In a size that suits the device.
    void Arrange(); // It follows the window by itself.

    QImage Picture() const; // of the whole window, when all drawings are ready
    void SavePicture(const QString& file) const;

private:
    void FollowCutouts();

    std::unique_ptr<PictureWorkers> pictures;
    std::unique_ptr<QQuickWindow> window;
    QQuickItem* root; // The window owns it.
    Host::Screen screen;
    std::unique_ptr<WindowInput> input;
    QMargins cutouts;
    double resizedTime = 0;
};

}
