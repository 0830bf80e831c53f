#include "Tovrask.Bravadon.Views/GuildFortress/GuildRaidViews.h"

namespace Tovrask::Bravadon::Views
{

void GuildScoutRevealedCardUiView::SetUp(const Data::GuildScoutRevealedCardViewData& data)
{
    nemesisIcon->SetActive(data.IsNemesis);
    guildLevel->SetText(data.GuildLevel);
    guildWinPercentage->SetText(data.GuildWinPercentage);
    guildName->SetText(data.GuildName);
    guildPoints->SetText(data.GuildPoints);
    guildCrest->Setup(data.GuildCrest);
}

void GuildFortressRaidFormationCellUiView::SetData(const Data::GuildFortressOpponentCellViewData& data)
{
    isDisabled = !data.HeroViewData && data.ShowDisabled;
    button->SetEnabled(!isDisabled);
    heroUiView->SetActive(data.HeroViewData.has_value());
    if (data.HeroViewData)
        heroUiView->Initialize(*data.HeroViewData);
    Q_EMIT dataChanged();
}

void GuildRaidStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    // The build refuses timelines that do not end by themselves.
    shuffleAnimation->MustHave().End();
    reshuffleAnimation->MustHave().End();
    shuffleAnimation->OnStopped.Add([this] { OnShuffleAnimationStopped.Raise(); });
    reshuffleAnimation->OnStopped.Add([this] { PlayShuffleAnimation(); });
}

void GuildRaidStateUiView::SetUp(bool raidsActive)
{
    raidOnText->SetActive(raidsActive);
    raidOffText->SetActive(!raidsActive);
    raidEndCountdown->SetActive(raidsActive);
    raidStarCountdown->SetActive(!raidsActive);
}

void GuildRaidStateUiView::UpdateRaidCardsView(const std::vector<Data::GuildScoutRevealedCardViewData>& cards)
{
    if (std::ssize(cards) != revealedCards.size())
        throw ArgumentException("Different amount of raid cards data sent as we have raid cards prepared on view.");

    for (qsizetype i = 0; i < revealedCards.size(); ++i)
        revealedCards[i]->SetUp(cards[i]);
}

void GuildRaidStateUiView::EnableScoutButton(bool isActive)
{
    scoutButton->SetActive(isActive);
    disabledScoutButton->SetActive(!isActive);
}

}
