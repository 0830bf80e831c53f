#pragma once

#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Native/BuildConfig.h"

namespace Tovrask::Bravadon::Logic
{

inline std::optional<Config::GameSettings> ChangedGameSettings; // set by a developer, otherwise empty

inline Config::GameSettings GetGameSettings(const ApplicationContext& application)
{
    return ChangedGameSettings.value_or(
        Config::GameSettings(application.GameConfig, Native::BuildConfig::IsDevelopment));
}

}
