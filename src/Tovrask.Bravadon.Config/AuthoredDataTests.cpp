#include "Base/Testing.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/SpriteCatalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/ShopCurrencyConfig.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Config/SpecialOffers/SpecialOffersDefaultConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Config
{

TEST(AuthoredData, RoundTripKeepsTheContent)
{
    using Records = Classes<ArenaCatalogEntry, ArenasCatalog, ArmyDraftConfig, ArmySizeLimitOverrideModifierConfig,
        ArtifactsCatalog, ArtifactsCatalogEntry, BattleEndDamageBoostArtifactConfig, IncreaseArmyLimitArtifactConfig,
        AvatarCatalogEntry, AvatarFrameCatalogEntry, AvatarFramesCatalog, AvatarsCatalog, BattleConfig,
        BattleHintsConfig, BattleModifierCatalogEntry, BattleModifiersCatalog, BattleStageConfig, BoostTooltipConfig,
        Catalogs, ChampionCatalogEntry, ChampionCurrencyCatalogEntry, ChampionsCatalog,
        CharacterUpgradeGameTaskCatalogEntry, ChestCatalogEntry, ChestModelConfig, ChestsCatalog,
        ClaimArtifactGameTaskCatalogEntry, ClassCatalogEntry, ClassOriginLimitModifierConfig,
        ClassOriginNotAllowedModifierConfig, ClassesCatalog, CurrenciesCatalog, CurrencyCatalogEntry, CurrencyConfig,
        DeveloperConfig, DungeonDecorationsViewConfig, DungeonFormationData, DungeonIslandCatalogEntry,
        DungeonIslandsCatalog, EnableBattleModifierConfig, EventsCatalog, EventsCatalogEntry,
        FormationTemplateCatalogEntry, FormationTemplatesCatalog, FriendlyChallengeCatalog,
        FriendlyChallengeCatalogEntry, FriendlyChallengeViewConfig, GainCurrencyGameTaskCatalogEntry, GameConfig,
        GameModeViewConfig, GameTaskCatalogEntry, GameTasksCatalog, GameplayModeCatalogEntry, GameplayModesCatalog,
        GuildCrestFrameCatalog, GuildCrestFrameCatalogEntry, GuildCrestIconCatalog, GuildCrestPatternCatalog,
        GuildCrestPatternCatalogEntry, GuildFortressVisualisationConfig, GuildLegalComplianceFullViewConfig,
        GuildLegalComplianceViewConfig, GuildRoleCatalogEntry, GuildRolesCatalog, GuildTournamentArmyConfig,
        HeroCatalogEntry, HeroCurrencyCatalogEntry, HeroesCatalog, IapCatalogEntry, IapsCatalog, LeagueCatalogEntry,
        LeaguesCatalog, LeaguesOrderConfig, LinkedCurrencyConfig, LootRewardCatalogEntry, MessageBoxContentCatalog,
        MessageBoxContentCatalogEntry, MinionsCatalog, NavigationConfig, OnboardingStepCatalogEntry,
        OnboardingStepsCatalog, OriginsCatalog, OriginsCatalogEntry, OverrideChampionsCatalog,
        PlayBattleGameTaskCatalogEntry, PlayTournamentGameTaskCatalogEntry, PowerLevelConfig, PrologueConfig,
        RankCatalogEntry, RanksCatalog, RaritiesCatalog, RaritiesCatalogEntry, RarityPowerLevelConfig,
        ScreenStateCatalogEntry, ScreenStatesCatalog, SeasonCatalogEntry, ShopBattleChestOfferConfig,
        ShopBattlePassOfferConfig, ShopCurrencyConfig, ShopDailyDealsOfferConfig, ShopGemOfferConfig, ShopOfferConfig,
        SkipTutorialConfig, SpecialArtifactsConfig, SpecialOffersDefaultConfig, SpeechDialogCatalog, SpeechDialogEntry,
        SpendCurrencyGameTaskCatalogEntry, SpriteCatalogEntry, StandingNumberCatalog, StartupStateConfig,
        SynergiesCatalog, SynergyCatalogEntry, TileModifierUnitCatalog, TileModifierUnitCatalogEntry,
        TokenCurrencyCatalogEntry, TournamentBalancingConfiguration, TournamentCatalogEntry,
        TournamentModifierCatalogEntry, TournamentModifiersCatalog, TournamentsCatalog, TutorialConfig,
        UnlockableCatalogEntry, UnlockablesCatalog, VaultIapCatalogEntry, Versions>;

    const JsonFormat authored{.enumTexts = true, .skipNulls = true, .memberNames = true, .refuseUnknown = true};
    for (const RecordTable* table : Records::list)
        ExpectRoundTrip(*table, authored);

    // the classes that are derived from StateConfig
    const std::span stateConfigs(StateConfig::recordTable.classes, StateConfig::recordTable.classCount);
    for (const RecordTable* table : stateConfigs)
        ExpectRoundTrip(*table, authored);
}

// The tests write files as authors do.
struct AuthoredFilesTest : testing::Test
{
    std::map<std::string, const char*> files;
    const AssetBundles::AssetKind kinds[4] = {
        AssetBundles::KindOf<HeroCatalogEntry>("heroes/"),
        AssetBundles::KindOf<LeagueCatalogEntry>("leagues/"),
        AssetBundles::KindOf<ArtifactsCatalogEntry>("artifacts/"),
        AssetBundles::KindOf<GameTaskCatalogEntry>("tasks/"),
    };
    AssetBundles::AssetStore store{kinds, [this](const std::string& guid) { return files.at(guid); }};
};

TEST_F(AuthoredFilesTest, PathsBecomePointersToObjects)
{
    files = {
        {"heroes/Empire",
            R"({ "unlockLeague": "leagues/Empire", "equippedArtifacts": [{ "artifact": "artifacts/Sword" }] })"},
        {"leagues/Empire", R"({ "id": "EmpireLeague" })"},
        {"artifacts/Sword", R"({ "id": "Sword", "viewConfig": "views/artifacts/Sword" })"},
    };
    const auto& hero = store.Load<HeroCatalogEntry>("heroes/Empire");
    EXPECT_EQ(hero.unlockLeague->id, "EmpireLeague");
    EXPECT_EQ(hero.equippedArtifacts[0].artifact->id, "Sword");
    EXPECT_EQ(hero.equippedArtifacts[0].artifact->viewConfig.RuntimeKey(), "views/artifacts/Sword")
        << "The path of a view stays a path.";
}

TEST_F(AuthoredFilesTest, ObjectsMayContainOtherObjects)
{
    files["heroes/Empire"] = R"({
        "specificationConfig": { "InitialMaxHealth": 700 },
        "upgradeCurrency": { "$type": "HeroCurrencyCatalogEntry", "heroCatalogEntry": "heroes/Empire" } })";
    const auto& hero = store.Load<HeroCatalogEntry>("heroes/Empire");
    EXPECT_EQ(hero.Specification().InitialMaxHealth, 700);
    EXPECT_EQ(As<HeroCurrencyCatalogEntry>(hero.upgradeCurrency)->heroCatalogEntry, &hero);
}

