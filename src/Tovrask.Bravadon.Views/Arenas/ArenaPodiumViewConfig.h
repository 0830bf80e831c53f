#pragma once

#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Views
{

// The places of the player's hero and of the podium below it, in one state of the arena.
class ArenaPodiumViewConfig : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D standPosition MEMBER standPosition)
    Q_PROPERTY(float standScale MEMBER standScale)
    Q_PROPERTY(QVector3D heroPosition MEMBER heroPosition)
    Q_PROPERTY(float heroScale MEMBER heroScale)

public:
    void Apply(Host::WorldObject& stand, Host::WorldObject& hero) const
    {
        stand.SetLocalPosition(Host::FromQt(standPosition));
        stand.SetWorldScale(standScale);
        hero.SetLocalPosition(Host::FromQt(heroPosition));
        hero.SetWorldScale(heroScale);
    }

private:
    QVector3D standPosition;
    float standScale = 1;
    QVector3D heroPosition;
    float heroScale = 1;
};

}
