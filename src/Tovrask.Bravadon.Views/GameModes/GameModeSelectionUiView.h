#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/GameModes/GameModeSelectionRankedBordersUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// Two tabs, casual and ranked. While ranked play is locked, a locked button replaces the second tab.
class GameModeSelectionUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isRanked MEMBER isRanked NOTIFY selectionChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnCasualClicked() { return casualButton->OnClicked; }
    Event<>& OnRankedClicked() { return rankedButton->OnClicked; }
    ButtonComponent& InfoButton() const { return *infoButton; }
    ButtonComponent& LockedRankedButton() const { return *lockedRankedButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }
    TooltipSettingsData RankedLockedTooltipSettings() const { return rankedLockedTooltipSettings->GetData(); }
    GameModeSelectionRankedBordersUiView& RankedBorders() const { return *rankedBorders; }

    void ShowSelection(bool isRankedSelected); // Shows the borders only for ranked play.
    void SetRankedToLocked(bool isLocked);
    void PlayUnlockTimeline() { fadeInDirector->PlayFromStart(); }
    void PlayShineTimeline() { shineDirector->PlayFromStart(); }

Q_SIGNALS:
    void selectionChanged();

private:
    VIEW_PART(ButtonComponent, casualButton)
    VIEW_PART(ButtonComponent, rankedButton)
    VIEW_PART(ButtonComponent, infoButton)
    VIEW_PART(ButtonComponent, lockedRankedButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipSettings)
    VIEW_PART(TooltipSettingsComponent, rankedLockedTooltipSettings)
    VIEW_PART(GameModeSelectionRankedBordersUiView, rankedBorders)
    HOST_PART(Director, fadeInDirector)
    HOST_PART(Director, shineDirector)
    bool isRanked = false;
};

}
