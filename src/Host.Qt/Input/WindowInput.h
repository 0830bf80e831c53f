#pragma once

#include "Base/Event.h"

#include <QtCore/QObject>
#include <QtCore/QPointer>
#include <QtGui/QPointingDevice>

#include <optional>
#include <set>

class QKeyEvent;
class QMouseEvent;
class QTouchEvent;

namespace Host
{

class Input;
class Stage;

// Sees what happens in the window before any item does: tells the input, and keeps touches away while they are locked.
class WindowInput : public QObject
{
public:
    WindowInput(const Stage& stage, Input& input);

    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void Watch(const QEvent& event);
    void WatchTouch(const QTouchEvent& event);
    void WatchMouse(const QMouseEvent& event);
    void WatchKey(const QKeyEvent& event);
    void LetGo();

    const Stage& stage;
    Input& input;
    Base::Subscription lockChanged;
    QPointer<const QPointingDevice> device; // The touch screen, once it was used.
    std::optional<int> lastFinger;          // The last to come down, until it is lifted.
    std::set<int> pressedKeys;
    int releasedKey = 0;        // the last one
    quint64 keyReleaseTime = 0; // of that one, in milliseconds
    bool isLettingGo = false;
};

}
