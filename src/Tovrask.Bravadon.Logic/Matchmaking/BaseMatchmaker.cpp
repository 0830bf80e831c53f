#include "Tovrask.Bravadon.Logic/Matchmaking/BaseMatchmaker.h"

#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

Task<MatchmakingResult> BaseMatchmaker::Matchmake(MatchmakingParameters parameters)
{
    using Status = MatchmakingResultStatus;
    try
    {
        co_return MatchmakingResult{.Opponents = co_await MatchmakeInternal(std::move(parameters))};
    }
    catch (const CanceledException&)
    {
        co_return MatchmakingResult{.Status = Status::Canceled};
    }
    catch (const MatchmakingException&)
    {
        co_return MatchmakingResult{.Status = Status::FailedMatchmaking, .Exception = std::current_exception()};
    }
    catch (const MatchmakingMaintenanceException&)
    {
        co_return MatchmakingResult{.Status = Status::FailedMaintenance, .Exception = std::current_exception()};
    }
    catch (const MatchmakingNotEnoughOpponentsException&)
    {
        co_return MatchmakingResult{.Status = Status::FailedNotEnoughOpponents, .Exception = std::current_exception()};
    }
    catch (const Networking::ApiRequestException&)
    {
        co_return MatchmakingResult{.Status = Status::FailedRequest, .Exception = std::current_exception()};
    }
    catch (const Networking::ApiTimeoutException&)
    {
        co_return MatchmakingResult{.Status = Status::FailedTimeout, .Exception = std::current_exception()};
    }
}

}
