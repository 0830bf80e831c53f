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
            Adds("AddOneKnightLimitModifier", [] { return New<Data::ClassOriginLimitData>(ClassLimit, Knight, 1); }),
            Adds("AddTwoAssassinsLimitModifier",
                [] { return New<Data::ClassOriginLimitData>(ClassLimit, Assassin, 2); }),
            Adds("AddTwoForestLimitModifier", [] { return New<Data::ClassOriginLimitData>(OriginLimit, Forest, 2); }),
            Adds("AddThreeUndeadLimitModifier", [] { return New<Data::ClassOriginLimitData>(OriginLimit, Undead, 3); }),
            Adds("AddBlademasterNotAllowedModifier",
                [] { return New<Data::ClassOriginNotAllowedData>(ClassNotAllowed, Blademaster); }),
            Adds("AddRangerNotAllowedModifier",
                [] { return New<Data::ClassOriginNotAllowedData>(ClassNotAllowed, Ranger); }),
            Adds("AddUndeadNotAllowedModifier",
                [] { return New<Data::ClassOriginNotAllowedData>(OriginNotAllowed, Undead); }),
            Adds("AddArmySizeOverrideOfTwoChampions", [] { return New<Data::ArmySizeLimitOverrideData>(2); }),
            Adds("AddArmySizeOverrideOfFiveChampions", [] { return New<Data::ArmySizeLimitOverrideData>(5); }),
            Adds("AddArmySizeOverrideOfTenChampions", [] { return New<Data::ArmySizeLimitOverrideData>(10); }),
            Text("CurrentModifiers", Describe()),
        };
    }

private:
    template<class Make>
    DebugRow Adds(std::string name, Make make)
    {
        return Button(std::move(name),
            [this, make]
            {
                GetTournamentModifiers(Player()).Add(make());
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
