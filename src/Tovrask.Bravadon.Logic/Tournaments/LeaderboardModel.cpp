#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

LeaderboardModel::LeaderboardModel(
    ApplicationContext& application, Ref<PlayerUserData> player, const LeaderboardModelParameters& parameters)
    : Parameters(parameters),
      application(application),
      currentPlayer(std::move(player)),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
    LeaderboardPlayers.push_back(MakePlayerRow());
    for (const Ref<TournamentOpponentData>& opponent : CurrentTournament().Opponents)
        LeaderboardPlayers.push_back(MakeOpponentRow(*opponent));
    ShowSearching = std::ranges::any_of(
        LeaderboardPlayers, [](const auto& row) { return row.PlayerState == LeaderboardPlayerState::WillBeUnhidden; });

    if (parameters.ShowRoundResults)
    {
        SetRoundResultsData();
        return;
    }
    tournamentConfig->GetTournamentPlayerPositionComparer(/*previousPosition=*/false).Sort(LeaderboardPlayers);
    for (int number = 1; LeaderboardPlayerData & row : LeaderboardPlayers)
        row.RowNumber = number++;
}

LeaderboardModel::~LeaderboardModel() = default;

const TournamentData& LeaderboardModel::CurrentTournament() const { return *currentPlayer->CurrentTournament(); }

std::vector<const Config::SynergyCatalogEntry*> LeaderboardModel::GetActiveSynergies(
    ArmyData& army, bool recalculates) const
{
    SynergyProvider provider(*application.Catalogs.ChampionsCatalog, *application.Catalogs.SynergiesCatalog);
    if (recalculates)
        army.Synergies = provider.GetSynergies(army.Champions);
    std::vector<const Config::SynergyCatalogEntry*> active;
    for (const Simulation::SynergyData& synergy : army.Synergies.List)
        if (synergy.IsActive())
            active.push_back(&provider.GetSynergyEntry(synergy.Id));
    return active;
}

LeaderboardPlayerData LeaderboardModel::MakePlayerRow() const
{
    LeaderboardPlayerData row;
    row.Player = GetTournamentPlayerData(*currentPlayer);
    row.HeroCatalogEntry = application.Catalogs.HeroesCatalog->GetEntry(row.Player.Army->Hero->Id);
    row.SynergyCatalogEntries = GetActiveSynergies(*row.Player.Army);
    row.PlayerState =
        currentPlayer->IsEliminated() ? LeaderboardPlayerState::WillBeEliminated : LeaderboardPlayerState::Alive;
    row.ShowHealth = true;
    row.AvatarIconId = GetEquippedAvatarId(*currentPlayer);
    row.AvatarFrameId = GetEquippedAvatarFrameId(*currentPlayer);
    row.EnableRowCellButton = Parameters.EnableRowCellButton;

    const TournamentSocial& social = *application.Tournament.Social;
    row.SocialId = social.GetUserSocialId();
    if (const Networking::GuildInfoBase* guild = social.GetGuild())
    {
        row.GuildName = guild->Name;
        row.GuildFrameId = guild->CrestData.FrameId;
        row.GuildIconId = guild->CrestData.IconId;
        row.GuildPatternId = guild->CrestData.PatternId;
    }
    return row;
}

LeaderboardPlayerData LeaderboardModel::MakeOpponentRow(const TournamentOpponentData& opponent) const
{
    const TournamentData& tournament = CurrentTournament();
    const auto isOpponent = [&](const Ref<TournamentOpponentData>& other) { return other && other->Id == opponent.Id; };
    const Ref<BattleData> battle = GetBattleForRound(opponent, Parameters.RoundNumber);
    LeaderboardPlayerData row;
    row.Player = GetTournamentPlayerData(opponent, Need(battle).Army);
    row.HeroCatalogEntry = application.Catalogs.HeroesCatalog->GetEntry(row.Player.Army->Hero->Id);
    // In the first two rounds of the tutorial, only opponents that the player has met show synergies. These synergies
    // were calculated before the battle.
    const bool recalculatesSynergies =
        currentPlayer->Onboarding->IsInitialTutorialDone() || tournament.NumberOfCurrentRound > 2;
    row.SynergyCatalogEntries = GetActiveSynergies(*row.Player.Army, recalculatesSynergies);
    row.IsCurrentOpponent = isOpponent(tournament.CurrentOpponent);
    row.IsPreviousOpponent = isOpponent(tournament.PreviousOpponent);
    row.IsLevelUnknown = IsInIncursionEventTournament(*currentPlayer);
    row.NumberOfLastPlayedBattle = opponent.NumberOfLastPlayedBattle;
    row.NumberOfCurrentRound = battle->NumberOfCurrentRound;
    row.ShowHealth = tournamentConfig->CatalogEntry.showEnemyHealth;
    row.PlayerState = GetOpponentState(row); // reads the fields above
    row.IsEliminated = row.PlayerState == LeaderboardPlayerState::Eliminated;
    row.SocialId = opponent.SocialId;
    row.GuildName = opponent.GuildName;
    row.GuildFrameId = opponent.GuildCrestFrameId;
    row.GuildIconId = opponent.GuildCrestIconId;
    row.GuildPatternId = opponent.GuildCrestPatternId;
    row.AvatarIconId = opponent.AvatarId;
    row.AvatarFrameId = opponent.AvatarFrameId;
    row.EnableRowCellButton = Parameters.EnableRowCellButton;
    return row;
}

