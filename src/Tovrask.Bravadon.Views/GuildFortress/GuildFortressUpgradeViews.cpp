#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressUpgradeViews.h"

#include "Base/Format.h"
#include "Host.Qt/Bundles/LoadView.h"

namespace Tovrask::Bravadon::Views
{

using Tovrask::Timeline::GetTweenTrack;

void FortressUpgradeLevelUiView::OnCreated()
{
    SceneObject::OnCreated();
    progressFillDirector->MustHave().Signal(*this, "FireOnContributionPartEndedEvent");
    progressFill =
        GetTweenTrack<float>(*progressFillDirector, "FillTweenTrack", [this](float share) { UpdateProgress(share); });
    contributionFill = GetTweenTrack<float>(*progressFillDirector, "PlayerContributionFillTrack",
        [this](float share) { UpdateContributionProgress(share); });
}

void FortressUpgradeLevelUiView::Initialize(const Data::FortressUpgradeLevelViewData& data)
{
    UpdateProgress(data.ProgressbarPositionPercentage);
    UpdateContributionProgress(0);
    levelText->SetText(std::to_string(data.Level));
}

void FortressUpgradeLevelUiView::UpdateProgress(float fill)
{
    imageFill->SetFillAmount(fill);
    isReached = fill >= 1;
    Q_EMIT progressChanged();
}

void FortressUpgradeLevelUiView::PlayUpdateProgressBar(float newFillPercentage)
{
    const auto oldFillPercentage = static_cast<float>(imageFill->FillAmount());
    contributionFill->StartValue = oldFillPercentage;
    contributionFill->FinalValue = newFillPercentage;
    progressFill->StartValue = oldFillPercentage;
    progressFill->FinalValue = newFillPercentage;
    // The timeline moves the contribution's bar first. Then the other bar catches up.
    progressFillDirector->PlayFromStart();
}

void FortressUpgradeProgressBarUiView::OnCreated()
{
    SceneObject::OnCreated();
    runesCount = GetTweenTrack<float>(
        *runesDirector, "RunesCostTweenTrack", [this](float runes) { OnRunesChanged.Raise(runes); });
}

void FortressUpgradeProgressBarUiView::Initialize(
    const std::vector<Data::FortressUpgradeLevelViewData>& levels, int currentFortressLevel)
{
    double width = 0;
    for (const Data::FortressUpgradeLevelViewData& level : levels)
    {
        QQmlComponent& prefab = *(level.RunesPrice == 0 ? onlyLevelUiView : fortressLevelUiView);
        auto& cell = Host::LoadView<FortressUpgradeLevelUiView>(prefab, *scrollerContentParent);
        cell.setX(width);
        cell.Initialize(level);
        instantiatedLevels.push_back(&cell);
        width += cell.width();
    }
    scrollerContentParent->setWidth(width);
    ScrollToLevel(currentFortressLevel);
    lastSeenLevel = currentFortressLevel;
}

// Scrolls so that the whole level is visible. The first levels appear on the left, and the last levels on the right.
void FortressUpgradeProgressBarUiView::ScrollToLevel(int fortressLevel)
{
    double levelStart = 0;
    double levelEnd = 0;
    for (int i = 0; i < fortressLevel && i < std::ssize(instantiatedLevels); ++i)
    {
        levelStart = levelEnd;
        levelEnd += instantiatedLevels[i]->width();
    }
    const double share = levelEnd / std::max(1.0, scrollerContentParent->width());
    scroller->SetPosition(std::min(share * scroller->LastPosition(), levelStart));
}

void FortressUpgradeProgressBarUiView::PlayRunesDirector(int startValue, int endValue)
{
    runesCount->StartValue = static_cast<float>(startValue);
    runesCount->FinalValue = static_cast<float>(endValue);
    runesDirector->PlayFromStart();
}

void FortressUpgradeProgressBarUiView::UpdateRunesCostText(int currentAmount, int maxAmount)
{
    runesCostText->SetText(Format("{0}/{1}", currentAmount, maxAmount));
}

void FortressUpgradeProgressBarUiView::UpdateProgressBar(int currentLevel, float newProgress)
{
    if (instantiatedLevels.empty())
        return;

    // The animation begins at the level that the player saw last, and fills one level after the other.
    const int lastIndex = static_cast<int>(instantiatedLevels.size()) - 1;
    const int firstIndex = std::clamp(std::min(lastSeenLevel, currentLevel), 0, lastIndex);
    lastSeenLevel = currentLevel;
    for (int i = 0; i < firstIndex; ++i)
        instantiatedLevels[i]->UpdateProgress(1); // An earlier animation may not have finished.
    FillLevel(firstIndex, currentLevel, newProgress);
}

void FortressUpgradeProgressBarUiView::FillLevel(int index, int currentLevel, float newProgress)
{
    FortressUpgradeLevelUiView& level = *instantiatedLevels[index];
    levelFilledSubscription = level.OnProgressCompleted.Subscribe(
        [this, index, currentLevel, newProgress] { ContinueAfterLevel(index, currentLevel, newProgress); });
    const bool isReached = index < currentLevel;
    level.PlayUpdateProgressBar(isReached ? 1 : newProgress);
}

void FortressUpgradeProgressBarUiView::ContinueAfterLevel(int index, int currentLevel, float newProgress)
{
    levelFilledSubscription.End();
    const bool isReached = index < currentLevel;
    if (!isReached)
        return;

    instantiatedLevels[index]->PlayRewardClaimTimeline();
    const int next = index + 1;
    if (next == std::ssize(instantiatedLevels))
        return;

    if (next == currentLevel)
        ScrollToLevel(next); // The row moves only once, when all reached levels are full.
    FillLevel(next, currentLevel, newProgress);
}

}
