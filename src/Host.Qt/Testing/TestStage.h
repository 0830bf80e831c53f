#pragma once

#include "Host.Qt/Bundles/Bundles.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"
#include "Host/Testing/FakeDevice.h"
#include "Host/Testing/FakeHttp.h"
#include "Host/Testing/MemoryFiles.h"

#include <QtGui/QEventPoint>

class QTemporaryDir;

namespace Host::Testing
{

// A real stage of 720 x 1280 points. It is drawn without a display and receives real touch events.
class TestStage
{
public:
    explicit TestStage(std::unique_ptr<IHttp> http = std::make_unique<FakeHttp>());

    Platform platform;
    FrameLoop& frames = platform.frames;
    Input& input = platform.input;
    Bundles bundles;
    Stage stage{input};

    // Creates a view from the text of its template: Load<ShopView>("import Host.Qt; ShopView {}").
    template<class T>
    T& Load(const char* text)
    {
        return static_cast<T&>(Load(text, T::staticMetaObject));
    }

    void Step(int count = 1);         // Runs frames of 1/60 second. Handles waiting events before each frame.
    void StepFor(double seconds);     // Handles waiting events, then runs one frame of this length.
    void PassSeconds(double seconds); // Runs frames of 1/60 second for this time.

    void Resize(QSize size);
    void SetDrawing(bool draws); // Without drawing, tests take half the time. Draw() still works.
    void Draw();                 // draws at once, even if drawing is switched off
    void LayOut();               // places the items of rows and columns; each drawing also begins with this

    // Points are in window coordinates. Fingers are numbered from 0. Move and Release do nothing if the finger is not
    // down.
    void Press(QPoint point, int finger = 0);
    void Move(QPoint point, int finger = 0);
    void Release(QPoint point, int finger = 0);
    void TakeTouchAway(); // cancels all fingers, as the system does for a phone call or an edge gesture
    void Drag(QPoint from, QPoint to);
    void Tap(const QQuickItem& item);
    void DoubleClick(const QQuickItem& item); // with the mouse
    void ReleaseKey(Qt::Key key);

    static QPoint CenterOf(const QQuickItem& item);

private:
    SceneObject& Load(const char* text, const QMetaObject& type);
    void Touch(int finger, QPoint point, QEventPoint::State state);

    std::map<int, QPoint> fingers; // the fingers that are down, with their points
    std::unique_ptr<QObject> drawingBlocker;
};

// Packs files into a bundle in this folder and returns the bundle's file name. `files` maps paths to contents.
std::string PackBundle(const QTemporaryDir& folder, const std::map<std::string, std::string>& files);

}
