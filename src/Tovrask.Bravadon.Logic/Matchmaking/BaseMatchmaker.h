#pragma once

#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"

namespace Tovrask::Bravadon::Logic
{

// A matchmaker that converts all expected exceptions to a status.
class BaseMatchmaker : public IMatchmaker, public TaskOwner
{
public:
    Task<MatchmakingResult> Matchmake(MatchmakingParameters parameters) final;
    void Cancel() final { tokenSource.Cancel(); }
    virtual std::string_view Type() const = 0;

protected:
    using Opponents = List<Ref<Data::TournamentOpponentData>>;

    virtual Task<Opponents> MatchmakeInternal(MatchmakingParameters parameters) = 0;

    CancellationSource tokenSource;
};

}
