#include "Tovrask.Bravadon.Logic/Matchmaking/BaseMatchmaker.h"

#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

Task<MatchmakingResult> BaseMatchmaker::Matchmake(MatchmakingParameters parameters)
{
    using Status = MatchmakingResultStatus;
    const auto failure = [](Status status)
    { return MatchmakingResult{.Status = status, .Exception = std::current_exception()}; };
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
        co_return failure(Status::FailedMatchmaking);
    }
    catch (const MatchmakingMaintenanceException&)
    {
        co_return failure(Status::FailedMaintenance);
    }
    catch (const MatchmakingNotEnoughOpponentsException&)
    {
        co_return failure(Status::FailedNotEnoughOpponents);
    }
    catch (const Networking::ApiRequestException&)
    {
        co_return failure(Status::FailedRequest);
    }
    catch (const Networking::ApiTimeoutException&)
    {
        co_return failure(Status::FailedTimeout);
    }
}

}
