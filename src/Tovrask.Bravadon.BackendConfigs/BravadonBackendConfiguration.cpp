#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(PrivacyBackendConfig, Record,
    FIELD(PrivacyPolicyUrl, "pPU"))

RECORD(BravadonBackendConfiguration, Record,
    FIELD(UserHash, "uH"),
    FIELD(PrivacyConfiguration, "pC"))

}
