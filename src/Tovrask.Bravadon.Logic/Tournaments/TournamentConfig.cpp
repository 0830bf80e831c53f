#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

#include "Base/RecordMapper.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/LocalMatchmakers.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentFinders.h"
#include "Tovrask.Bravadon.Logic/Tournaments/OpponentMatches.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::TournamentCatalogEntry;

namespace
{

// Players are eliminated when their hero has no health left. The last remaining player wins.
class ClassicTournamentConfig : public TournamentConfig
{
public:
    using TournamentConfig::TournamentConfig;

    std::unique_ptr<IMatchmaker> GetLocalMatchmaker() const override
    {
        if (CatalogEntry.IsOfGuilds())
            return std::make_unique<ClassicGuildLocalMatchmaker>(surroundings.Catalogs);
        return std::make_unique<ClassicLocalMatchmaker>(
            Player(), surroundings.Catalogs, GetBattleRewardsList(), CatalogEntry.IsRanked());
    }

    OpponentSnapshotsValidator GetOpponentSnapshotValidator() const override
    {
        return CatalogEntry.IsRanked() ? ValidateClassicRankedOpponents : ValidateClassicOpponents;
    }

    PlayerSnapshotValidator GetPlayerSnapshotValidator() const override { return IsClassicSnapshotValid; }

    std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const override
    {
        return std::make_unique<ClassicBattleDamageProvider>(*surroundings.Catalogs.ArtifactsCatalog);
    }

    std::unique_ptr<IOpponentMatchesSimulator> GetOpponentMatchesSimulator() const override
    {
        const Ref<TournamentData> tournament = CurrentTournament();
        std::unique_ptr<IOpponentMatchSimulator> matchSimulator = std::make_unique<RiggedOpponentMatchSimulator>();
        // Only ranked tournaments and tournaments of guilds simulate whole battles, which takes longer.
        if (CatalogEntry.IsRanked() || CatalogEntry.IsOfGuilds())
            matchSimulator = std::make_unique<ClassicOpponentMatchSimulator>(*tournament,
                Config::GetAllSpecifications(surroundings.Catalogs, surroundings.Configurations.BattleSpecification));
        return std::make_unique<ClassicOpponentMatchesSimulator>(
            tournament, GetBattleDamageProvider(), std::move(matchSimulator));
    }

    // Among players with equal health, the current player comes first, but not during the tutorial.
    TournamentPlayerPositionComparer GetTournamentPlayerPositionComparer(bool previousPosition) const override
    {
        return {.SortByPreviousHealth = previousPosition,
            .SortCurrentPlayerOnTop = Player().Onboarding->IsInitialTutorialDone()};
    }
};

// The player meets one opponent after the other. A battle that was not won is fought again.
class GauntletTournamentConfig : public TournamentConfig
{
public:
    using TournamentConfig::TournamentConfig;

    bool SkipBattleRewards(bool playerWon) const override
    {
        return !playerWon || TournamentConfig::SkipBattleRewards(playerWon);
    }

    int GetNextRoundNumber() const override
    {
        const TournamentData& tournament = *CurrentTournament();
        return tournament.NumberOfCurrentRound + (WasLastBattleLost(tournament) ? 0 : 1);
    }

    std::unique_ptr<IMatchmaker> GetLocalMatchmaker() const override
    {
        return std::make_unique<GauntletLocalMatchmaker>(Player(), surroundings.Catalogs, GetBattleRewardsList());
    }

    OpponentSnapshotsValidator GetOpponentSnapshotValidator() const override { return ValidateGauntletOpponents; }
    PlayerSnapshotValidator GetPlayerSnapshotValidator() const override { return IsGauntletSnapshotValid; }

    std::unique_ptr<IOpponentFinder> GetOpponentFinder() const override
    {
        return std::make_unique<GauntletOpponentFinder>(CurrentTournament());
    }

    std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const override
    {
        // If NumberOfRounds is set, it is the number of defeats that eliminate the player.
        std::unique_ptr<IBattleDamageProvider> playerDamageProvider;
        if (const std::optional<int> lives = Parameters()->NumberOfRounds)
            playerDamageProvider = std::make_unique<LivesBattleDamageProvider>(*lives);
        else
            playerDamageProvider =
                std::make_unique<ClassicBattleDamageProvider>(*surroundings.Catalogs.ArtifactsCatalog);
        return std::make_unique<GauntletBattleDamageProvider>(std::move(playerDamageProvider));
    }

