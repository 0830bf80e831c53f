#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"
#include "Tovrask.Bravadon.Networking/Schema/LeaderboardSchema.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class IRankedLeaderboardDataProvider
{
public:
    virtual ~IRankedLeaderboardDataProvider() = default;

    virtual Task<Ref<Networking::LeaderboardBackendData>> GetAsync() = 0; // throws the same exceptions as ApiClient
};

class RankedLeaderboardDataProvider : public IRankedLeaderboardDataProvider, public TaskOwner
{
public:
    explicit RankedLeaderboardDataProvider(std::function<Networking::ApiClientInfo()> getClientInfo)
        : getClientInfo(std::move(getClientInfo))
    {
    }

    Task<Ref<Networking::LeaderboardBackendData>> GetAsync() override;

private:
    const std::function<Networking::ApiClientInfo()> getClientInfo;
};

// Caches the leaderboards for ten minutes.
class CachedRankedLeaderboardDataProvider : public IRankedLeaderboardDataProvider, public TaskOwner
{
public:
    explicit CachedRankedLeaderboardDataProvider(std::unique_ptr<IRankedLeaderboardDataProvider> baseProvider)
        : BaseProvider(std::move(baseProvider))
    {
    }
    ~CachedRankedLeaderboardDataProvider() override { EndTasks(); }

    std::unique_ptr<IRankedLeaderboardDataProvider> BaseProvider; // can be replaced by a mock for development

    Task<Ref<Networking::LeaderboardBackendData>> GetAsync() override;
    void ClearCache() { cachedData = nullptr; }

private:
    Ref<Networking::LeaderboardBackendData> cachedData;
    DateTime lastRequestTime;
};

// For development: returns invented leaderboards of any length.
class MockedRankedLeaderboardDataProvider : public IRankedLeaderboardDataProvider, public TaskOwner
{
public:
    MockedRankedLeaderboardDataProvider(int amount, const Config::Catalogs& catalogs);

    const int Amount;

    Task<Ref<Networking::LeaderboardBackendData>> GetAsync() override;
    const Ref<Networking::LeaderboardBackendData>& GetData() const { return mockBackendData; }

private:
    const Ref<Networking::LeaderboardBackendData> mockBackendData;
};

}
