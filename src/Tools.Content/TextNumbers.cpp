#include "Tools.Content/TextNumbers.h"

#include "Base/Format.h"
#include "Base/Fraction.h"
#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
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

float ValueOf(const std::string& digits)
{
    float value = 0;
    TryReadFraction(digits, value); // never fails, because the regular expression only finds valid numbers
    return value;
}

// All numbers of an effect and of the effects that it causes, without those of summoned units.
class Numbers
{
public:
    void Add(const Record* effect)
    {
        if (!effect)
            return; // For example, some champions have no special ability.
        const bool isSummonedUnit = dynamic_cast<const Tovrask::Bravadon::Simulation::ChampionSpecification*>(effect);
        if (isSummonedUnit)
            return; // The abilities of summoned units have texts of their own.
        const bool isNew = visited.insert(effect).second;
        if (!isNew)
            return; // Several effects can refer to the same effect.

        // The JSON contains the numbers of all members, whatever class the effect has. The expression also finds texts
        // in quotation marks, so that the numbers in these texts are skipped.
        static const std::regex number(R"("[^"]*"|-?(\d+(\.\d+)?))");
        const std::string text = WriteJson(
            effect, {.enumTexts = true, .memberNames = true, .pathOfAsset = [](const Record&) { return ""; }});
        for (std::sregex_iterator match(text.begin(), text.end(), number), end; match != end; ++match)
            if ((*match)[1].matched)
                numbers.push_back(ValueOf((*match)[1]));
        ForEachAuthored(*effect, [this](const Record& referred) { Add(&referred); });
    }

    // Returns true also if one number is the percentage of the other, such as 0.2 and 20.
    bool Contain(float value) const
    {
        constexpr float Tolerance = 0.01f;
        constexpr float PercentTolerance = 0.1f; // allows 33.3 for 0.3333
        return std::ranges::any_of(numbers,
            [&](float number)
            {
                const bool isEqual = std::abs(number - value) < Tolerance;
                const bool isPercentageOfNumber = std::abs(number * 100 - value) < PercentTolerance;
                const bool isFractionOfNumber = std::abs(number - value * 100) < Tolerance;
                return isEqual || isPercentageOfNumber || isFractionOfNumber;
            });
    }

private:
    std::set<const Record*> visited;
    std::vector<float> numbers;
};

class TextNumbers
{
public:
    TextNumbers(const Texts& texts, const FindObject& find, const Blame& blame) : texts(texts), find(find), blame(blame)
    {
    }

    void Check(const ChampionCatalogEntry& champion) const
    {
        const auto* view = TryFind<ChampionDetailsViewConfig>(champion.championDetailsViewConfig);
        if (!view)
            return;

        Numbers numbers;
        numbers.Add(champion.Specification().SpecialAbilitySpecification);
        numbers.Add(champion.Specification().AttackSpecification);
        const std::vector<float>& values = view->ChampionStats.staticStatsConfig;
        CheckValues(values, numbers, *view);
        CheckPlaceholders(view->ChampionAbilityDescriptionKey, values.size(), *view);
    }

    void Check(const HeroCatalogEntry& hero) const
    {
        const auto* view = TryFind<HeroViewConfig>(hero.viewConfig);
        if (!view)
            return;

        const FormulaStatsConfig& formulas = view->formulaStatsConfig;
        CheckFormulas(formulas.passiveAbilityFormulas, hero.Specification().PassiveAbilitySpecification, *view);
        CheckFormulas(formulas.triggeredAbilityFormulas, hero.Specification().TriggeredAbilitySpecification, *view);
        CheckPlaceholders(view->passiveAbilityKey, formulas.passiveAbilityFormulas.size(), *view);
        CheckPlaceholders(view->triggeredAbilityKey, formulas.triggeredAbilityFormulas.size(), *view);
    }

    void Check(const ArtifactsCatalogEntry& artifact) const
    {
        const auto* view = TryFind<ArtifactViewConfig>(artifact.viewConfig);
        if (!view)
            return;

        Numbers numbers;
        numbers.Add(artifact.specificationConfig);
        numbers.Add(artifact.effectConfig);
        CheckBoosts(view->boostStatsConfig, view->tooltipArtifactDescriptionKey, numbers, *view);
        // The text of a reward only has the numbers of one tier.
        CheckPlaceholders(view->rewardArtifactDescriptionKey, view->boostStatsConfig.boostStats.size(), *view);
    }