    TournamentPlayerPositionComparer GetTournamentPlayerPositionComparer(bool previousPosition) const override
    {
        return {
            .SortByPreviousHealth = previousPosition, .SortCurrentPlayerOnTop = false, .SortOpponentsByRound = true};
    }
};

class SingleBattleTournamentConfig : public TournamentConfig
{
public:
    using TournamentConfig::TournamentConfig;

    bool IsSingleBattle() const override { return true; }

    std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const override
    {
        return std::make_unique<SingleBattleBattleDamageProvider>();
    }
};

// The number of lives of each side is the number of victories that the other side needs.
class BestOfXTournamentConfig : public TournamentConfig
{
public:
    using TournamentConfig::TournamentConfig;

    bool IsBestOfX() const override { return true; }

    bool ShowMatchPoint() const override
    {
        const BattleResults results = GetBattleResults(*CurrentTournament());
        const int oneVictoryShort = NeededVictories() - 1;
        return results.NumberOfWins == oneVictoryShort || results.NumberOfLosses == oneVictoryShort;
    }

    std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const override
    {
        return std::make_unique<LivesBattleDamageProvider>(NeededVictories());
    }

private:
    int NeededVictories() const
    {
        const std::optional<int> rounds = Parameters()->NumberOfRounds;
        if (!rounds)
            throw ArgumentNullException("NumberOfRounds",
                "Value is required to be set in tournament parameters for best out of X tournament type.");
        return *rounds;
    }
};

}

TournamentConfig::TournamentConfig(
    const Surroundings& surroundings, const TournamentCatalogEntry& entry, Ref<TournamentParametersData> parameters)
    : CatalogEntry(entry), surroundings(surroundings), ownParameters(std::move(parameters))
{
}

TournamentConfig::~TournamentConfig() = default;

const PlayerUserData& TournamentConfig::Player() const { return *surroundings.User.CurrentPlayer(); }

Ref<TournamentData> TournamentConfig::CurrentTournament() const { return Player().CurrentTournament(); }

Ref<TournamentParametersData> TournamentConfig::Parameters() const
{
    if (ownParameters)
        return ownParameters;
    const Ref<TournamentData> tournament = CurrentTournament();
    return tournament && tournament->Parameters ? tournament->Parameters : New<TournamentParametersData>();
}

std::string TournamentConfig::MatchmakingId() const
{
    const auto matchmaking = Parameters()->MatchmakingParameters;
    return matchmaking && !matchmaking->BackendId.empty() ? matchmaking->BackendId : CatalogEntry.matchmakingId;
}

std::string TournamentConfig::MatchmakingEventId() const
{
    const auto matchmaking = Parameters()->MatchmakingParameters;
    return matchmaking ? matchmaking->BackendEventId : "";
}

bool TournamentConfig::SendSnapshot() const
{
    const auto matchmaking = Parameters()->MatchmakingParameters;
    return matchmaking && matchmaking->SendSnapshot ? *matchmaking->SendSnapshot : CatalogEntry.sendSnapshot;
}

std::string TournamentConfig::TournamentTitleKey() const
{
    const std::string own = Parameters()->TournamentTitleKey;
    return own.empty() ? CatalogEntry.tournamentTitleKey : own;
}

std::string TournamentConfig::TournamentRewardId() const
{
    const std::string own = Parameters()->TournamentRewardId;
    return own.empty() ? CatalogEntry.tournamentRewardId : own;
}

bool TournamentConfig::IsRewardEnabled(std::string_view id) const
{
    const auto parameters = Parameters();
    for (const Ref<TournamentRewardParameterData>& reward : parameters->RewardParameters)
        if (reward->Id == id)
            return reward->Enabled;
    return true; // Without a parameter, a reward is enabled.
}

// Returns a new list, so that changes to it do not affect the tournament.
List<Ref<TournamentModifierData>> TournamentConfig::GetTournamentModifiers() const
{
    const auto modifiers = Parameters()->Modifiers;
    return {modifiers.begin(), modifiers.end()};
}

BattleRewardList TournamentConfig::GetBattleRewardsList() const
{
    const auto ownRewards = Parameters()->OverridenBattleRewards;
    if (!ownRewards)
        return surroundings.Configurations.GetBattleRewardList(Player());

    List<Ref<BackendConfigs::BattleRewardRow>> rows;
    for (const Ref<BattleRewardData>& reward : ownRewards)
        rows.Add(RecordMapper().Map<BackendConfigs::BattleRewardRow>(reward.Get()));
    return BattleRewardList(rows);
}

