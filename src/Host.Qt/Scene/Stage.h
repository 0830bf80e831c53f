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

// The window, with the stage in its middle. The stage has at least 720 by 1280 units. It is higher on a tall phone, and
// wider on a tablet. If the window is wider than 3:4, it gets side bars.
// Screens lie directly on the stage.
class Stage : public QObject
{
public:
    static constexpr double Width = 720; // minimum width
    static constexpr double LeastHeight = 1280;
    static constexpr double WidestShape = 3.0 / 4;

    explicit Stage(Input& input);
    ~Stage() override;

    static Stage& Current(); // Throws if there is no stage.

    QQuickWindow& Window() const { return *window; }
    QQuickItem& Root() const { return *root; }
    const Host::Screen& Screen() const { return screen; }
    PictureWorkers& Pictures() const { return *pictures; }

    double PixelsPerUnit() const;
    Base::Event<> OnResized;
    // The real time of the last resize. Before this time, all objects may have been in other places.
    double ResizedTime() const { return resizedTime; }

    // The margins that cut-outs and system bars hide at the window's edges, in the window's points.
    QMargins Cutouts() const { return cutouts; }
    void SetCutouts(QMargins changed) { cutouts = changed; }

    void Show();    // Chooses a window size that suits the device.
    void Arrange(); // called automatically when the window changes

    QImage Picture() const; // Waits until all drawings are rendered, then returns a picture of the whole window.
    void SavePicture(const QString& file) const;

private:
    void UpdateCutouts();

    std::unique_ptr<PictureWorkers> pictures;
    std::unique_ptr<QQuickWindow> window;
    QQuickItem* root; // The window owns it.
    Host::Screen screen;
    std::unique_ptr<WindowInput> input;
    QMargins cutouts;
    double resizedTime = 0;
};

}
