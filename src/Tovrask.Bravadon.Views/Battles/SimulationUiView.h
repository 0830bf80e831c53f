#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

// The layer between the battle and the screens. It contains the bars above heads, and floating texts.
class SimulationUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString criticalTextVfxPrefabRef MEMBER criticalTextVfxPrefabRef)
    Q_PROPERTY(QString healTextVfxPrefabRef MEMBER healTextVfxPrefabRef)
    Q_PROPERTY(QPointF championUiOffset MEMBER championUiOffset) // distance from the heads to the bars, upwards
    Q_PROPERTY(qreal nearUiOffset MEMBER nearUiOffset)           // added to the distance in the first row of the board
    Q_PROPERTY(qreal farUiOffset MEMBER farUiOffset)             // added to the distance at the far edge

public:
    using CanvasComponent::CanvasComponent;

    AssetReference CriticalTextVfxPrefabRef() const { return AssetReference(criticalTextVfxPrefabRef.toStdString()); }
    AssetReference HealTextVfxPrefabRef() const { return AssetReference(healTextVfxPrefabRef.toStdString()); }

    // `distance` is 0 in the first row of the board and 1 at the far edge.
    Host::Vector2 ChampionUiOffset(float distance) const
    {
        const double more = std::lerp(nearUiOffset, farUiOffset, distance);
        return {static_cast<float>(championUiOffset.x()), static_cast<float>(championUiOffset.y() + more)};
    }

private:
    QString criticalTextVfxPrefabRef;
    QString healTextVfxPrefabRef;
    QPointF championUiOffset;
    double nearUiOffset = 0;
    double farUiOffset = 0;
};

}
