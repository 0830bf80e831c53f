#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Bravadon.Networking/Schema/HallOfFameSchema.h"

namespace Tovrask::Bravadon::Logic
{

template<class Schema>
struct HallOfFameResult
{
    RequestTaskStatus Status = RequestTaskStatus::Failed;
    Ref<Schema> HallOfFameData; // null if the request failed
};

using RankedHallOfFameResult = HallOfFameResult<Networking::RankedHallOfFameResponseSchema>;
using GuildsHallOfFameResult = HallOfFameResult<Networking::GuildsHallOfFameResponseSchema>;

// Fetches the winners of past seasons. Each list is cached after its first arrival.
class HallOfFameProvider : public TaskOwner
{
public:
    explicit HallOfFameProvider(std::function<Networking::ApiClientInfo()> getClientInfo)
        : getClientInfo(std::move(getClientInfo))
    {
    }

    std::optional<Logic::RankedHallOfFameResult> RankedHallOfFameResult;
    std::optional<GuildsHallOfFameResult> GuildHallOfFameData;

    Task<Logic::RankedHallOfFameResult> FetchRankedHallOfFame();
    Task<GuildsHallOfFameResult> FetchGuildsHallOfFame();

private:
    template<class Schema>
    Task<HallOfFameResult<Schema>> Fetch(std::string list, std::optional<HallOfFameResult<Schema>>* kept);

    const std::function<Networking::ApiClientInfo()> getClientInfo;
};

}
