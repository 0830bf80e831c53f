/*
 * Plays a purchase in a simulated game, then replays its end from every disk state at which the
 * game could have been killed. A Customer prepares a player, notes the goods, buys, and copies the
 * in-memory disk at the payment and at later writes to the preference files. Play starts a new
 * game from each copy, lets Customer::Settle finish the delivery, and compares the gain with what
 * GetGoods measured in an undisturbed purchase. Gains are counted from the goods before the
 * payment, so a delivery before the kill and another after it show up as a double amount.
 */
#include "Tovrask.Bravadon.Game/Testing/PurchaseTrial.h"

#include "Host/Platform.h"
#include "Host/Preferences.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Nimbrel/StorePlugin.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Host::Testing::MemoryFiles;
using Place = PurchaseTrial::Place;
using Answer = PurchaseTrial::Answer;

// Must stay well above SecondsOfFullDisk, because Settle already counts while the disk is still
// full.
constexpr double Patience = 60; // seconds until all goods must be delivered
constexpr double SecondsOfFullDisk = 30;

// All() iterates over these two maps and Name() looks values up with at(), so a new enum value
// needs an entry here to be played and named.
const std::map<Place, const char*> Places{{Place::Home, "Home"}, {Place::Tournament, "Tournament"},
    {Place::FullDisk, "FullDisk"}, {Place::OtherGame, "OtherGame"}};
const std::map<Answer, const char*> Answers{
    {Answer::AtOnce, "AtOnce"}, {Answer::Twice, "Twice"}, {Answer::Late, "Late"}, {Answer::NextStart, "NextStart"}};

// The player's goods that the purchase may change. Chests are only counted, because their content is random.
using Goods = std::map<std::string, int>;

Goods ReadGoods(const PlayedGame& game, const std::string& product)
{
    const Data::PlayerUserData& player = game.Player();
    // A missing battle pass counts as 0. The zeros make sure that the same keys exist in each
    // snapshot, even if nothing was bought or opened.
    Goods goods{{"premium pass", player.BattlePass && player.BattlePass->HasPremium}, {"purchases", 0}, {"chests", 0}};
    for (const auto& purchase : player.Statistics->IapStatistics->IapPurchases)
        goods["purchases"] += purchase->Id == product;
    for (const auto& [chest, count] : player.NumberOfChestsOpened)
        goods["chests"] += count;
    for (const char* currency : {"PremiumCurrency", "SoftCurrency", "TokenCurrency"})
        goods[currency] = Logic::GetCurrencyBalance(player, currency);
    return goods;
}

// Checks only the names in `expected`, so a good that was erased there may change freely. With 10
// before, 210 after and 100 expected, the result is " PremiumCurrency: 200 instead of 100."
std::string Compare(Goods before, Goods after, const Goods& expected)
{
    std::string differences;
    for (const auto& [name, amount] : expected)
        if (const int found = after[name] - before[name]; found != amount)
            differences += Format(" {0}: {1} instead of {2}.", name, found, amount);
    return differences;
}

class Customer
{
public:
    explicit Customer(const PurchaseTrial& trial) : trial(trial)
    {
        // The trials with a full disk cause this error on purpose, and it must not count as a
        // failure.
        game.AllowReports("No space left");
        game.WaitForHome();
        Data::PlayerUserData& player = *Context().User.CurrentPlayer();
        player.BattlePass->EndTime = DateTime::UtcNow().AddDays(20);
        player.Vault->StoredVaultInterest->PremiumCurrency = 10;
        if (trial.place == Place::OtherGame)
            OfferOtherGame();
        if (trial.place == Place::Tournament)
            game.StartTournament();
        Context().Application.Players.SavePlayer(player);
        // Taken after all preparations, so that none of them counts as a gain from the purchase.
        before = ReadGoods(game, trial.product);
    }

    const Goods& Before() const { return before; }
    // one copy of the disk for each relevant change since the payment
    const std::vector<MemoryFiles>& Disks() const { return disks; }
    Goods Found() const { return ReadGoods(game, trial.product); }

