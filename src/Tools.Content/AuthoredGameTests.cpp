#include "Tools.Content/AuthoredGame.h"

#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Host/DiskFiles.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Data.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/Promises.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/DailyDeals/DailyDealRow.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Store/StoreProducts.h"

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

// Returns the battle of this stage. The player uses the formation that the game suggests.
Ref<Replay> BattleOfStage(const Config::BattleStageConfig& stage)
{
    const Ref<Replay> replay = NewReplay(stage.arena->id);
    replay->SimulationInfo->RandomSeed = stage.randomSeed;

    const char* hero = stage.shouldDisableHeroes ? nullptr : "EmpireHero";
    replay->TeamA = ArmyOf({}, hero, /*row=*/0);
    for (const Config::ChampionPlaced& placed : stage.hintFormation)
        replay->TeamA->Champions.Add(ChampionAt(placed.championEntry->id, placed.position.x, placed.position.y));

    replay->TeamB = ArmyOf({}, hero ? stage.hero.heroEntry->id.c_str() : nullptr, /*row=*/0);
    for (const Config::StageChampionPlaced& placed : stage.champions)
    {
        const auto champion = ChampionAt(placed.champion->id, placed.position.x, placed.position.y);
        const auto& boost = stage.opponentStatsAdjustments;
        champion->StatsAdjustments = New<ChampionStatsAdjustments>();
        champion->StatsAdjustments->HealthPercentage = ToInt32(100 * (1 + boost.healthBoost));
        champion->StatsAdjustments->AttackPercentage = ToInt32(100 * (1 + boost.attackBoost));
        replay->TeamB->Champions.Add(champion);
    }
    return replay;
}

// A mistake that an author could make.
struct Mistake
{
    const char* file;
    const char* text; // in the file
    const char* replacement;
    const char* problem; // a part of the expected message
};

// Makes each mistake in the content of the game, and expects that the check of the content finds it.
void ExpectProblems(std::initializer_list<Mistake> mistakes)
{
    for (const auto& [file, text, replacement, problem] : mistakes)
    {
        SCOPED_TRACE(std::string(file) + ": " + problem);
        std::vector<Asset> assets = AuthoredContent();
        const auto asset = std::ranges::find(assets, file, &Asset::guid);
        ASSERT_NE(asset, assets.end());
        const size_t position = asset->text.find(text);
        ASSERT_NE(position, std::string::npos) << "The file does not contain this text any more: " << text;
        asset->text.replace(position, std::string(text).size(), replacement);

        Problems problems;
        Data(assets, problems).CheckGame();
        ASSERT_FALSE(problems.IsEmpty());
        EXPECT_NE(problems.All().front().find(problem), std::string::npos) << problems.All().front();
    }
}

// Returns which promises of the game are wrong if the server has only these daily deals.
std::vector<std::string> ProblemsWithDeals(std::string_view deals)
{
    using namespace Tovrask::Bravadon::BackendConfigs;

    const Ref<CdnItemConfigs> tables = Clone(As<const CdnItemConfigs>(&AuthoredObject("server/Tables")));
    tables->DailyDealsLoot = ReadJson<List<Ref<DailyDealRow>>>(deals, {.memberNames = true});
    std::vector<std::string> problems;
    CheckPromises(AuthoredGame(), *tables,
        *As<const BackendInitializationConfig>(&AuthoredObject("server/Configuration")),
        *As<const Tovrask::Store::StoreProducts>(&AuthoredObject("store/Products")),
        [&problems](const Record&, const std::string& problem) { problems.push_back(problem); });
    return problems;
}

}

TEST(AuthoredGame, MoreChampionsWin)
{
    const Ref<Replay> replay = NewReplay("EmpireArena");
    replay->TeamA = ArmyOf({"EmpireKnight", "EmpireKnight", "EmpireKnight"}, "EmpireHero", /*row=*/3);
    replay->TeamB = ArmyOf({"EmpireKnight"}, "EmpireHero", /*row=*/4);

    ReplayPlayer player(replay, AuthoredSpecifications());
    player.PlayBattleSimulation(LongestBattleInSeconds);
    EXPECT_EQ(player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam, player.TeamA)
        << DescribeBattle(player.BattleSimulation);
}

// New developers see this battle first. A one-sided battle would end early.
TEST(AuthoredGame, BattleInTheDocsHasTheUsualLength)
{
    Host::DiskFiles docs(FindInRepository("docs").string());
    ReplayPlayer player(ReplayFileStore(docs).Get("battle.json"), AuthoredSpecifications());
    player.PlayBattleSimulation(LongestBattleInSeconds);
    const int seconds = player.BattleSimulation.SimulationSystemData.GameModeStatus->BattleDuration.AsInt();
    EXPECT_GE(seconds, 20) << DescribeBattle(player.BattleSimulation);
    EXPECT_LE(seconds, 45) << DescribeBattle(player.BattleSimulation);
}

