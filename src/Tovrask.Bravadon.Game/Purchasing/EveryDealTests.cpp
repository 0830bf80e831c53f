#include "Host.Qt/Testing/Reach.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/BonusPackBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/SpecialOffers/SpecialOffersConfig.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/ShopTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopStateModels.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenShopOffers.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassStateUiView.h"
#include "Tovrask.Bravadon.Views/DailyDeals/ShopDailyDealsCellUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"
#include "Tovrask.Bravadon.Views/Quests/QuestStateUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ChestShopOfferUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopCurrencyUiView.h"
#include "Tovrask.Bravadon.Views/SpecialOffers/SpecialOfferUiView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopUiViews.h"
#include "Tovrask.Bravadon.Views/Vault/VaultPurchaseStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Controllers;
using namespace Views;
using Host::Testing::MemoryFiles;

// What a player owns: currencies and opened chests by their ids, and the entries that are named below.
using Amounts = std::map<std::string, int>;
constexpr const char* GoldId = "SoftCurrency";
constexpr const char* GemsId = "PremiumCurrency";
constexpr const char* TokensId = "TokenCurrency";
constexpr const char* Receipts = "purchases with money";
constexpr const char* Premium = "premium pass";
constexpr const char* ChampionCards = "cards of all champions";
constexpr const char* HeroCards = "cards of all heroes";
constexpr const char* Hoard = "gems in the hoard";

Amounts ReadAmounts(const PlayedGame& game)
{
    const Data::PlayerUserData& player = game.Player();
    Amounts amounts{
        {Receipts, static_cast<int>(player.Statistics->IapStatistics->IapPurchases.size())},
        {Premium, player.BattlePass && player.BattlePass->HasPremium},
        {Hoard, player.Vault->StoredVaultInterest->PremiumCurrency},
    };
    for (const auto* currency : game.Context().Application.Catalogs.CurrenciesCatalog->GetAllEntries())
    {
        amounts[currency->id] = Logic::GetCurrencyBalance(player, currency->id);
        if (currency->type == Config::CurrencyType::Champion)
            amounts[ChampionCards] += amounts[currency->id];
        else if (currency->type == Config::CurrencyType::Hero)
            amounts[HeroCards] += amounts[currency->id];
    }
    for (const auto& [chest, count] : player.NumberOfChestsOpened)
        amounts[chest] = count;
    return amounts;
}

using Button = std::function<const QQuickItem&(PlayedGame&)>;

template<class View>
Button Part(const char* name)
{
    return [name](PlayedGame& game) -> auto&
    { return Need(qobject_cast<QQuickItem*>(game.WaitFor<View>().property(name).template value<QObject*>())); };
}

template<class Cell>
Button Offer(int index = 0)
{
    return [index](PlayedGame& game) -> auto&
    {
        game.WaitFor<Cell>();
        Cell& cell = *At(game.FindAll<Cell>(), index);
        const QQuickItem& row = std::is_same_v<Cell, ShopDailyDealUiView> ? game.WaitFor<ShopDailyDealsCellUiView>()
                                                                          : static_cast<const QQuickItem&>(cell);
        game.FindAll<ShopListUiView>().back()->ScrollView().SetPosition(row.y());
        return cell.OfferButton();
    };
}

const Button Buy = Part<ShopPopupUiView>("buyOfferButton");
const Button Pay = Part<PurchaseDialogUiView>("buyButton");

// A purchase, or a reward that is claimed.
struct Deal
{
    std::function<State(Context&)> screen;
    std::vector<Button> taps; // The last tap buys or claims the goods.
    Amounts changes;          // what the player gains and pays, without the contents of chests, which are random
    bool hasEnd = false;      // The offer ends at some time, and is not sold after that.

    bool CostsMoney() const { return changes.contains(Receipts); }
    bool Costs(const std::string& currency) const { return changes.contains(currency) && changes.at(currency) < 0; }

