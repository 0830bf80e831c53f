#include "Tovrask.Plinthor/ExchangeRecords.h"

#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/CollectionUtils.h"

namespace Tovrask::Plinthor
{

RECORD(CurrencyAccount, Record,
    FIELD(Balance, "b"),
    FIELD(CumulativeCredit, "cC"),
    FIELD(CumulativeDebit, "cD"),
    FIELD(Id, "id"))

RECORD(UserEntity, Record, FIELD(CurrencyAccountsById, "cVs"), FIELD(RestoreId, "rId"), FIELD(CreationDateTime, "cDT"))
RECORD(Adjustment, Record, FIELD(Id, "aId"), FIELD(AdjustmentPacks, "pRs"))

RECORD(BackendUserEntity, Record, FIELD(ResponseCode, "responseCode"), FIELD(Adjustment, "aD"))
RECORD(BackendUserEntityMarkdown, Record)
RECORD(Purchase, Record,
    FIELD(IapPackId, "id"),
    FIELD(TransactionId, "tId"),
    FIELD(Price, "p"),
    FIELD(CurrencyId, "cId"))

RECORD(SubscriptionPreferences, Record,
    FIELD(ActiveSubscriptionId, "aSID"),
    FIELD(ExpiredSubscriptionId, "eSID"),
    FIELD(LastAwardedDate, "lAD"),
    FIELD(ExpiryDate, "eD"))

RECORD(DisplayObstruction, Record,
    FIELD(IsTransparent, "transparent"),
    FIELD(X, "x"),
    FIELD(Y, "y"),
    FIELD(Width, "width"),
    FIELD(Height, "height"))

RECORD(DisplaySafeArea, Record,
    FIELD(Top, "top"),
    FIELD(Bottom, "bottom"),
    FIELD(Left, "left"),
    FIELD(Right, "right"))

RECORD(DisplayObstructionsInfo, Record,
    FIELD(Orientation, "orientation"),
    FIELD(Obstructions, "obstructions"),
    FIELD(SafeArea, "safeArea"))

RECORD(BaseVideoPlacementConfig, Record, FIELD(DailyCap, "dC"), FIELD(Cooldown, "c"))
RECORD(VideoAdClosedData, Record, FIELD(Result, "result"), FIELD(Reward, "reward"), FIELD(AdProvider, "adProvider"))
RECORD(VideoAdFailEventData, Record, FIELD(ProviderId, "providerID"), FIELD(FailReason, "failReason"))
RECORD(NativePermissionData, Record, FIELD(Id), FIELD(PermissionState), FIELD(PermissionRequestsLeft))
RECORD(ManualNewsData, Record, FIELD(image, "img"))

RECORD(NotificationBanner, Record,
    FIELD(AdId, "a"),
    FIELD(Type, "t"),
    FIELD(StartTime, "s"),
    FIELD(ImpressionCount, "iC"),
    FIELD(SessionId, "sI"),
    FIELD(Config, "u"),
    FIELD(Image))

RECORD(ErrorData, Record, FIELD(ErrorString, "errorString"))

RECORD(ShowboardBqData, Record,
    FIELD(CategoryId, "categoryId"),
    FIELD(CategoryTitle, "categoryTitle"),
    FIELD(TagId, "tagId"),
    FIELD(TitleId, "titleId"),
    FIELD(CpOfferType, "cpOfferType"))

std::string CurrencyAccount::ToText() const
{
    return Format("[CurrencyAccount: Id={0}, Balance={1}, CumulativeDebit={2}, CumulativeCredit={3}]", Id, Balance,
        CumulativeDebit, CumulativeCredit);
}

std::string Purchase::ToText() const
{
    return Format("IapPackId: {0}, TransactionId: {1}, Price: {2}, CurrencyId: {3}, ReceiptData: , Payload: ",
        IapPackId, TransactionId, Price, CurrencyId);
}

std::string DisplayObstruction::ToText() const
{
    return Format("Rect: X:{0} Y:{1} Width:{2} Height:{3}, IsTransparent: {4}", X, Y, Width, Height, IsTransparent);
}

std::string DisplayObstructionsInfo::ToText() const
{
    return Format("Orientation: {0}, Obstructions: {1}", Orientation,
        CollectionUtils::CollectionToCommaDelimitedString(Obstructions));
}

}
