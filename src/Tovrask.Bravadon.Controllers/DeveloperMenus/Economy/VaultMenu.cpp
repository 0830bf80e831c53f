#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Vault/VaultConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/MenuContent.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultRules.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace MenuContent = Logic::MenuContent;

// Fills and empties the vault. Its payments work like those of the game, so they earn interest in the vault.
class VaultMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const auto config = Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::VaultConfig);
        return {
            Button("OpenVaultState", [this]
                { PresentState(NewVaultState(Context(), {.SourceStateId = ScreenMachine().CurrentState()->Id()})); }),
            Give("GiveSoftCurrency", MenuContent::SoftCurrency),
            Spend("SpendSoftCurrency", MenuContent::SoftCurrency),
            Give("GivePremiumCurrency", MenuContent::PremiumCurrency),
            Spend("SpendPremiumCurrency", MenuContent::PremiumCurrency),
            Give("GiveEmpireHeroCurrency", MenuContent::HeroCards),
            Spend("SpendEmpireCurrency", MenuContent::HeroCards),
            Give("GiveShadowAssassinCurrency", MenuContent::ChampionCards),
            Spend("SpendShadowAssassinCurrency", MenuContent::ChampionCards),
            Toggle("ToggleVaultFeature", Need(config).Enabled, [config](bool isOn) { config->Enabled = isOn; }),
            Slider("Amount", amount, 0, 10'000, [this](int value) { amount = value; }),
            Text("EnqueuedTransactions", EnqueuedTransactions()),
            Button("EmptyVault",
                [this]
                {
                    Logic::EmptyVaultAndQueue(*Player().Vault);
                    Need(Context().CurrencyStatusController).ShowNewTotalVaultProgress();
                }),
            Button("FullVault", // The vault's bar shows the change when the menu is closed.
                [this, config] { Player().Vault->StoredVaultInterest = Logic::GetVaultLimits(*config); }),
        };
    }

private:
    const Config::CurrencyCatalogEntry* Currency(const char* id) const
    {
        return &Need(Catalogs().CurrenciesCatalog->GetEntry(id));
    }

    DebugRow Give(const char* name, const char* id)
    {
        return Button(name,
            [this, id]
            {
                Data::CurrencyData goods(Currency(id), amount);
                goods.AmountToShow = amount;
                Application().Banker.GiveCurrency(goods);
            });
    }

    DebugRow Spend(const char* name, const char* id)
    {
        return Button(name,
            [this, id]
            {
                if (!Application().Banker.TryTakeCurrency({Currency(id), amount}))
                    throw InvalidOperationException("The player does not own that much.");
            });
    }

    // Returns a text such as "SoftCurrency: Gain 5 Spent 0PremiumCurrency: Gain 0 Spent 2...", without separators.
    std::string EnqueuedTransactions() const
    {
        const auto describe = [](const char* name, const auto& transactions)
        { return Format("{0}: Gain {1} Spent {2}", name, transactions->GainedAmount, transactions->SpentAmount); };
        const Data::VaultNotProcessedCurrenciesData& queue = *Player().Vault->NotProcessedCurrenciesData;
        return describe("SoftCurrency", queue.SoftCurrency) + describe("PremiumCurrency", queue.PremiumCurrency) +
               describe("Champions", queue.Champions) + describe("Heroes", queue.Heroes);
    }

    int amount = 100;
};

DEVELOPER_MENU(VaultMenu)

}
