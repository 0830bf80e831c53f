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

    // Without parameters it follows those of the current tournament.
    TournamentConfig(const Surroundings& surroundings, const Config::TournamentCatalogEntry& entry,
        Ref<Data::TournamentParametersData> parameters);
    virtual ~TournamentConfig();

    const Config::TournamentCatalogEntry& CatalogEntry; // What authors say.

    // A tournament's own parameters go before what authors say.
    std::string MatchmakingId() const;
    std::string MatchmakingEventId() const; // Empty outside of events.
    bool SendSnapshot() const;
    std::string TournamentTitleKey() const;
    std::string TournamentRewardId() const;
    bool IsRewardEnabled(std::string_view id) const;
    List<Ref<Data::TournamentModifierData>> GetTournamentModifiers() const;
    BattleRewardList GetBattleRewardsList() const;

    std::string GetDefaultArenaId() const; // That of the player's league, or the mode's in its place.
    std::string GetTournamentTooltipDescriptionText() const;
    std::string GetQuitHeaderKey() const; // Asks whether the player wants to leave it.
    std::string GetQuitDescriptionKey() const;
    bool ShowDamage(bool playerWon) const; // That the loser's hero took.
    const Simulation::GameModeSpecification& GameModeSystemSpecificationConfig() const;
    const Config::GameModeViewConfig& ViewConfig() const; // Its pictures and music.

    // What differs between the sets of rules.
    virtual bool IsSingleBattle() const { return false; }
    virtual bool IsBestOfX() const { return false; }
    virtual bool SkipBattleRewards(bool playerWon) const;
    virtual bool ShowMatchPoint() const { return false; } // The next battle may decide the tournament.
    virtual int GetNextRoundNumber() const;
    virtual std::unique_ptr<IMatchmaker> GetLocalMatchmaker() const; // Throws where opponents come from elsewhere.
    virtual OpponentSnapshotsValidator GetOpponentSnapshotValidator() const;               // Throws there, too.
    virtual PlayerSnapshotValidator GetPlayerSnapshotValidator() const { return nullptr; } // Null: none is sent.
    virtual std::unique_ptr<IOpponentFinder> GetOpponentFinder() const;
    virtual std::unique_ptr<IBattleDamageProvider> GetBattleDamageProvider() const = 0;
    virtual std::unique_ptr<IOpponentMatchesSimulator> GetOpponentMatchesSimulator() const;
    virtual TournamentPlayerPositionComparer GetTournamentPlayerPositionComparer(bool previousPosition) const;

protected:
    const Data::PlayerUserData& Player() const;
    Ref<Data::TournamentData> CurrentTournament() const;
    Ref<Data::TournamentParametersData> Parameters() const; // New ones outside a tournament.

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

    std::unique_ptr<TournamentConfig> GetCurrentConfig() const; // Outside a tournament, of the next one.
    std::unique_ptr<TournamentConfig> GetConfig(const Data::TournamentData& tournament) const;
    std::unique_ptr<TournamentConfig> GetConfig(
        std::string_view tournamentType, Ref<Data::TournamentParametersData> parameters) const;

private:
    const TournamentConfig::Surroundings surroundings;
};

}
