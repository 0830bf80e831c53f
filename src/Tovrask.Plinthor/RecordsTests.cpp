/*
 * Checks that records keep their content through JSON, that unset members are still written, and
 * that the ToText methods give exact strings. The first test works generically from record tables,
 * while the others create or read single records and compare whole strings. A renamed, moved or
 * added field therefore shows up here as a changed text.
 */
#include "Base/Json.h"
#include "Base/Testing.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"
#include "Tovrask.Plinthor/Analytics/PerformanceEvents.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/ExchangeRecords.h"
#include "Tovrask.Plinthor/PlinthorJson.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpConfigs.h"
#include "Tovrask.Plinthor/Showboard/ShowboardRecords.h"

namespace Tovrask::Plinthor
{

namespace
{

TEST(PlinthorRecords, KeepTheirContentInJson)
{
    // Also checks the records that these records contain.
    using Roots = Classes<Adjustment, AppLoadingPerformanceData, BaseVideoPlacementConfig, BigQueryEventData,
        CdnConfigurationSaveObject, CommonBackendConfiguration, CurrencyAccount, DeviceInfoData,
        DisplayObstructionsInfo, ErrorData, ManualNewsData, MasterPopUpPrefs, NativePermissionData, NotificationBanner,
        PopUpPrefs, Purchase, ShowboardBqData, ShowboardImpressionData, ShowboardRewardData, StatePerformanceData,
        SubscriptionPreferences, VideoAdClosedData, VideoAdFailEventData>;

    // Each entry points to the table of one record type, so a single loop can handle types that
    // have no common members.
    for (const RecordTable* root : Roots::list)
        ExpectRoundTrip(*root, PlinthorJson);
}

// A member without a value is written as null or as its default value.
TEST(PlinthorRecords, AlwaysWriteAllMembers)
{
    EXPECT_EQ(WriteJson(New<Ext>(), PlinthorJson),
        R"({"aAPCs":null,"sIts":null,"cUL":0,"rCE":false,"rVC":null,"pUC":null,"ps":null})");
    // The keys stand in the order of the FIELD entries, so moving an entry in the table changes
    // this text. Lists and strings without a value both become null.
    EXPECT_EQ(WriteJson(New<ShowboardBEConfig>(), PlinthorJson),
        R"({"o":null,"a":null,"sDI":null,"imsU":null,"gWE":false,"vLTP":false,"sAL":false,"vFW":false,"sAb":false,"l":null})");
    // A default value need not be zero: "bT" starts as "Release", and "lSSI" in the next record as
    // -1.
    EXPECT_EQ(WriteJson(New<StatePerformanceData>(), PlinthorJson),
        R"({"bT":"Release","a":0,"sC":0,"m":0,"hLc30":0,"hLc70":0,"sD":0,"qS":null,"oV":null,"bN":null,"dM":null,"rSs":0,"vSs":0,"sFm":0,"sWi":0})");
    EXPECT_EQ(WriteJson(New<PopUpPrefs>(), PlinthorJson),
        R"({"tSC":0,"lSD":0,"sAUS":0,"lSAV":null,"ttSC":0,"lSSI":-1,"lST":0})");
}

TEST(PlinthorRecords, ToTextDescribesTheContent)
{
    // The unmatched bracket after the name is part of the text.
    EXPECT_EQ(ReadJson<ShowboardAppOffer>(R"({"aId": "chess", "n": "Chess"})")->ToText(),
        "[ShowboardOffer: Id=chess, Name=Chess], Type=APP]");
    // Each rectangle gives just one coordinate, so the other numbers stay 0 and IsTransparent
    // stays false. The rectangles are joined by a comma without a space.
    EXPECT_EQ(
        ReadJson<DisplayObstructionsInfo>(R"({"orientation": "up", "obstructions": [{"x": 1}, {"y": 2}]})")->ToText(),
        "Orientation: up, Obstructions: Rect: X:1 Y:0 Width:0 Height:0, IsTransparent: False,"
        "Rect: X:0 Y:2 Width:0 Height:0, IsTransparent: False");
}

TEST(BackendIapPack, ToTextListsTheItems)
{
    EXPECT_EQ(ReadJson<BackendIapPack>(R"({"iId": "gems"})")->ToText(), "[GridIapPack: Id=gems, ItemMap=null]")
        << "There is no list of items.";
    // A null item becomes an empty text, so the comma directly follows "ItemMap=". A missing list
    // is written as "null" instead.
    EXPECT_EQ(ReadJson<BackendIapPack>(R"({"iId": "gems", "pRs": [null, {"t": "SPECIAL", "a": 2}]})")->ToText(),
        "[GridIapPack: Id=gems, ItemMap=,[RewardPack: Type=SPECIAL, Value=, Amount=2, IsConsumable=False]]")
        << "The first item is null.";
}

}

}
