#pragma once

#include <QtQuick/QQuickItem>

namespace Tovrask::Bravadon::Views
{

// Whose projectiles leave from a hand or a weapon, not from the feet.
class IProjectileOffset
{
public:
    virtual ~IProjectileOffset() = default;

    virtual QQuickItem* ProjectileSpawnOffsetTransform() const = 0;
};

}