std::string TournamentConfig::GetDefaultArenaId() const
{
    const std::string& arena = Need(GetActiveLeague(Player(), surroundings.Catalogs).arena).id;
    return CatalogEntry.TryGetArenaOverride(arena).value_or(arena);
}

std::string TournamentConfig::GetTournamentTooltipDescriptionText() const
{
    const auto& parameters = CatalogEntry.tournamentTooltipDescriptionLocalizationParameters;
    const std::vector<FormatArgument> values(parameters.begin(), parameters.end());
    return Localizer::Instance().GetFilledText(CatalogEntry.tournamentTooltipDescriptionKey, values);
}

std::string TournamentConfig::GetQuitHeaderKey() const
{
    return CatalogEntry.quitTournamentTitleKey.empty() ? "social_forfeit_title" : CatalogEntry.quitTournamentTitleKey;
}

std::string TournamentConfig::GetQuitDescriptionKey() const
{
    return CatalogEntry.quitTournamentTextKey.empty()
               ? "cancel_tournament.are_you_sure"
               : CatalogEntry.quitTournamentTextKey;
}

bool TournamentConfig::ShowDamage(bool playerWon) const
{
    return playerWon ? CatalogEntry.showEnemyHealth : CatalogEntry.showPlayerHealth;
}

const Simulation::GameModeSpecification& TournamentConfig::GameModeSystemSpecificationConfig() const
{
    return Need(Need(CatalogEntry.gameModeSystem).gameModeSpecificationConfig);
}

const Config::GameModeViewConfig& TournamentConfig::ViewConfig() const
{
    return Need(CatalogEntry.tournamentViewConfig);
}

bool TournamentConfig::SkipBattleRewards(bool) const { return CatalogEntry.skipRoundRewards; }

int TournamentConfig::GetNextRoundNumber() const { return CurrentTournament()->NumberOfCurrentRound + 1; }

std::unique_ptr<IMatchmaker> TournamentConfig::GetLocalMatchmaker() const
{
    throw NotImplementedException("No opponents are generated for tournaments like " + CatalogEntry.id + ".");
}

OpponentSnapshotsValidator TournamentConfig::GetOpponentSnapshotValidator() const
{
    throw NotImplementedException("The backend has no opponents for tournaments like " + CatalogEntry.id + ".");
}

std::unique_ptr<IOpponentFinder> TournamentConfig::GetOpponentFinder() const
{
    return std::make_unique<ClassicOpponentFinder>(
        CurrentTournament(), surroundings.Configurations.TournamentBalancingConfig()->battleTargetWinRate);
}

std::unique_ptr<IOpponentMatchesSimulator> TournamentConfig::GetOpponentMatchesSimulator() const
{
    return std::make_unique<SkipOpponentMatchesSimulator>();
}

TournamentPlayerPositionComparer TournamentConfig::GetTournamentPlayerPositionComparer(bool previousPosition) const
{
    return {.SortByPreviousHealth = previousPosition};
}

std::unique_ptr<TournamentConfig> TournamentConfigurationProvider::GetCurrentConfig() const
{
    return GetConfig(surroundings.User.CurrentPlayer()->TournamentTypeId(), nullptr);
}

std::unique_ptr<TournamentConfig> TournamentConfigurationProvider::GetConfig(const TournamentData& tournament) const
{
    return GetConfig(tournament.Parameters->TournamentTypeId, tournament.Parameters);
}

std::unique_ptr<TournamentConfig> TournamentConfigurationProvider::GetConfig(
    std::string_view tournamentType, Ref<TournamentParametersData> parameters) const
{
    const TournamentCatalogEntry& entry = Need(surroundings.Catalogs.TournamentsCatalog->GetEntry(tournamentType));
    switch (entry.tournamentLogicType)
    {
    case Config::TournamentLogicType::Classic:
        return std::make_unique<ClassicTournamentConfig>(surroundings, entry, std::move(parameters));
    case Config::TournamentLogicType::Gauntlet:
        return std::make_unique<GauntletTournamentConfig>(surroundings, entry, std::move(parameters));
    case Config::TournamentLogicType::SingleBattle:
        return std::make_unique<SingleBattleTournamentConfig>(surroundings, entry, std::move(parameters));
    case Config::TournamentLogicType::BestOfX:
        return std::make_unique<BestOfXTournamentConfig>(surroundings, entry, std::move(parameters));
    }
    throw ArgumentOutOfRangeException("tournamentLogicType", entry.id);
}

}
