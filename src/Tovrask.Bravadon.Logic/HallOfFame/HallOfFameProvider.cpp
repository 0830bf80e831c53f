#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

template<class Schema>
Task<HallOfFameResult<Schema>> HallOfFameProvider::Fetch(
    std::string list, std::optional<HallOfFameResult<Schema>>* kept)
{
    if (*kept)
        co_return **kept;

    ApiClient client(getClientInfo(), true);
    try
    {
        const Ref<Schema> answer = co_await client.GetAsync<Schema>(
            {.Endpoint = "/rest/apps/fnw/bravadon/v1/hallOfFame/" + list, .Timeout = TimeSpan::FromSeconds(10)});
        if (!answer)
            throw ApiRequestException("Hall of fame response is null.");
        *kept = HallOfFameResult<Schema>{RequestTaskStatus::Completed, answer};
        co_return **kept;
    }
    catch (const ApiRequestException&)
    {
    }
    catch (const ApiTimeoutException&)
    {
    }
    co_return HallOfFameResult<Schema>{.Status = RequestTaskStatus::Failed};
}

Task<RankedHallOfFameResult> HallOfFameProvider::FetchRankedHallOfFame()
{
    return Fetch("ranked", &RankedHallOfFameResult);
}

Task<GuildsHallOfFameResult> HallOfFameProvider::FetchGuildsHallOfFame()
{
    return Fetch("guild", &GuildHallOfFameData);
}

}
