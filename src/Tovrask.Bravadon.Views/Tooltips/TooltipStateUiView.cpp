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
        PlaceParentAt(*data.Source.Get());
    tooltip.Init(data);
}

void TooltipStateUiView::PlaceParentAt(const Host::SceneObject& source)
{
    // The tooltip does not follow its source. So if another finger has flicked a list with the source, the list stops.
    for (auto* list = source.FindAbove<Host::ScrollArea>(); list; list = list->FindAbove<Host::ScrollArea>())
        list->EndInertia();
    SetParentPosition(mapFromItem(&source, {source.width() / 2, source.height() / 2}));
}

void TooltipStateUiView::LiftSource(const TooltipViewData& data)
{
    if (data.IsTutorialTooltip && data.Source)
        lift.emplace(*data.Source.Get(), SortingOrder() + 1);
}

}
