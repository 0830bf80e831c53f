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
    void ChangeTokens(int amount) const
    {
        if (amount < 0)
            EXPECT_TRUE(application.Banker.TryTakeCurrency({tokens, -amount}));
        else
            application.Banker.GiveCurrency({tokens, amount});
    }

    void EndCycle() const { GetTokenCycle(application)->EndDate = DateTime::UtcNow(); }

    // Replaces the cycle, as if the server had sent the next one.
    void ReceiveNextCycle() const
    {
        const auto cycle = GetTokenCycle(application);
        cycle->Id += "+";
        cycle->EndDate = DateTime::UtcNow().AddDays(7);
    }

    void StartNewCycleWith(int ownedTokens) const
    {
        ReceiveNextCycle();
        EnterTokenCycle(*player, application);
        application.Banker.TakeAllCurrency(tokens->id);
        ChangeTokens(ownedTokens);
    }

    // Returns the number of old tokens that are changed into gold.
    int MeltOldTokens() const { return CloseTokenCycle(*player, application).CurrentTokens; }
};

}

TEST_F(TokenCycleTest, OldTokensAreSpentFirstAndTheRestMelts)
{
    constexpr int OldTokens = 40;
    const struct
    {
        const char* name;
        std::vector<int> changesAfterEnd;
        int melted, kept;
    } cases[] = {
        {"no change", {}, 40, 0},
        {"30 old tokens are spent", {-30}, 10, 0},
        {"new tokens are kept", {15, 5}, 40, 20},
        {"30 old tokens are spent, and no new ones", {20, -30}, 10, 20},
        {"all old tokens are spent, and 10 new ones", {20, -50}, 0, 10},
        {"tokens that come after all others were spent", {20, -60, 5}, 0, 5},
    };
    // The next cycle may arrive at once, or late, after the tokens have changed. The result must be the same.
    for (const bool isNextCycleLate : {false, true})
        for (const auto& [name, changes, melted, kept] : cases)
        {
            SCOPED_TRACE(std::string(name) + (isNextCycleLate ? ", next cycle is late" : ""));
            StartNewCycleWith(OldTokens);
            EndCycle();
            if (!isNextCycleLate)
                ReceiveNextCycle();
            for (const int change : changes)
                ChangeTokens(change);
            if (isNextCycleLate)
                ReceiveNextCycle();

            EXPECT_EQ(MeltOldTokens(), melted);
            EXPECT_EQ(Tokens(), kept);
            EXPECT_EQ(player->TokenShopData->NewTokensAvailable, kept > 0)
                << "The shop shows a badge for the kept tokens.";

            ReceiveNextCycle();
            EXPECT_EQ(MeltOldTokens(), kept) << "The new tokens melt one cycle later.";
        }
}

TEST_F(TokenCycleTest, TokensFromBetweenTwoCyclesBelongToTheLaterOne)
{
    EnterTokenCycle(*player, application);

    // The player misses the next cycle and returns after its end.
    ReceiveNextCycle();
    EndCycle();
    ChangeTokens(20);
    EXPECT_EQ(MeltOldTokens(), 0) << "These tokens are not from the missed cycle.";
    ChangeTokens(5); // The missed cycle is closed now, but the later cycle has not begun.

    // The later cycle begins.
    ReceiveNextCycle();
    EXPECT_EQ(MeltOldTokens(), 0);
    EXPECT_EQ(Tokens(), 20 + 5);
}

}