    Amounts ChangesBetween(Amounts before, Amounts after) const
    {
        Amounts found;
        for (const auto& [entry, change] : changes)
            found[entry] = after[entry] - before[entry];
        return found;
    }
};

// Checks that analytics reported the gold, gems and chests that were bought with money. Other goods have other events.
void ExpectReported(const Deal& deal, const std::vector<std::string>& events, bool areChestsReported)
{
    if (!deal.CostsMoney())
        return;

    Amounts reported = AddUpGoods(events, "iap");
    for (const auto& [entry, change] : deal.changes)
    {
        if (entry == GoldId || entry == GemsId || (areChestsReported && entry.ends_with("Chest")))
            EXPECT_EQ(reported[entry], change) << entry;
    }
}

bool IsNothing(const Amounts& changes) { return std::ranges::none_of(changes, &Amounts::value_type::second); }

// A player who can enter every shop. A test can destroy this object and begin a second game with the same files.
class Customer : public ShopTest
{
public:
    using ShopTest::game;
    using ShopTest::Gold;

    Customer()
    {
        Logic::OnboardingContext& onboarding = Context().Application.OnboardingContext;
        onboarding.UnlockShopEntryPoint();
        onboarding.UnlockVaultEntryPoint();
        onboarding.UnlockLeagueOffers();
        IntroduceQuests();
        Player().TokenShopData->WasNewTokenPopupShown = true;
        Give(Currencies().premiumCurrency, 1000);
        Give(Currencies().tokensEntry, 1000);
    }

    // The prices and amounts of the packs are in `content/server`. The page begins with six packs of gems, the smallest
    // last. Then follow the packs of gold, the largest first.
    Deal GemPack()
    {
        constexpr int SmallestGemPack = 5;
        return {Page(NewShopGoldGemState), {Offer<ShopCurrencyUiView>(SmallestGemPack), Pay},
            {{Receipts, 1}, {GemsId, 40}}};
    }
    Deal GoldPack()
    {
        constexpr int LargestGoldPack = 6;
        return {Page(NewShopGoldGemState), {Offer<ShopCurrencyUiView>(LargestGoldPack), Buy},
            {{GemsId, -500}, {GoldId, 8000}}};
    }
    Deal StarterPack()
    {
        return {Page(NewShopOffersState), {Offer<SpecialOfferUiView>(), Pay}, {{Receipts, 1}, {"SilverChest", 2}}};
    }

