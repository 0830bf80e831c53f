#include "Tools/Content/TextNumbers.h"

#include "Base/Format.h"
#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include <cmath>
#include <regex>
#include <set>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Config;

// All numbers of an effect and of everything that it brings about.
class Numbers
{
public:
    void Add(const Record* effect)
    {
        const bool isUnit = dynamic_cast<const Tovrask::Bravadon::Simulation::ChampionSpecification*>(effect);
        if (!effect || isUnit || !visited.insert(effect).second)
            return;

        static const std::regex number(R"("[^"]*"|-?(\d+(\.\d+)?))"); // Texts are skipped.
        const std::string text = WriteJson(
            effect, {.enumTexts = true, .memberNames = true, .pathOfAsset = [](const Record&) { return ""; }});
        for (std::sregex_iterator match(text.begin(), text.end(), number), end; match != end; ++match)
            if ((*match)[1].matched)
                numbers.push_back(std::stof((*match)[1]));
        ForEachAuthored(*effect, [this](const Record& referred) { Add(&referred); });
    }

    // Also as a percentage of a share or of a whole.
    bool Contain(float value) const
    {
        return std::ranges::any_of(numbers,
            [&](float number)
            {
                return std::abs(number - value) < 0.01f || std::abs(number * 100 - value) < 0.1f ||
                       std::abs(number - value * 100) < 0.01f;
            });
    }

private:
    std::set<const Record*> visited;
    std::vector<float> numbers;
};

void CheckValues(const std::vector<float>& values, const Numbers& numbers, const Record& view, const Blame& blame)
{
    for (const float value : values)
        if (!numbers.Contain(value))
            blame(view, Format("The text says {0}, but no effect has this number.", value));
}

void CheckBoosts(const BoostStatsConfig& boosts, const Numbers& numbers, const Record& view, const Blame& blame)
{
    for (const BoostStatsPair& boost : boosts.boostStats)
        CheckValues(boost.statBatch, numbers, view, blame);
}

}

void CheckTextNumbers(const Catalogs& catalogs, const FindObject& find, const Blame& blame)
{
    for (const ChampionCatalogEntry* champion : Need(catalogs.ChampionsCatalog).entries)
    {
        Numbers numbers;
        numbers.Add(champion->Specification().SpecialAbilitySpecification);
        numbers.Add(champion->Specification().AttackSpecification);
        const Record* view = find(champion->championDetailsViewConfig.RuntimeKey());
        if (const auto* details = dynamic_cast<const ChampionDetailsViewConfig*>(view))
            CheckValues(details->ChampionStats.staticStatsConfig, numbers, *details, blame);
    }
    for (const ArtifactsCatalogEntry* artifact : Need(catalogs.ArtifactsCatalog).entries)
    {
        Numbers numbers;
        numbers.Add(artifact->specificationConfig);
        numbers.Add(artifact->effectConfig);
        if (const auto* view = dynamic_cast<const ArtifactViewConfig*>(find(artifact->viewConfig.RuntimeKey())))
            CheckBoosts(view->boostStatsConfig, numbers, *view, blame);
    }
    for (const SynergyCatalogEntry* synergy : Need(catalogs.SynergiesCatalog).entries)
    {
        Numbers numbers;
        numbers.Add(synergy->synergySpecification);
        if (const auto* view = dynamic_cast<const SynergyViewConfig*>(find(synergy->synergyViewConfig.RuntimeKey())))
            CheckBoosts(view->boostStatsConfig, numbers, *view, blame);
    }
}

}
