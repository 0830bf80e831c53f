#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"

namespace Tovrask::Bravadon::Views
{

// The token shop's button on the home screen.
class TokenShopEntryPointUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;

    Event<>& OnRedirectClicked() { return redirectButton->OnClicked; }
    // While this countdown is visible, the button glows red.
    CountdownTimerUiView& EndedTimerText() const { return *endedTimerText; }

    void UpdateTokenSprite(const AssetReference& sprite) { ShowSprite(*tokenImage, sprite); }
    void UpdateTokenAmount(int amount) { tokenAmount->SetText(std::to_string(amount)); }
    void SetNotificationBadgeVisibility(bool visible) { notificationBadge->SetActive(visible); }

private:
    VIEW_PART(ButtonComponent, redirectButton)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(TextComponent, tokenAmount)
    HOST_PART(SceneObject, notificationBadge)
    VIEW_PART(CountdownTimerUiView, endedTimerText)
};

// The token shop's button in a dungeon.
class DungeonTokenShopEntryUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
public:
    using SceneObject::SceneObject;

    Event<>& OnDungeonTokenShopClicked() { return dungeonTokenShopButton->OnPressed; }
    void UpdateTokenSprite(const AssetReference& sprite) { ShowSprite(*tokenImage, sprite); }

    void SetVFX(bool isCloseToFinish)
    {
        redVFX->SetActive(isCloseToFinish);
        blueVFX->SetActive(!isCloseToFinish);
    }

private:
    VIEW_PART(ButtonComponent, dungeonTokenShopButton)
    HOST_PART(ImageComponent, tokenImage)
    HOST_PART(SceneObject, redVFX)
    HOST_PART(SceneObject, blueVFX)
};

}