    Deal TierPack()
    {
        auto& offers =
            Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig)->Offers;
        const auto offer =
            *std::ranges::find(offers, "league_offer_undead", [](const auto& other) { return other->Id; });
        offer->MinimumLeagueId = offer->MaximumLeagueId = "EmpireLeague";
        offers = {offer};
        return {Page(NewShopPacksState), {Offer<SpecialOfferUiView>(), Offer<TierPackUiView>(), Pay},
            {{Receipts, 1}, {GoldId, 1000}, {GemsId, 120}}};
    }

    Deal DealOfCards()
    {
        const auto deal = New<Data::ChampionDailyDealData>();
        deal->Champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
        deal->Reward = New<Data::CurrencyData>(deal->Champion->upgradeCurrency, 5);
        return DailyDeal(deal, 10, deal->Reward->Id(), 5);
    }

    Deal DealOfGold() { return DailyDealOfGold(12); }
    Deal FreeDeal() { return DailyDealOfGold(0); }

    Deal DealOfAChest()
    {
        const auto deal = New<Data::ChestDailyDealData>();
        deal->Chest = Catalogs().ChestsCatalog->GetEntry("SilverChest");
        return DailyDeal(deal, 20, "SilverChest", 1);
    }

    Deal ChestForGems()
    {
        const auto chests = Logic::ShopChestStateModel(Context().User, Context().Application).GenerateChestSection();
        return {Page(NewShopChestState), {Offer<ChestShopOfferUiView>(static_cast<int>(chests.size()) - 1), Buy},
            {{GemsId, -chests.back()->PriceCurrency->Amount}, {chests.back()->ChestId, 1}}};
    }

    Deal BattleChest()
    {
        Give(Currencies().dailyChestCurrency, 20);
        return {Page(NewShopChestState), {Offer<ShopBattleChestUiView>()},
            {{Currencies().dailyChestCurrency->id, -20}, {"DailyChest", 1}}};
    }

    Deal FeaturedCards()
    {
        const auto item = Logic::TryGetFeaturedItem(*Cycle(), Player(), Context().Application).value();
        return ForTokens(
            Offer<FeaturedItemShopOfferUiView>(), item.Price, item.Character->upgradeCurrency->id, item.DuplicateCount);
    }

    Deal MysteryChampion()
    {
        const Button panel = [](PlayedGame& game) -> auto&
        { return game.WaitFor<MysteryItemShopOfferUiView>().ChampionPanel(); };
        return ForTokens(
            panel, Cycle()->ChampionMysteryItem->Price, ChampionCards, Cycle()->ChampionMysteryItem->Amount);
    }

    Deal MysteryHero()
    {
        const Button panel = [](PlayedGame& game) -> auto&
        { return game.WaitFor<MysteryItemShopOfferUiView>().HeroPanel(); };
        return ForTokens(panel, Cycle()->LegendMysteryItem->Price, HeroCards, Cycle()->LegendMysteryItem->Amount);
    }

    Deal ChestForTokens()
    {
        return ForTokens(Offer<ChestShopOfferUiView>(), Cycle()->FeaturedChests[0]->Price, "SilverChest", 1);
    }
    Deal GoldForTokens() { return ForTokens(Offer<ShopCurrencyUiView>(), Cycle()->CoinPacks[0]->Price, GoldId, 300); }

    Deal PremiumPass()
    {
        Season().EndTime = DateTime::UtcNow().AddHours(500);
        return {Pass,
            {Part<BattlePassStateUiView>("buyBattlePassButton"),
                Part<BattlePassPurchasePopupStateUiView>("confirmButton"), Pay},
            {{Receipts, 1}, {Premium, 1}}};
    }

    Deal PassTier()
    {
        Season().HasPremium = true;
        return {Pass,
            {Part<BattlePassStateUiView>("buyNextTierButton"),
                Part<BattlePassUnlockTierPopupStateUiView>("confirmButton")},
            {{GemsId, -Season().PremiumUnlockTierPrice}, {Points(), Season().AmountPerRank}}, true};
    }

    Deal PassReward()
    {
        const Button first = [](PlayedGame& game) -> auto&
        {
            return *game.WaitFor<BattlePassStateUiView>()
                        .FindCell(0, false)
                        ->property("claimButton")
                        .value<ButtonComponent*>();
        };
        return {Pass, {first}, {{GoldId, Season().FreeRewards[0]->Amount()}}};
    }

    // The player already has more cards of this champion than upgrades need. Therefore gold replaces the new cards.
    Deal UselessPassCards()
    {
        const auto cards = New<Data::ChampionBattlePassRewardData>();
        cards->Champion = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight");
        cards->Currency = New<Data::CurrencyData>(cards->Champion->upgradeCurrency, 10);
        Give(cards->Champion->upgradeCurrency, 100'000);
        const Deal deal = PassReward();
        Season().FreeRewards[0] = cards;
        return deal;
    }

    Deal Quest()
    {
        Data::GameTaskData& quest = *Player().Quests->DailyQuests.back();
        quest.SetCount(quest.Amount);
        const int points =
            Logic::QuestRewardAmountProvider(Player(), Context().Application).GetDailyQuestRewardAmount();
        return {Quests, {Part<QuestCellUiView>("claimButton")}, {{Points(), points}}};
    }

    Deal LeftoverQuestPoints()
    {
        Player().Quests->UnclaimedDailyQuestRewards = 7;
        return {Quests, {Part<QuestRewardsClaimStateUiView>("claimButton")}, {{Points(), 7}}};
    }

    // The vault's first milestone adds 100 gems.
    Deal StandardVault() { return Vault("standardPurchasePopupButton", {{Receipts, 1}, {GemsId, 110}, {Hoard, -10}}); }
    Deal PremiumVault()
    {
        return Vault("premiumPurchasePopupButton", {{Receipts, 1}, {"VaultChest", 1}, {Hoard, -10}});
    }

    Deal GiftCode()
    {
        const Button claim = [](PlayedGame& game) -> auto&
        {
            game.Type("SHINY");
            const auto buttons = game.FindAll<ButtonComponent>();
            return **std::ranges::find(buttons, "Claim", Label);
        };
        return {NewRedeemCodeState, {claim}, {{GemsId, 40}}};
    }

    void Save() const { Context().Application.Players.SavePlayer(Player()); }

    void LoseGemsAndTokens()
    {
        Logic::Banker& banker = Context().Application.Banker;
        banker.TakeAllCurrency(GemsId);
        banker.TakeAllCurrency(TokensId);
    }

    // Opens the deal's screen, makes all taps before the given one, and returns the button for the given tap.
    const QQuickItem& GoTo(const Deal& deal, size_t tap)
    {
        Machine().PresentState(deal.screen(Context()));
        game.WaitUntilAtRest();
        for (size_t earlier = 0; earlier < tap; ++earlier)
            game.Tap(deal.taps[earlier](game));
        return deal.taps[tap](game);
    }

    // Taps with two fingers at once, and again before the next frame. Then clicks twice more, as if touch input had not
    // been locked.
    void TapWildly(const QQuickItem& button)
    {
        const QPointer pressed = qobject_cast<const ButtonComponent*>(&button); // null for the store's own buttons
        const QPoint point = game.WaitForPoint(button);
        game.test.Press(point);
        game.test.Release(point);
        game.test.Press(point, 0);
        game.test.Press(point, 1);
        game.test.Release(point, 0);
        game.test.Release(point, 1);
        game.test.Press(point);
        game.test.Release(point);
        for (int click = 0; click < 2; ++click)
            if (pressed && !pressed->HasEnded())
                const_cast<ButtonComponent&>(*pressed).OnClicked.Raise();
    }

    void WaitForStore()
    {
        game.WaitUntil([this] { return Screen() != "InAppPurchaseBuyState"; }, "the store's answer");
    }

    // Uses the close button of a popup. The store's dialog has none, so it is left with the back key.
    void LeaveScreen()
    {
        auto& screen = Machine().CurrentState()->BaseUiView()->Transform();
        if (const auto* popup = dynamic_cast<const ClosableStateUiView*>(&screen))
            game.Tap(*popup, "closeButton");
        else
            game.PressBack();
    }

    void HammerBackKey()
    {
        for (int frame = 0; frame < 30; ++frame)
        {
            game.test.ReleaseKey(Qt::Key_Back);
            game.Step(0.1);
        }
    }

private:
    void TestBody() override {}

    static std::function<State(Controllers::Context&)> Page(NewPage newPage)
    {
        return [newPage](Controllers::Context& context) { return newPage(context, {}); };
    }
    static State Pass(Controllers::Context& context)
    {
        return NewBattlePassState(context, Data::BattlePassEnterState::Hub);
    }
    static State Quests(Controllers::Context& context) { return NewQuestState(context, Logic::QuestsState::Daily); }
    static std::string Label(ButtonComponent* button)
    {
        return button->Find<Host::TextComponent>() ? button->Text() : "";
    }

    Data::BattlePassData& Season() const { return *Player().BattlePass; }
    std::string Points() const { return Currencies().battlePointsCurrency->id; }
    Ref<BackendConfigs::TokenShopBackendConfig> Cycle() const { return Logic::GetTokenCycle(Context().Application); }

    Deal DailyDeal(const Ref<Data::DailyDealData>& deal, int gems, const std::string& goods, int amount)
    {
        deal->Price = New<Data::CurrencyData>(Currencies().premiumCurrency, gems);
        Player().DailyDeals = {deal};
        return {
            Page(NewShopOffersState), {Offer<ShopDailyDealUiView>(), Buy}, {{GemsId, -gems}, {goods, amount}}, true};
    }

    Deal DailyDealOfGold(int gems)
    {
        const auto deal = New<Data::CurrencyDailyDealData>();
        deal->Reward = New<Data::CurrencyData>(Currencies().softCurrency, 70);
        return DailyDeal(deal, gems, GoldId, 70);
    }

    Deal ForTokens(const Button& offer, int price, const std::string& goods, int amount) const
    {
        return {[](auto& context) { return NewTokenShopState(context); }, {offer, Buy},
            {{Currencies().tokensEntry->id, -price}, {goods, amount}}, true};
    }

    Deal Vault(const char* button, Amounts changes)
    {
        *Player().Vault = {};
        Player().Vault->StoredVaultInterest->PremiumCurrency = 10;
        return {[](auto& context) { return NewVaultState(context); },
            {Part<VaultStateUiView>(button), Part<VaultPurchaseStateUiView>("vaultPurchaseButton"), Pay},
            std::move(changes)};
    }
};

