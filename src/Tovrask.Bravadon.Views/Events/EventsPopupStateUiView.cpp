#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void EventsPopupRewardUiView::Setup(const EventsPopupRewardViewData& data)
{
    ShowSprite(*rewardImage, data.RewardSprite);
    rewardImage->setScale(data.ScaleMultiplier);
    rewardAmountText->SetText(data.RewardAmount);
}

// Called once, when the popup opens.
void EventsPopupStateUiView::SetUp(const EventsPopupViewData& data)
{
    eventsTitle->SetText(QString::fromStdString(data.EventTitle).toUpper().toStdString());
    eventsDescription->SetText(data.EventsDescription);
    eventWinConditionsDescription->SetText(data.WinCondition);
    eventWinConditionsDescription->SetActive(!data.WinCondition.empty());
    infoTooltipButton->SetActive(data.ShowInfoTooltip);
    energy = data.Energy;
    maximumEnergy = data.MaximumEnergy;
    Q_EMIT energyChanged();

    ShowPlayButton(data);
    ShowRewards(data.RewardData);
    data.CreativePrefab->Create(creativeHolder);
    eventConditionsHolder->SetActive(data.EventConditions);
    if (data.EventConditions)
        data.EventConditions->Create(eventConditionsHolder);
}

void EventsPopupStateUiView::ShowPlayButton(const EventsPopupViewData& data)
{
    const bool isOver = data.EventCompleted || data.HasEventEnded;
    playButton->SetText(data.PlayButtonText);
    playButton->SetActive(!isOver && !data.HidePlayButton);
    playButtonEnergy->SetActive(data.ShouldSpendEnergy);
    completedText->SetText(data.PlayButtonText); // When the event is over, this text replaces the button.
    completedText->SetActive(isOver);
}

void EventsPopupStateUiView::ShowRewards(const std::vector<EventsPopupRewardViewData>& rewards)
{
    for (size_t i = 0; i < rewards.size(); ++i)
    {
        if (i > 0)
            Host::LoadView<SceneObject>(*rewardPlusPrefab, *rewardHolder);
        Host::LoadView<EventsPopupRewardUiView>(*rewardPrefab, *rewardHolder).Setup(rewards[i]);
    }
}

void EventsPopupStateUiView::EnableLayoutWithModifiers(bool hasModifiers)
{
    conditionsSection->SetActive(hasModifiers || eventConditionsHolder->IsActive());
}

void EventsPopupStateUiView::StartDepleteEnergyTimeline()
{
    SetEnergy(energy - 1);
    depleteEnergyDirector->PlayFromStart();
}

void EventsPopupStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    // The build refuses a timeline that does not end by itself.
    depleteEnergyDirector->MustHave().End();
    depleteEnergyDirector->OnStopped.Add([this](Host::Director*) { OnDepleteEnergyAnimationFinished.Raise(); });
}

}
