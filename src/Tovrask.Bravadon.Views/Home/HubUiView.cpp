#include "Tovrask.Bravadon.Views/Home/HubUiView.h"

namespace Tovrask::Bravadon::Views
{

Host::SceneObject& HubUiView::HeroRewardTargetTransform() const
{
    return heroRewardTargetTransform ? *heroRewardTargetTransform : *heroDetailsUiView;
}

void HubUiView::SetInfoButtonToBottomLeft()
{
    if (!infoButton || !infoButtonBottomAlignment)
        return;

    infoButton->SetParent(infoButtonBottomAlignment, Host::Placement::KeepLocal);
    infoButton->setPosition({});
}

}
