#include "Tools.Content/AuthoredGame.h"

#include "Base/RepositoryFiles.h"
#include "Host/DiskFiles.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Data.h"
#include "Tools.Content/Problems.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Simulation;
using namespace Tovrask::Bravadon::Simulation::ReplayStorage;
namespace Config = Tovrask::Bravadon::Config;

constexpr int LongestBattleInSeconds = 180;

Ref<Champion> ChampionAt(const std::string& id, int column, int row)
{
    const Ref<Champion> champion = New<Champion>();
    champion->ChampionId = id;
    champion->Level = 1;
    champion->BoardPosition = {column, row};
    return champion;
}

Ref<Army> ArmyOf(const std::vector<std::string>& champions, const char* hero, int row)
{
    const Ref<Army> army = New<Army>();
    if (hero)
    {
        army->Hero = New<Hero>();
        army->Hero->HeroId = hero;
        army->Hero->Level = 1;
    }
    for (int column = 0; const std::string& id : champions)
        army->Champions.Add(ChampionAt(id, column++, row));
    return army;
}

Ref<Replay> NewReplay(const std::string& board)
{
    const Ref<Replay> replay = New<Replay>();
    replay->BoardId = board;
    replay->GameModeSystemId = "Default";
    replay->SimulationInfo = New<SimulationInfo>();
    replay->SimulationInfo->TicksPerSeconds = 60;
    return replay;
}

}

TEST(AuthoredGame, MoreChampionsWin)
{
    const Ref<Replay> replay = NewReplay("EmpireArena");
    replay->TeamA = ArmyOf({"EmpireKnight", "EmpireKnight", "EmpireKnight"}, "EmpireHero", 3);
    replay->TeamB = ArmyOf({"EmpireKnight"}, "EmpireHero", 4);

    ReplayPlayer player(replay, AuthoredSpecifications());
    player.PlayBattleSimulation(LongestBattleInSeconds);
    EXPECT_EQ(player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam, player.TeamA)
        << DescribeBattle(player.BattleSimulation);
}

TEST(AuthoredGame, ShowsNewcomersACloseBattle)
{
    Host::DiskFiles docs(FindInRepository("docs").string());
    ReplayPlayer player(ReplayFileStore(docs).Get("battle.json"), AuthoredSpecifications());
    player.PlayBattleSimulation(LongestBattleInSeconds);
    const int seconds = player.BattleSimulation.SimulationSystemData.GameModeStatus->BattleDuration.AsInt();
    EXPECT_TRUE(seconds >= 20 && seconds <= 45) << DescribeBattle(player.BattleSimulation);
}

// The formation that the game suggests in each stage must win without level-ups and rewards.
TEST(AuthoredGame, EveryStageOfThePrologueCanBeWon)
{
    for (const Config::BattleStageConfig* stage : Need(AuthoredGame().defaultPrologueConfig).prologStages)
    {
        const Ref<Replay> replay = NewReplay(stage->arena->id);
        replay->SimulationInfo->RandomSeed = stage->randomSeed;
        const char* hero = stage->shouldDisableHeroes ? nullptr : "EmpireHero";
        replay->TeamA = ArmyOf({}, hero, 0);
        for (const Config::ChampionPlaced& placed : stage->hintFormation)
            replay->TeamA->Champions.Add(ChampionAt(placed.championEntry->id, placed.position.x, placed.position.y));
        replay->TeamB = ArmyOf({}, hero ? stage->hero.heroEntry->id.c_str() : nullptr, 0);
        for (const Config::StageChampionPlaced& placed : stage->champions)
        {
            const auto champion = ChampionAt(placed.champion->id, placed.position.x, placed.position.y);
            const auto& boost = stage->opponentStatsAdjustments;
            champion->StatsAdjustments = New<ChampionStatsAdjustments>();
            champion->StatsAdjustments->HealthPercentage = ToInt32(100 * (1 + boost.healthBoost));
            champion->StatsAdjustments->AttackPercentage = ToInt32(100 * (1 + boost.attackBoost));
            replay->TeamB->Champions.Add(champion);
        }

        ReplayPlayer player(replay, AuthoredSpecifications());
        player.PlayBattleSimulation(LongestBattleInSeconds);
        EXPECT_EQ(player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam, player.TeamA)
            << stage->id << "\n"
            << DescribeBattle(player.BattleSimulation);
    }
}

