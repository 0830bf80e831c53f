#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

// The canvas between the battle and the screens: bars above heads, texts that float.
class SimulationUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString criticalTextVfxPrefabRef MEMBER criticalTextVfxPrefabRef)
    Q_PROPERTY(QString healTextVfxPrefabRef MEMBER healTextVfxPrefabRef)
    Q_PROPERTY(QPointF championUiOffset MEMBER championUiOffset) // of the bars from the heads, upwards
    Q_PROPERTY(qreal nearUiOffset MEMBER nearUiOffset)           // added to it in the first row of the board
    Q_PROPERTY(qreal farUiOffset MEMBER farUiOffset)             // added to it at the far edge

public:
    using CanvasComponent::CanvasComponent;

    AssetReference CriticalTextVfxPrefabRef() const { return AssetReference(criticalTextVfxPrefabRef.toStdString()); }
    AssetReference HealTextVfxPrefabRef() const { return AssetReference(healTextVfxPrefabRef.toStdString()); }

    // At this distance on the board, from 0 to 1.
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
