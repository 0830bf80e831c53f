#pragma once

#include "Base/Record.h"

namespace Tovrask::Localization
{
struct TranslationsConfig;
}

namespace Tovrask::Bravadon::Simulation
{
struct BattleSpecification;
struct HeroLevelMultipliersSpecification;
}

namespace Tovrask::Bravadon::Config
{

struct Catalogs;

// The root of all authored data: the start-up reads it first and finds everything else from here.
struct StartupStateConfig : Record
{
    const Localization::TranslationsConfig* translationsConfig = nullptr;
    const Catalogs* catalogIndex = nullptr;
    const Simulation::BattleSpecification* battleSpecificationConfig = nullptr;
    const Simulation::HeroLevelMultipliersSpecification* heroLevelSpecification = nullptr;
    RECORD_TYPE
};

}