struct Kind
{
    const char* name;
    Deal (Customer::*prepare)();
};

void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.name; }

const Kind Kinds[] = {
    {"GemPack", &Customer::GemPack},
    {"GoldPack", &Customer::GoldPack},
    {"StarterPack", &Customer::StarterPack},
    {"TierPack", &Customer::TierPack},
    {"DealOfCards", &Customer::DealOfCards},
    {"DealOfGold", &Customer::DealOfGold},
    {"FreeDeal", &Customer::FreeDeal},
    {"DealOfAChest", &Customer::DealOfAChest},
    {"ChestForGems", &Customer::ChestForGems},
    {"BattleChest", &Customer::BattleChest},
    {"FeaturedCards", &Customer::FeaturedCards},
    {"MysteryChampion", &Customer::MysteryChampion},
    {"MysteryHero", &Customer::MysteryHero},
    {"ChestForTokens", &Customer::ChestForTokens},
    {"GoldForTokens", &Customer::GoldForTokens},
    {"PremiumPass", &Customer::PremiumPass},
    {"PassTier", &Customer::PassTier},
    {"PassReward", &Customer::PassReward},
    {"Quest", &Customer::Quest},
    {"LeftoverQuestPoints", &Customer::LeftoverQuestPoints},
    {"StandardVault", &Customer::StandardVault},
    {"PremiumVault", &Customer::PremiumVault},
    {"GiftCode", &Customer::GiftCode},
};