TEST_F(AuthoredFilesTest, FormerNamesOfMembersStillWork)
{
    files["heroes/Empire"] = R"({ "league": "leagues/Empire" })";
    files["leagues/Empire"] = R"({ "matchmakingId": "league-1" })";
    const auto& hero = store.Load<HeroCatalogEntry>("heroes/Empire");
    ASSERT_TRUE(hero.unlockLeague) << "former name: league";
    EXPECT_EQ(hero.unlockLeague->backendId, "league-1") << "former name: matchmakingId";
}

TEST_F(AuthoredFilesTest, TypeDecidesTheClass)
{
    files["tasks/Win"] = R"({ "$type": "PlayBattleGameTaskCatalogEntry", "winCondition": true })";
    const auto& task = store.Load<GameTaskCatalogEntry>("tasks/Win");
    EXPECT_TRUE(As<PlayBattleGameTaskCatalogEntry>(&task)->winCondition);
}

TEST_F(AuthoredFilesTest, ListOfFlagsBecomesOneValue)
{
    files["tasks/Win"] = R"({ "$type": "PlayBattleGameTaskCatalogEntry",
        "requirements": ["ActiveTokenShop", "UnlockedRankedMode"] })";
    const auto& task = store.Load<GameTaskCatalogEntry>("tasks/Win");
    EXPECT_EQ(static_cast<int>(task.requirements), 1 | 4) << "ActiveTokenShop is 1, and UnlockedRankedMode is 4.";
}

TEST_F(AuthoredFilesTest, HeroesGetTheirArtifactsAtACertainLevel)
{
    files["heroes/Empire"] = R"({ "equippedArtifacts": [{ "artifact": "artifacts/Sword", "unlockAtLevel": 3 }] })";
    files["artifacts/Sword"] = "{}";
    const auto& hero = store.Load<HeroCatalogEntry>("heroes/Empire");
    EXPECT_TRUE(hero.GetUnlockedArtifacts(/*heroLevel=*/2).empty());
    EXPECT_EQ(hero.GetUnlockedArtifacts(/*heroLevel=*/3).size(), 1);
}

}
