#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

constexpr int CacheMinutes = 10;

List<Ref<LeaderboardBackendUserEntry>> MockBoard(int amount, int startingTrophies, const Config::Catalogs& catalogs)
{
    constexpr int TrophiesBetweenPlaces = 50;
    FixedPoint::Random avatarRandom(/*seed=*/0); // The avatars and frames are always the same.
    auto board = List<Ref<LeaderboardBackendUserEntry>>::New();
    for (int index = 0; index < amount; index++)
    {
        const auto entry = New<LeaderboardBackendUserEntry>();
        entry->Id = entry->Name = Format("Player{0}", Random::Range(0, 9999));
        entry->Position = index + 1;
        entry->AvatarId = DrawAny(catalogs.AvatarsCatalog->entries, avatarRandom)->id;
        entry->FrameId = DrawAny(catalogs.AvatarFramesCatalog->entries, avatarRandom)->id;
        entry->Trophies = (amount - index) * TrophiesBetweenPlaces + startingTrophies;
        entry->WinRate = static_cast<float>(Random::Range(95, 101));
        entry->GuildName = "Test Guild";
        board.Add(entry);
    }
    return board;
}

}

Task<Ref<LeaderboardBackendData>> RankedLeaderboardDataProvider::GetAsync()
{
    ApiClient client(getClientInfo(), /*useGzipCompressionForRequests=*/true);
    co_return co_await client.GetAsync<LeaderboardBackendData>(
        {.Endpoint = "/rest/apps/fnw/bravadon/v1/rankings", .Timeout = TimeSpan::FromSeconds(10)});
}

Task<Ref<LeaderboardBackendData>> CachedRankedLeaderboardDataProvider::GetAsync()
{
    const TimeSpan age = DateTime::UtcNow() - lastRequestTime; // Negative when the clock was set back.
    if (cachedData && age >= TimeSpan() && age <= TimeSpan::FromMinutes(CacheMinutes))
        co_return cachedData;

    cachedData = co_await BaseProvider->GetAsync();
    lastRequestTime = DateTime::UtcNow();
    co_return cachedData;
}

MockedRankedLeaderboardDataProvider::MockedRankedLeaderboardDataProvider(int amount, const Config::Catalogs& catalogs)
    : Amount(amount), mockBackendData(New<LeaderboardBackendData>())
{
    mockBackendData->Seasonal = New<SeasonLeaderboardBackendData>();
    mockBackendData->Seasonal->Id = "Mock";
    mockBackendData->Seasonal->GlobalLeaderboard = MockBoard(amount, /*startingTrophies=*/60'000, catalogs);
    mockBackendData->Seasonal->LocalLeaderboard = MockBoard(amount, /*startingTrophies=*/51'000, catalogs);
}

Task<Ref<LeaderboardBackendData>> MockedRankedLeaderboardDataProvider::GetAsync()
{
    co_await Delay(TimeSpan::FromMilliseconds(Random::Range(500, 1500)));
    co_return mockBackendData;
}

}
