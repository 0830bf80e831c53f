#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BonusPackBackendConfig;
struct DungeonCycleConfig;
struct RankBackendConfig;
struct RankedSeasonBackendConfig;
struct ShopCurrencyAssetRangeRow;
struct SocialDataBackendConfig;
struct StoreIapPackBackendConfig;
struct TokenShopBackendConfig;

enum class SkipTutorialMode
{
    Hidden,
    Visible,
};
ENUM_TYPE(SkipTutorialMode)

struct MaintenanceRewardBackendConfig : Record
{
    std::string RewardId;
    int RewardAmount = 0;
    RECORD_TYPE
};

struct ApplicationBackendConfig : Record
{
    std::optional<int> UserStateSaveRate;
    Ref<MaintenanceRewardBackendConfig> MaintenanceRewardConfig;
    List<Ref<ShopCurrencyAssetRangeRow>> ShopCurrencyAssetRanges;
    std::optional<bool> RateThisAppOverride;             // Players are asked to rate the app only if this is true.
    BackendConfigs::SkipTutorialMode SkipTutorialMode{}; // Whether the tutorial shows a button to skip it.
    bool DisableSocial = false;
    RECORD_TYPE
};

enum class BackendServerStatus
{
    Ok,
    Maintenance,
};
ENUM_TYPE(BackendServerStatus)

struct ServerStatusBackendConfig : Record
{
    BackendServerStatus ServerStatus{};
    bool RequiresUpdate = false;
    std::string UpdateAppUrl;
    std::string ServerVersion;
    int64_t MaintenanceEnd = 0; // Unix milliseconds.
    RECORD_TYPE
};

struct UserPersonalizationBackendConfig : Record
{
    List<std::string> SpecialOfferIapIds; // the packs that this player may see; if empty, the default packs
    RECORD_TYPE
};

// A file with a part of the configuration.
struct CdnItemGridBackendConfig : Record
{
    std::string Type;
    std::string Url;
    std::string Hash; // SHA-256 of the file's text
    int Size = 0;
    RECORD_TYPE
};

struct ConfigTkBackendConfig : Record
{
    Ref<DungeonCycleConfig> DungeonCycleConfiguration; // may be null, or its time may already be over
    Ref<BackendConfigs::TokenShopBackendConfig> TokenShopBackendConfig;
    RECORD_TYPE
};

// The backend's configuration: its status, some switches, and a list of further files to load.
struct BackendInitializationConfig : Record
{
    std::string ReportingId;
    int64_t ServerTimeAsLong = 0;       // Unix milliseconds.
    std::optional<DateTime> ServerTime; // computed from ServerTimeAsLong, unless that is 0
    Ref<ServerStatusBackendConfig> ServerStatus;
    Ref<ApplicationBackendConfig> ApplicationConfiguration;
    List<Ref<BonusPackBackendConfig>> BonusPacks;
    List<Ref<StoreIapPackBackendConfig>> StorePacks;
    Ref<UserPersonalizationBackendConfig> UserPersonalizationConfiguration;
    List<Ref<CdnItemGridBackendConfig>> CdnItemConfigurations; // the files to load next
    std::string RateThisAppUrl;                                // If empty, players are not asked to rate.
    List<Ref<RankBackendConfig>> RankConfigurations;
    Ref<RankedSeasonBackendConfig> RankedSeasonConfiguration; // may be null, or its time may already be over
    Ref<ConfigTkBackendConfig> ConfigTk;
    Ref<SocialDataBackendConfig> SocialDataConfiguration; // If null, there are no friends and no guilds.
    RECORD_TYPE
};

}
