#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotCreator.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/GameSettings.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildCrestData.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

namespace
{

void SetIdentity(BravadonSnapshotSchema& snapshot, const PlayerUserData& player, const TournamentSocial& social)
{
    snapshot.PlayerName = player.User->Name;
    snapshot.AvatarId = GetEquippedAvatarId(player);
    snapshot.AvatarFrameId = GetEquippedAvatarFrameId(player);
    snapshot.UserSelectedCountryCode = player.User->FlagShortCode;
    snapshot.SocialId = social.GetUserSocialId();
    if (const GuildInfoBase* guild = social.GetGuild())
    {
        snapshot.GuildId = guild->GuildId;
        snapshot.GuildName = guild->Name;
        snapshot.GuildCrest = New<GuildCrestSchema>();
        snapshot.GuildCrest->FrameId = guild->CrestData.FrameId;
        snapshot.GuildCrest->IconId = guild->CrestData.IconId;
        snapshot.GuildCrest->PatternId = guild->CrestData.PatternId;
    }
}

void SetBattles(BravadonSnapshotSchema& snapshot, const TournamentData& tournament, bool withResults)
{
    for (const Ref<BattleStatisticsData>& played : tournament.Battles)
    {
        const auto battle = New<BattleSchema>();
        battle->RoundNumber = played->NumberOfCurrentRound;
        battle->Army = ToSchema<ArmySchema>(played->Army.Get());
        battle->FinalBattle = played == tournament.Battles.back();
        if (withResults)
        {
            battle->OpponentId = played->OpponentId;
            battle->BattleResult = ToSchemaBattleResult(played->Result);
        }
        snapshot.Battles.Add(battle);
    }
}

void SetPlacements(BravadonSnapshotSchema& snapshot, const PlayerUserData& player, const TournamentConfig& config)
{
    const TournamentData& tournament = *player.CurrentTournament();
    // The current player never counts as eliminated, and so comes before opponents that were knocked out in the same
    // battle. The numbers of rounds and battles are only needed to compare opponents.
    std::vector<TournamentPlayerPositionData> standings{{.Player = GetTournamentPlayerData(player)}};
    for (const Ref<TournamentOpponentData>& opponent : tournament.Opponents)
    {
        const Ref<BattleData> battle = GetBattleForRound(*opponent, tournament.NumberOfCurrentRound);
        standings.push_back({
            .Player = GetTournamentPlayerData(*opponent, battle->Army),
            .NumberOfCurrentRound = battle->NumberOfCurrentRound,
            .NumberOfLastPlayedBattle = opponent->NumberOfLastPlayedBattle,
            .IsEliminated = battle->Army->Hero->HealthRatio <= 0,
        });
    }
    config.GetTournamentPlayerPositionComparer(/*previousPosition=*/false).Sort(standings);

    int place = 1;
    for (const TournamentPlayerPositionData& standing : standings)
    {
        if (standing.Player.IsCurrentPlayer)
            snapshot.TournamentPlacement = place;
        else
            snapshot.TournamentPlacements[standing.Player.Id] = place;
        ++place;
    }
}

}

Ref<BravadonSnapshotSchema> CreatePlayerSnapshot(
    const PlayerUserData& player, const ApplicationContext& application, const TournamentConfig& config)
{
    const Config::Catalogs& catalogs = application.Catalogs;
    const TournamentData& tournament = *player.CurrentTournament();
    const auto& board = Need(catalogs.ArenasCatalog->GetEntry(tournament.Parameters->ArenaId)).BoardSpecification();
    const auto snapshot = New<BravadonSnapshotSchema>();
    snapshot->DebugSchemaVersion = GetGameSettings(application).SchemaVersion;
    snapshot->CatalogVersion = application.Versions.matchmakingCatalogVersion;
    snapshot->TournamentId = tournament.Id;
    snapshot->TournamentNumber = player.NumberOfTournamentsPlayed();
    snapshot->TournamentMode = config.MatchmakingId();
    snapshot->TournamentEventMode = config.MatchmakingEventId();
    snapshot->BoardWidth = board.Width;
    snapshot->BoardHeight = board.Height;
    snapshot->LeagueId = GetActiveLeague(player, catalogs).backendId;
    SetIdentity(*snapshot, player, *application.Tournament.Social);

    const bool isOfGuilds = config.CatalogEntry.IsOfGuilds();
    const bool withResults = isOfGuilds || config.CatalogEntry.IsRanked();
    SetBattles(*snapshot, tournament, withResults);
    if (withResults)
        SetPlacements(*snapshot, player, config);
    if (isOfGuilds)
        snapshot->TournamentRemainingHealthRatio = player.Army->Hero->HealthRatio;
    return snapshot;
}

}
