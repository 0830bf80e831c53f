/*
 * Plays the smithy, the armory, the guild shop and the artifact selection by taps, while a local
 * server keeps the guild's data. The fixture brings the player into a guild and gives the server's
 * record an empty armory before a test opens its screen. From there, a test changes the state by
 * taps or in the server's record, and then waits until the views show the result. The small
 * helpers of the fixture belong together: OpenSmithy() waits for the panels that TapPanel()
 * searches, and WaitForRunes() confirms what GiveRunes() has started.
 */
#include "LocalServer/Guilds/GuildRegister.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Views/GuildSmithy/GuildArtifactCells.h"
#include "Tovrask.Bravadon.Views/GuildSmithy/GuildSmithyViews.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

#include <set>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;

// The player is a member of a guild that has not crafted anything yet.
class GuildSmithyTest : public GuildScreensTest
{
protected:
    GuildSmithyTest()
    {
        // This must come first, because ServerGuild() finds the record by the id of the guild that
        // the player is in.
        EnterGuild();
        ServerGuild().Armory = New<Networking::GuildArmoryInfo>();
        ServerGuild().Armory->GuildArtifacts = List<Ref<Networking::GuildArtifactInfo>>::New();
    }

    // Returns the record on the server, not the game's copy in Guilds(). A test that changes it
    // while a screen is open must also publish the change.
    LocalServer::StoredGuild& ServerGuild() const
    {
        return Need(game.Server().Feature<LocalServer::GuildRegister>().TryGet(Guilds().GetGuild()->BaseInfo->GuildId));
    }

    void OpenSmithy()
    {
        game.Present(Controllers::NewGuildCraftingState);
        // The wait covers the panels too, because TapPanel() searches those that exist at that
        // moment and does not wait for more.
        game.WaitUntil([this] { return game.IsReady() && game.Find<GuildArtifactPanelUiView>(); }, "the blueprints");
    }

    // Finds the panel by the name on the screen, not by an artifact id. FAIL() leaves just this
    // method, so the calling test goes on after the failure is recorded.
    void TapPanel(const std::string& artifact)
    {
        for (const auto* panel : game.FindAll<GuildArtifactPanelUiView>())
        {
            if (TextOf(*panel, "nameText") == artifact)
                return game.Tap(*panel, "beginCraftingButton");
        }
        FAIL() << artifact << " is not on the screen.";
    }

    void GiveRunes() { game.Tap(game.WaitFor<GuildArtifactCraftingCellUiView>(), "upgradeButton"); }

    // Looks up the cell again at each check, so it does not matter if the cell is replaced during
    // the wait.
    void WaitForRunes(const std::string& progress) // such as "50 / 100"
    {
        game.WaitUntil([&]
            { return TextOf(game.WaitFor<GuildArtifactCraftingCellUiView>(), "artifactProgressText") == progress; },
            progress);
    }
};

TEST_F(GuildSmithyTest, RunesForgeAnArtifactTierByTier)
{
    OpenSmithy();
    EXPECT_FALSE(game.Find<GuildArtifactCraftingCellUiView>()) << "The guild has not begun any artifact.";
    TapPanel("Cracked Bulwark");
    game.Tap("Start forging");
    auto& work = game.WaitFor<GuildArtifactCraftingCellUiView>();
    EXPECT_EQ(TextOf(work, "artifactProgressText"), "0 / 100");
    EXPECT_FALSE(game.Find<GuildArtifactBeginCraftingCellUiView>());

    // Each tap gives 50 runes. The first tier costs 100 runes.
    game.Tap(work, "cellSelectButton"); // shows the button that gives runes
    GiveRunes();
    // The first 50 runes must have counted before the next tap.
    WaitForRunes("50 / 100");
    GiveRunes();
    // The second tap reaches 100 of 100. That completes the tier, so the cell goes away and there
    // is no "100 / 100" to wait for.
    game.WaitUntilGone<GuildArtifactCraftingCellUiView>();

    // In the armory, the guild can go on with the second tier.
    game.Tap("Armoury");
    game.WaitFor<ArmoryStateUiView>();
    TapPanel("Cracked Bulwark");
    GiveRunes();
    // Each tier counts from zero: after this tap, the progress is 50, not 150.
    WaitForRunes("50 / 250");

    game.PressBack();
    game.WaitFor<GuildHubStateUiView>();
}

