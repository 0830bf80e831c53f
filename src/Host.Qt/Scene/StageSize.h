#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/Stage.h"

#include <QtQml/qqmlregistration.h>
#include <QtQuick/QQuickItem>

namespace Host
{

// Lets templates read the width of the stage, in units of the stage.
class StageSize : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(qreal width READ Width NOTIFY changed)

public:
    qreal Width() const { return Stage::Current().Root().width(); }

Q_SIGNALS:
    void changed();

private:
    const Base::Subscription resizing = Stage::Current().OnResized.Subscribe([this] { Q_EMIT changed(); });
};

}
