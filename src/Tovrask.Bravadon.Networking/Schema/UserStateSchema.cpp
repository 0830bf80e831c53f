#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

namespace Tovrask::Bravadon::Networking
{

ENUM(BackendUserStateResponseCodes,
    VALUE(Ok),
    VALUE(BadRequest),
    VALUE(Forbidden),
    VALUE(NotAcceptable),
    VALUE(Conflict))

RECORD(CurrencyValueSchema, Record,
    FIELD(Id, "id"),
    FIELD(Balance, "b"),
    FIELD(CumulativeCredit, "cC"),
    FIELD(CumulativeDebit, "cD"))

RECORD(UserStateSchemaRequest, Record,
    FIELD(CurrencyValues, "cVs"),
    FIELD(PlayerUserDocument, "uS"))

RECORD(RestoreSchemaResponse, Record,
    FIELD(PlayerUserDocument, "uS"))

RECORD(AdjustmentSchemaResponse, Record,
    FIELD(AdjustmentId, "aId"),
    FIELD(Rewards, "pRs"))

RECORD(UserStateSchemaResponse, Record,
    FIELD(ResponseCode, "responseCode"),
    FIELD(RestoreResponse, "u"),
    FIELD(AdjustmentResponse, "aD"))

RECORD(AcknowledgeInviteLinkSchema, Record,
    FIELD(InviterUserId, "iUid"),
    FIELD(FreshInstall, "fI"))

RECORD(EventState, Record,
    FIELD(Tags, "tags"),
    FIELD(Payload, "payload"),
    FIELD(Created, "created"),
    FIELD(LastUpdated, "lastUpdated"))

}
