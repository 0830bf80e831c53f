#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"

#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedRankName(const Config::RankCatalogEntry& rank)
{
    const Localizer& texts = Localizer::Instance();
    const std::string& tierKey = rank.rankTierLocalizationKey; // The top rank has no tiers.
    return texts.GetText(rank.rankLocalizationKey, tierKey.empty() ? "" : texts.GetText(tierKey));
}

}
