#pragma once

#include "Base/Record.h"

// Records that the native plugins and the backend may send or expect. No screen of this game uses them.
namespace Tovrask::Plinthor
{

struct BackendRewardPack;
struct NotificationBannerConfig;

// ---- The user's data in the backend ----

struct CurrencyAccount : Record
{
    int64_t Balance = 0;
    int64_t CumulativeCredit = 0; // all that was ever added
    int64_t CumulativeDebit = 0;  // all that was ever taken
    std::string Id;
    RECORD_TYPE

    std::string ToText() const;
};

// The base of the user records that the apps define. Only those derived records can be read from JSON.
struct UserEntity : Record
{
    Map<std::string, Ref<CurrencyAccount>> CurrencyAccountsById = Map<std::string, Ref<CurrencyAccount>>::New();
    std::string RestoreId;
    DateTime CreationDateTime;
    RECORD_TYPE

protected:
    UserEntity() = default;
};

// Rewards that compensate the player for a mistake.
struct Adjustment : Record
{
    std::string Id;
    List<Ref<BackendRewardPack>> AdjustmentPacks;
    RECORD_TYPE
};

// The backend's answer about a user. An app can derive its own class, which adds the app's user record under the key
// "u".
struct BackendUserEntity : Record
{
    int32_t ResponseCode = 0;
    Ref<Plinthor::Adjustment> Adjustment; // null if there is nothing to compensate

    RECORD_TYPE
};

struct BackendUserEntityMarkdown : Record
{
    RECORD_TYPE
};

// The JSON of a purchase may also contain a receipt and a payload. Both are ignored.
struct Purchase : Record
{
    std::string IapPackId;
    std::string TransactionId;
    double Price = 0;
    std::string CurrencyId;
    RECORD_TYPE

    bool operator==(const Purchase& other) const
    {
        return IapPackId == other.IapPackId && TransactionId == other.TransactionId;
    }

    std::string ToText() const;
};

struct SubscriptionPreferences : Record
{
    std::string ActiveSubscriptionId;
    std::string ExpiredSubscriptionId;
    DateTime LastAwardedDate;
    DateTime ExpiryDate;
    RECORD_TYPE
};

// ---- The parts of the screen that the device covers ----

struct DisplayObstruction : Record
{
    bool IsTransparent = false;
    int32_t X = 0;
    int32_t Y = 0;
    int32_t Width = 0;
    int32_t Height = 0;
    RECORD_TYPE

    std::string ToText() const;
};

struct DisplaySafeArea : Record
{
    int32_t Top = 0;
    int32_t Bottom = 0;
    int32_t Left = 0;
    int32_t Right = 0;
    RECORD_TYPE
};

struct DisplayObstructionsInfo : Record
{
    std::string Orientation;
    List<Ref<DisplayObstruction>> Obstructions;
    Ref<DisplaySafeArea> SafeArea;
    RECORD_TYPE

    std::string ToText() const;
};

// ---- Advertisements, news and permissions ----

struct BaseVideoPlacementConfig : Record
{
    int32_t DailyCap = 0;
    int32_t Cooldown = 0;
    RECORD_TYPE
};

struct VideoAdClosedData : Record
{
    std::string Result;
    bool Reward = false;
    std::string AdProvider;
    RECORD_TYPE
};

struct VideoAdFailEventData : Record
{
    std::string ProviderId;
    std::string FailReason;
    RECORD_TYPE
};

struct NativePermissionData : Record
{
    std::string Id;
    int32_t PermissionState = 0; // 0 denied, 1 granted, 2 unknown
    int32_t PermissionRequestsLeft = 0;
    RECORD_TYPE
};

struct ManualNewsData : Record
{
    std::string image;
    RECORD_TYPE
};

struct NotificationBanner : Record
{
    std::string AdId;
    std::string Type;
    int64_t StartTime = 0;
    int32_t ImpressionCount = 0;
    int32_t SessionId = -1; // no session
    Ref<NotificationBannerConfig> Config;
    std::string Image; // in Base64
    RECORD_TYPE
};

// ---- Additions to analytics events ----

struct ErrorData : Record
{
    std::string ErrorString;
    RECORD_TYPE
};

struct ShowboardBqData : Record
{
    std::string CategoryId;
    std::string CategoryTitle;
    std::string TagId;
    std::string TitleId;
    std::string CpOfferType;
    RECORD_TYPE
};

}
