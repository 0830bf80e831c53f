#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/ChampionRewardUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using enum Data::BattleRewardType;

// The player's army stands on the board while the player chooses a reward.
class BattleRewardTest : public testing::Test
{
protected:
    BattleRewardTest() { ShowPreparedBattle(game, {.tournamentTypeId = "classic"}); }
    ~BattleRewardTest() override { Data::LockedRewardData::Rewards.clear(); } // needed if a test fails early

    // Offers these rewards, as after a battle.
    void Offer(std::vector<Data::LockedRewardData> rewards)
    {
        Data::LockedRewardData::Rewards = std::move(rewards); // The next reward screen empties this list.
        game.Player().CurrentTournament()->Step = Data::TournamentStep::BattleReward;
        game.Present(Controllers::NewTournamentResumeState);
        game.WaitFor<Views::BattleRewardStateUiView>();
        game.WaitUntilAtRest(); // until the cards are dealt
    }

    void Select(int card) { game.Tap(*At(game.Find<Views::BattleRewardStateUiView>()->RewardCards(), card)); }

    // Returns the player's champions that stand on tiles with another colour.
    std::set<std::string> MarkedChampions() const
    {
        std::set<std::string> marked;
        for (const auto& champion : game.Player().Army->Champions)
        {
            const Data::ChampionPositionData& place = *champion->Position;
            const auto& tile = Need(game.Find<Views::BoardWorldView>()->GetTile(place.X, place.Y));
            if (tile.ColorType() != Views::TileColorType::Normal)
                marked.insert(champion->Id);
        }
        return marked;
    }

    std::set<std::string> ChampionsOf(const std::function<bool(const std::string& id)>& kind) const
    {
        std::set<std::string> ids;
        for (const auto& champion : game.Player().Army->Champions)
            if (kind(champion->Id))
                ids.insert(champion->Id);
        return ids;
    }

    bool IsHeroMarked() const
    {
        return std::ranges::any_of(game.FindAll<Views::HeroWorldView>(), [](const QObject* hero)
            { return hero->property("rewardSelectedDirector").value<Host::Director*>()->IsPlaying(); });
    }

    PlayedGame game;
};

TEST_F(BattleRewardTest, ASelectedRewardMarksWhomItHelps)
{
    const auto isKnight = [](const std::string& id) { return id.ends_with("Knight"); };
    const auto isKnightOrOfEmpire = [&](const std::string& id) { return isKnight(id) || id.starts_with("Empire"); };
    ASSERT_FALSE(ChampionsOf(isKnight).empty());

    Offer({{"OathRing", Artifact, 1}, {"MarshalBaton", Artifact, 1}});
    Select(0);
    EXPECT_EQ(MarkedChampions(), ChampionsOf(isKnight)) << "The ring helps knights.";
    EXPECT_FALSE(IsHeroMarked());
    EXPECT_EQ(game.Find<Views::TournamentStateUiView>()->ArtifactPanelUiView().GetNumberOfUiViews(),
        game.Player().Army->Artifacts.size() + 1)
        << "The panel shows the ring beside the player's artifacts.";
    Select(1);
    EXPECT_EQ(MarkedChampions(), std::set<std::string>()) << "The baton helps only the hero.";
    EXPECT_TRUE(IsHeroMarked());

    Offer({{"EmpireKnight", Champion, 1}});
    Select(0);
    EXPECT_EQ(MarkedChampions(), ChampionsOf(isKnightOrOfEmpire)) << "champions of the same class or origin";
    game.Tap("Choose");
    game.WaitUntilGone<Views::BattleRewardStateUiView>();
    EXPECT_EQ(MarkedChampions(), std::set<std::string>());
}

TEST_F(BattleRewardTest, ASecondCopyOfAnArtifactHasABetterEffect)
{
    const auto& banner = Need(game.Context().Application.Catalogs.ArtifactsCatalog->GetEntry("Banner"));
    const auto& look = *game.resources.LoadAsset<Config::ArtifactViewConfig>(banner.viewConfig);
    game.Player().Army->Artifacts = {New<Data::ArtifactData>("Banner", 1)};
    Offer({{"Banner", Artifact, 1}});
    EXPECT_TRUE(game.Shows(Logic::GetArtifactRewardDescription(look, /*tier=*/2)))
        << "Two copies reach the second tier.";
}

TEST_F(BattleRewardTest, OtherOffersCostWhatTheirButtonShows)
{
    game.Context().Application.OnboardingContext.UnlockShopEntryPoint(); // The button appears together with the shop.
    const auto gems = [&] { return Logic::GetCurrencyBalance(game.Player(), "PremiumCurrency"); };
    game.Player().Currencies.At("PremiumCurrency")->SetBalance(1000);
    game.Player().Army->Artifacts = {}; // One of the artifacts would make other offers free.
    Offer({});                          // random rewards
    for (int time = 0; time < 2; ++time)
    {
        const auto& button = *game.Find<Views::ReRollUiView>()->Find<Views::ButtonComponent>();
        const std::string price = button.Text();
        const int gemsBefore = gems();
        game.Tap(button);
        game.WaitUntilAtRest(); // until the new cards are dealt
        const int paidGems = gemsBefore - gems();
        EXPECT_GT(paidGems, 0);
        EXPECT_NE(price.find(Format(" {0} ", paidGems)), std::string::npos) << price;
    }
}

TEST_F(BattleRewardTest, GoldReplacesCardsThatTheChampionDoesNotNeed)
{
    constexpr int CardsForAllLevels = 100000;
    Logic::ApplicationContext& application = game.Context().Application;
    application.Banker.GiveCurrency(
        {application.Catalogs.ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency, CardsForAllLevels});
    Offer({{"EmpireKnight", Champion, 5}});
    const auto gold = [&] { return Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"); };
    const int goldBefore = gold();
    const auto* offeredGold =
        game.Find<Views::ChampionRewardUiView>()->property("currencyText").value<Host::TextComponent*>();
    const std::string offer = offeredGold->Text();

    Select(0);
    game.Tap("Choose");
    game.WaitUntilGone<Views::BattleRewardStateUiView>();
    EXPECT_GT(gold(), goldBefore);
    EXPECT_EQ(std::to_string(gold() - goldBefore), offer);
}

}

}