// The store keeps each payment until the game has confirmed that the goods are delivered.
bool HasOpenPayments(const PlayedGame& game) { return !Host::PreferenceStore(game.Files(), "Purchases").All().empty(); }

class EveryDealTest : public testing::TestWithParam<Kind>
{
protected:
    // From now on, adds a copy of the device's files to `disks` after each write that concerns the player's goods.
    void RecordDisks(std::vector<MemoryFiles>& disks) const
    {
        game.Files().onWritten = [&disks](const MemoryFiles& disk, std::string_view path)
        {
            if (path == "Preferences/PlayerPrefs.json" || path == "Preferences/Purchases.json" ||
                path == "Preferences/Deliveries.json")
                disks.emplace_back().files = disk.files;
        };
    }

    // The player leaves each screen of the deal, but not the first one.
    void ExpectNoChangeAfterLeaving()
    {
        for (size_t tap = 1; tap <= lastTap; ++tap)
        {
            customer->GoTo(deal, tap);
            const std::string screen = game.Machine().CurrentState()->Id();
            customer->LeaveScreen();
            customer->WaitForStore();
            EXPECT_NE(game.Machine().CurrentState()->Id(), screen) << "The screen must close.";
            EXPECT_EQ(ReadAmounts(game), before) << "left " << screen;
        }
    }

