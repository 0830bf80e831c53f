#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

#include <numeric>

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;

// Checks that the opponents of a new tournament follow the same rules as the player: the number of champions, their
// classes and levels, and the number of artifacts.
class FairnessTest : public LocalServer::Testing::TournamentGameTest
{
protected:
    // Starts several tournaments of this kind, because the opponents are random, and checks the opponents of each one.
    void CheckOpponents(const std::string& kind, const std::function<void()>& startTournament)
    {
        SCOPED_TRACE(kind);
        for (int draw = 0; draw < Draws; ++draw)
        {
            OverfillBoard();
            startTournament();
            ExpectSameRules();
            Leave();
        }
    }

    static std::vector<Ref<DungeonNodeData>> GetIslands(const DungeonMapData& map)
    {
        std::vector<Ref<DungeonNodeData>> islands;
        for (const Ref<DungeonBlockData>& block : map.Blocks)
            islands.insert(islands.end(), block->Nodes.begin(), block->Nodes.end());
        return islands;
    }

    static constexpr int Draws = 3;

    // Puts one champion too many on the board. This also happens after a tournament with the War Tent, an artifact that
    // allows one more champion.
    void OverfillBoard()
    {
        player->Army->RemoveAllChampions();
        int free = GetUnlockedArmySize(*player, application) + 1;
        for (const auto& [id, level] : player->UnlockedChampionLevels)
        {
            if (level->Level >= 1 && free-- > 0)
                player->Army->AddChampion(
                    New<PlacedChampionData>(id, level->Level, New<ChampionPositionData>(free % 5, free / 5)));
        }
    }

    // `earlierArtifacts` is the number of artifacts that an opponent may already have when the tournament starts.
    void ExpectSameRules(int earlierArtifacts = 0)
    {
        const TournamentData& tournament = *player->CurrentTournament();
        const auto rules = application.Tournament.ConfigurationProvider.GetCurrentConfig();
        const BattleRewardList rewards = rules->GetBattleRewardsList();
        TournamentStateModel board(user, application, false, false);
        const int size = board.ArmySizeLimitModel->GetArmySizeLimit();
        ASSERT_FALSE(tournament.Opponents.empty());
        for (const auto& opponent : tournament.Opponents)
        {
            int artifacts = earlierArtifacts;
            int rewardedRounds = rewards.HasRewardForRound(0) ? 0 : 1;
            for (const auto& battle : opponent->Battles)
            {
                const ArmyData& army = *battle->Army;
                for (; rewardedRounds < battle->NumberOfCurrentRound; ++rewardedRounds)
                    artifacts += rewards.GetRewardTypeForRound(rewardedRounds) == BattleRewardType::Artifact;
                ExpectAllowedChampions(army, size);
                EXPECT_LE(CountArtifacts(army), artifacts) << "round " << battle->NumberOfCurrentRound;
            }
            ExpectFairLevels(*opponent->Battles.front()->Army, size);
        }
    }

private:
    void ExpectAllowedChampions(const ArmyData& army, int size) const
    {
        const TournamentParametersData& parameters = *player->CurrentTournament()->Parameters;
        if (IsOfChampions(army))
        {
            EXPECT_LE(std::ssize(army.Champions), size);
            // In a dungeon, the player may already have the War Tent, an artifact that allows one more champion.
            EXPECT_GE(std::ssize(army.Champions), size - 1);
        }
        for (const auto& modifier : parameters.Modifiers)
        {
            if (const auto* limited = dynamic_cast<const ClassOriginLimitData*>(modifier.Get()))
                EXPECT_LE(CountOf(army, limited->ClassOriginId), limited->AllowedChampions) << limited->ClassOriginId;
            if (const auto* forbidden = dynamic_cast<const ClassOriginNotAllowedData*>(modifier.Get()))
                EXPECT_EQ(CountOf(army, forbidden->ClassOriginId), 0) << forbidden->ClassOriginId;
        }
        if (const Ref<ArmyCollectionData>& lent = parameters.CustomArmyCollection)
        {
            EXPECT_EQ(army.Hero->Level, lent->Heroes[0]->Level);
            for (const auto& champion : army.Champions)
                EXPECT_EQ(champion->Level, lent->Champions[0]->Level) << champion->Id;
        }
    }

