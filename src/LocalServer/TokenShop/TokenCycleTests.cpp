#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"

#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Logic;

namespace
{

struct TokenCycleTest : Testing::LiveGameTest
{
    const Config::TokenCurrencyCatalogEntry* tokens = application.Catalogs.CurrenciesCatalog->tokensEntry;

    int Tokens() const { return Balance(tokens->id); }
    void Change(int amount) const
    {
        if (amount < 0)
            EXPECT_TRUE(application.Banker.TryTakeCurrency({tokens, -amount}));
        else
            application.Banker.GiveCurrency({tokens, amount});
    }
    void EndCycle() const { GetTokenCycle(application)->EndDate = DateTime::UtcNow(); }
    void HearOfNextCycle(bool isOver = false) const
    {
        const auto cycle = GetTokenCycle(application);
        cycle->Id += "+";
        cycle->EndDate = DateTime::UtcNow().AddDays(isOver ? 0 : 7);
    }
};

}

TEST_F(TokenCycleTest, OldTokensAreSpentFirstAndTheRestOfThemMelts)
{
    const struct
    {
        const char* name;
        std::vector<int> changesSinceEnd;
        int melted, left;
    } cases[] = {
        {"nothing came since", {}, 40, 0},
        {"spent before anything came", {-30}, 10, 0},
        {"only gained", {15, 5}, 40, 20},
        {"paid with old ones", {20, -30}, 10, 20},
        {"paid with new ones, too", {20, -50}, 0, 10},
        {"gained after all was spent", {20, -60, 5}, 0, 5},
    };
    for (const bool isNextKnown : {false, true})
        for (const auto& [name, changes, melted, left] : cases)
        {
            SCOPED_TRACE(Format("{0}, {1}", name, isNextKnown));
            HearOfNextCycle();
            EnterTokenCycle(*player, application);
            application.Banker.TakeAllCurrency(tokens->id);
            Change(40);
            isNextKnown ? HearOfNextCycle() : EndCycle();
            for (const int change : changes)
                Change(change);
            if (!isNextKnown)
                HearOfNextCycle();

            EXPECT_EQ(CloseTokenCycle(*player, application).CurrentTokens, melted);
            EXPECT_EQ(Tokens(), left);
            EXPECT_EQ(player->TokenShopData->NewTokensAvailable, left > 0);

            HearOfNextCycle();
            EXPECT_EQ(CloseTokenCycle(*player, application).CurrentTokens, left)
                << "The remaining tokens also last for one cycle.";
        }
}

TEST_F(TokenCycleTest, TokensOutliveACycleThatWasOverWhenThePlayerCameHome)
{
    EnterTokenCycle(*player, application);
    HearOfNextCycle(true);
    Change(20);
    EXPECT_EQ(CloseTokenCycle(*player, application).CurrentTokens, 0);

    Change(5);
    HearOfNextCycle();
    EXPECT_EQ(CloseTokenCycle(*player, application).CurrentTokens, 0);
    EXPECT_EQ(Tokens(), 25);
}

}
