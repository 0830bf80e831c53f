#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedSeasonName(const Config::SeasonCatalogEntry* season)
{
    if (!season)
        return {};

    const std::vector<FormatArgument> values(season->localizationArgs.begin(), season->localizationArgs.end());
    return Localizer::Instance().GetFilledText(season->localizationKey, values);
}

std::string GetLocalizedValueText(float fraction)
{
    return Localization::GetPercentageText(ToInt32(RoundEven(fraction * 100)));
}

std::string GetTopPlayersText(int lastPosition)
{
    return Localizer::Instance().GetText(
        lastPosition == 1 ? "season_rewards.first" : "season_rewards.top", lastPosition);
}

const Config::IChampionSynergyEntry& GetClassOrOrigin(const Config::Catalogs& catalogs, const std::string& id)
{
    if (const Config::IChampionSynergyEntry* entry = catalogs.ClassesCatalog->GetEntry(id))
        return *entry;
    if (const Config::IChampionSynergyEntry* entry = catalogs.OriginsCatalog->GetEntry(id))
        return *entry;
    throw ArgumentException("Invalid class or origin! " + id);
}

const Simulation::SynergyBase& GetClassOrOriginSpecification(const Config::Catalogs& catalogs, const std::string& id)
{
    return Need(GetClassOrOrigin(catalogs, id).SynergyBase());
}

Host::Color GetModifierClassOriginColor(const Config::Catalogs& catalogs, const std::string& id)
{
    return GetClassOrOrigin(catalogs, id).uiColor;
}

std::string GetModifierClassOrOriginLocalizedText(const Config::Catalogs& catalogs, const std::string& id)
{
    return Localizer::Instance().GetText(GetClassOrOrigin(catalogs, id).localizationKey);
}

}