// Some tournaments reveal one opponent after the other.
LeaderboardPlayerState LeaderboardModel::GetOpponentState(const LeaderboardPlayerData& row) const
{
    const bool isAlive = row.Player.Army->Hero->HealthRatio > 0;
    if (!isAlive)
        return row.NumberOfLastPlayedBattle == Parameters.BattleNumber
                   ? LeaderboardPlayerState::WillBeEliminated
                   : LeaderboardPlayerState::Eliminated;
    if (!tournamentConfig->CatalogEntry.showSingleOpponent)
        return LeaderboardPlayerState::Alive;
    if (row.IsPreviousOpponent) // The opponent stays visible, even if the player has lost.
        return LeaderboardPlayerState::Alive;
    if (!row.IsCurrentOpponent)
        return LeaderboardPlayerState::Hidden;
    // The current opponent is revealed during the matchmaking and with the results of a round.
    return ShowDamageDetails() ? LeaderboardPlayerState::Alive : LeaderboardPlayerState::WillBeUnhidden;
}

// Each row stores its position before the battle. The list itself has the new order.
void LeaderboardModel::SetRoundResultsData()
{
    const auto beforeBattle = tournamentConfig->GetTournamentPlayerPositionComparer(/*previousPosition=*/true);
    const auto afterBattle = tournamentConfig->GetTournamentPlayerPositionComparer(/*previousPosition=*/false);
    beforeBattle.Sort(LeaderboardPlayers);
    for (int position = 0; LeaderboardPlayerData & row : LeaderboardPlayers)
        row.PreviousPosition = position++;
    afterBattle.Sort(LeaderboardPlayers);

    const int newPlayerPosition = GetCurrentPlayerPlacement() - 1;
    for (int position = 0; LeaderboardPlayerData & row : LeaderboardPlayers)
    {
        row.RowNumber = row.PreviousPosition + 1; // Each row starts at its old position and then moves to the new one.
        if (position < row.PreviousPosition)
            row.PositionChange = LeaderboardPositionChange::MoveUp;
        else if (position > row.PreviousPosition)
            row.PositionChange = LeaderboardPositionChange::MoveDown;
        row.WillBecomePositionOfCurrentPlayer = row.PreviousPosition == newPlayerPosition;
        // The screen after the battle has already shown the damage of the player's own battle.
        row.DepleteHealth = !row.Player.IsCurrentPlayer && !row.IsPreviousOpponent;
        row.IsWinner = WonBattle(row);
        position++;
    }
}

bool LeaderboardModel::WonBattle(const LeaderboardPlayerData& row) const
{
    const BattleResult result = CurrentTournament().Battles[static_cast<size_t>(Parameters.BattleNumber - 1)]->Result;
    if (row.Player.IsCurrentPlayer)
        return result == BattleResult::Won;
    if (row.IsPreviousOpponent)
        return result == BattleResult::Lost;
    const bool hasFought = row.NumberOfLastPlayedBattle == Parameters.BattleNumber;
    return hasFought && row.Player.WonLastBattle();
}

int LeaderboardModel::GetCurrentPlayerPlacement() const
{
    const auto player = std::ranges::find_if(
        LeaderboardPlayers, [](const LeaderboardPlayerData& row) { return row.Player.IsCurrentPlayer; });
    return static_cast<int>(player - LeaderboardPlayers.begin()) + 1;
}

// Returns no value if the row shows no details of a battle.
std::optional<BattleResult> LeaderboardModel::GetDetailedResult(const LeaderboardPlayerData& player) const
{
    const Ref<BattleDamageDetailsData>& details = CurrentTournament().LastBattleDamageDetails;
    if (!ShowDamageDetails() || !player.IsPreviousOpponent || !details)
        return {};
    return details->BattleResult;
}

const Config::GameModeViewConfig& LeaderboardModel::ViewConfig() const { return tournamentConfig->ViewConfig(); }

std::string LeaderboardModel::TryGetNameWithFlag(const UserData& user) const
{
    return GetNameWithFlag(application, *currentPlayer, user, Localization::TmpStyle::Sprite);
}

}
