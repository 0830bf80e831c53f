#include "Base/TestTimeZone.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Views/BattlePass/BattlePassPopupUiViews.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using Host::Testing::MemoryFiles;

int Gems(PlayedGame& game)
{
    game.WaitForHome();
    return Logic::GetCurrencyBalance(game.Player(), "PremiumCurrency");
}

constexpr int BoughtGems = 40;

void BuyGems(PlayedGame& game)
{
    Store::InAppPurchaseData request;
    request.IapId = "com.fennickworks.glimmerfall.gems.pack_001";
    game.Context().InAppPurchaseHandlerFactory.Buy(request);
    game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), "buyButton");
}

// This file simulates the records of the real store. The store keeps each payment until the game has confirmed that the
// goods are delivered.
constexpr const char* Payments = "Preferences/Purchases.json";

void WaitForConfirmation(PlayedGame& game)
{
    game.WaitUntil([&] { return Host::PreferenceStore(game.Files(), "Purchases").All().empty(); }, "the confirmation");
}

// Adds the two disks that a power cut can leave after a write to this file. Other writes may be unfinished: on the
// first disk, their files have the old content, and on the second disk, they are empty.
void AddDisksAfterPowerCut(std::vector<MemoryFiles>& disks, const MemoryFiles& disk, std::string_view path)
{
    MemoryFiles::Contents left = disk.AfterPowerCut(path).files;
    left[Payments] = disk.files.at(Payments); // The real store loses nothing in a power cut.
    disks.emplace_back().files = left;
    for (auto& [name, content] : left)
        if (content != disk.files.at(name))
            content.clear(); // On some disks, only the file's name survives a power cut.
    disks.emplace_back().files = left;
}

// From the payment on, each write adds the disks that a power cut could leave.
void RecordPowerCuts(MemoryFiles& files, std::vector<MemoryFiles>& disks)
{
    files.secondsOfWrite = 1; // The disk is slow, so that a power cut loses unfinished writes.
    files.onWritten = [&disks](const MemoryFiles& disk, std::string_view path)
    {
        const bool hasPaid = path == Payments || !disks.empty();       // The payment adds the first disks.
        const bool isPartOfPurchase = path.starts_with("Preferences"); // A purchase uses only files in this folder.
        // Each file is written before its copy, and the game reads the copy only if the file is damaged. So the write
        // of a copy cannot lose anything.
        const bool isCopy = path.find(".copy.") != path.npos;
        if (hasPaid && isPartOfPurchase && !isCopy)
            AddDisksAfterPowerCut(disks, disk, path);
    };
}

TEST(Purchase, IsDeliveredExactlyOnceWhereverTheGameIsKilled)
{
    // The game also recognizes a purchase by its date, which must not depend on the time zone.
    const TestTimeZone newYork("EST5EDT,M3.2.0,M11.1.0");
    // A purchase writes these files, in this order.
    const std::vector<std::pair<const char*, std::string>> steps = {
        {"The player has paid.", Payments},
        {"The game is about to grant the gems.", "Preferences/Deliveries.json"},
        {"The player is saved with the gems.", "Preferences/PlayerPrefs.json"},
        {"The gems are noted as delivered.", "Preferences/Deliveries.json"},
        {"The purchase is confirmed to the store.", Payments},
    };
    std::vector<MemoryFiles> disks; // the files after each step
    int expected = 0;
    {
        PlayedGame game;
        expected = Gems(game) + BoughtGems;
        game.Files().onWritten = [&](const MemoryFiles& disk, std::string_view path)
        {
            if (disks.size() < steps.size() && path == steps[disks.size()].second)
                disks.emplace_back().files = disk.files;
        };
        BuyGems(game);
        game.WaitUntil([&] { return disks.size() == steps.size(); }, "the last step");
        game.Files().onWritten = nullptr;
    }

    for (size_t step = 0; step < steps.size(); ++step)
    {
        PlayedGame game(disks[step]); // as if the game had been killed after this step
        WaitForConfirmation(game);
        EXPECT_EQ(Gems(game), expected) << steps[step].first;
    }
}

// After a power cut, the disk may already contain the record of the delivery, but not yet the goods.
TEST(Purchase, IsDeliveredExactlyOnceWheneverThePowerFails)
{
    std::vector<MemoryFiles> disks; // what power cuts could leave, from the payment on
    int expected = 0;
    {
        PlayedGame game;
        expected = Gems(game) + BoughtGems;
        RecordPowerCuts(game.Files(), disks);
        BuyGems(game);
        game.WaitUntil([&] { return Gems(game) == expected; }, "the gems");

        // The player is saved again at once. A power cut during this save can leave an empty file. Then the game needs
        // the copy of the previous save, which must already contain the gems.
        const Logic::ApplicationContext& application = game.Context().Application;
        application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->softCurrency, 1});
        application.Players.SavePlayer(game.Player());
        game.Pass(5);
        game.Files().onWritten = nullptr;
    }

    // There are two disks for each write.
    for (size_t i = 0; i < disks.size(); ++i)
    {
        PlayedGame game(disks[i]);
        WaitForConfirmation(game);
        EXPECT_EQ(Gems(game), expected) << "after write " << i / 2 << " of " << disks.size() / 2;
    }
}

TEST(Purchase, PassDeliveredDuringStartIsShownAtHome)
{
    MemoryFiles disk;
    {
        PlayedGame game;
        game.WaitForHome();
        disk = game.Close();
    }
    // The store receives the money while the game is closed.
    Host::PreferenceStore(disk, "Purchases")
        .Set("late", R"({"id": "com.fennickworks.glimmerfall.battle_pass.pass_010", "transactionId": "late"})");
    PlayedGame game(disk);
    game.WaitFor<Views::BattlePassPurchasePopupStateUiView>();
}

}

}
