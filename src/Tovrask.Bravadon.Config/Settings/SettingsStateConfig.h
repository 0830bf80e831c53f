#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct DeveloperConfig;

struct SettingsStateConfig : StateConfig
{
    AssetReference audioMixer;
    RECORD_TYPE
};

struct DeveloperMenuStateConfig : StateConfig
{
    AssetReference style;
    const DeveloperConfig* developerConfig = nullptr;
    RECORD_TYPE
};

}
