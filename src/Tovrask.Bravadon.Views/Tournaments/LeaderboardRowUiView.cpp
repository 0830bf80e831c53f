#include "Tovrask.Bravadon.Views/Tournaments/LeaderboardRowUiView.h"

#include "Base/Format.h"
#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

using Data::LeaderboardPlayerState;
using Data::LeaderboardPositionChange;
using Tovrask::Timeline::GetTweenTrack;

namespace
{

constexpr const char* EliminationTrackName = "EliminationTrack";

}

void LeaderboardRowUiView::OnCreated()
{
    SceneObject::OnCreated();
    roundResultDirector->MustHave().Track(EliminationTrackName);
    health =
        GetTweenTrack<float>(*roundResultDirector, "HealthTweenValueTrack", [this](float ratio) { SetHealth(ratio); });
    position = GetTweenTrack<float>(
        *roundResultDirector, "ShuffleTweenPositionTrack", [this](float way) { playerCard->setY(way); });
    fight = GetTweenTrack<float>(
        *fightDirector, "FightTweenValueTrack", [this](float share) { OnFightShown.Raise(share); });
    fight->FinalValue = 1;
}

void LeaderboardRowUiView::Initialize(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition)
{
    rowNumberText->SetText(std::to_string(player.RowNumber));
    playerSelectedRow->SetActive(player.Player.IsCurrentPlayer);
    MarkAsOpponent(player.IsOpponent ? 1 : 0);
    winPanel->SetActive(player.IsWinner);
    ShowPlayer(player);
    ShowBattleDetails(player.DetailedResult);
    percentageFormat = Localization::GetPercentageFormat();

    const Data::HeroData& hero = *player.Player.Army->Hero;
    health->StartValue = player.DepleteHealth ? hero.PreviousHealthRatio() : hero.HealthRatio;
    health->FinalValue = hero.HealthRatio;
    position->FinalValue = static_cast<float>(wayToNewPosition);
    SetHealth(health->StartValue);

    // The player's row is in front, then the rows of players who climb.
    if (player.Player.IsCurrentPlayer)
        setZ(2);
    else
        setZ(player.PositionChange == LeaderboardPositionChange::MoveUp ? 1 : 0);
    if (player.PlayerState != LeaderboardPlayerState::WillBeEliminated)
        roundResultDirector->MuteTrack(EliminationTrackName);
    // Shows the row as it is before its animations.
    for (Host::Director* director : {moveInDirector, roundResultDirector, fightDirector})
        director->StopAndReset();
}

void LeaderboardRowUiView::ShowIdentity(const Data::LeaderboardPlayerViewData& player)
{
    const bool isEliminated = player.PlayerState == LeaderboardPlayerState::Eliminated;
    playerAvatarView->RefreshAvatar(player.AvatarViewData);
    playerAvatarView->SetActive(!player.GuildCrestData);
    guildCrest->SetActive(player.GuildCrestData.has_value());

    std::string upperLine = player.NameWithFlag;
    std::string lowerLine = Host::ToShownName(player.GuildName);
    if (player.GuildCrestData)
    {
        guildCrest->Setup(*player.GuildCrestData);
        std::swap(upperLine, lowerLine); // Beside a guild's crest, the guild's name comes first.
    }
    playerNameText->SetText(upperLine);
    guildNameText->SetText(isEliminated ? "" : lowerLine);
}

void LeaderboardRowUiView::MarkAsOpponent(float share)
{
    opponentSelectedRow->SetActive(share > 0);
    opponentSelectedRow->setOpacity(share);
}

void LeaderboardRowUiView::ShowPlayer(const Data::LeaderboardPlayerViewData& player)
{
    const LeaderboardPlayerState state = player.PlayerState;
    const bool isEliminated = state == LeaderboardPlayerState::Eliminated;
    const bool isHidden = state == LeaderboardPlayerState::Hidden || state == LeaderboardPlayerState::WillBeUnhidden;
    playerPanel->SetActive(state != LeaderboardPlayerState::Hidden);
    hiddenPanel->SetActive(isHidden);
    eliminatedPanel->SetActive(isEliminated || state == LeaderboardPlayerState::WillBeEliminated);
    battlePanel->SetActive(player.ShowHealth && !isEliminated);
    if (state == LeaderboardPlayerState::WillBeUnhidden)
        searchingDirector->StopAndReset(); // Hides the player until this animation plays.

    ShowIdentity(player);
    cellButton->SetActive(
        player.EnableRowCellButton && state != LeaderboardPlayerState::Hidden && !player.SocialId.empty());
    ShowSprite(*rankImage, player.RankImage);

    const std::vector<Host::ISceneObject*> images = synergyImages->Children();
    for (size_t i = 0; i < images.size(); ++i)
    {
        const bool hasIcon = i < player.SynergyIcons.size();
        ShowSprite(*As<Host::ImageComponent>(images[i]), hasIcon ? player.SynergyIcons[i] : AssetReference());
    }
}

void LeaderboardRowUiView::ShowBattleDetails(std::optional<Data::BattleResult> result)
{
    battleDetailsButton->SetActive(result.has_value());
    victoryShield->SetActive(result == Data::BattleResult::Won);
    drawShield->SetActive(result == Data::BattleResult::Draw);
    defeatShield->SetActive(result == Data::BattleResult::Lost);
}

void LeaderboardRowUiView::SetHealth(float ratio)
{
    playerHealthBar->SetFillAmount(ratio);
    playerHealthText->SetText(Format(percentageFormat, Data::HeroHealthConverter::GetPercentage(ratio)));
}

}
