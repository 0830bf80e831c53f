#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Timeline
{

// Has several timelines and plays a random one each time.
class RandomTimelinePlayer : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::Director> timelines READ Timelines)

public:
    Host::Director& Play(); // Returns the timeline that plays now.

private:
    QQmlListProperty<Host::Director> Timelines() { return {this, &timelines}; }

    QList<Host::Director*> timelines;
};

}