TEST_F(GuildSmithyTest, ALockedBlueprintShowsItsWeek)
{
    OpenSmithy();
    TapPanel("Cracked Bulwark"); // This blueprint is open from the first week.
    game.WaitFor<GuildArtifactBeginCraftingCellUiView>();

    TapPanel("Singing Prism"); // The tests begin in week 8 of a season.
    EXPECT_EQ(TextOf(game.WaitFor<GuildArtifactLockedCellUiView>(), "info"),
        "This Artifact will become available in Week 9 of this season");
    // The cell for the open blueprint was visible just before, so this also checks that choosing
    // another panel removes it.
    EXPECT_FALSE(game.Find<GuildArtifactBeginCraftingCellUiView>()) << "A locked artifact cannot be forged.";
}

TEST_F(GuildSmithyTest, TheOpenArmoryShowsANewArtifact)
{
    game.Present([](Controllers::Context& context) { return Controllers::NewArmoryState(context, {}); });
    game.WaitFor<ArmoryStateUiView>();
    // Without the wait for the armory's data, the next check could pass merely because nothing has
    // loaded yet.
    game.WaitUntil([this] { return game.IsReady() && Social().GuildsBlacksmith.ArmoryCachedInfo; }, "the armory");
    EXPECT_FALSE(game.Find<GuildArtifactPanelUiView>());

    // Other members of the guild finish an artifact.
    const auto artifact = New<Networking::GuildArtifactInfo>();
    artifact->ArtifactId = "WarDrum";
    artifact->CurrentTier = 1;
    artifact->CurrentRunes = 100;
    ServerGuild().Armory->GuildArtifacts.Add(artifact);
    // The new entry in the server's list does not reach the open screen by itself. This message
    // tells the game to refresh.
    game.Server().Feature<LocalServer::GuildRegister>().Publish(
        ServerGuild(), Networking::MessageTypes::RefreshBlacksmithArmory);
    game.WaitFor<GuildArtifactPanelUiView>();
}

TEST_F(GuildSmithyTest, LosingTheGuildClosesTheSmithyWithAMessage)
{
    OpenSmithy();
    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "MessageBoxState"; }, "the message");
    // The message box lies on top of the stack, so the screen beneath it is checked through the
    // root state.
    EXPECT_EQ(Machine().RootState()->Id(), "NoGuildHubState");
}

TEST_F(GuildSmithyTest, TheGuildShopSellsGold)
{
    Give(Currencies().premiumCurrency, 5000); // more than any offer costs
    const int gold = Gold();
    const int gems = Gems();
    game.Present(Controllers::NewGuildShopState);
    ShopListUiView& offers = game.WaitFor<ShopStateUiView>().OfferList();
    game.WaitUntilAtRest();
    offers.ScrollToBottom(); // The gold offers are below the gem offers.
    game.Tap(As<ShopOfferBaseUiView>(offers.Cells().back())->OfferButton());
    game.Tap(game.WaitFor<ShopPopupUiView>(), "buyOfferButton");
    game.WaitUntilGone<ShopPopupUiView>();
    // Just the direction of the change is checked, so the test does not depend on the price or the
    // amount of the last offer.
    EXPECT_GT(Gold(), gold);
    EXPECT_LT(Gems(), gems);

    game.PressBack();
    game.WaitFor<GuildHubStateUiView>();
}

TEST_F(GuildSmithyTest, TheBlacksmithChoosesThreeArtifacts)
{
    List<Ref<Data::ArtifactData>> chosen;
    const auto open = [&]
    {
        // This refers to the list of the test, not to a local variable of open, so the callback
        // still works after open() has returned.
        const auto choose = [&chosen](const List<Ref<Data::ArtifactData>>& artifacts) { chosen = artifacts; };
        Machine().CurrentState()->PushState(
            Controllers::NewGuildArtifactSelectionGridState(Context(), {.OnArtifactSelectionConfirmed = choose}));
    };
    open();
    game.Tap(game.WaitFor<GuildArtifactSelectionGridStateUiView>(), "closeButton");
    game.WaitUntilGone<GuildArtifactSelectionGridStateUiView>();
    EXPECT_EQ(chosen.size(), 0u) << "The player has not taken them.";

    open();
    game.Tap("Go ahead!");
    game.WaitUntilGone<GuildArtifactSelectionGridStateUiView>();
    // The set drops duplicates: two equal ids and a third one would give a size of 2 and fail the
    // last check.
    std::set<std::string> differentIds;
    for (const auto& artifact : chosen)
    {
        differentIds.insert(artifact->Id);
        EXPECT_EQ(artifact->Count, 3) << "The defence gets three of each artifact.";
    }
    EXPECT_EQ(differentIds.size(), 3u);
}

}

}
