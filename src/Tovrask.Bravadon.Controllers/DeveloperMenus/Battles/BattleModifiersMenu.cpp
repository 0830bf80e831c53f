#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Battles/BoardModifiers.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

// Adds bonuses to the player's army. Some of them also need a class or an origin.
class BattleModifiersMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        DebugRows rows{
            Text("SelectedModifier", SelectedModifier),
            Text("SelectedOrigin", SelectedOrigin),
            Slider("ModifierAmount", ModifierAmount, 0, 100, [this](int amount) { ModifierAmount = amount; }),
            Button("AddModifier", [this] { AddModifier(); }),
            Button("ClearModifiers",
                [this]
                {
                    Army().BattleModifiers.Clear();
                    ReloadTournamentModifiers(StateController());
                }),
            Button("ClearTargetOrigin", [this] { SelectedOrigin.clear(); }),
            Text("CurrentModifiers", Describe()),
        };
        const auto addChoices = [&rows](const auto& catalog, std::string& selected)
        {
            rows = Join(std::move(rows),
                EntryButtons(catalog.entries, [&selected](const auto& entry) { selected = entry.id; }));
        };
        addChoices(*Catalogs().BattleModifiersCatalog, SelectedModifier);
        // A modifier applies to a class or to an origin. So both choices use the same field.
        addChoices(*Catalogs().ClassesCatalog, SelectedOrigin);
        addChoices(*Catalogs().OriginsCatalog, SelectedOrigin);
        return rows;
    }

private:
    Data::ArmyData& Army() const { return *StateController().Model().Player.Army; }

    void AddModifier() const
    {
        Require(!SelectedModifier.empty(), "Choose a modifier first.");

        Army().BattleModifiers.Add(New<Data::BattleModifierData>(SelectedModifier, SelectedOrigin, ModifierAmount));
        // When the board opens again, the army has only the modifiers of the tournament. So the modifier is also added
        // to the tournament, if the catalog of tournament modifiers contains this modifier.
        if (Catalogs().TournamentModifiersCatalog->GetEntry(SelectedModifier))
        {
            GetTournamentModifiers(Player()).Add(
                New<Data::AddBattleModifierData>(SelectedModifier, SelectedOrigin, ModifierAmount));
            ReloadTournamentModifiers(StateController());
        }
    }

    std::string Describe() const
    {
        std::string text;
        for (const auto& modifier : Army().BattleModifiers)
            text += Format(
                "[Id: {0} Target: {1} Amount: {2}] ", modifier->Id, modifier->TargetClassOrigin, modifier->Amount);
        return text;
    }

    std::string SelectedModifier;
    std::string SelectedOrigin;
    int ModifierAmount = 10;
};

DEVELOPER_MENU(BattleModifiersMenu)

}
