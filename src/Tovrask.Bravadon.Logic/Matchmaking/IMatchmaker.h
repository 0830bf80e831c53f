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
    int TournamentNumber = 0;   // number of the new tournament; each tournament type is counted separately, from 1
    std::string TournamentType; // the backend's name for this type, such as "classic_ranked"
    std::string CatalogVersion;
    int DebugSchemaVersion = 0;
    int BoardWidth = 0;
    int BoardHeight = 0;
    Ref<Data::ArmyCollectionData> CustomArmyCollection; // borrowed characters; null if the player uses their own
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

// How much stronger opponents should be than the player's progress suggests.
struct CasualPersonalizationResultData
{
    float WinRatePercentage = 0;
    float DefaultDifficulty = 0; // from the league's difficulty curve
    float DifficultyOffset = 0;  // higher if the player wins too often, lower if too rarely
    float FinalDifficulty = 0;
};

// The values that casual opponents were adjusted to.
struct CasualMatchmakingPostProcessingData
{
    CasualPersonalizationResultData Difficulty;
    int CurrentPrestigePoints = 0;
    float ReferencePowerLevel = 0; // the power that is expected for the player's progress
    float CurrentPowerLevel = 0;
};

struct MatchmakingResult
{
    MatchmakingResultStatus Status{};
    std::exception_ptr Exception; // the reason if the search has failed
    List<Ref<Data::TournamentOpponentData>> Opponents;
    std::optional<CasualMatchmakingPostProcessingData> CasualPostProcessing;
};

// Thrown if an answer or one of its opponents cannot be used.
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
