#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"

#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/ShopCurrencyAssetRangeRow.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

ENUM(SkipTutorialMode,
    VALUE(Hidden),
    VALUE(Visible))

RECORD(MaintenanceRewardBackendConfig, Record,
    FIELD(RewardId, "rId"),
    FIELD(RewardAmount, "rA"))

RECORD(ApplicationBackendConfig, Record,
    FIELD(UserStateSaveRate, "uSSR"),
    FIELD(MaintenanceRewardConfig, "mRC"),
    FIELD(ShopCurrencyAssetRanges, "sCAR"),
    FIELD(RateThisAppOverride, "rTAO"),
    FIELD(SkipTutorialMode, "sTM"),
    FIELD(DisableSocial, "dS"))

ENUM(BackendServerStatus,
    VALUE(Ok, "ok"),
    VALUE(Maintenance, "maintenance"))

RECORD(ServerStatusBackendConfig, Record,
    FIELD(ServerStatus, "sS"),
    FIELD(RequiresUpdate, "rU"),
    FIELD(UpdateAppUrl, "uAU"),
    FIELD(ServerVersion, "sV"),
    FIELD(MaintenanceEnd, "mE"))

RECORD(UserPersonalizationBackendConfig, Record,
    FIELD(SpecialOfferIapIds, "sOIAPWL"))

RECORD(CdnItemGridBackendConfig, Record,
    FIELD(Type, "t"),
    FIELD(Url, "u"),
    FIELD(Hash, "sha"),
    FIELD(Size, "s"))

RECORD(ConfigTkBackendConfig, Record,
    FIELD(DungeonCycleConfiguration, "dCC"),
    FIELD(TokenShopBackendConfig, "tS"))

RECORD(BackendInitializationConfig, Record,
    FIELD(ReportingId, "reportingId"),
    FIELD(ServerTimeAsLong, "sT"),
    FIELD(ServerTime, "ServerTime"),
    FIELD(ServerStatus, "sS"),
    FIELD(ApplicationConfiguration, "aC"),
    FIELD(BonusPacks, "bIs"),
    FIELD(StorePacks, "sIts"),
    FIELD(UserPersonalizationConfiguration, "uPC"),
    FIELD(CdnItemConfigurations, "cIsCs"),
    FIELD(RateThisAppUrl, "rAU"),
    FIELD(RankConfigurations, "rCs"),
    FIELD(RankedSeasonConfiguration, "sC"),
    FIELD(ConfigTk, "cTk"),
    FIELD(SocialDataConfiguration, "sD"))

}
