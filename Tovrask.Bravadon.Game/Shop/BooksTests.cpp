#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Views/DailyDeals/ShopDailyDealsCellUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ChestShopOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"
#include "Tovrask.Bravadon.Views/Vault/VaultPurchaseStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

// Whatever disturbs a purchase, the player ends up with both sides of it or with neither.
class BooksTest : public ShopTest
{
public:
    // Each leads to the popup that asks before the purchase.
    void AskForDealOfCards()
    {
        const auto deal = New<Data::ChampionDailyDealData>();
        deal->Champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
        deal->Reward = New<Data::CurrencyData>(deal->Champion->upgradeCurrency, 5);
        AskForDeal(deal);
    }

    void AskForDealOfGold()
    {
        const auto deal = New<Data::CurrencyDailyDealData>();
        deal->Reward = New<Data::CurrencyData>(Currencies().softCurrency, 70);
        AskForDeal(deal);
    }

    void AskForChest()
    {
        Open(Controllers::NewShopChestState);
        TapOffer(game.WaitFor<Views::ChestShopOfferUiView>());
    }

    void AskForGoldPack()
    {
        Open(Controllers::NewShopGoldGemState);
        TapOffer(*game.FindAll<Views::ShopCurrencyUiView>().back());
    }

    void AskForFeaturedCards() { TapOffer(OpenTokenShop<Views::FeaturedItemShopOfferUiView>()); }
    void AskForMysteryCards() { game.Tap(OpenTokenShop<Views::MysteryItemShopOfferUiView>().ChampionPanel()); }
    void AskForTokenChest() { TapOffer(OpenTokenShop<Views::ChestShopOfferUiView>()); }
    void AskForTokenGold() { TapOffer(OpenTokenShop<Views::ShopCurrencyUiView>()); }

protected:
    BooksTest()
    {
        Context().Application.OnboardingContext.UnlockShopEntryPoint();
        Player().TokenShopData->WasNewTokenPopupShown = true;
        Give(Currencies().premiumCurrency, 1000);
        Give(Currencies().tokensEntry, 1000);
    }

    int Money() const { return Gems() + Balance(Currencies().tokensEntry); }

    int Goods() const // gold and cards
    {
        int sum = Gold();
        for (const Config::CurrencyCatalogEntry* currency : Currencies().entries)
        {
            if (currency->type == Config::CurrencyType::Champion || currency->type == Config::CurrencyType::Hero)
                sum += (*Player().Currencies.TryGet(currency->id))->CumulativeCredit;
        }
        return sum;
    }

    void KillAndStartAgain()
    {
        const Host::Testing::MemoryFiles files = game.Files();
        std::destroy_at(&game); // There can only be one game at a time.
        std::construct_at(&game, files);
        game.WaitFor<Views::HomeStateUiView>();
    }

private:
    void AskForDeal(const Ref<Data::DailyDealData>& deal)
    {
        deal->Price = New<Data::CurrencyData>(Currencies().premiumCurrency, 12);
        Player().DailyDeals = {deal};
        Open(Controllers::NewShopOffersState).ScrollToBottom();
        game.Tap(game.WaitFor<Views::ShopDailyDealUiView>().OfferButton());
    }

    template<class Cell>
    Cell& OpenTokenShop()
    {
        Machine().PresentState(Controllers::NewTokenShopState(Context()));
        game.WaitUntilAtRest();
        return game.WaitFor<Cell>();
    }
};

struct Purchase
{
    const char* name;
    void (BooksTest::*ask)();
};

class PurchaseBooksTest : public BooksTest, public testing::WithParamInterface<Purchase>
{
protected:
    // Answers the price on its button.
    int Ask()
    {
        (this->*GetParam().ask)();
        return std::stoi(Part<Host::TextComponent>("offerPrice").Text());
    }

    template<class T>
    T& Part(const char* name)
    {
        return Need(game.WaitFor<Views::ShopPopupUiView>().property(name).value<T*>());
    }
};

TEST_P(PurchaseBooksTest, Balance)
{
    const int money = Money();
    const int goods = Goods();
    const int price = Ask();
    game.PressBack();
    game.WaitUntilGone<Views::ShopPopupUiView>();
    EXPECT_EQ(std::pair(Money(), Goods()), std::pair(money, goods)) << "The back key buys nothing.";

    // The offer ends while the player thinks it over, and then he taps twice.
    Ask();
    game.PassTime(TimeSpan::FromDays(8));
    Pass(1);
    Event<>& buy = Part<Views::ButtonComponent>("buyOfferButton").OnClicked;
    buy.Raise();
    const int goodsAfterwards = Goods();
    if (game.Find<Views::ShopPopupUiView>())
        buy.Raise();
    TapThroughRewards();
    EXPECT_GT(goodsAfterwards, goods);
    EXPECT_EQ(std::pair(Money(), Goods()), std::pair(money - price, goodsAfterwards));

    Context().Application.Players.SavePlayer(Player());
    Ask();
    Confirm();
    const std::pair paid(Money(), Goods());
    KillAndStartAgain();
    const std::pair restored(Money(), Goods());
    EXPECT_TRUE(restored == paid || restored == std::pair(money - price, goodsAfterwards))
        << restored.first << " to pay with, " << restored.second << " goods";
}

constexpr Purchase Purchases[] = {
    {"DealOfCards", &BooksTest::AskForDealOfCards},
    {"DealOfGold", &BooksTest::AskForDealOfGold},
    {"Chest", &BooksTest::AskForChest},
    {"GoldPack", &BooksTest::AskForGoldPack},
    {"FeaturedCards", &BooksTest::AskForFeaturedCards},
    {"MysteryCards", &BooksTest::AskForMysteryCards},
    {"TokenChest", &BooksTest::AskForTokenChest},
    {"TokenGold", &BooksTest::AskForTokenGold},
};
INSTANTIATE_TEST_SUITE_P(
    , PurchaseBooksTest, testing::ValuesIn(Purchases), [](const auto& test) { return test.param.name; });

TEST_F(BooksTest, AVaultThatWasPaidForSurvivesTheEndOfTheGameDuringTheFight)
{
    Context().Application.OnboardingContext.UnlockVaultEntryPoint();
    Player().Vault->StoredVaultInterest->PremiumCurrency = 40;
    const int gems = Gems();
    Machine().PresentState(Controllers::NewVaultState(Context()));
    game.Tap(game.WaitFor<Views::VaultStateUiView>(), "standardPurchasePopupButton");
    game.Tap(game.WaitFor<Views::VaultPurchaseStateUiView>(), "vaultPurchaseButton");
    AnswerStore("buyButton");
    Pass(1);

    KillAndStartAgain();
    Pass(2);
    EXPECT_EQ(Gems(), gems + 40 + 100); // with the first milestone
    EXPECT_EQ(Player().Vault->StoredVaultInterest->PremiumCurrency, 0);
}

}

}
