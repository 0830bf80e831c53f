/*
 * Resolves a point at the moment of the call, so an item that moves gives its current center plus
 * the offset.
 */
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandPoint.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

std::optional<QPointF> TutorialHandPoint::Position() const
{
    return transformHolder ? CenterOnStage(*transformHolder) + offset : position;
}

QPointF CenterOnStage(const QQuickItem& item)
{
    return item.mapToItem(&Host::Stage::Current().Root(), item.boundingRect().center());
}

}
