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
    std::optional<bool> RateThisAppOverride;             // Players are asked to rate only when it is true.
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
    List<std::string> SpecialOfferIapIds; // Packs that this player may see; empty: the default ones.
    RECORD_TYPE
};

// A file with a part of the configuration.
struct CdnItemGridBackendConfig : Record
{
    std::string Type;
    std::string Url;
    std::string Hash; // SHA-256 of the text.
    int Size = 0;
    RECORD_TYPE
};

struct ConfigTkBackendConfig : Record
{
    Ref<DungeonCycleConfig> DungeonCycleConfiguration; // May be null or over.
    Ref<BackendConfigs::TokenShopBackendConfig> TokenShopBackendConfig;
    RECORD_TYPE
};

// The backend's configuration: its state, switches, and what else to load.
struct BackendInitializationConfig : Record
{
    std::string ReportingId;
    int64_t ServerTimeAsLong = 0;       // Unix milliseconds.
    std::optional<DateTime> ServerTime; // Made from it, unless that is 0.
    Ref<ServerStatusBackendConfig> ServerStatus;
    Ref<ApplicationBackendConfig> ApplicationConfiguration;
    List<Ref<BonusPackBackendConfig>> BonusPacks;
    List<Ref<StoreIapPackBackendConfig>> StorePacks;
    Ref<UserPersonalizationBackendConfig> UserPersonalizationConfiguration;
    List<Ref<CdnItemGridBackendConfig>> CdnItemConfigurations; // To load next.
    std::string RateThisAppUrl;                                // Empty: players are not asked to rate.
    List<Ref<RankBackendConfig>> RankConfigurations;
    Ref<RankedSeasonBackendConfig> RankedSeasonConfiguration; // May be null or over.
    Ref<ConfigTkBackendConfig> ConfigTk;
    Ref<SocialDataBackendConfig> SocialDataConfiguration; // Null: no friends, no guilds.
    RECORD_TYPE
};

}