// The formation that the game suggests must win without level-ups and rewards.
TEST(AuthoredGame, EveryStageOfThePrologueCanBeWon)
{
    for (const Config::BattleStageConfig* stage : Need(AuthoredGame().defaultPrologueConfig).prologStages)
    {
        ReplayPlayer player(BattleOfStage(*stage), AuthoredSpecifications());
        player.PlayBattleSimulation(LongestBattleInSeconds);
        EXPECT_EQ(player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam, player.TeamA)
            << stage->id << "\n"
            << DescribeBattle(player.BattleSimulation);
    }
}

TEST(AuthoredGame, MistakesInCharactersAndSynergiesAreFound)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"champions/EmpireKnight", "classes/Knight.specificationConfig", "classes/Priest.specificationConfig",
            "must have the same class and origin as the entry"},
        {"champions/EmpireKnight", R"("LevelMultipliers": "shared/championLevels/Champion",)", "",
            "A champion needs levels"},
        {"champions/EmpireKnight", R"("AttackRange": 1,)", "", "Expected a value for AttackRange"},
        {"champions/EmpireKnight", R"("rarity": "catalogs/Rarities.CommonRarity",)", "", "Expected a value for rarity"},
        {"champions/ShadowSorcerer", "catalogs/Leagues.EmpireLeague", "catalogs/Leagues.IceLeague",
            "The first league must unlock a champion of the rarity MythicRarity"},
        {"defaults/Characters", R"("Level": 50, "Currency": "SoftCurrency")",
            R"("Level": 51, "Currency": "SoftCurrency")",
            "The champion can reach higher levels than its LevelMultipliers have"},
        {"heroes/EmpireHero", R"("LevelMultipliers": "shared/heroLevels/Hero",)", "", "A hero needs levels"},
        {"heroes/ForestHero", R"("UnitId": "Wolf")", R"("UnitId": "Wofl")", "The game cannot use UnitId: 'Wofl'"},
        {"synergies/Knight", R"("Requirement": 4)", R"("Requirement": 2)",
            "each tier must require more champions than the tier before"},
        {"catalogs/Synergies", R"("synergies/Knight",)", "", "The album needs a synergy for Knight"},
    });
}

TEST(AuthoredGame, MistakesInArtifactsAreFound)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"artifacts/Whetstone", R"("CountRequirement": 2)", R"("CountRequirement": 7)",
            "each tier must require more copies than the tier before"},
        {"artifacts/HexedIdol", R"([{ "CountRequirement": 1 })",
            R"([{ "CountRequirement": 1 }, { "CountRequirement": 2 })",
            "A second copy of this artifact has no effect, so it may have only one tier"},
        {"artifacts/WarDrum", "AllAlliesReceiver", "RaycastReceiver",
            "Only champions and heroes can choose receivers in one direction"},
        {"artifacts/WarDrum", R"("rarityEntry": "catalogs/Rarities.LegendaryRarity",)", "",
            "Expected a value for rarityEntry"},
        {"artifacts/WarDrum", R"("viewConfig": "artifactViews/WarDrum",)", "", "Expected a value for viewConfig"},
        {"artifacts/WarDrum", R"("artifactViews/WarDrum")", R"("sprites/artifacts/WarDrum")",
            "must name a file in artifactViews/"},
        {"artifactViews/Banner", "artifact.banner.reward", "artifact.banner.description",
            "has a placeholder without a number of its own"},
        {"artifactViews/Banner", R"("artifactActivationViewPrefab": "views/Artifacts/ArtifactActivation",)", "",
            "which shows the champions that the artifact helps"},
        {"artifactViews/GiantsBelt", R"("artifactAppliedViewPrefab": "views/Artifacts/Amulet",)", "",
            "which the battle shows when the artifact takes effect"},
        {"artifactViews/EmberHorn", R"(, "count": 1)", "", "Expected a \"count\" of the rows that the tooltip marks"},
        {"artifactViews/HexedIdol", R"("shouldAffectOpponent": true,)", "", "must be true for curses"},
    });
}

TEST(AuthoredGame, MistakesInTournamentsAndStagesAreFound)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"tournaments/classic", R"("gameModeSystem": "catalogs/GameplayModes.Default",)", "",
            "Expected a value for gameModeSystem"},
        {"tournaments/classic", R"("tournamentViewConfig": "gameModeViews/Default",)", "",
            "Expected a value for tournamentViewConfig"},
        {"tournaments/classic", R"("tournamentRewardId": "classic")", R"("tournamentRewardId": "clasic")",
            "The TournamentRewardConfigs do not contain clasic."},
        {"gameModeViews/Guild", R"("tournamentIcon": "sprites/symbols/Battle",)", "",
            "Expected a value for tournamentIcon"},
        {"defaults/Tournaments", R"("tutorial")", R"("lesson")", R"(Expected a tournament reward "tutorial")"},
        {"defaults/Battles", R"("LeagueId": "IceLeague", "RarityId": "rare")", R"("RarityId": "rare")",
            "has no number of rare cards for this league"},
        {"catalogs/FormationTemplates", R"("armySize": 7)", R"("armySize": 8)", "Expected one entry for armies of 7."},
        {"stages/stage-3", "[3, 4]", "[1, 4]", "The tile 1, 4 is already occupied"},
        {"stages/stage-2", "army-size-4", "ranked-mode", "A stage can only unlock the size of the army"},
        {"settings/Balancing", R"("battleTargetWinRate": 60)", R"("battleTargetWinRate": 0.6)",
            "Win rates are percentages"},
    });
}

