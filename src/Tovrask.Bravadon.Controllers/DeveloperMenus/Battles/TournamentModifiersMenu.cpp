#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"

namespace Tovrask::Bravadon::Controllers
{

// Adds rules to the tournament. They apply at once, and the same rule can be added several times.
class TournamentModifiersMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        using namespace Logic::MenuContent;
        return {
            Button("ClearModifiers",
                [this]
                {
                    GetTournamentModifiers(Player()).Clear();
                    ReloadTournamentModifiers(StateController());
                }),
            ModifierButton("AddOneKnightLimitModifier", New<Data::ClassOriginLimitData>(ClassLimit, Knight, 1)),
            ModifierButton("AddTwoAssassinsLimitModifier", New<Data::ClassOriginLimitData>(ClassLimit, Assassin, 2)),
            ModifierButton("AddTwoForestLimitModifier", New<Data::ClassOriginLimitData>(OriginLimit, Forest, 2)),
            ModifierButton("AddThreeUndeadLimitModifier", New<Data::ClassOriginLimitData>(OriginLimit, Undead, 3)),
            ModifierButton(
                "AddBlademasterNotAllowedModifier", New<Data::ClassOriginNotAllowedData>(ClassNotAllowed, Blademaster)),
            ModifierButton(
                "AddRangerNotAllowedModifier", New<Data::ClassOriginNotAllowedData>(ClassNotAllowed, Ranger)),
            ModifierButton(
                "AddUndeadNotAllowedModifier", New<Data::ClassOriginNotAllowedData>(OriginNotAllowed, Undead)),
            ModifierButton("AddArmySizeOverrideOfTwoChampions", New<Data::ArmySizeLimitOverrideData>(2)),
            ModifierButton("AddArmySizeOverrideOfFiveChampions", New<Data::ArmySizeLimitOverrideData>(5)),
            ModifierButton("AddArmySizeOverrideOfTenChampions", New<Data::ArmySizeLimitOverrideData>(10)),
            Text("CurrentModifiers", Describe()),
        };
    }

private:
    DebugRow ModifierButton(std::string name, Ref<Data::TournamentModifierData> modifier)
    {
        return Button(std::move(name),
            [this, modifier]
            {
                GetTournamentModifiers(Player()).Add(modifier);
                ReloadTournamentModifiers(StateController());
            });
    }

    std::string Describe() const
    {
        std::string text;
        for (const auto& modifier : StateController().Model().TournamentConfig->GetTournamentModifiers())
            text += DescribeModifier(*modifier) + "\n";
        return text;
    }
};

DEVELOPER_MENU(TournamentModifiersMenu)

}
