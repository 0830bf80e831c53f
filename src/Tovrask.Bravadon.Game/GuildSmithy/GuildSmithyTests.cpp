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
        EnterGuild();
        ServerGuild().Armory = New<Networking::GuildArmoryInfo>();
        ServerGuild().Armory->GuildArtifacts = List<Ref<Networking::GuildArtifactInfo>>::New();
    }

    LocalServer::StoredGuild& ServerGuild() const
    {
        return Need(game.Server().Feature<LocalServer::GuildRegister>().TryGet(Guilds().GetGuild()->BaseInfo->GuildId));
    }

    void OpenSmithy()
    {
        game.Present(Controllers::NewGuildCraftingState);
        game.WaitUntil([this] { return game.IsReady() && game.Find<GuildArtifactPanelUiView>(); }, "the blueprints");
    }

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

    static std::string TextOf(const QObject& view, const char* part)
    {
        return Need(view.property(part).value<Host::TextComponent*>()).Text();
    }
};

TEST_F(GuildSmithyTest, AnArtifactGoesFromItsBlueprintToTheArmoryAndOnToItsNextTier)
{
    OpenSmithy();
    EXPECT_FALSE(game.Find<GuildArtifactCraftingCellUiView>());
    TapPanel("Cracked Bulwark");
    game.Tap("Begin forging");
    auto& work = game.WaitFor<GuildArtifactCraftingCellUiView>();
    EXPECT_EQ(TextOf(work, "artifactProgressText"), "0 / 100");
    EXPECT_FALSE(game.Find<GuildArtifactBeginCraftingCellUiView>());

    game.Tap(work, "cellSelectButton");
    GiveRunes();
    game.WaitUntil([this]
        { return TextOf(game.WaitFor<GuildArtifactCraftingCellUiView>(), "artifactProgressText") == "50 / 100"; },
        "the runes");
    GiveRunes();
    game.WaitUntilGone<GuildArtifactCraftingCellUiView>();

    game.Tap("Armoury");
    game.WaitFor<ArmoryStateUiView>();
    TapPanel("Cracked Bulwark");
    GiveRunes();
    game.WaitUntil([this]
        { return TextOf(game.WaitFor<GuildArtifactCraftingCellUiView>(), "artifactProgressText") == "50 / 250"; },
        "the runes for the second tier");

    game.PressBack();
    game.WaitFor<GuildHubStateUiView>();
}

TEST_F(GuildSmithyTest, ABlueprintOfALaterWeekTellsWhenItComes)
{
    OpenSmithy();
    TapPanel("Cracked Bulwark");
    game.WaitFor<GuildArtifactBeginCraftingCellUiView>();
    for (const auto* panel : game.FindAll<GuildArtifactPanelUiView>())
    {
        if (!panel->property("isUnlocked").toBool())
        {
            game.Tap(*panel, "beginCraftingButton");
            EXPECT_NE(TextOf(game.WaitFor<GuildArtifactLockedCellUiView>(), "info").find("Week "), std::string::npos);
            EXPECT_FALSE(game.Find<GuildArtifactBeginCraftingCellUiView>());
            return;
        }
    }
    FAIL() << "No artifact is locked.";
}

TEST_F(GuildSmithyTest, WhatOthersForgeIsShownAtOnce)
{
    game.Present([](Controllers::Context& context) { return Controllers::NewArmoryState(context, {}); });
    game.WaitFor<ArmoryStateUiView>();
    game.WaitUntil([this] { return game.IsReady() && Social().GuildsBlacksmith.ArmoryCachedInfo; }, "the armory");
    EXPECT_FALSE(game.Find<GuildArtifactPanelUiView>());

    const auto artifact = New<Networking::GuildArtifactInfo>();
    artifact->ArtifactId = "WarDrum";
    artifact->CurrentTier = 1;
    artifact->CurrentRunes = 100;
    ServerGuild().Armory->GuildArtifacts.Add(artifact);
    game.Server().Feature<LocalServer::GuildRegister>().Publish(
        ServerGuild(), Networking::MessageTypes::RefreshBlacksmithArmory);
    game.WaitFor<GuildArtifactPanelUiView>();
}

TEST_F(GuildSmithyTest, WhoLosesTheGuildAtItsBlacksmithIsToldSo)
{
    OpenSmithy();
    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "MessageBoxState"; }, "the message");
    EXPECT_EQ(Machine().RootState()->Id(), "NoGuildHubState");
}

TEST_F(GuildSmithyTest, TheGuildShopSellsGoldAndClosesToTheGuild)
{
    Give(Currencies().premiumCurrency, 5000);
    const int gold = Balance(Currencies().softCurrency);
    game.Present(Controllers::NewGuildShopState);
    ShopListUiView& offers = game.WaitFor<ShopStateUiView>().OfferList();
    game.WaitUntilAtRest();
    offers.ScrollToBottom(); // The gold offers are below the gem offers.
    game.Tap(As<ShopOfferBaseUiView>(offers.Cells().back())->OfferButton());
    game.Tap(game.WaitFor<ShopPopupUiView>(), "buyOfferButton");
    game.WaitUntilGone<ShopPopupUiView>();
    EXPECT_GT(Balance(Currencies().softCurrency), gold);

    game.PressBack();
    game.WaitFor<GuildHubStateUiView>();
}

TEST_F(GuildSmithyTest, TheBlacksmithPicksThreeArtifactsUnlessHeIsSentAway)
{
    static List<Ref<Data::ArtifactData>> chosen;
    chosen = {};
    const auto open = [](Controllers::Context& context)
    {
        return Controllers::NewGuildArtifactSelectionGridState(
            context, {[](const List<Ref<Data::ArtifactData>>& artifacts) { chosen = artifacts; }});
    };
    game.Push(open);
    game.Tap(game.WaitFor<GuildArtifactSelectionGridStateUiView>(), "closeButton");
    game.WaitUntilGone<GuildArtifactSelectionGridStateUiView>();
    EXPECT_EQ(chosen.size(), 0u);

    game.Push(open);
    game.Tap("Take them");
    game.WaitUntilGone<GuildArtifactSelectionGridStateUiView>();
    std::set<std::string> ids;
    for (const auto& artifact : chosen)
    {
        ids.insert(artifact->Id);
        EXPECT_EQ(artifact->Count, 3);
    }
    EXPECT_EQ(ids.size(), 3u);
}

}

}
