#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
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

constexpr int ChampionRound = 3;
constexpr int ArtifactRound = 10;
constexpr int ManySeeds = 500; // enough to draw each possible reward

struct RoundRewardsTest : Testing::LiveGameTest
{
    RoundRewardsTest() { player->Tournaments.Add(tournament); }

    // Returns the rewards that the player can choose from.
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

    // Returns all artifacts that the player could be offered now.
    std::set<std::string> GetPossibleArtifacts() const
    {
        std::set<std::string> artifacts;
        for (int seed = 0; seed < ManySeeds; seed++)
            artifacts.merge(Offer(ArtifactRound, seed));
        return artifacts;
    }

    const Ref<TournamentData> tournament = New<TournamentData>("1", New<TournamentParametersData>());
};

}

TEST_F(RoundRewardsTest, EachSeedGivesABeginnerThreeDifferentRewards)
{
    const std::pair<const char*, int> cases[] = {
        {"classic", ChampionRound}, {"classic", ArtifactRound},
        {"singleBattleZombies", ArtifactRound}, // Some artifacts have no effect in this mode.
    };
    for (const auto& [mode, round] : cases)
        for (int seed = 0; seed < ManySeeds; seed++)
        {
            tournament->Parameters->TournamentTypeId = mode;
            const auto offer = Offer(round, seed);
            ASSERT_EQ(std::set(offer.begin(), offer.end()).size(), 3u) << mode << ", seed " << seed;
            ASSERT_EQ(Offer(round, seed), offer) << "Opening the screen again must not give other rewards.";
        }
}

