#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{
ApplicationConfigurations::ApplicationConfigurations(const Config::StartupStateConfig& authored)
    : BattleConfig(Need(authored.battleConfig)),
      BattleSpecification(Need(authored.battleSpecificationConfig)),
      PrologueConfig(Need(authored.defaultPrologueConfig)),
      defaults(authored.GetDefaultConfigs())
{
}
}
