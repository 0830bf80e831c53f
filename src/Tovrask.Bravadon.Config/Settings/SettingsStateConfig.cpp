#include "Tovrask.Bravadon.Config/Settings/SettingsStateConfig.h"

#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SettingsStateConfig, StateConfig,
    FIELD(audioMixer))

RECORD(DeveloperMenuStateConfig, StateConfig,
    FIELD(style),
    FIELD(developerConfig))

}