TEST_F(RoundRewardsTest, CompleteArtifactsAreNotOffered)
{
    ReachPrestige(100'000);
    AddArtifact(player->Army->Artifacts, "Banner", 3);
    AddArtifact(player->Army->Artifacts, "Bulwark", 3);
    RemoveArtifactCount(player->Army->Artifacts, "Bulwark", 1);
    const auto artifacts = GetPossibleArtifacts();
    EXPECT_FALSE(artifacts.contains("Banner")) << "Three copies are enough for the highest tier.";
    EXPECT_TRUE(artifacts.contains("Bulwark")) << "The third copy is missing again.";
}

TEST_F(RoundRewardsTest, AtMostOneArtifactForAClassOrOriginIsOffered)
{
    ReachPrestige(100'000);
    const std::string forKnights = "OathRing";
    const std::string forUndead = "BoneCharm";
    const auto artifacts = GetPossibleArtifacts();
    EXPECT_TRUE(artifacts.contains(forKnights) && artifacts.contains(forUndead));

    for (int seed = 0; seed < ManySeeds; seed++)
    {
        const auto offer = Offer(ArtifactRound, seed);
        ASSERT_LE(offer.count(forKnights) + offer.count(forUndead), 1u) << seed;
    }
}

TEST_F(RoundRewardsTest, CopiesWithoutEffectAreNotOffered)
{
    ReachPrestige(100'000);
    application.OnboardingContext.UnlockShopEntryPoint(); // Without the shop, the die is never offered.
    const std::pair<const char*, bool> cases[] = {
        {"WarTent", false}, {"HexedIdol", false}, {"GamblersDie", false},
        {"ChaosStone", true}, // Each copy changes all artifacts once more.
    };
    for (const auto& [artifact, hasEffectAgain] : cases)
        AddArtifact(player->Army->Artifacts, artifact, 1);

    const auto artifacts = GetPossibleArtifacts();
    for (const auto& [artifact, hasEffectAgain] : cases)
        EXPECT_EQ(artifacts.contains(artifact), hasEffectAgain) << artifact;
}

// The idol adds a curse that the army does not have yet. There are only two curses.
TEST_F(RoundRewardsTest, TheHexedIdolIsOfferedWhileTheArmyLacksACurse)
{
    ReachPrestige(100'000);
    AddArtifact(player->Army->Artifacts, "FrostBell", 1);
    EXPECT_TRUE(GetPossibleArtifacts().contains("HexedIdol"));
    AddArtifact(player->Army->Artifacts, "EmberHorn", 1);
    EXPECT_FALSE(GetPossibleArtifacts().contains("HexedIdol"));
}

TEST_F(RoundRewardsTest, ArtifactsWithoutEffectInTheModeAreNotOffered)
{
    // The crown increases the damage after a victory. Outside of the classic mode, a victory costs whole lives instead.
    const std::string crown = "CrownOfSpite";
    // The die allows a free reroll of the rewards after later battles. The reroll button appears together with the
    // shop.
    const std::string die = "GamblersDie";
    // The tent makes room for another champion.
    const std::string tent = "WarTent";
    struct Case
    {
        const char* mode;
        bool isShopOpen;
        std::set<std::string> offered;
    };
    const Case cases[] = {
        {"classic", false, {crown, tent}},
        {"classic", true, {crown, die, tent}},
        {"gauntlet", true, {die, tent}},
        // The army is lent for one battle. No champion can join it, and the next army has no artifacts of the player.
        {"gauntletSingleOpponent", true, {}},
        {"dungeon", true, {die, tent}},
        {"singleBattle", true, {tent}}, // There are no later rewards.
        {"singleBattleZombies", true, {tent}},
    };
    ReachPrestige(100'000);
    for (const auto& [mode, isShopOpen, offered] : cases)
    {
        tournament->Parameters->TournamentTypeId = mode;
        if (isShopOpen)
            application.OnboardingContext.UnlockShopEntryPoint();
        const auto artifacts = GetPossibleArtifacts();
        for (const std::string& artifact : {crown, die, tent})
            EXPECT_EQ(artifacts.contains(artifact), offered.contains(artifact)) << mode << ", " << artifact;
    }
}

TEST_F(RoundRewardsTest, ArtifactsNeedAChampionThatCanFight)
{
    ReachPrestige(100'000);
    const std::string artifactForKnights = "OathRing";
    EXPECT_TRUE(GetPossibleArtifacts().contains(artifactForKnights));
    tournament->Parameters->Modifiers.Add(New<ClassOriginNotAllowedData>("ClassNotAllowed", "Knight"));
    EXPECT_FALSE(GetPossibleArtifacts().contains(artifactForKnights));

    tournament->Parameters->Modifiers.Clear();
    tournament->Parameters->TournamentTypeId = "gauntletSingleOpponent"; // In this mode, the army is lent.
    player->Army->Champions.Clear();
    EXPECT_FALSE(GetPossibleArtifacts().contains(artifactForKnights))
        << "The lent army has no knights, and the player's own knights cannot fight.";
}

TEST_F(RoundRewardsTest, MissingArtifactsAreReplacedByOtherRarities)
{
    // By this table, all rewards are mythic artifacts. But a beginner has not unlocked any of them.
    application.Configurations.CdnItemConfigs->BattleRewardList = ReadJson<List<Ref<BackendConfigs::BattleRewardRow>>>(
        R"([{"Reward": "Artifact", "Mythic": 1}])", {.memberNames = true});
    EXPECT_FALSE(Offer(/*round=*/0, /*seed=*/1).empty()) << "Artifacts of other rarities are offered.";
    EXPECT_EQ(TakeReport(), "InvalidOperationException: Could not generate artifacts!");
}

TEST_F(RoundRewardsTest, MissingChampionsAreReplacedByOtherRarities)
{
    // By this table, all rewards are mythic champions. But a beginner has not unlocked any of them.
    application.Configurations.CdnItemConfigs->BattleRewardList = ReadJson<List<Ref<BackendConfigs::BattleRewardRow>>>(
        R"([{"Reward": "Champion", "Mythic": 1}])", {.memberNames = true});
    EXPECT_FALSE(Offer(/*round=*/0, /*seed=*/1).empty()) << "Champions of other rarities are offered.";

    ReachPrestige(100'000); // unlocks all champions
    for (const std::string& champion : Offer(/*round=*/0, /*seed=*/1))
        EXPECT_EQ(application.Catalogs.ChampionsCatalog->GetEntry(champion)->rarity->id, "MythicRarity") << champion;
}

TEST_F(RoundRewardsTest, OnlyTiredChampionsAreOfferedStamina)
{
    tournament->Parameters->UseChampionsStamina = true;
    const int fullStamina = 3;
    for (const auto& [champion, stamina] : {std::pair{"tired", 1}, {"fresh", fullStamina}, {"exhausted", 0}})
    {
        const auto record = New<CharacterStaminaData>();
        record->Current = stamina;
        record->Max = fullStamina;
        tournament->ChampionsStamina.Add(champion, record);
    }
    EXPECT_EQ(Offer(/*round=*/0, /*seed=*/1), (std::multiset<std::string>{"exhausted", "tired"}));
}

}
