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
        return; // Both parts are optional in the templates of this view.

    infoButton->SetParent(infoButtonBottomAlignment, Host::Placement::KeepLocal);
    infoButton->setPosition({});
}

}
