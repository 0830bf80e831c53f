#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct PrivacyBackendConfig : Record
{
    std::string PrivacyPolicyUrl;
    RECORD_TYPE
};

// A part of the native remote configuration.
struct BravadonBackendConfiguration : Record
{
    std::string UserHash; // The player's id at the backend.
    Ref<PrivacyBackendConfig> PrivacyConfiguration;
    RECORD_TYPE
};

}
