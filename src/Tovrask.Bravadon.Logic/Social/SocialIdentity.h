#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"

namespace Tovrask::Bravadon::Logic
{

// The player's identity on the social server. The social context updates it from the backend's configuration.
struct SocialIdentity
{
    Ref<BackendConfigs::SocialDataBackendConfig> Config; // null until the backend has answered

    std::string SocialId() const { return Config ? Config->SocialId : ""; }
};

}
