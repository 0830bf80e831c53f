#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct PrivacyBackendConfig : Record
{
    std::string PrivacyPolicyUrl;
    RECORD_TYPE
};

// The part of the remote configuration document that the game itself reads. Other parts belong to the SDK.
struct BravadonBackendConfiguration : Record
{
    std::string UserHash; // The player's id at the backend.
    Ref<PrivacyBackendConfig> PrivacyConfiguration;
    RECORD_TYPE
};

}
