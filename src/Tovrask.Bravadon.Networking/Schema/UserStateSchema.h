#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendRewardConfig;
}

namespace Tovrask::Bravadon::Storage
{
struct PlayerUserDocument;
}

// The backend's copy of the player. Storage::BackendDocuments describes how it is written and read.
namespace Tovrask::Bravadon::Networking
{

struct CurrencyValueSchema : Record
{
    std::string Id; // the backend's id
    int64_t Balance = 0;
    int64_t CumulativeCredit = 0;
    int64_t CumulativeDebit = 0;
    RECORD_TYPE
};

struct UserStateSchemaRequest : Record
{
    Map<std::string, Ref<CurrencyValueSchema>> CurrencyValues; // by the backend's ids of the currencies
    Ref<Storage::PlayerUserDocument> PlayerUserDocument;
    RECORD_TYPE
};

enum class BackendUserStateResponseCodes
{
    Ok = 200,
    BadRequest = 400,
    Forbidden = 403,
    NotAcceptable = 406,
    Conflict = 409,
};
ENUM_TYPE(BackendUserStateResponseCodes)

struct RestoreSchemaResponse : Record
{
    Ref<Storage::PlayerUserDocument> PlayerUserDocument;
    RECORD_TYPE
};

// Goods that the backend grants.
struct AdjustmentSchemaResponse : Record
{
    std::string AdjustmentId;
    List<Ref<BackendConfigs::BackendRewardConfig>> Rewards;
    RECORD_TYPE
};

struct UserStateSchemaResponse : Record
{
    std::optional<BackendUserStateResponseCodes> ResponseCode;
    Ref<RestoreSchemaResponse> RestoreResponse;       // null if there is nothing to restore
    Ref<AdjustmentSchemaResponse> AdjustmentResponse; // null if there is nothing to grant
    RECORD_TYPE

    bool HasAdjustments() const { return AdjustmentResponse != nullptr; }
};

// Reports that the player has accepted a friend's invitation.
struct AcknowledgeInviteLinkSchema : Record
{
    std::string InviterUserId;
    bool FreshInstall = false; // true if the player is new
    RECORD_TYPE
};

// The game neither sends nor reads this record.
struct EventState : Record
{
    List<std::string> Tags;
    std::string Payload;
    std::string Created;
    std::string LastUpdated;
    RECORD_TYPE
};

}
