#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtCore/QPointF>

namespace Tovrask::Bravadon::Views
{

// The side of the bubble that carries the arrow.
enum class TooltipArrowPosition
{
    Top,
    Right,
    Left,
    Bottom,
};

// Where a bubble is placed. In offsets, y points upwards.
struct TooltipSettingsData
{
    Host::Vector2 ContentOffset;
    TooltipArrowPosition ArrowPosition{};
    Host::Vector2 ArrowOffset;
    // If true, the bubble is placed relative to the middle of the screen instead of the source. The arrow still points
    // to the source.
    bool UseBoardTooltipStyle = false;
};

// Lets a view set the place of its tooltip.
class TooltipSettingsComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF offset MEMBER offset)
    Q_PROPERTY(int arrowPosition MEMBER arrowPosition) // a TooltipArrowPosition
    Q_PROPERTY(QPointF arrowOffset MEMBER arrowOffset)

public:
    using SceneObject::SceneObject;

    TooltipSettingsData GetData() const
    {
        const auto toVector = [](QPointF point) {
            return Host::Vector2{static_cast<float>(point.x()), static_cast<float>(point.y())};
        };
        return {
            .ContentOffset = toVector(offset),
            .ArrowPosition = static_cast<TooltipArrowPosition>(arrowPosition),
            .ArrowOffset = toVector(arrowOffset),
        };
    }

private:
    QPointF offset;
    int arrowPosition = 0;
    QPointF arrowOffset;
};

}
