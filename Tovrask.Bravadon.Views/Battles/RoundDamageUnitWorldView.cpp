#include "Tovrask.Bravadon.Views/Battles/RoundDamageUnitWorldView.h"

#include "Tovrask.Timeline/Transform.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

void Place(Host::SceneObject* locator, Host::Vector3 point)
{
    Timeline::Transform::Of(locator)->SetPosition(Timeline::Transform::World, {point.x, point.y, point.z});
}

}

Host::Director& RoundDamageUnitWorldView::GetSequence(
    Host::Vector3 startPoint, Host::Vector3 endPoint, const std::string& damageText)
{
    Place(startPositionLocator, startPoint);
    Place(targetPositionLocator, endPoint);
    damageAmountText->SetText(damageText == "0" ? "" : damageText);
    return *roundDamageTimeline;
}

}