    void Buy()
    {
        // Set only now, so that the writes of the preparation are not seen, but before the
        // purchase, so that the payment is.
        game.Files().onWritten = [this](const MemoryFiles& disk, std::string_view path) { OnWritten(disk, path); };
        const auto request = New<Store::InAppPurchaseData>();
        request->IapId = trial.product;
        game.Scene().ScreenMachine().CurrentState()->PushState(
            Controllers::NewInAppPurchaseBuyState(Context(), {.InAppPurchaseData = request}));
        const bool paysAtOnce = trial.answer == Answer::AtOnce || trial.answer == Answer::Twice;
        game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), paysAtOnce ? "buyButton" : "payLaterButton");
        if (trial.answer == Answer::Twice)
            TellAgain();
        // The store stays silent in this run. The copied disks hold the payment, and the games
        // that Play starts from them must deliver it.
        if (trial.answer == Answer::NextStart)
            return;
        if (trial.answer == Answer::Late)
        {
            // Much shorter than the 30 seconds of a full disk, so in that place the late report
            // arrives while nothing can be saved.
            game.Pass(5);
            TellAgain();
        }
        Settle(game, trial);
        game.Files().onWritten = {};
    }

    // Runs the game until all deliveries are reported to the store. Answers the questions that the game asks meanwhile.
    static void Settle(PlayedGame& game, const PurchaseTrial& trial)
    {
        // True while the question about the other saved game is still to come. Until it is
        // answered, an empty list of purchases does not end the loop, and the home screen is
        // presented again whenever another screen is open.
        bool isAsked = trial.place == Place::OtherGame;
        for (double seconds = 0; seconds < Patience; seconds += 0.1)
        {
            game.Step(0.1);
            const auto* screen = game.Scene().ScreenMachine().CurrentState();
            // During startup there may be no screen yet, and the stored purchases say nothing
            // about the delivery.
            if (!game.IsReady() || !screen || screen->Id() == "StartupState")
                continue;
            if (const auto* question = game.Find<Views::RestoreStateUiView>())
            {
                game.Tap(*question, "acceptRestoreButton");
                game.Tap("Yes");
                game.WaitUntilGone<Views::RestoreStateUiView>();
                isAsked = false;
            }
            else if (screen->Id() == "MessageBoxState")
                game.Tap("OK");
            else if (!isAsked && Host::PreferenceStore(game.Files(), "Purchases").All().empty())
                return;
            else if (isAsked && screen->Id() != "HomeState")
                game.Scene().ScreenMachine().PresentState(Controllers::NewHomeState(game.Scene().Context()));
        }
        throw TimeoutException(isAsked ? "The game did not ask whether to load the other saved game."
                                       : "The game did not report the delivery to the store.");
    }

private:
    Controllers::Context& Context() const { return game.Scene().Context(); }

    void OfferOtherGame()
    {
        // Done before the snapshot in `before` and with this player's own data, so gains can still
        // be measured from that snapshot after the player has accepted the other game.
        LocalServer::Testing::OfferRestore(game.Server(), Nimbrel::AppPlugin::Uid(), game.Player(), true);
        const Task<bool> backup = Context().UserStateHandler.SendUserDataAsync();
        game.WaitUntil([&] { return backup.IsComplete(); }, "the backup");
    }

    // Copies the disk at the payment, and later whenever one of the files below changes. The game may be killed at each
    // of these moments.
    void OnWritten(const MemoryFiles& disk, std::string_view path)
    {
        // The first write of the purchases while no receipt is known is the payment. Everything
        // written before it is ignored.
        const bool isPayment = path == "Preferences/Purchases.json" && receipt.empty();
        if (!isPayment &&
            (receipt.empty() || (path != "Preferences/PlayerPrefs.json" && path != "Preferences/Purchases.json" &&
                                    path != "Preferences/Deliveries.json")))
            return;

        // Takes over the files alone, not the full state or the callback, so a game that starts
        // from this copy has room on its disk.
        disks.emplace_back().files = disk.files;
        if (!isPayment)
            return;

        const Host::PreferenceStore receipts(disks.back(), "Purchases");
        for (const auto& [id, purchase] : receipts.All()) // There is exactly one purchase.
            receipt = purchase;
        // The disk becomes full only after the payment itself has been written and copied. What is
        // lost is the room to record the delivery.
        if (trial.place == Place::FullDisk)
        {
            game.Files().isFull = true;
            roomAgain =
                MainLoop::After(TimeSpan::FromSeconds(SecondsOfFullDisk), [this] { game.Files().isFull = false; });
        }
    }

    // Raises the store's event directly with the stored receipt, so the payment must have been
    // written before. For Late this is the first report, for Twice the second.
    void TellAgain() { Context().NativeFactory.Store.OnBuyComplete.Raise(receipt); }

    // A copy, because GetGoods passes a temporary trial that is gone when Buy runs.
    const PurchaseTrial trial;
    PlayedGame game;
    Goods before;
    std::string receipt; // Empty until the player has paid.
    std::vector<MemoryFiles> disks;
    // Declared after the game, so it is destroyed before the game whose files its callback
    // changes.
    Timer roomAgain;
};

