#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

void TooltipStateUiView::InstantiateTooltip(const TooltipViewData& data, const AssetBundles::ViewTemplate& bubble)
{
    background->SetActive(data.IsTutorialTooltip);
    auto& tooltip = *As<TooltipUiView>(&bubble.Create(tooltipParent));
    if (!data.TooltipSettings.UseBoardTooltipStyle && data.Source)
    {
        const Host::SceneObject& source = *data.Source.Get();
        // Another finger may have flicked a list. The list stops, because the tooltip does not follow its source.
        for (auto* list = source.FindAbove<Host::ScrollArea>(); list; list = list->FindAbove<Host::ScrollArea>())
            list->EndInertia();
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