// Each case is a mistake that the check of the whole game must find.
TEST(AuthoredGame, IsCheckedAsAWhole)
{
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"champions/EmpireKnight", "classes/Knight.specificationConfig", "classes/Priest.specificationConfig",
            "must have the same class"},
        {"champions/EmpireKnight", "\"LevelMultipliers\": \"shared/championLevels/Champion\",", "",
            "A champion needs levels"},
        {"champions/EmpireKnight", "\"AttackRange\": 1,", "", "a value for AttackRange"},
        {"heroes/EmpireHero", "\"LevelMultipliers\": \"shared/heroLevels/Hero\",", "", "A hero needs levels"},
        {"artifacts/Whetstone", "\"CountRequirement\": 2", "\"CountRequirement\": 7", "must require more copies"},
        {"artifacts/WarDrum", "AllAlliesReceiver", "RaycastReceiver", "Only champions and heroes can choose"},
        {"synergies/Knight", "\"Requirement\": 4", "\"Requirement\": 2", "must require more champions"},
        {"champions/ShadowSorcerer", "catalogs/Leagues.EmpireLeague", "catalogs/Leagues.IceLeague",
            "of the rarity MythicRarity"},
        {"defaults/Characters", "\"Level\": 50, \"Currency\": \"SoftCurrency\"",
            "\"Level\": 51, \"Currency\": \"SoftCurrency\"", "higher levels than its LevelMultipliers"},
        {"tournaments/classic", "\"gameModeSystem\": \"catalogs/GameplayModes.Default\",", "",
            "a value for gameModeSystem"},
        {"tournaments/classic", "\"tournamentViewConfig\": \"gameModeViews/Default\",", "",
            "a value for tournamentViewConfig"},
        {"gameModeViews/Guild", "\"tournamentIcon\": \"sprites/symbols/Battle\",", "", "a value for tournamentIcon"},
        {"tournaments/classic", "\"tournamentRewardId\": \"classic\"", "\"tournamentRewardId\": \"clasic\"",
            "do not contain clasic."},
        {"heroes/ForestHero", "\"UnitId\": \"Wolf\"", "\"UnitId\": \"Wofl\"", "cannot use UnitId: 'Wofl'"},
        {"catalogs/FormationTemplates", "\"armySize\": 7", "\"armySize\": 8", "Expected one entry for armies of 7."},
        {"defaults/Battles", "\"LeagueId\": \"IceLeague\", \"RarityId\": \"rare\"", "\"RarityId\": \"rare\"",
            "rare cards"},
        {"defaults/Tournaments", "\"tutorial\"", "\"lesson\"", "Expected a tournament reward \"tutorial\""},
        {"defaults/Seasons", "\"MinAmount\": 5", "\"MinAmount\": 5, \"MaxAmount\": 2", "never be lower than min"},
        {"defaults/Quests", "play_battles", "play_battle", "id play_battle is not found"},
        {"catalogs/GameTasks", "\"$type\": \"PlayTournamentGameTaskCatalogEntry\",", "", "The quest cannot be created"},
        {"defaults/Events", "\"AmountOfModifiers\": 1", "\"AmountOfModifiers\": 9", "sword_army needs more modifiers"},
        {"catalogs/Synergies", "\"synergies/Knight\",", "", "a synergy for Knight"},
        {"defaults/Quests", "\"NumberOfDailyQuests\": 3", "\"NumberOfDailyQuests\": 4",
            "needs as many groups of quests"},
        {"defaults/BattlePass", ", \"Id\": \"SilverChest\"", "", "TierRewards[4].FreeReward.Reward"},
        {"stages/stage-3", "[3, 4]", "[1, 4]", "The tile 1, 4 is already occupied"},
        {"stages/stage-2", "army-size-4", "ranked-mode", "can only unlock the size of the army"},
        {"defaults/Dungeons", "\"NodeDamage\": 0.2", "\"NodeDamage\": 2", "non-valid node Damage"},
        {"settings/Balancing", "\"battleTargetWinRate\": 60", "\"battleTargetWinRate\": 0.6", "are percentages"},
        {"server/Tables", "\"Value\": 5", "\"Value\": 50", "starter_pack promises a value of 50 times"},
        {"server/Tables", "\"Value\": 2.5", "\"Value\": 4", "chest_stack promises a value of 4 times 370 gems"},
        {"defaults/BattlePass", "\"ValueBattlePassText\": 5", "\"ValueBattlePassText\": 10",
            "pass promises a value of 10 times"},
        {"defaults/BattlePass", "\"Amount\": 250", "\"Amount\": 100", "its free reward is worth only"},
        {"defaults/Chests", "\"legendary\", \"Weight\": 2 ", "\"legendary\", \"Weight\": 90 ",
            "costs more than WoodenChest"},
        {"catalogs/Chests", "showPopularLabel", "showBestValueLabel", "belongs to SilverChest"},
        {"artifacts/HexedIdol", "[{ \"CountRequirement\": 1 }",
            "[{ \"CountRequirement\": 1 }, { \"CountRequirement\": 2 }", "may have only one tier"},
        {"defaults/Dungeons", "\"MaxAmountOfTokens\": 135", "\"MaxAmountOfTokens\": 150", "the best path gives 135"},
        {"catalogs/Seasons", "AvatarPriest", "AvatarKnight", "gives this portrait"},
        {"server/Tables", "pocket_001", "pack_001", "sell the same product"},
        {"server/Tables", "Chest\", \"Filter\": \"Exact\", \"Id\": \"WoodenChest",
            "Currency\", \"Filter\": \"Exact\", \"Id\": \"SoftCurrency", "sells SoftCurrency for itself"},
        // Heroes are only sold for tokens, and tokens and prestige only for each other.
        {"server/Tables", "PremiumCurrency\",\n      \"PricePerAmount\": 6\n",
            R"(TokenCurrency", "PricePerAmount": 6 },
               { "Reward": { "Type": "Currency", "Filter": "Exact", "Id": "TokenCurrency" },
                 "PriceCurrencyBackendId": "PrestigePointsCurrency", "PricePerAmount": 1 },
               { "Reward": { "Type": "Currency", "Filter": "Exact", "Id": "PrestigePointsCurrency" },
                 "PriceCurrencyBackendId": "TokenCurrency", "PricePerAmount": 1)",
            "pass promises a value of 5 times"},
        {"defaults/Leagues", "\"GiantHunt\"", "\"guilds\"", "a league that unlocks it under this id"},
        {"artifactViews/Banner", "artifact.banner.reward", "artifact.banner.description",
            "a placeholder without a number"},
        {"champions/EmpireKnight", "\"rarity\": \"catalogs/Rarities.CommonRarity\",", "", "a value for rarity"},
        {"artifacts/WarDrum", "\"viewConfig\": \"artifactViews/WarDrum\",", "", "a value for viewConfig"},
        {"artifacts/WarDrum", "\"artifactViews/WarDrum\"", "\"sprites/artifacts/WarDrum\"",
            "must name a file in artifactViews/"},
        {"artifacts/WarDrum", "\"rarityEntry\": \"catalogs/Rarities.LegendaryRarity\",", "", "a value for rarityEntry"},
        {"artifactViews/Banner", "\"artifactActivationViewPrefab\": \"views/Artifacts/ArtifactActivation\",", "",
            "the champions that the artifact helps"},
        {"artifactViews/GiantsBelt", "\"artifactAppliedViewPrefab\": \"views/Artifacts/Amulet\",", "",
            "when the artifact takes effect"},
        {"artifactViews/EmberHorn", ", \"count\": 1", "", "\"count\" of the rows"},
        {"artifactViews/HexedIdol", "\"shouldAffectOpponent\": true,", "", "must be true for curses"},
    };
    for (const auto& [guid, right, wrong, expected] : cases)
    {
        std::vector<Asset> assets = AuthoredContent();
        const auto asset = std::ranges::find(assets, guid, &Asset::guid);
        ASSERT_NE(asset, assets.end()) << guid;
        ASSERT_NE(asset->text.find(right), std::string::npos) << right;
        asset->text.replace(asset->text.find(right), std::string(right).size(), wrong);

        Problems problems;
        Data(assets, problems).CheckGame();
        ASSERT_FALSE(problems.IsEmpty()) << wrong;
        EXPECT_NE(problems.All().front().find(expected), std::string::npos) << problems.All().front();
    }
}

}
