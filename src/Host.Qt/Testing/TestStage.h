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

// A real stage of 720 x 1280 points, drawn without a display and touched with real fingers.
class TestStage
{
public:
    explicit TestStage(std::unique_ptr<IHttp> http = std::make_unique<FakeHttp>());

    Platform platform;
    FrameLoop& frames = platform.frames;
    Input& input = platform.input;
    Bundles bundles;
    Stage stage{input};

    // Makes a template from its text: Load<ShopView>("import Host.Qt\n ShopView {}").
    template<class T>
    T& Load(const char* text)
    {
        return static_cast<T&>(Load(text, T::staticMetaObject));
    }

    void Step(int count = 1);     // Delivers what is waiting, then runs frames of a 60th of a second.
    void StepFor(double seconds); // The same with one frame of any length.

    void Resize(QSize size);
    void SetDrawing(bool draws); // Without it tests take half the time. The stage can still be asked for a picture.
    void Draw();                 // Now, whether or not the stage draws by itself.
    void LayOut();               // Rows and columns take their places, as they do before every drawing.

    // Points of the window. Fingers are numbered from 0. One that is not down neither moves nor leaves.
    void Press(QPoint point, int finger = 0);
    void Move(QPoint point, int finger = 0);
    void Release(QPoint point, int finger = 0);
    void TakeTouchAway(); // as the system does for a call or a gesture from the screen's edge: all fingers
    void Drag(QPoint from, QPoint to);
    void Tap(const QQuickItem& item);
    void DoubleClick(const QQuickItem& item); // with the mouse
    void ReleaseKey(Qt::Key key);

    static QPoint CenterOf(const QQuickItem& item);

private:
    SceneObject& Load(const char* text, const QMetaObject& type);
    void Touch(int finger, QPoint point, QEventPoint::State state);

    std::map<int, QPoint> fingers; // that are down
    std::unique_ptr<QObject> drawingBlocker;
};

// Packs files, by path, into a bundle in a temporary file and answers its name.
std::string PackBundle(const QTemporaryDir& folder, const std::map<std::string, std::string>& files);

}
