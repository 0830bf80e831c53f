#include "Host.Qt/Scene/CanvasComponent.h"

namespace Host
{

void CanvasComponent::SetSortingOrder(int order)
{
    sortingOrder = order;
    setZ(order);
}

void CanvasComponent::Show(bool shown)
{
    isShown = shown;
    setVisible(IsActive() && isShown);
}

void CanvasComponent::ShowActive()
{
    SceneObject::ShowActive();
    Show(isShown);
}

}