    // The store does not receive the money.
    void ExpectNoChangeWithoutPayment()
    {
        for (const char* answer : {"cancelButton", "failButton", "payLaterButton"})
        {
            customer->GoTo(deal, lastTap);
            game.Tap(game.WaitFor<PurchaseDialogUiView>(), answer);
            if (answer != std::string("cancelButton"))
                game.Tap("OK"); // closes the message that the payment failed or is still pending
            customer->WaitForStore();
            EXPECT_EQ(ReadAmounts(game), before) << answer;
        }
    }

    // The player taps the last button of the deal too often. If the deal costs money, this button is in the store's own
    // dialog. Then the player also taps too often on the button that opens the dialog.
    void TapWildly()
    {
        if (deal.CostsMoney())
        {
            customer->TapWildly(customer->GoTo(deal, lastTap - 1));
            customer->TapWildly(Pay(game));
        }
        else
        {
            customer->TapWildly(customer->GoTo(deal, lastTap));
        }
        customer->HammerBackKey();
        game.WaitUntilReady();
    }

    std::optional<Customer> customer{std::in_place};
    PlayedGame& game = customer->game;
    const Deal deal = std::invoke(GetParam().prepare, *customer);
    const size_t lastTap = deal.taps.size() - 1;
    const Amounts before = ReadAmounts(game);
};

// A deal is any kind of purchase or reward.
TEST_P(EveryDealTest, CancelledDealsChangeNothingAndWildTapsCountOnce)
{
    ExpectNoChangeAfterLeaving();
    if (deal.CostsMoney())
        ExpectNoChangeWithoutPayment();

    EventCollector events;
    TapWildly();
    EXPECT_EQ(deal.ChangesBetween(before, ReadAmounts(game)), deal.changes);
    EXPECT_FALSE(HasOpenPayments(game)) << "The next start would deliver the goods again.";

    std::vector<std::string> reported = events.Take({"gc", "chest-info"}); // currencies and opened chests
    ExpectReported(deal, reported, /*areChestsReported=*/true);
    std::ranges::sort(reported);
    const auto twice = std::ranges::adjacent_find(reported);
    if (!deal.CostsMoney()) // A pack for money may contain two chests with equal rewards.
        EXPECT_EQ(twice, reported.end()) << "Analytics gets this event twice: " << *twice;
}

// A deal is any kind of purchase or reward.
TEST_P(EveryDealTest, GivesAllOrNothingAfterTheOfferEnds)
{
    const QPointer<const QQuickItem> button = &customer->GoTo(deal, lastTap);
    game.PassTime(TimeSpan::FromDays(100)); // longer than any offer
    game.Pass(3, /*frameSeconds=*/1);
    const Amounts late = ReadAmounts(game);

    const bool canTap = button && Host::Testing::Reach(game.test.stage.Root()).TryFindPoint(*button);
    if (canTap)
        customer->TapWildly(*button);
    game.Pass(0.5);

    const Amounts found = deal.ChangesBetween(late, ReadAmounts(game));
    // The store's dialog was already open and still takes money. Other buttons may have disappeared, so that the player
    // gets nothing.
    const bool mustGive = deal.CostsMoney();
    if (deal.hasEnd)
        EXPECT_TRUE(IsNothing(found)) << "The offer has ended.";
    else if (mustGive || !IsNothing(found))
        EXPECT_EQ(found, deal.changes);

    customer->HammerBackKey();
    game.WaitUntilReady(); // The player can leave all screens.
}

