#pragma once

#include "Base/Record.h"
#include "Base/Task.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Logic
{
struct MatchmakingParameters
{
    int TournamentNumber = 0; // That of its type which is about to start, from 1.
};

enum class MatchmakingResultStatus
{
    Completed,
    Canceled,
    FailedMatchmaking,
};

struct MatchmakingResult
{
    MatchmakingResultStatus Status{};
    std::exception_ptr Exception; // Why it failed.
    List<Ref<Data::TournamentOpponentData>> Opponents;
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