// Returns what the product gives if nothing disturbs the purchase.
const Goods& GetGoods(const std::string& product)
{
    // The undisturbed purchase is played once for each product and shared by its 16 trials.
    // References into a std::map stay valid when other products are added.
    static std::map<std::string, Goods> known;
    const auto [entry, isNew] = known.try_emplace(product);
    if (!isNew)
        return entry->second;

    // The default place and answer apply: at home, with the payment reported at once.
    Customer customer({product});
    customer.Buy();
    Goods found = customer.Found();
    for (auto& [name, amount] : found)
        amount -= customer.Before().at(name);
    // Opened chests bring random currencies, so two purchases would differ. The chests are
    // compared by number instead.
    if (found["chests"] > 0)
        std::erase_if(found, [](const auto& goods) { return goods.first.ends_with("Currency"); });
    return entry->second = found;
}

}

std::vector<PurchaseTrial> PurchaseTrial::All()
{
    std::vector<std::string> products;
    {
        // This game only serves to read the catalog, and it ends with the block.
        PlayedGame game;
        game.WaitForHome();
        for (const auto* product : game.Scene().Context().Application.Catalogs.IapsCatalog->entries)
            // The home screen gives the reward for pre-registration, so a purchase alone would bring nothing.
            if (product->handlerType != Config::InAppPurchaseHandlerType::PreRegistration)
                products.push_back(product->id);
    }
    std::vector<PurchaseTrial> trials;
    // Each product gives 4 places x 4 answers = 16 trials, so 20 products would give 320.
    for (const std::string& product : products)
        for (const auto& [place, placeName] : Places)
            for (const auto& [answer, answerName] : Answers)
                trials.push_back({product, place, answer});
    return trials;
}

std::vector<std::string> PurchaseTrial::Play() const
{
    std::vector<std::string> findings;
    // Turns both differences and exceptions into findings, so one failed moment does not keep the
    // later ones from being played.
    const auto check = [&](const std::string& moment, const std::function<std::string()>& play)
    {
        try
        {
            if (const std::string differences = play(); !differences.empty())
                findings.push_back(Name() + ", " + moment + ":" + differences);
        }
        catch (const Exception& error)
        {
            findings.push_back(Name() + ", " + moment + ": " + Describe(error));
        }
    };

    Goods expected;
    Goods before;
    std::vector<Host::Testing::MemoryFiles> disks;
    check("undisturbed", [&] { return expected = GetGoods(product), ""; });
    if (place == Place::OtherGame)
        // The number of opened chests was lost with the replaced game. Their content was kept.
        expected.erase("chests");
    check("in one go",
        [&]
        {
            Customer customer(*this);
            before = customer.Before();
            // Runs even if Buy throws, and before the customer is destroyed. The disks copied
            // until then are still tried below.
            const Finally keep([&] { disks = customer.Disks(); });
            customer.Buy();
            // With NextStart nothing has been reported yet, so there are no goods to compare in
            // this run.
            return answer == Answer::NextStart ? "" : Compare(before, customer.Found(), expected);
        });
    // The first disk is the one at the payment. If the purchase failed before that, there are none
    // and the loop does nothing.
    for (size_t write = 0; write < disks.size(); ++write)
    {
        check(Format("killed after write {0} of {1}", write + 1, disks.size()),
            [&]
            {
                PlayedGame next(disks[write]);
                Customer::Settle(next, *this);
                return Compare(before, ReadGoods(next, product), expected);
            });
    }
    return findings;
}

std::string PurchaseTrial::Name() const
{
    // Without a dot, find_last_of returns npos, and npos + 1 is 0, so the whole id is used.
    // "shop.gems" at home with an answer at once becomes "gemsHomeAtOnce".
    return product.substr(product.find_last_of('.') + 1) + Places.at(place) + Answers.at(answer);
}

}
