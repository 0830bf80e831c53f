#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"

namespace Tovrask::Bravadon::Data
{

std::string HubCurrencyReward::GetGroupId() const
{
    return "HubCurrencyReward_" + std::string(NameOfValue(CurrencyType)) + "_" + CurrencyId;
}

std::string HubCharacterReward::GetGroupId() const { return "HubCharacterReward_" + CharacterId; }

std::string HubArtifactReward::GetGroupId() const { return "HubArtifactReward_" + ArtifactId; }

}
