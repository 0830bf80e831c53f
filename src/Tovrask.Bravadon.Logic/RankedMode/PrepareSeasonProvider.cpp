#include "Tovrask.Bravadon.Logic/RankedMode/PrepareSeasonProvider.h"

#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace Tovrask::Bravadon::Logic
{

Task<RequestTaskStatus> PrepareSeasonProvider::GetAsync()
{
    try
    {
        co_await client.GetAsync<Networking::PrepareSeasonResponse>({
            .Endpoint = "/rest/apps/fnw/bravadon/v1/rankings/prepare-season",
            .Timeout = TimeSpan::FromSeconds(10),
        });
        co_return RequestTaskStatus::Completed;
    }
    catch (const Networking::ApiRequestException&)
    {
        co_return RequestTaskStatus::Failed;
    }
    catch (const Networking::ApiTimeoutException&)
    {
        co_return RequestTaskStatus::Failed;
    }
}

}