// A deal is any kind of purchase or reward.
TEST_P(EveryDealTest, GivesAllOrNothingWheneverTheGameIsKilled)
{
    const QQuickItem& button = customer->GoTo(deal, lastTap);
    customer->Save();
    std::vector<MemoryFiles> disks;
    RecordDisks(disks);
    game.Tap(button);
    while (ReadAmounts(game) == before)
        game.Step(0.05);
    game.Pass(0.15, /*frameSeconds=*/0.05); // The game saves the goods.
    customer.reset();

    // Each disk is what a killed game could leave.
    ASSERT_FALSE(disks.empty()) << "Nothing was saved.";
    for (size_t write = 0; write < disks.size(); ++write)
    {
        PlayedGame next(disks[write]);
        next.WaitForHome();
        next.WaitUntil([&] { return !HasOpenPayments(next); }, "the delivery");
        const Amounts found = deal.ChangesBetween(before, ReadAmounts(next));
        // Goods for money always arrive. Other goods may be missing if the game was killed too early.
        const bool mustHaveGoods = deal.CostsMoney() || write == disks.size() - 1;
        if (mustHaveGoods || !IsNothing(found))
            EXPECT_EQ(found, deal.changes) << "after write " << write << " of " << disks.size();
        // After a restart, the game may report only what was in the chests, and not the chests themselves.
        ExpectReported(deal, ReadStoredEvents(next.Files()), /*areChestsReported=*/false);
    }
}

TEST(EveryDeal, LeadsToTheGemPacksIfItIsTooExpensive)
{
    Customer customer;
    for (const Kind& kind : Kinds)
    {
        const Deal deal = std::invoke(kind.prepare, customer);
        if (!deal.Costs(GemsId) && !deal.Costs(TokensId))
            continue;

        customer.LoseGemsAndTokens();
        const Amounts before = ReadAmounts(customer.game);
        customer.game.Tap(customer.GoTo(deal, /*tap=*/deal.taps.size() - 1));
        EXPECT_EQ(customer.game.Screen(), "ShopGoldGemState") << kind.name;
        EXPECT_EQ(ReadAmounts(customer.game), before) << kind.name;
    }
}

TEST(BattlePassReward, GoldForUselessCardsIsReported)
{
    Customer customer;
    const Deal deal = customer.UselessPassCards(); // The player already has all cards that the champion needs.
    const int goldBefore = customer.Gold();
    EventCollector events;
    customer.game.Tap(customer.GoTo(deal, /*tap=*/0));
    customer.game.WaitForScreen("RewardGridState");
    const int gold = customer.Gold() - goldBefore;
    EXPECT_GT(gold, 0) << "Gold replaces the cards.";
    EXPECT_EQ(AddUpGoods(events.Take({"gc"}), "battle-pass-reward")[GoldId], gold);
}

TEST(BattlePass, TheCurrencyBarShowsTheNewBalances)
{
    Customer customer;
    // The player pays gems for a tier, and then gets gold as a reward.
    for (const auto prepare : {&Customer::PassTier, &Customer::PassReward})
    {
        const Deal deal = std::invoke(prepare, customer);
        const size_t lastTap = deal.taps.size() - 1;
        customer.game.Tap(customer.GoTo(deal, lastTap));
        customer.game.WaitUntilAtRest();
        Amounts owned = ReadAmounts(customer.game);
        const auto balances = customer.game.FindAll<CurrencyHolderUiView>();
        EXPECT_FALSE(balances.empty()) << "The currency bar must be visible.";
        for (const auto* shown : balances)
            EXPECT_EQ(shown->CurrentAmountValue(), owned[shown->CurrencyId()]) << shown->CurrencyId();
    }
}

INSTANTIATE_TEST_SUITE_P(Of, EveryDealTest, testing::ValuesIn(Kinds), testing::PrintToStringParamName());

}

}
