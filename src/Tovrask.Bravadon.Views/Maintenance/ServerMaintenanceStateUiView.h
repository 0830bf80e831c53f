#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows a notice with a countdown during the maintenance, or a reward after the maintenance.
class ServerMaintenanceStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseScreenButtonClicked() { return closeButton->OnClicked; }
    Event<>& OnRefreshScreenButtonClicked() { return refreshButton->OnClicked; }
    Event<>& OnClaimRewardClicked() { return claimRewardButton->OnClicked; }

    void Initialize(bool showRewardPopup);
    void SetReward(const AssetReference& icon, int amount);
    Views::CountdownTimerUiView& CountdownTimerUiView() const { return *countdownTimerUiView; }
    void SetRefreshEnabled(bool isEnabled) { refreshButton->SetEnabled(isEnabled); }
    Host::Vector2 RewardStartPosition() const;

private:
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, refreshButton)
    VIEW_PART(ButtonComponent, claimRewardButton)
    HOST_PART(SceneObject, maintenanceForm)
    HOST_PART(SceneObject, rewardForm)
    VIEW_PART(CountdownTimerUiView, countdownTimerUiView)
    HOST_PART(TextComponent, rewardTextMaintenance)
    HOST_PART(TextComponent, rewardText)
    HOST_PART(ImageComponent, rewardImageSingle)
    HOST_PART(ImageComponent, rewardImageMany)
};

}
