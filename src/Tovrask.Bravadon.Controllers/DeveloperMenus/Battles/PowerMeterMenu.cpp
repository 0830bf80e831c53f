#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentBoard.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

// Shows how the power levels of both armies are calculated.
class PowerMeterMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Text("PowerMeterPlayerFormula", playerFormula),
            Text("PowerMeterOpponentFormula", opponentFormula),
            Button("PresentPowerLevelFormulas", [this] { PresentPowerLevelFormulas(); }),
        };
    }

    void OnSubmenuOpen() override { PresentPowerLevelFormulas(); }

private:
    void PresentPowerLevelFormulas()
    {
        const Logic::TournamentStateModel& model = StateController().Model();
        opponentFormula = DescribePowerLevel(model.Enemy.Army.Get());
        playerFormula = DescribePowerLevel(model.Player.Army.Get());
    }

    std::string DescribePowerLevel(const Data::ArmyData* army) const
    {
        if (!army || !army->Hero)
            return "no army";

        const Config::PowerLevelConfig& config = Need(StateController().Board().Config.powerLevelConfig);
        const Logic::PowerLevelProvider provider(config, Catalogs());
        Formula formula{.factor = static_cast<float>(config.powerIncreaseFactor)};
        formula.Add("\nhero: ", config.heroPointValue * static_cast<float>(army->Hero->Level));
        AddChampions(formula, *army, config.championPointValue);
        AddArtifacts(formula, *army, provider);
        AddSynergies(formula, *army, provider);
        return formula.text + Format("\nTotal: {0}", formula.total);
    }

    // The points of an army, as a text and as a sum.
    struct Formula
    {
        const float factor; // All points are multiplied by this value.
        std::string text;
        float total = 0;

        void Add(const std::string& label, float points)
        {
            text += label + Format("{0}", points * factor);
            total += points * factor;
        }
    };

    static void AddChampions(Formula& formula, const Data::ArmyData& army, float pointsPerLevel)
    {
        formula.text += "\nchampions: ";
        for (const auto& champion : army.Champions)
            formula.Add("+", pointsPerLevel * static_cast<float>(champion->Level));
    }

    static void AddArtifacts(Formula& formula, const Data::ArmyData& army, const Logic::PowerLevelProvider& provider)
    {
        if (!army.Artifacts.empty())
            formula.text += "\nartifacts: ";
        for (const auto& artifact : army.Artifacts)
        {
            const float points = provider.GetArtifactPowerLevel(army, *artifact);
            if (points > 0)
                formula.Add("+", points);
            else
                formula.text += "+inactive " + artifact->Id;
        }
    }

    static void AddSynergies(Formula& formula, const Data::ArmyData& army, const Logic::PowerLevelProvider& provider)
    {
        const auto& synergies = army.Synergies.List;
        if (std::ranges::any_of(synergies, &Simulation::SynergyData::IsActive))
            formula.text += "\nsynergies: ";
        for (const Simulation::SynergyData& synergy : synergies)
        {
            if (synergy.IsActive())
                formula.Add("+", provider.GetSynergyPowerTier(synergy));
        }
    }

    std::string playerFormula;
    std::string opponentFormula;
};

DEVELOPER_MENU(PowerMeterMenu)

}
