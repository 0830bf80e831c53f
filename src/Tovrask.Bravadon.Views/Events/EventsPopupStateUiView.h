#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

struct EventsPopupRewardViewData
{
    AssetReference RewardSprite;
    std::string RewardAmount; // may be empty
    float ScaleMultiplier = 1;
};

struct EventsPopupViewData
{
    std::string EventTitle;
    std::string EventsDescription;
    std::string WinCondition;   // may be empty
    std::string PlayButtonText; // If the event is over, this text is shown without the button.
    bool EventCompleted = false;
    bool HasEventEnded = false;
    bool HidePlayButton = false;
    bool ShowInfoTooltip = false;
    int Energy = 0;
    int MaximumEnergy = 0; // 0 if the event needs no energy
    bool ShouldSpendEnergy = false;
    const AssetBundles::ViewTemplate* CreativePrefab = nullptr;
    const AssetBundles::ViewTemplate* EventConditions = nullptr; // may be null
    std::vector<EventsPopupRewardViewData> RewardData;
};

class EventsPopupRewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Setup(const EventsPopupRewardViewData& data);

private:
    HOST_PART(ImageComponent, rewardImage)
    HOST_PART(TextComponent, rewardAmountText)
};

// Shows the details of one event, and the button that starts it.
class EventsPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int energy MEMBER energy NOTIFY energyChanged)
    Q_PROPERTY(int maximumEnergy MEMBER maximumEnergy NOTIFY energyChanged)

public:
    Event<>& OnPlayButtonClicked() { return playButton->OnClicked; }
    Event<>& OnInfoTooltipButtonClicked() { return infoTooltipButton->OnClicked; }
    Event<> OnDepleteEnergyAnimationFinished;

    void SetUp(const EventsPopupViewData& data);
    void SetEnergy(int newEnergy) { setProperty("energy", newEnergy); }
    void EnableLayoutWithModifiers(bool hasModifiers);
    void StartDepleteEnergyTimeline();

    CountdownTimerUiView& EventTimerUiView() const { return *eventTimerUiView; }
    CountdownTimerUiView& EnergyRestoreTimerUiView() const { return *energyRestoreTimerUiView; }
    SceneObject& InfoTooltipTransform() const { return *infoTooltipButton; }
    TooltipSettingsData InfoTooltipSettings() const { return infoTooltipSettings->GetData(); }
    Views::TournamentModifiersPanelUiView& TournamentModifiersPanelUiView() const
    {
        return *tournamentModifiersPanelUiView;
    }

Q_SIGNALS:
    void energyChanged();

protected:
    void OnCreated() override;

private:
    void ShowPlayButton(const EventsPopupViewData& data);
    void ShowRewards(const std::vector<EventsPopupRewardViewData>& rewards); // with a plus sign between two rewards

    VIEW_PART(ButtonComponent, playButton)
    VIEW_PART(ButtonComponent, infoTooltipButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipSettings)
    HOST_PART(TextComponent, eventsTitle)
    HOST_PART(TextComponent, eventsDescription)
    HOST_PART(TextComponent, eventWinConditionsDescription)
    HOST_PART(TextComponent, completedText)
    HOST_PART(SceneObject, playButtonEnergy)
    VIEW_PART(CountdownTimerUiView, eventTimerUiView)
    VIEW_PART(CountdownTimerUiView, energyRestoreTimerUiView)
    HOST_PART(SceneObject, creativeHolder)
    HOST_PART(SceneObject, conditionsSection)
    HOST_PART(SceneObject, eventConditionsHolder)
    VIEW_PART(TournamentModifiersPanelUiView, tournamentModifiersPanelUiView)
    PART(QQuickItem, rewardHolder)
    PART(QQmlComponent, rewardPrefab) // an EventsPopupRewardUiView
    PART(QQmlComponent, rewardPlusPrefab)
    HOST_PART(Director, depleteEnergyDirector)

    int energy = 0;
    int maximumEnergy = 0;
};

}
