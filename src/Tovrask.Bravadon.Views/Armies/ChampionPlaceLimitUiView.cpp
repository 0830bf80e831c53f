#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Views
{

void ChampionPlaceLimitUiView::OnCreated()
{
    championPlaceLimitIncreasedDirector->MustHave().End();
    championPlaceLimitIncreasedDirector->OnStopped.Add(
        [this]
        {
            // Until now, the old limit was shown. The status is null if a newer status was set during the animation.
            if (statusAfterIncrease)
                SetNewChampionLimitStatus(statusAfterIncrease->placed, statusAfterIncrease->limit);
        });
}

void ChampionPlaceLimitUiView::SetNewChampionLimitStatus(int placed, int limit)
{
    statusAfterIncrease.reset();
    unitCounterText->SetText(Format("{0}/{1}", placed, limit));
    TryChangeAnimationState(GetAnimationState(placed, limit));
}

ChampionPlaceLimitUiView::AnimationState ChampionPlaceLimitUiView::GetAnimationState(int placed, int limit)
{
    if (placed < limit)
        return AnimationState::LimitNotReached;
    return placed == limit ? AnimationState::LimitReached : AnimationState::LimitExceededWithExcessUnits;
}

// Shows the old limit. If the army already fills the new limit, it would seem too large, so the new limit is shown.
void ChampionPlaceLimitUiView::ShowBeforeIncrease(int placed, int newLimit)
{
    SetNewChampionLimitStatus(placed, std::clamp(placed, newLimit - 1, newLimit));
}

void ChampionPlaceLimitUiView::PlayChampionLimitIncreased(int placed, int newLimit)
{
    ShowBeforeIncrease(placed, newLimit);
    newArmySizeAnimatedText->SetText(std::to_string(newLimit));
    championPlaceLimitIncreasedDirector->PlayFromStart();
    // Set after ShowBeforeIncrease, which clears this member.
    statusAfterIncrease = Status{.placed = placed, .limit = newLimit};
}

void ChampionPlaceLimitUiView::SetSomeMarked(bool areSomeMarked)
{
    someMarked = areSomeMarked;
    ShowDescriptions();
}

void ChampionPlaceLimitUiView::SetDescriptionTextsAllowed(bool areAllowed)
{
    descriptionTextsAllowed = areAllowed;
    ShowDescriptions();
}

void ChampionPlaceLimitUiView::PlayWarning(std::string_view key)
{
    warningText->Localize(key);
    zeroChampionsPlacedDirector->PlayFromStart();
}

void ChampionPlaceLimitUiView::ShowDescriptions()
{
    const bool areTooMany = currentAnimationState == AnimationState::LimitExceededWithExcessUnits;
    const bool isRoomLeft = currentAnimationState == AnimationState::LimitNotReached;
    limitExceededDescriptionText->SetActive(descriptionTextsAllowed && areTooMany);
    markedDescriptionText->SetActive(descriptionTextsAllowed && !areTooMany && someMarked);
    limitNotReachedDescriptionText->SetActive(descriptionTextsAllowed && isRoomLeft && !someMarked);
}

// If the state has not changed, a looping timeline continues.
void ChampionPlaceLimitUiView::TryChangeAnimationState(AnimationState state)
{
    if (currentAnimationState == state)
        return;

    currentAnimationState = state;
    ShowDescriptions();
    for (Host::Director* director : {limitNotReachedDirector, limitReachedDirector,
             limitExceededWithExcessUnitsDirector, limitExceededDirector, zeroChampionsPlacedDirector})
        director->StopAndReset();

    switch (state)
    {
    case AnimationState::LimitNotReached:
        return limitNotReachedDirector->PlayFromStart();
    case AnimationState::LimitReached:
        return limitReachedDirector->PlayFromStart();
    case AnimationState::LimitExceededWithExcessUnits:
        return limitExceededWithExcessUnitsDirector->PlayFromStart();
    }
}

}
