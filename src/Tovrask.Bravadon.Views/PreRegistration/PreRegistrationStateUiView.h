#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class PreRegistrationStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClaimButtonClicked() { return claimButton->OnClicked; }

    void SetChest(const AssetReference& sprite) { ShowSprite(*chestImage, sprite); }

private:
    VIEW_PART(ButtonComponent, claimButton)
    HOST_PART(ImageComponent, chestImage)
};

}
