#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ValidationResult.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendReward;
struct ConfigTkBackendConfig;
struct DungeonEventConfig;
struct GuildsSeasonRewardsConfig;
struct LeagueIntermediateMilestones;
struct QuestsConfig;
struct RankedSeasonRewardsConfig;
struct SpecialOffersConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

// Most of these functions check one table. A null table has no mistakes.
namespace Tovrask::Bravadon::Logic::Validators
{

void Validate(const BackendConfigs::DungeonEventConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(const BackendConfigs::ConfigTkBackendConfig* config, ValidationResult& result);
void Validate(const BackendConfigs::SocialDataBackendConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(const BackendConfigs::SpecialOffersConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(
    const BackendConfigs::RankedSeasonRewardsConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(
    const BackendConfigs::GuildsSeasonRewardsConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(const BackendConfigs::QuestsConfig* config, ValidationResult& result, const Config::Catalogs&);
void Validate(const List<Ref<BackendConfigs::LeagueIntermediateMilestones>>& leagues, ValidationResult& result,
    const Config::Catalogs&);

// Checks a single reward. The checks of several tables use this function, because these tables contain rewards.
void Validate(const BackendConfigs::BackendReward& reward, ValidationResult& result, const Config::Catalogs&);

// For a reward with the filter `Exact`. Returns true if the catalogs contain the item that the reward names.
bool IsKnown(const BackendConfigs::BackendReward& reward, const Config::Catalogs& catalogs);

template<class Catalog>
bool KnowsBackendId(const Catalog* catalog, std::string_view backendId)
{
    return std::ranges::any_of(Need(catalog).entries, [=](const auto* entry) { return entry->backendId == backendId; });
}

}
