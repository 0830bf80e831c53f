#include "Tovrask.Bravadon.Views/GuildSeason/GuildArenaHubViews.h"

namespace Tovrask::Bravadon::Views
{

void GuildArenaHubStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    crownsCount = Tovrask::Timeline::GetTweenTrack<float>(
        *trophiesChangedDirector, "CurrencyCollectTrack", [this](float crowns) { ShowCrowns(crowns); });
    battleButtonDisabled->OnClicked.Add([this] { battleTextWobbleTimeline->PlayFromStart(); });
}

void GuildArenaHubStateUiView::SetCharacterLevelText(const std::string& text, int level)
{
    cappedLevelText->SetText(text);
    cappedLevelTextBadge->SetText(std::to_string(level));
}

void GuildArenaHubStateUiView::ToggleBattleButton(bool canStartTournament)
{
    battleButtonEnabled->SetActive(canStartTournament);
    battleButtonDisabled->SetActive(!canStartTournament);
}

void GuildArenaHubStateUiView::SetGuildCrowns(int crowns)
{
    crownsCount->FinalValue = static_cast<float>(crowns);
    if (!trophiesChangedDirector->IsPlaying())
        ShowCrowns(crownsCount->FinalValue);
}

void GuildArenaHubStateUiView::AnimateGettingCrowns(int oldAmount, int newAmount)
{
    crownsCount->StartValue = static_cast<float>(oldAmount);
    crownsCount->FinalValue = static_cast<float>(newAmount);
    ShowCrowns(crownsCount->StartValue);
    guildPointsCollectAnimationComponent->Play(/*from=*/std::nullopt, *guildPointsText);
    trophiesChangedDirector->PlayFromStart();
}

void GuildArenaHubStateUiView::ShowCrowns(float crowns)
{
    guildPointsText->SetText(std::to_string(ToInt32(std::floor(crowns))));
}

}
