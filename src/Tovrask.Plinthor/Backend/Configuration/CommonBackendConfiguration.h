#pragma once

#include "Base/Record.h"

namespace Tovrask::Plinthor
{

struct MasterPopUpBEConfig;
struct PopUpBEConfig;
struct ShowboardBEConfig;

// An item that a coupon grants.
struct BackendRewardPack : Record
{
    std::string Type;  // "SPECIAL" is a chest, "CURRENCY" a currency.
    std::string Value; // id of the chest or currency
    int32_t Amount = 0;
    bool IsConsumable = false;
    RECORD_TYPE

    std::string ToText() const;
};

struct BackendIapPack : Record
{
    std::string Id; // the id of the store's product
    List<Ref<BackendRewardPack>> Items;
    std::string Type;
    std::string BackendId;
    RECORD_TYPE

    std::string ToText() const;
};

struct AdLabelPlacementConfiguration : Record
{
    std::string Id;
    std::string Type;
    RECORD_TYPE
};

struct RewardVideoConfig : Record
{
    int32_t InitialSilence = 0;
    int32_t InitialSessionSilence = 0;
    RECORD_TYPE
};

// The backend's settings for features of the SDK.
struct Ext : Record
{
    List<Ref<Plinthor::AdLabelPlacementConfiguration>> AdLabelPlacementConfiguration;
    List<Ref<BackendIapPack>> IapPacks;
    int32_t CouponCountRedeemLimit = 0; // how many coupons can be redeemed on each device
    bool IsCouponRedeemButtonEnabled = false;
    Ref<Plinthor::RewardVideoConfig> RewardVideoConfig;
    Ref<MasterPopUpBEConfig> PopUpConfiguration; // If null, a configuration with default values is used.
    List<Ref<PopUpBEConfig>> PopUps;
    RECORD_TYPE
};

struct AdBannerConfig : Record
{
    List<std::string> ScreensWithBaners;
    RECORD_TYPE
};

struct AdConfig : Record
{
    Ref<Plinthor::AdBannerConfig> AdBannerConfig;
    RECORD_TYPE
};

// A banner that informs the player about an update.
struct NotificationBannerConfig : Record
{
    std::string AdId;
    std::string Type;
    int32_t ImpressionCount = 0;
    int32_t ExpirationTimeSeconds = 0;
    int32_t AutoHideTimeSec = 0;
    std::string ActionUrl = "https://www.fennickworks.com/";
    std::string ImpressionUrl;
    std::string ClickUrl;
    std::string PreviewUrl;
    RECORD_TYPE
};

struct Ad : Record
{
    Ref<Plinthor::AdConfig> AdConfig;
    List<Ref<NotificationBannerConfig>> NotificationBannerData;
    RECORD_TYPE
};

struct PurchaseInfo : Record
{
    int64_t SubscriptionExpiryDate = 0;
    std::string SubscriptionStatus;
    RECORD_TYPE
};

// The backend's data about the user.
struct Ud : Record
{
    std::string CountryCode;
    Ref<Plinthor::PurchaseInfo> PurchaseInfo;
    RECORD_TYPE
};

struct Pc : Record
{
    Ref<ShowboardBEConfig> ShowboardConfiguration;
    RECORD_TYPE
};

struct CdnItemConfiguration : Record
{
    std::string type;
    std::string url;
    std::string sha;
    RECORD_TYPE
};

// The part of the remote configuration document that the SDK uses. The game reads other parts from the same document.
struct CommonBackendConfiguration : Record
{
    Ref<Plinthor::Ext> Ext;
    // Analytics events of these groups are sent. From all other groups, only forced events are sent.
    List<std::string> ActiveBqEventGroups;
    Ref<Plinthor::Ad> Ad;
    Ref<Plinthor::Ud> Ud;
    Ref<Pc> PromoConfiguration;
    List<Ref<CdnItemConfiguration>> CdnItemConfigurations;
    RECORD_TYPE
};

struct CdnConfigurationSaveObject : Record
{
    std::string Url;
    std::string Check;
    std::string Data;
    RECORD_TYPE
};

struct Configuration
{
    std::string Name;
    std::string ConfigurationJson;
    STRUCT_TYPE
};

// An authored asset that no code reads.
struct CdnConfigurations : Record
{
    std::vector<Configuration> Configurations;
    RECORD_TYPE
};

}
