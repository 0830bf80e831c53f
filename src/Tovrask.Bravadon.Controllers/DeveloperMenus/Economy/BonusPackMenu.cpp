#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"

namespace Tovrask::Bravadon::Controllers
{

// Buys shop packs that are paid with a currency of the game.
class BonusPackMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        DebugRows rows;
        for (const auto& pack : Logic::GetAvailableBonusPacks(Application()))
        {
            const std::string price = Format("{0} {1}", pack->Price->Amount, pack->Price->Id());
            // An ordinary button would split the currency's id into words.
            rows.push_back(EntryButton(price, [this, pack] { Buy(*pack); }));
        }
        return rows;
    }

private:
    void Buy(const Data::BonusPackData& pack) const
    {
        if (const auto* chestPack = dynamic_cast<const Data::ChestBonusPack*>(&pack))
            return BuyChest(pack, Need(chestPack->Chest));

        const auto* currencyPack = dynamic_cast<const Data::CurrencyBonusPack*>(&pack);
        Require(currencyPack, "Only the shop sells this pack.");
        Logic::Banker banker(Context().User);
        Pay(banker, pack);
        banker.GiveCurrency(*currencyPack->Reward);
    }

    static void Pay(Logic::Banker& banker, const Data::BonusPackData& pack)
    {
        Require(banker.TryTakeCurrency(Logic::Price({pack.Price})), "The player cannot pay for this pack.");
    }

    void BuyChest(const Data::BonusPackData& pack, const Config::ChestCatalogEntry& chest) const
    {
        Logic::Banker banker(Context().User);
        const Logic::ChestOpener opener(Player(), Application(), banker);
        const auto contents = opener.GetCurrencyRewards(chest); // If that fails, nothing is paid.
        Pay(banker, pack);
        ChestStateArgs args{
            .Chest = &chest,
            .Rewards = opener.OpenChest(chest, contents),
            .RewardAnalyticsData = {.Source = Data::RewardSource::Debug},
            .OnContinueButtonClicked = PopsState(),
        };
        PushState(NewChestState(Context(), std::move(args)));
    }
};

DEVELOPER_MENU(BonusPackMenu)

}