    void Check(const SynergyCatalogEntry& synergy) const
    {
        const auto* view = TryFind<SynergyViewConfig>(synergy.synergyViewConfig);
        if (!view)
            return;

        Numbers numbers;
        numbers.Add(synergy.synergySpecification);
        CheckBoosts(view->boostStatsConfig, view->tooltipDescriptionKey, numbers, *view);
    }

private:
    template<class T>
    const T* TryFind(const Tovrask::AssetBundles::AssetReference& reference) const
    {
        return dynamic_cast<const T*>(find(reference.RuntimeKey()));
    }

    void CheckBoosts(
        const BoostStatsConfig& boosts, const std::string& textKey, const Numbers& numbers, const Record& view) const
    {
        size_t count = 0;
        for (const BoostStatsPair& boost : boosts.boostStats)
        {
            std::vector<float> values = boost.statBatch;
            // A negative value means that this tier has no number.
            std::erase_if(values, [](float value) { return value < 0; });
            CheckValues(values, numbers, view);
            count += values.size();
        }
        CheckPlaceholders(textKey, count, view);
    }

    void CheckValues(const std::vector<float>& values, const Numbers& numbers, const Record& view) const
    {
        for (const float value : values)
            if (!numbers.Contain(value))
                blame(view, Format("The text says {0}, but no effect has this number.", value));
    }

    // The data of an ability contains the number of the first level, and the number that each further level adds.
    void CheckFormulas(const std::vector<std::string>& formulas, const Record* ability, const Record& view) const
    {
        Numbers numbers;
        numbers.Add(ability);
        for (const std::string& formula : formulas)
        {
            const auto atLevel1 =
                static_cast<float>(Tovrask::Bravadon::Logic::CalculateAbilityNumber(formula, /*heroLevel=*/1));
            const auto atLevel2 =
                static_cast<float>(Tovrask::Bravadon::Logic::CalculateAbilityNumber(formula, /*heroLevel=*/2));
            CheckValues({atLevel1}, numbers, view);
            if (atLevel2 != atLevel1)
                CheckValues({atLevel2 - atLevel1}, numbers, view);
        }
    }

    // Checks that the text has one placeholder for each number: {0}, {1} and so on.
    void CheckPlaceholders(const std::string& textKey, size_t count, const Record& view) const
    {
        static const std::regex placeholder(R"(\{(\d+))");
        const auto found = texts.find(textKey);
        const std::string text = found == texts.end() ? "" : found->second;
        std::set<size_t> indexes;
        for (std::sregex_iterator match(text.begin(), text.end(), placeholder), end; match != end; ++match)
        {
            const size_t index = std::stoul((*match)[1]);
            if (index < count && !indexes.contains(index))
                indexes.insert(index);
            else
                blame(view,
                    Format("The text {0} has a placeholder without a number of its own: \"{1}\".", textKey, text));
        }
        if (indexes.size() < count)
            blame(view,
                Format("The text {0} needs a placeholder for each of its {1} numbers: \"{2}\".", textKey, count, text));
    }

    const Texts& texts;
    const FindObject& find;
    const Blame& blame;
};

}

void CheckTextNumbers(const Catalogs& catalogs, const Texts& texts, const FindObject& find, const Blame& blame)
{
    const TextNumbers numbers(texts, find, blame);
    const auto checkAll = [&](const auto& entries)
    {
        for (const auto* entry : entries)
            numbers.Check(*entry);
    };
    checkAll(Need(catalogs.ChampionsCatalog).entries);
    checkAll(Need(catalogs.MinionsCatalog).entries);
    checkAll(Need(catalogs.OverrideChampionsCatalog).entries);
    checkAll(Need(catalogs.HeroesCatalog).entries);
    checkAll(Need(catalogs.ArtifactsCatalog).entries);
    checkAll(Need(catalogs.SynergiesCatalog).entries);
}

}
