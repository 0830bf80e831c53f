#pragma once

#include "Host.Qt/Input/PointerArea.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

namespace Tovrask::AssetBundles
{

class ViewTemplate;

}

namespace Tovrask::Bravadon::Views
{

// A tooltip above a screen. Any touch is for it.
class TooltipStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Host::PointerArea& TouchDetectorComponent() const { return *touchDetectorComponent; }

    void InstantiateTooltip(const TooltipViewData& data, const AssetBundles::ViewTemplate& bubble);

private:
    HOST_PART(PointerArea, touchDetectorComponent)
    HOST_PART(SceneObject, tooltipParent)
};

}
