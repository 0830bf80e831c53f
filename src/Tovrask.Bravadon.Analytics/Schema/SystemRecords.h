/*
 * Defines flat data structs for sessions, the device, loading times and news, each directly on
 * Record. Only CumulativeCountData and NewsScreenData refer to other records, which is why
 * ProfileData and NewsItemData are declared ahead. Counts, times and flags start at 0 or false, so
 * an unset value looks the same as a measured zero.
 */
#pragma once

#include "Base/Record.h"

// The data of analytics events about the start, sessions and the news.
namespace Tovrask::Bravadon::Analytics::Schema
{

struct NewsItemData;
struct ProfileData;

struct CumulativeCountData : Record
{
    int TotalSessionTime = 0;
    int DaysSinceInstall = 0;
    int ActiveDaysSinceInstall = 0;
    int ActiveDaysSinceRestore = 0;
    int NChampion = 0;
    std::string BattlePassState;
    Ref<ProfileData> Profile;
    RECORD_TYPE
};

struct ProfileData : Record
{
    std::string Name;
    std::string Flag;
    RECORD_TYPE
};

struct DeviceInfo : Record
{
    std::string DeviceModel;
    std::string OperatingSystem;
    std::string ProcessorType;
    int ProcessorCount = 0;
    int ProcessorFrequency = 0; // in MHz; SystemMemorySize is in MB
    int SystemMemorySize = 0;
    std::string GraphicsDeviceName;
    std::string GraphicsDeviceVersion;
    int GraphicsMemorySize = 0;
    bool GraphicsMultiThreaded = false;
    int GraphicsShaderLevel = 0;
    int MaximumTextureSize = 0;
    bool SupportsInstancing = false;
    std::string GraphicsDeviceType;
    RECORD_TYPE
};

struct StartupLoadTimes : Record
{
    // The times are 64-bit, while ShaderVariantCount is an int because it counts variants and is
    // no time.
    int64_t ShadersWarmupTime = 0;
    int ShaderVariantCount = 0;
    int64_t NewsLoadingTime = 0;
    int64_t SelectedLanguageLoadingTime = 0;
    int64_t FontAtlasGenerationTime = 0;
    int64_t AppContextLoadingTime = 0;
    int64_t RankLoadingTotalTime = 0;
    int64_t UserStateSendingTotalTime = 0;
    int64_t GridLoadTime = 0;
    int64_t InitLoadTime = 0;
    int64_t CdnLoadTime = 0;
    RECORD_TYPE
};

struct NewsMetadataMetricsData : Record
{
    // The three flags are independent and all start false; nothing in the struct stops two from
    // being set together.
    bool SuccessfulFetch = false;
    bool Timeout = false;
    bool NoInternet = false;
    RECORD_TYPE
};

struct NewsScreenData : Record
{
    // Promos and news share one item type, so the list tells them apart.
    List<Ref<NewsItemData>> Promos;
    List<Ref<NewsItemData>> News;
    RECORD_TYPE
};

struct NewsItemData : Record
{
    std::string Id;
    std::string Title;
    std::string Category;
    std::string UnlockLeague;
    // Starts empty, so a missing date is distinct from a real one.
    std::optional<DateTime> PublishData;
    std::string Action;
    std::string Type;
    std::string Value;
    bool New = false;
    RECORD_TYPE
};

struct ReferralEventData : Record
{
    std::string SocialId;
    RECORD_TYPE
};

}
