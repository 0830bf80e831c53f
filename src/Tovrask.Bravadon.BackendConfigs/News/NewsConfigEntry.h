#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

enum class BackendRewardFilter;
enum class BackendRewardType;

struct NewsConfigEntry : Record
{
    std::string BaseUrl;
    int DefaultVisibleNews = 0;
    int MetadataFetchTimeout = 0; // Seconds.
    bool EnabledLocalization = false;
    bool EnablePreload = false;
    int MinimumMemoryToPreload = 0; // Megabytes.
    RECORD_TYPE
};

struct NewsRewardConfig : Record
{
    BackendRewardType Type{};
    BackendRewardFilter Filter{};
    std::string Id;
    int Amount = 0;
    RECORD_TYPE
};

// The rewards that a news page can grant.
struct NewsRewardsConfig : Record
{
    std::string RewardId;
    List<Ref<NewsRewardConfig>> RewardsConfigs;
    RECORD_TYPE
};

}
