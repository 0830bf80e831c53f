#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Stops a list that another finger may have flicked or pulled beyond its end.
void EndMovement(Host::ScrollArea& list)
{
    list.HandlePress(); // A list stops when a finger touches it.
    if (list.Position() < 0 || list.Position() > list.LastPosition())
        list.SetPosition(list.Position()); // Moves the list back to its start or end.
}

}

void TooltipStateUiView::InstantiateTooltip(const TooltipViewData& data, const AssetBundles::ViewTemplate& bubble)
{
    background->SetActive(data.IsTutorialTooltip);
    auto& tooltip = *As<TooltipUiView>(&bubble.Create(tooltipParent));
    if (!data.TooltipSettings.UseBoardTooltipStyle && data.Source)
    {
        const Host::SceneObject& source = *data.Source.Get();
        for (auto* list = source.FindAbove<Host::ScrollArea>(); list; list = list->FindAbove<Host::ScrollArea>())
            EndMovement(*list);
        SetParentPosition(mapFromItem(&source, {source.width() / 2, source.height() / 2}));
    }
    tooltip.Init(data);
}

void TooltipStateUiView::LiftSource(const TooltipViewData& data)
{
    if (data.IsTutorialTooltip && data.Source)
        lift.emplace(*data.Source.Get(), SortingOrder() + 1);
}

}
