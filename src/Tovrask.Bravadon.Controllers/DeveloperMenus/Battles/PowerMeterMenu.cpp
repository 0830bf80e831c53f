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
        opponentFormula = Describe(model.Enemy.Army.Get());
        playerFormula = Describe(model.Player.Army.Get());
    }

    std::string Describe(const Data::ArmyData* army) const
    {
        if (!army || !army->Hero)
            return "no army";

        const Config::PowerLevelConfig& config = Need(StateController().Board().Config.powerLevelConfig);
        const Logic::PowerLevelProvider provider(config, Catalogs());
        const auto factor = static_cast<float>(config.powerIncreaseFactor);
        float total = 0;
        const auto add = [&](float points) // Returns the added points as text.
        {
            total += points * factor;
            return Format("{0}", points * factor);
        };

        std::string text = "\nhero: " + add(config.heroPointValue * static_cast<float>(army->Hero->Level));
        text += "\nchampions: ";
        for (const auto& champion : army->Champions)
            text += "+" + add(config.championPointValue * static_cast<float>(champion->Level));
        if (!army->Artifacts.empty())
            text += "\nartifacts: ";
        for (const auto& artifact : army->Artifacts)
        {
            const float points = provider.GetArtifactPowerLevel(*army, *artifact);
            text += "+" + (points > 0 ? add(points) : "inactive " + artifact->Id);
        }
        const auto& synergies = army->Synergies.List;
        if (std::ranges::any_of(synergies, &Simulation::SynergyData::IsActive))
            text += "\nsynergies: ";
        for (const Simulation::SynergyData& synergy : synergies)
        {
            if (const float points = provider.GetSynergyPowerTier(synergy); points > 0)
                text += "+" + add(points);
        }
        return text + "\nTotal: " + Format("{0}", total);
    }

    std::string playerFormula;
    std::string opponentFormula;
};

DEVELOPER_MENU(PowerMeterMenu)

}
