#pragma once

#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ValidationResult.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct CdnItemConfigs;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

// Finds mistakes in a configuration and describes them for developers. The game also uses configurations with mistakes.
namespace Tovrask::Bravadon::Logic::ConfigurationsValidator
{

ValidationResult ValidateCdnItemConfigs(
    // `config` can also contain the built-in tables.
    const BackendConfigs::CdnItemConfigs& config, const Config::Catalogs& catalogs);
ValidationResult ValidateBackendInitializationConfig(
    const BackendConfigs::BackendInitializationConfig& config, const Config::Catalogs& catalogs);

}