TEST(AuthoredGame, MistakesInQuestsEventsAndSeasonsAreFound)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"defaults/Quests", "play_battles", "play_battle", "Daily quest with id play_battle is not found"},
        {"defaults/Quests", R"("NumberOfDailyQuests": 3)", R"("NumberOfDailyQuests": 4)",
            "needs as many groups of quests as a player gets at the same time"},
        {"catalogs/GameTasks", R"("$type": "PlayTournamentGameTaskCatalogEntry",)", "", "The quest cannot be created"},
        {"defaults/Events", R"("AmountOfModifiers": 1)", R"("AmountOfModifiers": 9)",
            "The event sword_army needs more modifiers than its ModifierTemplates contain"},
        {"defaults/Leagues", R"("GiantHunt")", R"("guilds")",
            "Expected an event template GiantHunt, and a league that unlocks it under this id"},
        {"defaults/Dungeons", R"("NodeDamage": 0.2)", R"("NodeDamage": 2)",
            "has a non-valid node Damage, it should be between 0 and 1"},
        {"defaults/Dungeons", R"("MaxAmountOfTokens": 135)", R"("MaxAmountOfTokens": 150)",
            "The dungeon promises 150 tokens, but the best path gives 135"},
        {"defaults/Seasons", R"("MinAmount": 5)", R"("MinAmount": 5, "MaxAmount": 2)",
            "If max amount is higher than 0 it should never be lower than min"},
        {"catalogs/Seasons", "AvatarPriest", "AvatarKnight", "Expected a league or a season that gives this portrait"},
        {"defaults/BattlePass", R"(, "Id": "SilverChest")", "",
            "The game cannot use BattlePassConfigs[0].TierRewards[4].FreeReward.Reward"},
    });
}

TEST(AuthoredGame, MistakesInPricesAndPromisesAreFound)
{
    ExpectProblems({
        // file, text in the file, its replacement, and a part of the expected message
        {"server/Tables", R"("Value": 5)", R"("Value": 50)", "starter_pack promises a value of 50 times"},
        // This offer costs 7.99. For the same money, the shop sells 370 gems, in packs of 240, 90 and 40.
        {"server/Tables", R"("Value": 2.5)", R"("Value": 4)", "chest_stack promises a value of 4 times 370 gems"},
        {"defaults/BattlePass", R"("ValueBattlePassText": 5)", R"("ValueBattlePassText": 10)",
            "The battle pass promises a value of 10 times"},
        {"defaults/BattlePass", R"("Amount": 250)", R"("Amount": 100)",
            "The last tier of the pass costs 15 gems, but its free reward is worth only"},
        {"defaults/Chests", R"("legendary", "Weight": 2 )", R"("legendary", "Weight": 90 )",
            "This chest costs more than WoodenChest, but has fewer cards that are legendary"},
        {"catalogs/Chests", "showPopularLabel", "showBestValueLabel",
            R"(The label "Best value" belongs to SilverChest)"},
        {"server/Tables", "pocket_001", "pack_001", "starter_pack and pocket_money sell the same product"},
        {"server/Tables", R"(Chest", "Filter": "Exact", "Id": "WoodenChest)",
            R"(Currency", "Filter": "Exact", "Id": "SoftCurrency)", "A deal of the day sells SoftCurrency for itself"},
    });
}

// The value of the premium battle pass includes its heroes. Their price comes from the daily deals.
TEST(AuthoredGame, CurrenciesThatAreOnlySoldForEachOtherHaveNoPrice)
{
    EXPECT_EQ(ProblemsWithDeals(R"([
        {"Reward": {"Type": "Hero", "Filter": "RandomUnlocked"},
            "PriceCurrencyBackendId": "PremiumCurrency", "PricePerAmount": 6}])"),
        std::vector<std::string>());

    // Heroes are sold for tokens, and tokens and prestige only for each other. The search for a price must end.
    const std::vector<std::string> problems = ProblemsWithDeals(R"([
        {"Reward": {"Type": "Hero", "Filter": "RandomUnlocked"},
            "PriceCurrencyBackendId": "TokenCurrency", "PricePerAmount": 6},
        {"Reward": {"Type": "Currency", "Id": "TokenCurrency"},
            "PriceCurrencyBackendId": "PrestigePointsCurrency", "PricePerAmount": 1},
        {"Reward": {"Type": "Currency", "Id": "PrestigePointsCurrency"},
            "PriceCurrencyBackendId": "TokenCurrency", "PricePerAmount": 1}])");
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("The battle pass promises a value of 5 times"), std::string::npos)
        << "Without a price in gems, the heroes are worth nothing.\n"
        << problems[0];
}

}
