#include "Tovrask.Store/StorePacks.h"

#include "Base/Format.h"

namespace Tovrask::Store
{

STRUCT(StoreIapPack, FIELD(Id, "id"), FIELD(FormattedPrice, "formattedPrice"), FIELD(IsSubscribed, "subscribed"),
    FIELD(Price, "price"))

STRUCT(StoreLoadingIapPack, FIELD(Id, "id"), FIELD(Type, "t"))

RECORD(StoreManagerBuyCompleteData, Record,
    FIELD(Id, "id"),
    FIELD(TransactionId, "transactionId"),
    FIELD(Price, "price"),
    FIELD(CurrencyId, "currencyId"),
    FIELD(ReceiptData, "receiptData"),
    FIELD(Payload, "payload"))

RECORD(BackendRewardData, Record,
    FIELD(Type, "t"),
    FIELD(Value, "v"),
    FIELD(Amount, "a"))

RECORD(InAppPurchaseData, Record,
    FIELD(IapId, "iId"),
    FIELD(Items, "i"),
    FIELD(CustomData, "cD"))

std::string StoreIapPack::ToText() const
{
    return Format("[StoreIapPack: Id={0}, FormattedPrice={1}, IsSubscribed={2}]", Id, FormattedPrice, IsSubscribed);
}

std::string StoreLoadingIapPack::ToText() const { return Format("[StoreIapPack: Id={0}, Type={1}]", Id, Type); }

}
