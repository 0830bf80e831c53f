#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"

namespace Tovrask::Bravadon::Logic
{

// Who the player is to the social server. The social context keeps it in step with the backend's configuration.
struct SocialIdentity
{
    Ref<BackendConfigs::SocialDataBackendConfig> Config; // Null until the backend has told.

    std::string SocialId() const { return Config ? Config->SocialId : ""; }
};

}
