#pragma once

#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Native/BuildConfig.h"

namespace Tovrask::Bravadon::Logic
{
inline Config::GameSettings GetGameSettings(const ApplicationContext& application)
{
    return {application.GameConfig, Native::BuildConfig::IsDevelopment};
}
}
