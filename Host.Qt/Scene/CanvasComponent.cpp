#include "Host.Qt/Scene/CanvasComponent.h"

namespace Host
{

void CanvasComponent::SetSortingOrder(int order)
{
    sortingOrder = order;
    Sort();
    for (ISceneObject* child : Children())
    {
        for (CanvasComponent* canvas : child->FindAll<CanvasComponent>())
            canvas->Sort();
    }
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

void CanvasComponent::itemChange(ItemChange change, const ItemChangeData& data)
{
    SceneObject::itemChange(change, data);
    if (change == ItemParentHasChanged)
        Sort();
}

// Qt sorts siblings only.
void CanvasComponent::Sort()
{
    const auto* above = FindAbove<CanvasComponent>();
    setZ(sortingOrder - (above ? above->sortingOrder : 0));
}

}
