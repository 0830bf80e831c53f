#pragma once

#include <QtQuick/QQuickItem>

namespace Tovrask::Bravadon::Views
{

// A character whose projectiles start at a hand or a weapon, not at the feet.
class IProjectileOffset
{
public:
    virtual ~IProjectileOffset() = default;

    virtual QQuickItem* ProjectileSpawnOffsetTransform() const = 0;
};

}
