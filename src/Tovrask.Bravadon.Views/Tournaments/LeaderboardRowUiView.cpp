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

// While the rows change places, the player's own row covers all other rows. Rows that move up cover the remaining rows.
int LayerOf(const Data::LeaderboardPlayerViewData& player)
{
    if (player.Player.IsCurrentPlayer)
        return 2;
    return player.PositionChange == LeaderboardPositionChange::MoveUp ? 1 : 0;
}

}

void LeaderboardRowUiView::OnCreated()
{
    SceneObject::OnCreated();
    roundResultDirector->MustHave().Track(EliminationTrackName); // The build refuses a template without this track.
    health =
        GetTweenTrack<float>(*roundResultDirector, "HealthTweenValueTrack", [this](float ratio) { SetHealth(ratio); });
    position = GetTweenTrack<float>(
        *roundResultDirector, "ShuffleTweenPositionTrack", [this](float offset) { playerCard->setY(offset); });
    fight = GetTweenTrack<float>(
        *fightDirector, "FightTweenValueTrack", [this](float progress) { OnFightShown.Raise(progress); });
    fight->FinalValue = 1; // The progress goes from 0 to 1.
}

void LeaderboardRowUiView::Initialize(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition)
{
    rowNumberText->SetText(std::to_string(player.RowNumber));
    playerSelectedRow->SetActive(player.Player.IsCurrentPlayer);
    SetOpponentMarkOpacity(player.IsOpponent ? 1 : 0);
    winPanel->SetActive(player.IsWinner);
    setZ(LayerOf(player));
    ShowPlayer(player);
    ShowBattleDetails(player.DetailedResult);
    percentageFormat = Localization::GetPercentageFormat();
    PrepareAnimations(player, wayToNewPosition);
}

void LeaderboardRowUiView::PrepareAnimations(const Data::LeaderboardPlayerViewData& player, double wayToNewPosition)
{
    const Data::HeroData& hero = *player.Player.Army->Hero;
    health->StartValue = player.DepleteHealth ? hero.PreviousHealthRatio() : hero.HealthRatio;
    health->FinalValue = hero.HealthRatio;
    SetHealth(health->StartValue);
    position->FinalValue = static_cast<float>(wayToNewPosition);
    if (player.PlayerState != LeaderboardPlayerState::WillBeEliminated)
        roundResultDirector->MuteTrack(EliminationTrackName);

    // Shows the row as it is before its animations.
    moveInDirector->StopAndReset();
    roundResultDirector->StopAndReset();
    fightDirector->StopAndReset();
}

void LeaderboardRowUiView::ShowIdentity(const Data::LeaderboardPlayerViewData& player)
{
    const bool hasCrest = player.GuildCrestData.has_value(); // The crest replaces the player's picture.
    guildCrest->SetActive(hasCrest);
    if (hasCrest)
        guildCrest->Setup(*player.GuildCrestData);
    playerAvatarView->SetActive(!hasCrest);
    playerAvatarView->RefreshAvatar(player.AvatarViewData);

    std::string firstLine = player.NameWithFlag;
    std::string secondLine = Host::ToShownName(player.GuildName);
    if (hasCrest)
        std::swap(firstLine, secondLine); // Beside a guild's crest, the guild's name comes first.
    if (player.PlayerState == LeaderboardPlayerState::Eliminated)
        secondLine.clear();
    playerNameText->SetText(firstLine);
    guildNameText->SetText(secondLine);
}

void LeaderboardRowUiView::SetOpponentMarkOpacity(float opacity)
{
    opponentSelectedRow->SetActive(opacity > 0);
    opponentSelectedRow->setOpacity(opacity);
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
    ShowSynergies(player.SynergyIcons);
}

void LeaderboardRowUiView::ShowSynergies(const std::vector<AssetReference>& icons)
{
    const std::vector<Host::ISceneObject*> images = synergyImages->Children();
    for (size_t i = 0; i < images.size(); ++i)
    {
        const AssetReference icon = i < icons.size() ? icons[i] : AssetReference(); // Images without an icon are empty.
        ShowSprite(*As<Host::ImageComponent>(images[i]), icon);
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
