#include "Tovrask.Bravadon.Views/Quests/QuestStateUiView.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float EarliestGleamSeconds = 0.8f;
constexpr float LatestGleamSeconds = 4;
constexpr double SecondsBetweenEntrances = 0.05;

}

void QuestCellUiView::OnCreated()
{
    SceneObject::OnCreated();
    shrinkTimeline->MustHave().Signal(*this, "OnShrunk");
}

void QuestCellUiView::Init(const QuestCellViewData& quest)
{
    const Data::QuestCellData& data = quest.Data;
    wasCollected = data.WasCollected;
    ShowSprite(*icon, quest.Icon);
    descriptionText->SetText(data.LocalizedDescription);
    progressText->SetText(Format("{0} / {1}", data.QuestCount, data.QuestRequirement));
    // A quest that requires 0 is always done, so this line never divides by 0.
    progressFill->SetFillAmount(data.IsDone ? 1 : static_cast<double>(data.QuestCount) / data.QuestRequirement);
    rewardText->SetText(Format("{0} <sprite name=battle-point>", data.Reward->Amount));
    rewardHolder->SetActive(!data.WasCollected);
    infoButton->SetActive(!data.LocalizedInfoTooltipDescription.empty());
    claimButton->SetActive(!data.WasCollected);
    claimButton->SetEnabled(data.IsDone);
    claimableLook->SetActive(data.IsDone && !data.WasCollected);
    collectedLook->SetActive(data.WasCollected);
}

void QuestCellUiView::PlayEntrance(double delaySeconds)
{
    enterTimeline->PlayFromStartWithDelay(delaySeconds);
    if (!wasCollected)
        gleamTimeline->PlayFromStartWithDelay(Random::Range(EarliestGleamSeconds, LatestGleamSeconds));
}

void QuestCellUiView::PlayCollectAnimation()
{
    if (wasCollected)
        shrinkTimeline->PlayFromStart();
    else
        resetTimeline->PlayFromStart(); // A repeatable quest starts again.
}

void QuestCellUiView::OnShrunk()
{
    if (const QQuickItem* last = parentItem()->childItems().back(); last != this)
        stackAfter(last);
}

void QuestStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    QuestProgressBarUiView& bar = battlePassButton->QuestProgressBarUiView();
    bar.OnProgressBarAnimationFinished.Add(
        [this]
        {
            if (flyingPoints == 0) // If more points are on their way, the bar will move again.
                OnProgressBarAnimationFinished.Raise();
        });
    collectAnimation->OnCompleted.Add(
        [this, &bar]
        {
            const int arrivedPoints = flyingPoints;
            flyingPoints = 0;
            bar.PlayProgressBarUpdateAnimation(arrivedPoints);
        });
}

void QuestStateUiView::FillInQuests(const std::vector<QuestCellViewData>& quests)
{
    for (QuestCellUiView* cell : cells)
        cell->Destroy();
    cells.clear();

    for (const QuestCellViewData& quest : quests)
    {
        const int index = static_cast<int>(cells.size());
        auto& cell = Host::LoadView<QuestCellUiView>(*cellPrefab, *contentHolder);
        cell.Init(quest);
        cell.PlayEntrance(SecondsBetweenEntrances * index);
        cell.OnClaimButtonClicked().Add([this, index] { OnClaimButtonClicked.Raise(index); });
        cell.OnInfoButtonClicked().Add([this, index] { OnInfoButtonClicked.Raise(index); });
        cells.push_back(&cell);
    }
    emptyNotice->SetActive(quests.empty());
    scrollView->SetPosition(0);
}

void QuestStateUiView::PlayCollectAnimation(const Host::SceneObject& from, int battlePoints)
{
    flyingPoints += battlePoints;
    battlePassButton->ShowProgressBar();
    collectAnimation->Play(
        Host::Stage::Current().Screen().CenterOf(from), battlePassButton->QuestProgressBarUiView().BattlePointsImage());
}

void QuestRewardsClaimStateUiView::SetUp(bool isWeeklyReset, int rewardAmount)
{
    dailyDescription->SetActive(!isWeeklyReset);
    weeklyDescription->SetActive(isWeeklyReset);
    amountText->SetText(std::to_string(rewardAmount));
}

}