    // If players use their own champions, the opponents may be only a little stronger than the player. Armies that were
    // made by authors have adjusted statistics, so they are not checked.
    void ExpectFairLevels(const ArmyData& army, int size) const
    {
        const auto isEvenedOut = [](const auto& champion) { return champion->StatisticAdjustments != nullptr; };
        const auto rules = application.Tournament.ConfigurationProvider.GetCurrentConfig();
        if (player->CurrentTournament()->Parameters->CustomArmyCollection ||
            rules->CatalogEntry.useOpponentsFormation || std::ranges::all_of(army.Champions, isEvenedOut))
            return;

        const RarityPowerLevelCalculator calculator(
            Need(application.Configurations.TournamentBalancingConfig()->powerLevelConfig), application.Catalogs);
        std::vector<float> own;
        for (const auto& [id, level] : player->UnlockedChampionLevels)
            own.push_back(static_cast<float>(level->Level) * calculator.GetRarityWeight(id));
        std::ranges::sort(own, std::greater());
        own.resize(size);
        float power = 0;
        for (const auto& champion : army.Champions)
            power += static_cast<float>(champion->Level) * calculator.GetRarityWeight(champion->Id);
        EXPECT_LE(power, 1.2f * std::accumulate(own.begin(), own.end(), 0.f)) << "The army may be 20 % stronger.";
        EXPECT_LE(army.Hero->Level, player->Army->Hero->Level + 1) << "The hero may be one level higher.";
    }

    bool IsOfChampions(const ArmyData& army) const // false for armies with beasts or giants
    {
        return std::ranges::all_of(army.Champions,
            [this](const auto& champion) { return application.Catalogs.ChampionsCatalog->GetEntry(champion->Id); });
    }

    int CountOf(const ArmyData& army, const std::string& classOrOrigin) const
    {
        return static_cast<int>(std::ranges::count_if(army.Champions,
            [&](const auto& placed)
            {
                const auto* champion = application.Catalogs.ChampionsCatalog->GetEntry(placed->Id);
                return champion &&
                       (champion->championClass->id == classOrOrigin || champion->origin->id == classOrOrigin);
            }));
    }

    static int CountArtifacts(const ArmyData& army)
    {
        int count = 0;
        for (const auto& artifact : army.Artifacts)
            count += artifact->Count;
        return count;
    }
};

// The rules limit the number of champions, their classes and levels, and the number of artifacts.
TEST_F(FairnessTest, OpponentsFollowTheRulesInAllModesAndEvents)
{
    const auto& events =
        application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventTemplatesConfig)->TournamentEventTemplates;
    ASSERT_FALSE(events.empty());
    for (const auto* league : application.Catalogs.LeaguesCatalog->entries)
    {
        SCOPED_TRACE(league->id);
        ReachLeague(league->id);
        for (const char* mode : {"classic", "classicRanked"})
            CheckOpponents(mode, [&] { ASSERT_EQ(Search(mode).Status, MatchmakingResultStatus::Completed); });
        CheckOpponents("guild arena", [&] { StartGuildTournament(); });
        for (const auto& event : events)
            CheckOpponents(event->Id, [&] { StartEvent(*event); });
    }
}

// The rules limit the number of champions, their classes and levels, and the number of artifacts.
TEST_F(FairnessTest, OpponentsFollowTheRulesOnAllIslands)
{
    for (const int prestige : {600, 2500, 6500})
    {
        ReachWithUsualLevels(prestige);
        for (int draw = 0; draw < Draws; ++draw)
        {
            player->Events->DungeonEvent = nullptr;
            EventsUpdater(application, user).Reset(); // generates a new dungeon
            DungeonStateModel dungeon(application, player);
            int islands = 0;
            for (const auto& island : GetIslands(*dungeon.Dungeon->Map))
            {
                SCOPED_TRACE(island->Id);
                player->Army->Artifacts.Clear(); // Otherwise, the artifacts of the last island would remain.
                StartAgainst(island->Opponents, dungeon.GetModifiedTournamentParameters(*island));
                ++islands;
                ExpectSameRules(/*earlierArtifacts=*/islands); // at most one for each island
                Leave();
            }
        }
    }
}

TEST_F(FairnessTest, FirstOpponentsHaveNoMoreChampionsThanABeginner)
{
    const int championsOfABeginner = GetUnlockedArmySize(*player, application);
    const auto& battles = application.Configurations.PrologueConfig.firstTournamentBattlesJson;
    ASSERT_FALSE(battles.empty());
    for (const auto& battle : battles)
        EXPECT_LE(std::ssize(battle->ChampionsList), championsOfABeginner) << "round " << battle->RoundNumber;
}

}
