#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct MysteryItemBonusPackBackendConfig;
}

namespace Tovrask::Bravadon::Config
{
enum class CurrencyType;
struct ICharacterCatalogEntry;
struct ShopMysteryItemPopupStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Whose cards a mystery item gives: by its chance one of those that it features, else anybody of their kind whom the
// player may be given. Who needs cards comes first. Null for nobody. Grants nothing.
const Config::ICharacterCatalogEntry* RollForCharacter(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack,
    const Config::ShopMysteryItemPopupStateConfig& config, const Data::PlayerUserData& player,
    const ApplicationContext& application);

// Whether it can give cards that the player needs. `kind` says whether it has champions or heroes.
bool IsMysteryItemOfUse(const BackendConfigs::MysteryItemBonusPackBackendConfig& pack, Config::CurrencyType kind,
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
