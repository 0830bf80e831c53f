#pragma once

#include "Base/Record.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Logic
{

struct MatchmakingParameters
{
    int TournamentNumber = 0;   // That of its type which is about to start, from 1.
    std::string TournamentType; // As the backend calls it: "classic_ranked".
    std::string CatalogVersion;
    int DebugSchemaVersion = 0;
    int BoardWidth = 0;
    int BoardHeight = 0;
    Ref<Data::ArmyCollectionData> CustomArmyCollection; // Lent for the tournament. Null: the player's own.
    std::optional<int> CustomArmySizeLimit;
    bool AllowChampionDuplication = false;
    bool MirrorOpponentFormation = false;
};

enum class MatchmakingType
{
    Local,
    Backend,
};

enum class MatchmakingResultStatus
{
    Completed,
    Canceled,
    FailedMatchmaking,
    FailedRequest,
    FailedTimeout,
    FailedNotEnoughOpponents,
    FailedMaintenance,
};

// By how much opponents are to be stronger than expected of the player's progress.
struct CasualPersonalizationResultData
{
    float WinRatePercentage = 0;
    float DefaultDifficulty = 0; // The league's curve.
    float DifficultyOffset = 0;  // More for who wins too often, less for who wins too seldom.
    float FinalDifficulty = 0;
};

// What casual opponents were fitted to.
struct CasualMatchmakingPostProcessingData
{
    CasualPersonalizationResultData Difficulty;
    int CurrentPrestigePoints = 0;
    float ReferencePowerLevel = 0; // Expected of the player's progress.
    float CurrentPowerLevel = 0;
};

struct MatchmakingResult
{
    MatchmakingResultStatus Status{};
    std::exception_ptr Exception; // Why it failed.
    List<Ref<Data::TournamentOpponentData>> Opponents;
    std::optional<CasualMatchmakingPostProcessingData> CasualPostProcessing;
};

// An answer or one of its opponents cannot be used.
struct MatchmakingException : Exception
{
    using Exception::Exception;
};

struct MatchmakingMaintenanceException : Exception
{
    using Exception::Exception;
};

struct MatchmakingNotEnoughOpponentsException : Exception
{
    using Exception::Exception;
};

// Looks for the opponents of one tournament.
class IMatchmaker
{
public:
    virtual ~IMatchmaker() = default;

    virtual Task<MatchmakingResult> Matchmake(MatchmakingParameters parameters) = 0;
    virtual void Cancel() = 0;
};

}
