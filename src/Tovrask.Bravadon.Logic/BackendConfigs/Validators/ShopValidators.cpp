#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/Validators.h"

#include <set>

namespace Tovrask::Bravadon::Logic::Validators
{

using namespace BackendConfigs;

namespace
{

void ValidatePack(
    const SpecialOfferPackConfig& pack, bool hasUniqueId, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "SpecialOfferPackConfig";
    result.Expect(!pack.IapId.empty(), Name, "Pack iap id should not be null or empty.");
    result.Expect(Need(catalogs.IapsCatalog).GetEntry(pack.IapId) != nullptr, Name,
        "Pack iap id (" + pack.IapId + ") should be valid and inside iaps catalog entry on client.");
    result.Expect(hasUniqueId, Name, "Packs should have unique iap ids (" + pack.IapId + ").");
    result.Expect(pack.Limit >= 0, Name, "Pack limit should be greater than 0.");
    result.Expect(pack.Value >= 0, Name, "Pack value should be greater than 0.");
    result.Expect(!pack.Rewards.empty(), Name, "Pack rewards should never be null or empty.");
    for (const auto& reward : pack.Rewards)
    {
        result.Expect(reward->Amount >= 0, "SpecialOfferRewardConfig", "Reward amount should be greater than 0.");
        Validate(*reward, result, catalogs);
    }
}

void ValidateOffer(
    const SpecialOfferConfig& offer, bool hasUniqueId, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "SpecialOfferConfig";
    result.Expect(!offer.Id.empty(), Name, "Offer id should not be null or empty.");
    result.Expect(hasUniqueId, Name, "Offers should have unique ids.");
    result.Expect(!offer.CreativePackId.empty(), Name, "Offer creative pack id should not be null or empty.");
    result.Expect(!offer.Title.empty(), Name, "Offer titles should not be null or empty.");
    result.Expect(!offer.Packs.empty(), Name, "Offer packs should never be null or empty.");
    result.Expect(offer.Type != SpecialOfferBackendType::StarterPack || offer.Packs.size() <= 1, Name,
        "Starter pack offer should only have 1 pack.");

    std::set<std::string> ids;
    for (const auto& pack : offer.Packs)
    {
        const bool isPackIdUnique = ids.insert(pack->IapId).second;
        ValidatePack(*pack, isPackIdUnique, result, catalogs);
    }
}

}

void Validate(const SpecialOffersConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    if (!config)
        return;

    result.Expect(
        !config->Offers.empty(), "SpecialOffersConfig", "Offers should never be null or empty if config is present.");
    std::set<std::string> ids;
    for (const auto& offer : config->Offers)
    {
        const bool hasUniqueId = ids.insert(offer->Id).second;
        ValidateOffer(*offer, hasUniqueId, result, catalogs);
    }
}

void Validate(const SocialDataBackendConfig* config, ValidationResult& result, const Config::Catalogs& catalogs)
{
    constexpr const char* Name = "SocialDataBackendConfig";
    if (!config || !config->Guilds || config->Guilds->PermissionsConfig.empty())
        return;

    const auto& permissions = config->Guilds->PermissionsConfig;
    const Config::GuildRolesCatalog& roles = Need(catalogs.GuildRolesCatalog);
    for (const auto [role, allowed] : permissions)
        result.Expect(
            roles.GetEntry(role) != nullptr, Name, "Role id: " + role + " is invalid and is not supported on client.");
    for (const auto* role : roles.entries)
        result.Expect(
            permissions.Contains(role->id), Name, "Permissions config for role id: " + role->id + " is missing.");
}

}
