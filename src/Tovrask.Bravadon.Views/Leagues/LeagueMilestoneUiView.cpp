#include "Tovrask.Bravadon.Views/Leagues/LeagueMilestoneUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

using Data::LeaguesMapMilestoneType;

bool LeagueMilestoneUiView::IsClaimedByTap() const
{
    const LeaguesMapMilestoneType type = Data().RewardData.RewardType;
    return type == LeaguesMapMilestoneType::Currency || type == LeaguesMapMilestoneType::Chest;
}

void LeagueMilestoneUiView::SetData(const Data::LeaguePathRewardData& shown)
{
    data.emplace(shown);
    Data::LeagueIntermediateRewardData& reward = data->RewardData;
    // If the reward is a new card, the screen calls this function after it has presented the card.
    reward.PlayFadeCallback = [fade = Host::ScenePointer(fadeDirector)]
    {
        if (fade)
            fade->PlayFromStart();
    };

    setPosition({shown.Position.x, shown.Position.y});
    ShowSprite(*image, shown.Icon);
    image->setScale(shown.IconScale);
    image->setProperty("isMirrored", reward.FlippedIcon);
    unlockAmountText->SetText(std::to_string(reward.ProgressionAmount));
    if (reward.RewardType == LeaguesMapMilestoneType::Currency || reward.IsArmySizeReward())
        amountText->SetText(std::to_string(reward.CurrencyAmount));
    Q_EMIT lookChanged();
}

bool LeagueMilestoneUiView::TryUnlock()
{
    if (std::exchange(data->Unlocked, true))
        return false;

    unlockedDirector->PlayFromStart();
    Q_EMIT lookChanged();
    return true;
}

void LeagueMilestoneUiView::ClaimReward()
{
    data->Claimed = true;
    claimedDirector->PlayFromStart();
    Q_EMIT lookChanged();
}

void LeagueMilestoneUiView::OnRevealLeagueUnlock()
{
    SetActive(true);
    revealDirector->PlayFromStart();
}

void LeagueMilestoneUiView::DisplayUnlockableState(const std::string& titleText)
{
    tooltipTitle->SetText(titleText);
    tooltipDirector->PlayFromStart();
}

LeagueMilestoneUiView::State LeagueMilestoneUiView::GetState() const
{
    if (!data || !data->Unlocked)
        return Locked;
    return IsClaimedByTap() && !data->Claimed ? Claimable : Done;
}

}
