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

// Watches the window's events before any item gets them. Reports touches and keys to Input, and blocks touches while
// they are locked.
class WindowInput : public QObject
{
public:
    WindowInput(const Stage& stage, Input& input);

    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void Report(const QEvent& event);
    void ReportTouch(const QTouchEvent& event);
    void ReportMouse(const QMouseEvent& event);
    void ReportKey(const QKeyEvent& event);
    bool IsRepetition(const QKeyEvent& press) const;
    void CancelPresses();

    const Stage& stage;
    Input& input;
    Base::Subscription lockSubscription;
    QPointer<const QPointingDevice> device; // the touch screen, or null until its first use
    std::optional<int> lastFinger;          // the finger that touched the screen last, until it is lifted
    std::set<int> pressedKeys;
    int releasedKey = 0;        // the key that was released last
    quint64 keyReleaseTime = 0; // the time of that release, in milliseconds
    bool isCancelingPresses = false;
};

}
