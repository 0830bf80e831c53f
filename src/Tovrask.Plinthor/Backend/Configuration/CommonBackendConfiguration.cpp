#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"

#include "Base/Format.h"
#include "Tovrask.Plinthor/CollectionUtils.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"
#include "Tovrask.Plinthor/Showboard/ShowboardRecords.h"

namespace Tovrask::Plinthor
{

RECORD(BackendRewardPack, Record, FIELD(Type, "t"), FIELD(Value, "v"), FIELD(Amount, "a"), FIELD(IsConsumable, "c"))
RECORD(BackendIapPack, Record, FIELD(Id, "iId"), FIELD(Items, "pRs"), FIELD(Type, "t"), FIELD(BackendId, "id"))
RECORD(AdLabelPlacementConfiguration, Record, FIELD(Id, "pId"), FIELD(Type, "lT"))
RECORD(RewardVideoConfig, Record, FIELD(InitialSilence, "iST"), FIELD(InitialSessionSilence, "iSSs"))

RECORD(Ext, Record,
    FIELD(AdLabelPlacementConfiguration, "aAPCs"),
    FIELD(IapPacks, "sIts"),
    FIELD(CouponCountRedeemLimit, "cUL"),
    FIELD(IsCouponRedeemButtonEnabled, "rCE"),
    FIELD(RewardVideoConfig, "rVC"),
    FIELD(PopUpConfiguration, "pUC"),
    FIELD(PopUps, "ps"))

RECORD(AdBannerConfig, Record, FIELD(ScreensWithBaners, "sOSs"))
RECORD(AdConfig, Record, FIELD(AdBannerConfig, "b"))

RECORD(NotificationBannerConfig, Record,
    FIELD(AdId, "adId"),
    FIELD(Type, "t"),
    FIELD(ImpressionCount, "impCount"),
    FIELD(ExpirationTimeSeconds, "expirationTime"),
    FIELD(AutoHideTimeSec, "aHT"),
    FIELD(ActionUrl, "actionUrl"),
    FIELD(ImpressionUrl, "impUrl"),
    FIELD(ClickUrl, "cU"),
    FIELD(PreviewUrl, "previewUrl"))

RECORD(Ad, Record, FIELD(AdConfig, "aC"), FIELD(NotificationBannerData, "updateBanner"))
RECORD(PurchaseInfo, Record, FIELD(SubscriptionExpiryDate, "sED"), FIELD(SubscriptionStatus, "sS"))
RECORD(Ud, Record, FIELD(CountryCode, "cC"), FIELD(PurchaseInfo, "pI"))
RECORD(Pc, Record, FIELD(ShowboardConfiguration, "sBC"))
RECORD(CdnItemConfiguration, Record, FIELD(type, "t"), FIELD(url, "u"), FIELD(sha, "sha"))

RECORD(CommonBackendConfiguration, Record,
    FIELD(Ext, "ext"),
    FIELD(ActiveBqEventGroups, "activeEventGroups"),
    FIELD(Ad, "ad"),
    FIELD(Ud, "uD"),
    FIELD(PromoConfiguration, "pc"),
    FIELD(CdnItemConfigurations, "cIsCs"))

RECORD(CdnConfigurationSaveObject, Record, FIELD(Url, "u"), FIELD(Check, "h"), FIELD(Data, "d"))
STRUCT(Configuration, FIELD(Name), FIELD(ConfigurationJson))
RECORD(CdnConfigurations, Record, FIELD(Configurations))

std::string BackendRewardPack::ToText() const
{
    return Format("[RewardPack: Type={0}, Value={1}, Amount={2}, IsConsumable={3}]", Type, Value, Amount, IsConsumable);
}

std::string BackendIapPack::ToText() const
{
    return Format("[GridIapPack: Id={0}, ItemMap={1}]", Id, CollectionUtils::CollectionToCommaDelimitedString(Items));
}

}
