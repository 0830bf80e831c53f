#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"

#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopGoldGemStateController.h"
#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// The shop's gems and gold, as a tab of the blacksmith's house.
class GuildShopStateController : public ShopGoldGemStateController
{
public:
    explicit GuildShopStateController(Controllers::Context& context)
        : ShopGoldGemStateController(context, "GuildShopState", {}, /*offersTokens=*/false)
    {
    }

    TabFamily GetNavigationType() const override { return TabFamily::Blacksmith; }
    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return GetSettingsOfGuildHouse([this] { OnBackButtonPressed(); });
    }

protected:
    bool HasNotice() const override { return true; }
    void OnBackButtonPressed() override
    {
        GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(Context(), Machine());
    }
};

}

State NewGuildShopState(Context& context) { return std::make_shared<GuildShopStateController>(context); }

// The titles are keys of translated texts. Players see the texts, which do not contain "(WIP)".
void AddBlacksmithTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine)
{
    tabs.AddTab("CraftingState", "Crafting (WIP)",
        [&context, &machine] { machine.PresentState(NewGuildCraftingState(context)); });
    tabs.AddTab(
        "ArmoryState", "Armory (WIP)", [&context, &machine] { machine.PresentState(NewArmoryState(context, {})); });
    tabs.AddTab("GuildShopState", "Guild Shop (WIP)",
        [&context, &machine] { machine.PresentState(NewGuildShopState(context)); });
}

}
