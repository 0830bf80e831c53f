#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsValidator.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Quests/QuestsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

namespace Tovrask::Bravadon::Logic::ConfigurationsValidator
{

ValidationResult ValidateCdnItemConfigs(const BackendConfigs::CdnItemConfigs& config, const Config::Catalogs& catalogs)
{
    ValidationResult result;
    // If a check throws, for example because of a null in a list, the exception is added to the errors of the
    // configuration.
    const auto check = [&](const auto& table)
    {
        try
        {
            Validators::Validate(table, result, catalogs);
        }
        catch (const std::exception& error)
        {
            result.AddValidationError("ConfigurationsValidator", Describe(error));
        }
    };
    check(config.DungeonEventConfig.Get());
    check(config.RankedSeasonRewardsConfig.Get());
    check(config.GuildsSeasonRewardsConfig.Get());
    check(config.SpecialOffersConfig.Get());
    check(config.QuestsConfig.Get());
    check(config.LeagueIntermediateMilestonesList);
    return result;
}

ValidationResult ValidateBackendInitializationConfig(
    const BackendConfigs::BackendInitializationConfig& config, const Config::Catalogs& catalogs)
{
    ValidationResult result;
    Validators::Validate(config.ConfigTk.Get(), result);
    Validators::Validate(config.SocialDataConfiguration.Get(), result, catalogs);
    return result;
}

}
