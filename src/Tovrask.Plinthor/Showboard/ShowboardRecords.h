/*
 * Holds the settings, offers and layout of the showboard, and the data about seen offers and
 * rewards. ShowboardBEConfig is the root of the settings: it contains the offers and the layout
 * units, whose items name offers by id. Both kinds of offer derive from ShowboardOffer, so they
 * can be described in the same way. The records for impressions and rewards stand on their own.
 */
#pragma once

#include "Base/Record.h"

#include <array>

namespace Tovrask::Plinthor
{

// An offer's signature and the signed data, for the advertising networks of other platforms.
struct SKAdNetworkData : Record
{
    std::string nonce;
    std::string adNetworkVersion;
    int32_t campaignID = 0;
    int64_t sourceAppID = 0;
    int64_t advertisedAppID = 0;
    std::string signature;
    int32_t fT = 0;
    int64_t timestamp = 0;
    RECORD_TYPE
};

// The order matters, because ToText uses the value as an index into PriorityPlanValues. A new type
// needs its name at the same position there, and must come before NONE.
enum class ShowboardOfferType : int32_t
{
    RANDOM,
    NATIVE_AD,
    AD,
    CP, // another game of the same maker
    MINI_GAME,
    APP,
    // Has no name in PriorityPlanValues. A layout unit starts with this value.
    NONE,
};

// A new kind of offer only has to implement the three virtual methods, from which ToText builds
// its result.
struct ShowboardOffer : Record
{
    virtual ShowboardOfferType OfferType() const = 0;
    // Returns a reference, so an implementation must return a member and not a temporary string.
    virtual const std::string& Id() const = 0;
    virtual const std::string& Name() const = 0;

    std::string ToText() const;
};

struct ShowboardCrossPromoOffer : ShowboardOffer
{
    int32_t OfferId = 0;
    std::string AppId;
    std::string AdvertisedAppIdPrefix;
    std::string ActionUrl;
    std::string ClickUrl;
    std::string IconUrlVal;
    std::string VideoUrl;
    std::string VideoCreativeUrl;
    std::string NameVal;
    std::string Signature;
    Ref<SKAdNetworkData> SkAdNetworkData;
    RECORD_TYPE

    ShowboardOfferType OfferType() const override { return ShowboardOfferType::CP; }
    // This is the id of the app. OfferId is a number and does not appear in ToText.
    const std::string& Id() const override { return AppId; }
    const std::string& Name() const override { return NameVal; }
};

struct ShowboardAppOffer : ShowboardOffer
{
    std::string OfferId;
    std::string IconUrlVal;
    std::string LocalizedAppName;
    bool AutoConnectFlag = false;
    RECORD_TYPE

    ShowboardOfferType OfferType() const override { return ShowboardOfferType::APP; }
    // Here OfferId is itself a string, so it can be returned directly.
    const std::string& Id() const override { return OfferId; }
    const std::string& Name() const override { return LocalizedAppName; }
};

struct ShowboardLayoutItem : Record
{
    std::string Id; // the id of an offer
    int32_t Index = 0;
    RECORD_TYPE
};

struct ShowboardLayoutUnit : Record
{
    static constexpr std::array UnitTypeValues = {"VIDEO", "ICONS", "BANNER"};
    // The position of each name equals the number of its ShowboardOfferType.
    static constexpr std::array PriorityPlanValues = {"RANDOM", "NATIVE_AD", "AD", "CP", "MINI_GAME", "APP"};

    std::string UnitTypeData;
    List<std::string> PriorityPlansData;
    int32_t MaxPositions = 0;
    ShowboardOfferType CurrentPriorityPlanType = ShowboardOfferType::NONE; // Neither read from JSON nor written to it.
    List<Ref<ShowboardLayoutItem>> ShowboardLayoutItems;
    RECORD_TYPE
};

// The settings of a screen that advertises other apps. The device draws this screen, not the game.
struct ShowboardBEConfig : Record
{
    // Each kind of offer has its own list, so the JSON needs no member that tells the kinds apart.
    List<Ref<ShowboardCrossPromoOffer>> ShowboardCrossPromoOffers;
    List<Ref<ShowboardAppOffer>> ShowboardAppOffers;
    std::string ServingDebugInfo;
    std::string ImpressionsUrl;
    bool ShowboardEnabled = false;
    bool VideoLockTopPosition = false;
    bool ShowAdLabel = false;
    bool VideoFullWidth = false;
    bool ShowAdBanner = false;
    List<Ref<ShowboardLayoutUnit>> ShowboardLayoutUnits;
    RECORD_TYPE
};

struct ShowboardImpressionData : Record
{
    std::string Id; // the id of the offer that was seen
    // In JSON the row is "lx" and the column is "ly", so x goes with the row.
    int32_t RowIdx = 0;
    int32_t ColIdx = 0;
    std::string Signature;
    RECORD_TYPE
};

struct ShowboardRewardData : Record
{
    int32_t Amount = 0;
    RECORD_TYPE
};

}
