#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentPlayerPositionComparer.h"

namespace Tovrask::Bravadon::Config
{
struct GameModeViewConfig;
struct TournamentCatalogEntry;
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentData;
struct TournamentModifierData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Simulation
{
struct GameModeSpecification;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class BattleRewardList;
class IBattleDamageProvider;
class IMatchmaker;
class IOpponentFinder;
class IOpponentMatchesSimulator;
class UserContext;

// The rules of one kind of tournament.
class TournamentConfig
{
public:
    struct Surroundings
    {
        const UserContext& User;
        const Config::Catalogs& Catalogs;
        const ApplicationConfigurations& Configurations;
    };

    // If the parameters are null, those of the current tournament are used.
    TournamentConfig(const Surroundings& surroundings, const Config::TournamentCatalogEntry& entry,
        Ref<Data::TournamentParametersData> parameters);
    virtual ~TournamentConfig();

    const Config::TournamentCatalogEntry& CatalogEntry; // the settings from the catalog

    // The tournament's own parameters take precedence over the catalog entry.
    std::string MatchmakingId() const;
    std::string MatchmakingEventId() const; // Empty outside of events.
    bool SendSnapshot() const;
    std::string TournamentTitleKey() const;
    std::string TournamentRewardId() const;
    bool IsRewardEnabled(std::string_view id) const;
    List<Ref<Data::TournamentModifierData>> GetTournamentModifiers() const;
    BattleRewardList GetBattleRewardsList() const;

    std::string GetDefaultArenaId() const; // the arena of the player's league, or its replacement in this mode
    std::string GetTournamentTooltipDescriptionText() const;
    std::string GetQuitHeaderKey() const; // the question whether the player wants to leave the tournament
    std::string GetQuitDescriptionKey() const;
    bool ShowDamage(bool playerWon) const; // whether the damage to the loser's hero is shown
    const Simulation::GameModeSpecification& GameModeSystemSpecificationConfig() const;
    const Config::GameModeViewConfig& ViewConfig() const; // the pictures and music of the mode

    // These rules differ between the kinds of tournaments.
    virtual bool IsSingleBattle() const { return false; }
    virtual bool IsBestOfX() const { return false; }
    virtual bool SkipBattleRewards(bool playerWon) const;
    virtual bool ShowMatchPoint() const { return false; } // true if the next battle may decide a duel
    virtual int GetNextRoundNumber() const;
    // throws if the game generates no opponents for this kind of tournament
    virtual std::unique_ptr<IMatchmaker> GetLocalMatchmaker() const;
    // throws if the backend has no opponents for this kind of tournament
    virtual OpponentSnapshotsValidator GetOpponentSnapshotValidator() const;
    virtual PlayerSnapshotValidator GetPlayerSnapshotValidator() const { return nullptr; } // null: sends no snapshot
    virtual std::unique_ptr<IOpponentFinder> GetOpponentFinder() const;
    virtual std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const = 0;
    virtual std::unique_ptr<IOpponentMatchesSimulator> GetOpponentMatchesSimulator() const;
    virtual TournamentPlayerPositionComparer GetTournamentPlayerPositionComparer(bool previousPosition) const;

protected:
    const Data::PlayerUserData& Player() const;
    Ref<Data::TournamentData> CurrentTournament() const;
    Ref<Data::TournamentParametersData> Parameters() const; // default values if there are no parameters

    const Surroundings surroundings;

private:
    const Ref<Data::TournamentParametersData> ownParameters;
};

// Finds the rules of a tournament.
class TournamentConfigurationProvider
{
public:
    explicit TournamentConfigurationProvider(const TournamentConfig::Surroundings& surroundings)
        : surroundings(surroundings)
    {
    }

    std::unique_ptr<TournamentConfig> GetCurrentConfig() const; // outside a tournament, the rules of the selected type
    std::unique_ptr<TournamentConfig> GetConfig(const Data::TournamentData& tournament) const;
    std::unique_ptr<TournamentConfig> GetConfig(
        std::string_view tournamentType, Ref<Data::TournamentParametersData> parameters) const;

private:
    const TournamentConfig::Surroundings surroundings;
};

}
