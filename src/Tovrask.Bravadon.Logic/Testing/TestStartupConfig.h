#pragma once

#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// Contains only what the application's configurations need.
struct TestStartupConfig : Config::StartupStateConfig
{
    Config::BattleConfig battle;
    Simulation::BattleSpecification battleSpecification;
    Config::PrologueConfig prologue;

    TestStartupConfig()
    {
        battleConfig = &battle;
        battleSpecificationConfig = &battleSpecification;
        defaultPrologueConfig = &prologue;
    }
};

}
