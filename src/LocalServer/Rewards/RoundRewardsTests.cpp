#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewards.h"

#include <set>

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

namespace
{

constexpr int LateArtifactRound = 10;
constexpr int ChampionRound = 3;

struct RoundRewardsTest : Testing::LiveGameTest
{
    RoundRewardsTest() { player->Tournaments.Add(tournament); }

    std::multiset<std::string> Offer(int round, int seed) const
    {
        tournament->NumberOfCurrentRound = round + 1;
        Tovrask::FixedPoint::Random random(seed);
        const BattleRewardList rounds(
            application.Configurations.Get(&BackendConfigs::CdnItemConfigs::BattleRewardList));
        std::multiset<std::string> ids;
        for (const BattleReward& reward : GenerateBattleRewards(*player, application, rounds, random))
            ids.insert(reward.RewardId);
        return ids;
    }

    const Ref<TournamentData> tournament = New<TournamentData>("1", New<TournamentParametersData>());
};

}

TEST_F(RoundRewardsTest, ABeginnerIsOfferedThreeDifferentOnesThatTheSeedDecides)
{
    for (const auto& [round, type] : {std::pair(ChampionRound, "classic"), std::pair(LateArtifactRound, "classic"),
             std::pair(LateArtifactRound, "singleBattleZombies")})
        for (int seed = 0; seed < 500; seed++)
        {
            tournament->Parameters->TournamentTypeId = type;
            const auto offer = Offer(round, seed);
            ASSERT_EQ(std::set(offer.begin(), offer.end()).size(), 3u) << seed;
            ASSERT_EQ(Offer(round, seed), offer) << "Opening the screen again must not give other rewards.";
        }
    EXPECT_TRUE(reports.empty());
}

TEST_F(RoundRewardsTest, NeverOffersACompleteArtifactNorTwoForAClassOrAnOrigin)
{
    ReachPrestige(100'000);
    AddArtifact(player->Army->Artifacts, "Banner", 3);
    AddArtifact(player->Army->Artifacts, "Bulwark", 3);
    RemoveArtifactCount(player->Army->Artifacts, "Bulwark", 1);

    size_t bulwarks = 0;
    for (int seed = 0; seed < 500; seed++)
    {
        const auto offer = Offer(LateArtifactRound, seed);
        ASSERT_FALSE(offer.contains("Banner")) << seed;
        ASSERT_LE(offer.count("OathRing") + offer.count("BoneCharm"), 1u) << seed;
        bulwarks += offer.count("Bulwark");
    }
    EXPECT_GT(bulwarks, 0u) << "The player can still get one more copy.";
}

TEST_F(RoundRewardsTest, NeverOffersACopyThatWouldDoNothing)
{
    ReachPrestige(100'000);
    application.OnboardingContext.UnlockShopEntryPoint();
    const std::tuple<const char*, bool> cases[] = {
        {"WarTent", false}, {"HexedIdol", false}, {"GamblersDie", false},
        {"ChaosStone", true}, // Each copy changes all artifacts once more.
    };
    for (const auto& [artifact, actsAgain] : cases)
        AddArtifact(player->Army->Artifacts, artifact, 1);

    std::multiset<std::string> offered;
    for (int seed = 0; seed < 500; seed++)
        offered.merge(Offer(LateArtifactRound, seed));
    for (const auto& [artifact, actsAgain] : cases)
        EXPECT_EQ(offered.contains(artifact), actsAgain) << artifact;
    EXPECT_TRUE(reports.empty());
}

TEST_F(RoundRewardsTest, OffersTheHexedIdolOnlyWhileTheArmyLacksACurse)
{
    ReachPrestige(100'000);
    for (const auto& [curse, isOffered] : {std::pair("FrostBell", true), std::pair("EmberHorn", false)})
    {
        AddArtifact(player->Army->Artifacts, curse, 1);
        size_t idols = 0;
        for (int seed = 0; seed < 500; seed++)
            idols += Offer(LateArtifactRound, seed).count("HexedIdol");
        EXPECT_EQ(idols > 0, isOffered) << curse;
    }
}

TEST_F(RoundRewardsTest, NeverOffersWhatTheModeOrAHiddenButtonWouldMakeUseless)
{
    ReachPrestige(100'000);
    struct Case
    {
        const char* tournamentType;
        bool isShopOpen;
        bool offersCrown;
        bool offersDie;
        bool offersTent = true;
    };
    for (const auto& [type, isShopOpen, offersCrown, offersDie, offersTent] :
        {Case{"classic", false, true, false}, Case{"classic", true, true, true}, Case{"gauntlet", true, false, true},
            Case{"gauntletSingleOpponent", true, false, false, false}, Case{"dungeon", true, false, true},
            Case{"singleBattle", true, false, false}, Case{"singleBattleZombies", true, false, false}})
    {
        tournament->Parameters->TournamentTypeId = type;
        if (isShopOpen)
            application.OnboardingContext.UnlockShopEntryPoint();
        size_t crowns = 0;
        size_t dice = 0;
        size_t tents = 0;
        for (int seed = 0; seed < 500; seed++)
        {
            const auto offer = Offer(LateArtifactRound, seed);
            crowns += offer.count("CrownOfSpite");
            dice += offer.count("GamblersDie");
            tents += offer.count("WarTent");
        }
        EXPECT_EQ(crowns > 0, offersCrown) << type;
        EXPECT_EQ(dice > 0, offersDie) << type;
        EXPECT_EQ(tents > 0, offersTent) << type;
    }
}

TEST_F(RoundRewardsTest, OffersNothingForAClassThatCannotFight)
{
    ReachPrestige(100'000);
    const auto offersRing = [this]
    {
        size_t rings = 0;
        for (int seed = 0; seed < 500; seed++)
            rings += Offer(LateArtifactRound, seed).count("OathRing");
        return rings > 0;
    };
    EXPECT_TRUE(offersRing());
    tournament->Parameters->Modifiers.Add(New<ClassOriginNotAllowedData>("ClassNotAllowed", "Knight"));
    EXPECT_FALSE(offersRing());

    tournament->Parameters->Modifiers.Clear();
    tournament->Parameters->TournamentTypeId = "gauntletSingleOpponent";
    player->Army->Champions.Clear();
    EXPECT_FALSE(offersRing()) << "The player's own knights do not fight in this mode.";
}

TEST_F(RoundRewardsTest, ArtifactsOfAnyRarityFillInWhenTheRoundsOwnHasNone)
{
    application.Configurations.CdnItemConfigs->BattleRewardList = ReadJson<List<Ref<BackendConfigs::BattleRewardRow>>>(
        R"([{"Reward": "Artifact", "Mythic": 1}])", {.memberNames = true});
    EXPECT_FALSE(Offer(0, 1).empty());
    EXPECT_EQ(std::exchange(reports, {}),
        std::vector<std::string>{"InvalidOperationException: Could not generate artifacts!"});
}

TEST_F(RoundRewardsTest, OffersStaminaToAsManyAsAreTired)
{
    tournament->Parameters->UseChampionsStamina = true;
    for (const auto& [champion, stamina] : {std::pair{"tired", 1}, {"fresh", 3}, {"spent", 0}})
    {
        const auto record = New<CharacterStaminaData>();
        record->Current = stamina;
        record->Max = 3;
        tournament->ChampionsStamina.Add(champion, record);
    }
    EXPECT_EQ(Offer(0, 1), (std::multiset<std::string>{"spent", "tired"}));
}

}
