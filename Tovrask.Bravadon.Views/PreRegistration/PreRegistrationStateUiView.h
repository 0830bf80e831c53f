#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class PreRegistrationStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClaimButtonClicked() { return claimButton->OnClicked; }
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }

    void SetChest(const AssetReference& sprite) { ShowSprite(*chestImage, sprite); }

private:
    VIEW_PART(ButtonComponent, claimButton)
    VIEW_PART(ButtonComponent, closeButton)
    HOST_PART(ImageComponent, chestImage)
};

}
