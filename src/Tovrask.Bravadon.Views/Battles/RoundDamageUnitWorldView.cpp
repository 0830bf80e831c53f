#include "Tovrask.Bravadon.Views/Battles/RoundDamageUnitWorldView.h"

#include "Tovrask.Timeline/Transform.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

// The perspective shows a point above a figure too far to the side, sometimes even outside of the window. So a flight
// starts a little nearer to its target.
constexpr float PerspectiveAllowance = 0.15f;

void Place(Host::SceneObject* locator, Host::Vector3 point)
{
    Timeline::Transform::Of(locator)->SetPosition(Timeline::Transform::World, {point.x, point.y, point.z});
}

}

Host::Director& RoundDamageUnitWorldView::GetSequence(
    Host::Vector3 startPoint, Host::Vector3 endPoint, const std::string& damageText)
{
    startPoint.x = std::lerp(startPoint.x, endPoint.x, PerspectiveAllowance);
    Place(startPositionLocator, startPoint);
    Place(targetPositionLocator, endPoint);
    damageAmountText->SetText(damageText == "0" ? "" : damageText);
    return *roundDamageTimeline;
}

}
