#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"

namespace Tovrask::Bravadon::Data
{

const std::string& ChampionPanelData::ChampionId() const { return Need(CatalogEntry).id; }

}
