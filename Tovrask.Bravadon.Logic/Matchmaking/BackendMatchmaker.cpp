#include "Tovrask.Bravadon.Logic/Matchmaking/BackendMatchmaker.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/MatchmakingRequest.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/ServerStatusInfo.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

namespace
{

// An army without a hero that this version knows is led by the one the player began with.
void LeaveOutUnknownFighters(
    Ref<BravadonMatchingResponseSchema> response, PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    Gate::Pass(response);
    for (const Ref<BravadonSnapshotSchema>& snapshot : response->Snapshots)
    {
        for (const Ref<BattleSchema>& battle : snapshot ? snapshot->Battles : nullptr)
        {
            const Ref<HeroSchema> hero = battle && battle->Army ? battle->Army->Hero : nullptr;
            if (hero && hero->Id.empty())
                hero->Id = Need(GetStartingHero(player, heroes)).id;
        }
    }
}

// What no army can have. The levels of champions are limited already.
struct ArmyLimits
{
    ArmyLimits(const ApplicationContext& application, std::optional<int> customSize)
        : artifacts(*application.Catalogs.ArtifactsCatalog),
          heroLevel(CharacterUpgradePriceList(
              application.Configurations.Get(&BackendConfigs::CdnItemConfigs::HeroUpgradePriceList))
                        .GetMaxLevel()),
          size(std::max(customSize.value_or(0), LeagueIntermediateMilestonesList::GetStartingArmySize()))
    {
        for (const auto& reward : LeagueIntermediateMilestonesList(application.Configurations).GetAllUnlockables())
            if (reward.IsArmySizeReward())
                size = std::max(size, reward.CurrencyAmount);
    }

    const Config::ArtifactsCatalog& artifacts;
    const int heroLevel;
    int size; // without artifacts that enlarge it
};

// A round gives one. Another comes from the pass, and one more where an artifact has changed all others.
int GetMostArtifacts(const BattleData& battle) { return std::max(battle.NumberOfCurrentRound, 1) + 1; }

int LimitArtifacts(const BattleData& battle, const ArmyLimits& limits)
{
    ArmyData& army = *battle.Army;
    int size = limits.size;
    int free = GetMostArtifacts(battle);
    for (const Ref<ArtifactData>& artifact : std::exchange(army.Artifacts, nullptr))
    {
        const int count = std::clamp(artifact->Count, 0, free);
        if (count == 0)
            continue;
        free -= count;
        AddArtifact(army.Artifacts, artifact->Id, count);
        const auto* effect = Need(limits.artifacts.GetEntry(artifact->Id)).effectConfig;
        if (const auto* tent = dynamic_cast<const Config::IncreaseArmyLimitArtifactConfig*>(effect))
            size += tent->armyLimitModifier;
    }
    return size;
}

// A changed game may have stored any army. Whatever is too much goes, so that the battle can be fought and won: to
// refuse the army would keep the player out of the tournament.
void MakePossible(const BattleData& battle, int boardHeight, const ArmyLimits& limits)
{
    ArmyData& army = *battle.Army;
    const auto isInFront = [=](const Ref<PlacedChampionData>& champion)
    { return champion->Position->Y >= boardHeight / 2; };
    const bool standsInFront = isInFront(army.Champions.front());
    KeepOneChampionOnEachTile(army);
    army.Champions.RemoveIf([&](const auto& champion) { return isInFront(champion) != standsInFront; });
    int places = LimitArtifacts(battle, limits);
    army.Champions.RemoveIf([&](const auto&) { return places-- <= 0; });
    army.Hero->Level = std::clamp(army.Hero->Level, 1, limits.heroLevel);
}

Ref<TournamentOpponentData> ToOpponent(const BravadonSnapshotSchema& snapshot, const ArmyLimits& limits)
{
    const auto opponent = FromSchema<TournamentOpponentData>(&snapshot);
    std::ranges::stable_sort(opponent->Battles, {}, [](const auto& battle) { return battle->NumberOfCurrentRound; });
    for (const Ref<BattleData>& battle : opponent->Battles)
        MakePossible(*battle, snapshot.BoardHeight, limits);
    return opponent;
}

}

Task<BaseMatchmaker::Opponents> BackendMatchmaker::MatchmakeInternal(MatchmakingParameters parameters)
{
    const OpponentSnapshotsValidator validator = tournamentConfig.GetOpponentSnapshotValidator();
    const auto request = CreateMatchmakingRequest(currentPlayer, application, tournamentConfig, parameters);
    ApiClient client(clientInfo, true);
    const auto response = co_await client.PostAsync<BravadonMatchingResponseSchema>(
        {.Endpoint = "/rest/apps/fnw/bravadon/v4/snapshot/opponents"}, *request, tokenSource.Token());
    if (!response)
        throw MatchmakingException("Matchmaking response is empty.");
    if (response->ServerStatus)
        HandleServerStatus(*response->ServerStatus);

    LeaveOutUnknownFighters(response, currentPlayer, *application.Catalogs.HeroesCatalog);
    ValidateOpponentSnapshots(response->Snapshots, validator, parameters, clientInfo.Uid, application.Catalogs);
    const ArmyLimits limits(application, parameters.CustomArmySizeLimit);
    Opponents opponents;
    for (const Ref<BravadonSnapshotSchema>& snapshot : response->Snapshots)
        opponents.Add(ToOpponent(*snapshot, limits));
    co_return opponents;
}

void BackendMatchmaker::HandleServerStatus(const ServerStatusInfo& status)
{
    MaintenanceData& maintenance = *currentPlayer.Maintenance;
    if (status.ServerStatus == ServerStatusInfoServerStatus::Maintenance)
    {
        StartMaintenance(maintenance, status.MaintenanceEnd, status.Cooldown);
        throw MatchmakingMaintenanceException("Matchmaking server is under maintenance.");
    }
    if (maintenance.Enabled)
        EndMaintenance(maintenance);
}

}
