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

// Where a bubble lies. Offsets have y upwards.
struct TooltipSettingsData
{
    Host::Vector2 ContentOffset;
    TooltipArrowPosition ArrowPosition{};
    Host::Vector2 ArrowOffset;
    bool UseBoardTooltipStyle = false; // In a place of its own, with an arrow that reaches for the source.
};

// How a view wants its tooltip placed.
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
        return {toVector(offset), static_cast<TooltipArrowPosition>(arrowPosition), toVector(arrowOffset)};
    }

private:
    QPointF offset;
    int arrowPosition = 0;
    QPointF arrowOffset;
};

}
