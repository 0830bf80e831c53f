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

void EventsPopupStateUiView::SetUp(const EventsPopupViewData& data)
{
    eventsTitle->SetText(QString::fromStdString(data.EventTitle).toUpper().toStdString());
    eventsDescription->SetText(data.EventsDescription);
    eventWinConditionsDescription->SetText(data.WinCondition);
    eventWinConditionsDescription->SetActive(!data.WinCondition.empty());
    infoTooltipButton->SetActive(data.ShowInfoTooltip);

    const bool isOver = data.EventCompleted || data.HasEventEnded;
    playButton->SetText(data.PlayButtonText);
    playButton->SetActive(!isOver && !data.HidePlayButton);
    completedText->SetText(data.PlayButtonText); // When the event is over, this text replaces the button.
    completedText->SetActive(isOver);

    playButtonEnergy->SetActive(data.ShouldSpendEnergy);
    energy = data.Energy;
    maximumEnergy = data.MaximumEnergy;
    Q_EMIT energyChanged();

    ShowRewards(data.RewardData);
    data.CreativePrefab->Create(creativeHolder);
    eventConditionsHolder->SetActive(data.EventConditions);
    if (data.EventConditions)
        data.EventConditions->Create(eventConditionsHolder);
}

void EventsPopupStateUiView::ShowRewards(const std::vector<EventsPopupRewardViewData>& rewards)
{
    for (const EventsPopupRewardViewData& reward : rewards)
    {
        if (&reward != &rewards.front())
            Host::LoadView<SceneObject>(*rewardPlusPrefab, *rewardHolder);
        Host::LoadView<EventsPopupRewardUiView>(*rewardPrefab, *rewardHolder).Setup(reward);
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
    depleteEnergyDirector->MustHave().End();
    depleteEnergyDirector->OnStopped.Add([this](Host::Director*) { OnDepleteEnergyAnimationFinished.Raise(); });
}

}
