/*
 * Checks how saved players change between versions of the app. A test writes a player as JSON with
 * full member names, gives it a saved version, runs PlayerStorageUpgrader up to a chosen app
 * version and compares the result with expected JSON or with single members. A narrow pair of
 * versions isolates a few upgrades, while a run from the oldest version to 2.0.1 also shows that
 * upgrades work in the right order on each other's results. The fixture supplies a small set of
 * linked catalogs and the preferences that the upgrades read. One test runs no upgrade: it fixes
 * the short keys under which devices store players.
 */
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"

#include "Host/Testing/HostTest.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"

namespace Tovrask::Bravadon::Storage
{

namespace
{

// Builds an entry in one expression, so that SmallCatalogs can initialize its members where they
// are declared. Only the id is set here. What an upgrade reads beyond the id must be filled in by
// the constructor of SmallCatalogs.
template<class Entry>
Entry MakeEntry(const char* id)
{
    Entry entry;
    entry.id = id;
    return entry;
}

// Two leagues with two avatars each, and the other catalog entries that these tests need.
struct SmallCatalogs : Config::Catalogs
{
    // The ids of these entries appear again as plain text in the JSON of the tests. If an id
    // changes here, the saved and expected texts that use it must change too.
    Config::ArenaCatalogEntry empireArena = MakeEntry<Config::ArenaCatalogEntry>("EmpireArena");
    Config::ArenaCatalogEntry undeadArena = MakeEntry<Config::ArenaCatalogEntry>("UndeadArena");
    // The constructor relies on this order: indexes 0 and 1 go to the Empire league, indexes 2 and
    // 3 to the Undead league.
    Config::AvatarCatalogEntry avatars[4] = {MakeEntry<Config::AvatarCatalogEntry>("EmpireAvatar1"),
        MakeEntry<Config::AvatarCatalogEntry>("EmpireAvatar2"), MakeEntry<Config::AvatarCatalogEntry>("UndeadAvatar1"),
        MakeEntry<Config::AvatarCatalogEntry>("UndeadAvatar2")};
    Config::LeagueCatalogEntry empire = MakeEntry<Config::LeagueCatalogEntry>("EmpireLeague");
    Config::LeagueCatalogEntry undead = MakeEntry<Config::LeagueCatalogEntry>("UndeadLeague");
    Config::LeaguesCatalog leagues;
    Config::CurrencyCatalogEntry soft = MakeEntry<Config::CurrencyCatalogEntry>("SoftCurrency");
    Config::CurrencyCatalogEntry prestige = MakeEntry<Config::CurrencyCatalogEntry>("PrestigePointsCurrency");
    Config::ChampionCurrencyCatalogEntry cards = MakeEntry<Config::ChampionCurrencyCatalogEntry>("KnightCards");
    Config::CurrenciesCatalog currencies;
    Config::UnlockableCatalogEntry rankedMode = MakeEntry<Config::UnlockableCatalogEntry>("ranked-mode");
    Config::UnlockableCatalogEntry guilds = MakeEntry<Config::UnlockableCatalogEntry>("guilds");
    Config::UnlockablesCatalog unlockables;
    Config::OnboardingStepCatalogEntry empireStep = MakeEntry<Config::OnboardingStepCatalogEntry>("EmpireIntroduction");
    Config::OnboardingStepCatalogEntry undeadStep = MakeEntry<Config::OnboardingStepCatalogEntry>("UndeadIntroduction");
    Config::OnboardingStepsCatalog steps;

    // Links the entries by address, which works because all members already exist when the body
    // runs. The pointers lead into this object, so a copied SmallCatalogs would still point to the
    // entries of the original. The fixture therefore keeps one instance and passes it on by
    // reference.
    SmallCatalogs()
    {
        empire.arena = &empireArena;
        // The server id differs from the entry's id, so a test can tell which of the two an
        // upgrade looked up. TournamentGetsTheArenaOfTheLeague finds the Undead league by
        // "undead-league", other tests by "UndeadLeague".
        empire.backendId = "empire-league";
        // The order matters: AvatarsOfAllUnlockedLeaguesAreUnlocked expects the first avatar,
        // EmpireAvatar1, to be the equipped one.
        empire.avatarsUnlock = {&avatars[0], &avatars[1]};
        undead.arena = &undeadArena;
        undead.backendId = "undead-league";
        undead.avatarsUnlock = {&avatars[2], &avatars[3]};
        leagues.entries = {&empire, &undead};
        // The assigned name is a pointer member inherited from Config::Catalogs, not the type
        // Config::LeaguesCatalog. The upgrades receive the base class, so they reach the entries
        // through such pointers and not through the members declared above.
        LeaguesCatalog = &leagues;

        // With this type, VaultTransactionsAreSummedUp expects transactions in KnightCards under
        // the sum for Champions.
        cards.type = Config::CurrencyType::Champion;
        currencies.entries = {&soft, &prestige, &cards};
        currencies.softCurrency = &soft;
        // The tests store the prestige points under this entry's id, "PrestigePointsCurrency". The
        // limits of leagues and the unlocking of the ranked mode and guilds depend on that
        // balance.
        currencies.prestigePointsEntry = &prestige;
        CurrenciesCatalog = &currencies;

        unlockables.rankedMode = &rankedMode;
        unlockables.guilds = &guilds;
        UnlockablesCatalog = &unlockables;

        // Ties one introduction to each league. A player who already has both leagues is therefore
        // expected to have both introductions marked as done.
        empireStep.unlockAtLeague = &empire;
        undeadStep.unlockAtLeague = &undead;
        steps.entries = {&empireStep, &undeadStep};
        OnboardingStepsCatalog = &steps;
    }
};

// In these tests, the members of saved players have their full names. On a device, they have short keys.
const JsonFormat FullNames{.enumTexts = true, .memberNames = true, .refuseUnknown = true};

constexpr const char* OldestVersion = ""; // This version did not save its number.
// The expected JSON in OldPlayersSkipThePrologueAndItsIntroductions contains the same number as a
// literal, because a raw string cannot use this constant. Both places must change together.
constexpr int FinishedPrologue = 90;      // the saved number of the prologue's last step

// One row for ExpectUpgrades. The pointers own nothing, so a text that is built at run time must
// stay alive until ExpectUpgrades returns. String literals meet this by themselves.
struct UpgradeCase
{
    // Printed when the comparison fails, to tell which row of the table it was.
    const char* reason;
    // JSON with full member names. A LastAppVersion in this text would have no effect, because
    // Upgraded overwrites it before the upgrade.
    const char* saved;
    const char* expected; // The upgraded player has these members. Other members may have any value.
};

// GoogleTest creates a new fixture object for each test, so the catalogs and the preferences
// object are set up again each time.
class PlayerStorageUpgraderTest : public Host::Testing::HostTest
{
protected:
    const SmallCatalogs catalogs;
    // Not const, because AppUsageIsCopiedFromThePreferences stores values here before it upgrades
    // a player.
    Plinthor::Preferences preferences{platform.preferences.Open("game")};

    // Creates an upgrader for each call, since its app version is fixed at construction. So one
    // test can upgrade the same document twice with different app versions. The upgrader holds
    // references to the catalogs and preferences, and both outlive this temporary object.
    void Upgrade(PlayerUserDocument& document, std::string_view appVersion) const
    {
        PlayerStorageUpgrader(appVersion, catalogs, preferences).Upgrade(document);
    }

    // Upgrades with a version above savedVersion and up to appVersion, inclusive, are run. For
    // example, "1.1.65" and "1.1.70" skip the upgrade to 1.1.65 itself, run the one to 1.1.70 and
    // stop before 1.1.71. An exception from an upgrade goes through to the test and fails it,
    // except where the test catches it.
    Ref<PlayerUserDocument> Upgraded(
        std::string_view savedVersion, std::string_view appVersion, std::string_view saved) const
    {
        // FullNames refuses unknown members, so a misspelled name in the JSON of a test is
        // reported and does not pass as a missing member.
        const auto document = ReadJson<PlayerUserDocument>(saved, FullNames);
        // Must come after reading and before upgrading: Upgrade takes the start version from the
        // document itself.
        document->LastAppVersion = savedVersion;
        Upgrade(*document, appVersion);
        return document;
    }

    // Compares only what the expected text mentions. It copies the upgraded player, reads the
    // expected JSON over the copy and then compares both. If the player already had the expected
    // values, the reading changes nothing and the two are equal. Top-level members that the text
    // leaves out keep their copied values and so cannot cause a difference. To check that such a
    // member is gone, a test must look at it directly.
    void ExpectUpgrades(
        std::string_view savedVersion, std::string_view appVersion, const std::vector<UpgradeCase>& cases) const
    {
        for (const auto& [reason, saved, expected] : cases)
        {
            const auto upgraded = Upgraded(savedVersion, appVersion, saved);
            // The copy must have its own nested records. If it shared them with the upgraded
            // player, reading the expected values would change both, and the comparison could no
            // longer fail.
            const auto withExpectedMembers = Clone(upgraded);
            ReadJsonInto(*withExpectedMembers, expected, FullNames);
            // EXPECT_TRUE lets the loop go on after a failure, so one run reports all wrong rows
            // of the table. The upgraded player is printed without nulls to keep the message
            // short.
            EXPECT_TRUE(AreEqual(upgraded.Get(), withExpectedMembers.Get()))
                << reason << "\nUpgraded: " << WriteJson(upgraded, {.skipNulls = true, .memberNames = true})
                << "\nExpected: " << expected;
        }
    }
};

}

// Many upgrades have something to change in this player. None of them may fail.
TEST_F(PlayerStorageUpgraderTest, OldestPlayerBecomesAPlayerOfTheCurrentVersion)
{
    // Puts the army, a running tournament, daily deals, currencies, leagues and statistics into
    // one document. The tests below look at these parts mostly one by one; here the upgrades must
    // also cope with what earlier upgrades made of the other parts.
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({
        "User": {"Name": "Ann", "FlagShortCode": "DE"},
        "Army": {
            "Champions": [{"Id": "Knight", "Level": 10, "X": 3, "Y": 5}],
            "Hero": {"Id": "EmpireHero", "Level": 10, "HealthRatio": 0.5}
        },
        "UnlockedChampionLevels": {"Knight": {"Level": 15}},
        "UnlockedHeroLevels": {"EmpireHero": {"Level": 10}},
        "Currencies": {"PrestigePointsCurrency": {"Balance": 900, "CumulativeCredit": 900}},
        "LeagueDocument": {"ActiveLeagueId": "UndeadLeague", "UnlockedLeagues": ["EmpireLeague", "UndeadLeague"]},
        "CurrentTournament": {
            "TournamentId": "run",
            "Step": "PreBattle",
            "Opponents": [
                {"Id": "Bot", "Battles": [{"Army": {"Champions": [{"Id": "Ranger", "Level": 2, "X": 1}]}}]}
            ],
            "Battles": [{"HeroUsedId": "EmpireHero", "Result": 2}]
        },
        "DailyDeals": [{
            "$type": "ChampionDailyDealDocument",
            "PriceCurrencyId": "SoftCurrency", "PriceAmount": 50,
            "RewardCurrencyId": "KnightCards", "RewardAmount": 7
        }],
        "GameModesData": {"HasUserSeenRankUnlock": true, "RotationalSlotsUnlocked": 1},
        "Matchmaking": {"TournamentStatistics": {"1": {"TournamentPlacement": 3}}},
        "SeenArtifacts": ["Sword"],
        "NumberOfTournamentsPlayed": 12,
        "TournamentType": "Classic",
        "TutorialStep": 5
    })");
    // The lists of upgrades end with 2.0.0, but the document gets 2.0.1: after the last upgrade,
    // Upgrade writes the version of the app itself.
    EXPECT_EQ(player->LastAppVersion, "2.0.1");
    EXPECT_EQ(player->User->Name, "Ann");
    EXPECT_EQ(player->Army->Champions[0]->Position->Y, 5) << "Old versions saved X and Y directly in the champion.";
}

// Two old levels are needed because the step between old and new numbers is not constant: 10
// becomes 14, which is 4 more, but 15 becomes 50, which is 35 more. The levels are stored in two
// places, the army and the unlocked champions, and both must be converted.
TEST_F(PlayerStorageUpgraderTest, ChampionLevelsGetNewNumbers)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({
        "Army": {"Champions": [{"Id": "Knight", "Level": 10}], "Hero": {"Id": "EmpireHero", "Level": 10}},
        "UnlockedChampionLevels": {"Knight": {"Level": 15}}
    })");
    EXPECT_EQ(player->Army->Champions[0]->Level, 14) << "Level 10 became level 14.";
    EXPECT_EQ(player->UnlockedChampionLevels.At("Knight")->Level, 50) << "Level 15 became level 50.";
    EXPECT_EQ(player->Army->Hero->Level, 10) << "The levels of heroes stay the same.";
}

// The flat pairs PriceCurrencyId with PriceAmount and RewardCurrencyId with RewardAmount become
// the records Price and Reward. Different currencies and amounts (50 and 7) reveal a mix-up of the
// two.
TEST_F(PlayerStorageUpgraderTest, DailyDealsKeepTheirPricesAndRewards)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({"DailyDeals": [{
        "$type": "ChampionDailyDealDocument",
        "PriceCurrencyId": "SoftCurrency", "PriceAmount": 50,
        "RewardCurrencyId": "KnightCards", "RewardAmount": 7
    }]})");
    // The "$type" text in the JSON decides which class the list element gets. The cast is needed
    // to reach the price and reward of a champion deal.
    const auto& deal = *As<ChampionDailyDealDocument>(player->DailyDeals[0]);
    EXPECT_EQ(deal.Price->Id, "SoftCurrency");
    EXPECT_EQ(deal.Price->Amount, 50);
    EXPECT_EQ(deal.Reward->Id, "KnightCards");
    EXPECT_EQ(deal.Reward->Amount, 7);
}

// Old versions had one count for the whole player. The 12 tournaments are expected twice: in the
// global statistics and under "classic", the text form of the saved type "Classic". The
// matchmaking statistics move under the same key and keep their number, 1, and placement, 3.
TEST_F(PlayerStorageUpgraderTest, StatisticsCountForTheCurrentTournamentType)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({
        "TournamentType": "Classic",
        "NumberOfTournamentsPlayed": 12,
        "Matchmaking": {"TournamentStatistics": {"1": {"TournamentPlacement": 3}}}
    })");
    EXPECT_EQ(player->Statistics->GlobalStatistics->TournamentsPlayed, 12);
    EXPECT_EQ(player->Statistics->GameModeStatistics.At("classic")->GeneralStatistics->TournamentsPlayed, 12);

    const auto& classic = player->Matchmaking->MatchmakingTournamentStatistics.At("classic")->TournamentStatistics;
    // Proves that the single saved entry was neither lost nor doubled. ASSERT ends the test here
    // if the size is wrong, before the entry is read.
    ASSERT_EQ(classic.size(), 1u);
    EXPECT_EQ(classic.At(1)->TournamentPlacement, 3);
}

// The old list holds ids without numbers. One claim per listed artifact is the count that the
// upgrade derives from it.
TEST_F(PlayerStorageUpgraderTest, SeenArtifactsCountAsClaimedOnce)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({"SeenArtifacts": ["Sword"]})");
    EXPECT_EQ(player->Statistics->ArtifactStatistics.At("Sword")->ClaimedCount, 1);
}

// Follows one saved tournament through several upgrades. CurrentTournament becomes the only
// element of Tournaments, and its parameters, which the old text lacks, are created from the
// player's tournament type and active league. Battles and opponents are converted too, down to the
// positions and levels of the enemy champions.
TEST_F(PlayerStorageUpgraderTest, TournamentOfTheOldestVersionContinues)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({
        "LeagueDocument": {"ActiveLeagueId": "UndeadLeague"},
        "TournamentType": "Classic",
        "CurrentTournament": {
            "Battles": [{"HeroUsedId": "EmpireHero"}],
            "Opponents": [{"Battles": [{"Army": {"Champions": [{"Id": "Ranger", "Level": 10, "X": 1}]}}]}]
        }
    })");
    // ASSERT stops the test if the tournament was not moved, because the next line reads element
    // 0.
    ASSERT_EQ(player->Tournaments.size(), 1u);
    const TournamentDocument& tournament = *player->Tournaments[0];
    EXPECT_EQ(tournament.Parameters->TournamentTypeId, "classic");
    EXPECT_EQ(tournament.Parameters->ArenaId, "UndeadArena") << "This is the arena of the player's league.";
    // The old battle named just its hero, in HeroUsedId. The upgraded battle has an army with this
    // hero.
    EXPECT_EQ(tournament.Battles[0]->Army->Hero->Id, "EmpireHero");
    const PlacedChampionDocument& enemy = *tournament.Opponents[0]->Battles[0]->Army->Champions[0];
    EXPECT_EQ(enemy.Position->X, 1);
    EXPECT_EQ(enemy.Level, 14) << "Level 10 became level 14, as for the player's champions.";
}

// The avatars come from the avatarsUnlock lists of the unlocked leagues, so two leagues give 2 + 2
// = 4 avatars and one league gives 2. Exactly one avatar is equipped, and it is not marked as new;
// the others are new.
TEST_F(PlayerStorageUpgraderTest, AvatarsOfAllUnlockedLeaguesAreUnlocked)
{
    ExpectUpgrades(OldestVersion, "2.0.1",
        {
            {"Both leagues have two avatars. The player uses the first of them.",
                R"({"LeagueDocument": {"UnlockedLeagues": ["EmpireLeague", "UndeadLeague"]}})",
                R"({"UnlockedAvatars": [
                    {"Id": "EmpireAvatar1", "IsEquipped": true},
                    {"Id": "EmpireAvatar2", "IsNew": true},
                    {"Id": "UndeadAvatar1", "IsNew": true},
                    {"Id": "UndeadAvatar2", "IsNew": true}]})"},
            {"The Undead league is still locked.", R"({"LeagueDocument": {"UnlockedLeagues": ["EmpireLeague"]}})",
                R"({"UnlockedAvatars": [
                    {"Id": "EmpireAvatar1", "IsEquipped": true}, {"Id": "EmpireAvatar2", "IsNew": true}]})"},
        });
}

// Two changes meet here: the single army turns into three decks, and decks are later saved under
// names in ArmyDecksRepository. The converted level 14 in the first deck shows that the
// renumbering of champion levels is not lost on the way.
TEST_F(PlayerStorageUpgraderTest, ArmyBecomesTheFirstOfThreeDecks)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({"Army": {
        "Champions": [{"Id": "Knight", "Level": 10}],
        "Hero": {"Id": "EmpireHero", "Level": 10}
    }})");
    // Goes through SelectedId, so the test does not depend on the name under which the decks are
    // stored.
    const ArmyDeckDocument& deck = *player->ArmyDecksRepository->ArmyDecks.At(player->ArmyDecksRepository->SelectedId);
    // The checks below read elements 0 and 2, so the test must end here if there are fewer decks.
    ASSERT_EQ(deck.Decks.size(), 3u);
    EXPECT_EQ(deck.Decks[0]->Champions[0]->Level, 14) << "The Knight is in the first deck. Level 10 became level 14.";
    EXPECT_EQ(deck.Decks[2]->Hero->Id, "EmpireHero") << "All decks have the same hero.";
}

// A Ref points to a record, so putting the same Ref into several decks would make them share one
// hero. A change in one deck would then show up in the others and in the current army.
TEST_F(PlayerStorageUpgraderTest, EachDeckHasItsOwnCopyOfTheHero)
{
    const auto player =
        Upgraded(OldestVersion, "2.0.1", R"({"Army": {"Champions": [], "Hero": {"Id": "EmpireHero", "Level": 10}}})");
    const ArmyDeckDocument& deck = *player->ArmyDecksRepository->ArmyDecks.At(player->ArmyDecksRepository->SelectedId);
    // The deck is a const reference, but this does not extend to the records behind its Refs, so
    // the level can be changed. The hero had level 10 everywhere; after this line, just the first
    // deck may have 1.
    deck.Decks[0]->Hero->Level = 1;
    EXPECT_EQ(deck.Decks[1]->Hero->Level, 10);
    EXPECT_EQ(player->Army->Hero->Level, 10) << "The current army also has its own copy.";
}

// The saved league has no limits of its own, so two upgrades must work together. First the Undead
// league gets its old end of 249 points, then the balance is limited to one point less: 900
// becomes 249 - 1 = 248. In the opposite order there would be no end yet to limit the balance.
TEST_F(PlayerStorageUpgraderTest, OldLeaguesLimitThePrestigePoints)
{
    const auto player = Upgraded(OldestVersion, "2.0.1", R"({
        "LeagueDocument": {"ActiveLeagueId": "UndeadLeague"},
        "Currencies": {"PrestigePointsCurrency": {"Balance": 900}}
    })");
    EXPECT_EQ(player->Currencies.At("PrestigePointsCurrency")->Balance, 248)
        << "In old versions, the Undead league ended at 249 points. The player stays below this end.";
}

// Two upgrades can unlock the ranked mode: one reads the old flag HasUserSeenRankUnlock, a later
// one compares the balance with 500. The later one must look for an existing entry before it adds
// its own. The one unlocked rotational slot becomes "rotational-slot-1".
TEST_F(PlayerStorageUpgraderTest, UnlockedPartsOfTheGameStayUnlocked)
{
    ExpectUpgrades(OldestVersion, "2.0.1",
        {{"The ranked mode is listed only once, although the 500 prestige points would also unlock it.",
            R"({"GameModesData": {"HasUserSeenRankUnlock": true, "RotationalSlotsUnlocked": 1},
                "Currencies": {"PrestigePointsCurrency": {"Balance": 500}}})",
            R"({"UnlockedUnlockablesIdList": ["ranked-mode", "rotational-slot-1"]})"}});
}

// Guilds and the limit on the balance both arrive between 1.4.3 and 1.5.0, and their order
// matters. With 900 points the player passes the 800 for guilds. If the limit came first, 248
// points would remain and the guilds would be lost. The credit is also 248, because with no debit
// it must equal the balance.
TEST_F(PlayerStorageUpgraderTest, GuildsUnlockBeforeTheLeagueLimitsThePoints)
{
    ExpectUpgrades(OldestVersion, "2.0.1",
        {{"The player has enough points for guilds (800) and for the ranked mode (500). Then the Undead league limits "
          "the points to 248.",
            R"({"LeagueDocument": {"ActiveLeagueId": "UndeadLeague"},
                "Currencies": {"PrestigePointsCurrency": {"Balance": 900}}})",
            R"({"UnlockedUnlockablesIdList": ["ranked-mode", "guilds"],
                "Currencies": {"PrestigePointsCurrency": {"Balance": 248, "CumulativeCredit": 248}}})"}});
}

// The unlocked leagues decide which introductions count as done. In SmallCatalogs each of the two
// leagues has one step, so both ids are expected, in the order of the catalog.
TEST_F(PlayerStorageUpgraderTest, OldPlayersSkipThePrologueAndItsIntroductions)
{
    // The prologue has 7 stages, and its last step has the number 90. After the prologue, armies have 4 champions.
    ExpectUpgrades(OldestVersion, "2.0.1",
        {{"The player has finished the old tutorial and has two leagues, each with an introduction.",
            R"({"TutorialStep": 5, "LeagueDocument": {"UnlockedLeagues": ["EmpireLeague", "UndeadLeague"]}})",
            R"({"Onboarding": {
                "PrologueStage": 7,
                "CurrentPrologueStep": 90,
                "DoneOnboardingSteps": ["EmpireIntroduction", "UndeadIntroduction"],
                "UnlockedArmySize": 4,
                "HasSeenUnlockedPvp": true}})"}});
}

// If a key changes, the game can no longer read the players that older versions have saved.
TEST_F(PlayerStorageUpgraderTest, ShortKeysOfSavedPlayersStayTheSame)
{
    // Each pair holds the same player twice: first as a device stores it, then with full names. In
    // the stored form, enumerations are numbers and dates are milliseconds since 1970. So "tS": 2
    // in a tournament is PostBattle, and 1609459200000 is 2021-01-01T00:00:00Z. A key has a
    // meaning only within its record: "cC" is CanCollect in the daily chest but CumulativeCredit
    // in a currency. The long "$type" text is also part of the saved format and must still lead to
    // the same class.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"lAppV": "1.1.70", "u": {"n": "Ann", "f": "DE"}, "t": {"dTs": 5}, "tS": 5, "dC": {"cC": true}})",
            R"({"LastAppVersion": "1.1.70", "User": {"Name": "Ann", "FlagShortCode": "DE"},
                "Tutorial": {"DoneTutorialSteps": 5}, "TutorialStep": 5, "DailyChest": {"CanCollect": true}})"},
        {R"({"a": {"cs": [{"id": "Knight", "l": 10, "x": 3, "y": 5}], "h": {"id": "Hero", "l": 10, "hR": 0.5}}})",
            R"({"Army": {"Champions": [{"Id": "Knight", "Level": 10, "X": 3, "Y": 5}],
                         "Hero": {"Id": "Hero", "Level": 10, "HealthRatio": 0.5}}})"},
        {R"({"uCLs": {"Knight": {"l": 15}}, "uHLs": {"Hero": {"l": 10}}, "sAs": ["Sword"]})",
            R"({"UnlockedChampionLevels": {"Knight": {"Level": 15}}, "UnlockedHeroLevels": {"Hero": {"Level": 10}},
                "SeenArtifacts": ["Sword"]})"},
        {R"({"c": {"Gold": {"b": 1, "cC": 3, "cD": 2}}, "lDRRT": 1609459200000})",
            R"({"Currencies": {"Gold": {"Balance": 1, "CumulativeCredit": 3, "CumulativeDebit": 2}},
                "LastDailyRewardResetTime": "2021-01-01T00:00:00Z"})"},
        {R"({"lD": {"aLId": "Undead", "uLs": ["Empire"], "oHRs": ["hash"], "lSPP": 50, "lEPP": 249}})",
            R"({"LeagueDocument": {"ActiveLeagueId": "Undead", "UnlockedLeagues": ["Empire"],
                "ObtainedHashRewards": ["hash"], "LeagueStartPrestigePoints": 50, "LeagueEndPrestigePoints": 249}})"},
        {R"({"cT": {"tId": "run", "tS": 2, "nOCB": 3, "nOCR": 4, "cOId": "Bot",
                    "os": [{"id": "Bot", "bs": [{"a": {}}]}], "bs": [{"hUId": "Hero", "r": 2}]}})",
            R"({"CurrentTournament": {"TournamentId": "run", "Step": "PostBattle", "NumberOfCurrentBattle": 3,
                "NumberOfCurrentRound": 4, "CurrentOpponentId": "Bot",
                "Opponents": [{"Id": "Bot", "Battles": [{"Army": {}}]}],
                "Battles": [{"HeroUsedId": "Hero", "Result": 2}]}})"},
        {R"({"ts": [{"ps": {"tTId": "classic", "aId": "Forest",
                            "cA": {"h": [{"id": "Hero"}], "c": [{"id": "Elf"}]}}}]})",
            R"({"Tournaments": [{"Parameters": {"TournamentTypeId": "classic", "ArenaId": "Forest",
                "CustomArmyCollection": {"Heroes": [{"Id": "Hero"}], "Champions": [{"Id": "Elf"}]}}}]})"},
        {R"({"tT": 2, "tTId": "classic", "nOTP": 12, "m": {"tSs": {"1": {"tP": 3}}}, "ss": {"gSs": {"tP": 1}}})",
            R"({"TournamentType": "GauntletSingleOpponent", "TournamentTypeId": "classic",
                "NumberOfTournamentsPlayed": 12,
                "Matchmaking": {"TournamentStatistics": {"1": {"TournamentPlacement": 3}}},
                "Statistics": {"GlobalStatistics": {"TournamentsPlayed": 1}}})"},
        {R"({"dDs": [{"$type": "Tovrask.Bravadon.Storage.Data.ChampionDailyDealDocument, Tovrask.Bravadon.Storage",
                      "pCId": "Gold", "pA": 50, "rCId": "KnightCards", "rA": 7}]})",
            R"({"DailyDeals": [{"$type": "ChampionDailyDealDocument", "PriceCurrencyId": "Gold", "PriceAmount": 50,
                                "RewardCurrencyId": "KnightCards", "RewardAmount": 7}]})"},
        {R"({"uMd": {"iRu": true, "rSu": 1}, "uUl": ["guilds"]})",
            R"({"GameModesData": {"HasUserSeenRankUnlock": true, "RotationalSlotsUnlocked": 1},
                "UnlockedUnlockablesIdList": ["guilds"]})"},
        {R"({"es": {"eIP": "now", "lEIP": "last", "bAD": {"sDI": 1}, "lTMEs": [{"eCId": "SwordArmy"}],
                    "aEs": [{"s": 2, "sD": 1609459200000, "eD": 1609459200000, "tPs": {}, "aOTR": 100, "os": []}]}})",
            R"({"Events": {"EventInProgress": "now", "LastEventInProgress": "last",
                "BenchedArmyDeck": {"SelectedDeckIndex": 1},
                "LimitedTimeModeEvents": [{"EventCreativeId": "SwordArmy"}],
                "Events": [{"State": "Completed", "TournamentParameters": {}, "AmountOfTokenReward": 100,
                            "StartDate": "2021-01-01T00:00:00Z", "EndDate": "2021-01-01T00:00:00Z",
                            "Opponents": []}]}})"},
        {R"({"aDD": {"sDI": 1, "ds": [{}]}, "aDR": {"sId": "main", "aDs": {"main": {}}}})",
            R"({"ArmyDecks": {"SelectedDeckIndex": 1, "Decks": [{}]},
                "ArmyDecksRepository": {"SelectedId": "main", "ArmyDecks": {"main": {}}}})"},
        {R"({"vd": {"nPC": {"sC": {"gA": 10, "sA": 3}, "hC": {"gA": 1}, "hs": {"gA": 2}, "cs": {"gA": 3}},
                    "tQ": [{"cId": "Gold", "a": 10, "o": 1}]}})",
            R"({"Vault": {
                "NotProcessedCurrenciesData": {
                    "SoftCurrency": {"GainedAmount": 10, "SpentAmount": 3}, "PremiumCurrency": {"GainedAmount": 1},
                    "Heroes": {"GainedAmount": 2}, "Champions": {"GainedAmount": 3}},
                "TransactionQueue": [{"CurrencyId": "Gold", "Amount": 10, "Operation": "Spend"}]}})"},
        {R"({"o": {"pS": 7, "dOS": ["first"], "cPs": 90, "currOS": "next", "uAS": 4, "hSUP": true, "pSA": 1, "nV": 2,
                   "nL": 3}})",
            R"({"Onboarding": {"PrologueStage": 7, "DoneOnboardingSteps": ["first"], "CurrentPrologueStep": 90,
                "CurrentOnboardingStep": "next", "UnlockedArmySize": 4, "HasSeenUnlockedPvp": true,
                "PrologueStageAttempt": 1, "NumberOfVictories": 2, "NumberOfLosses": 3}})"},
    };
    // Starts from LocalDocuments and changes one setting, so the keys under test are those of that
    // format and not a second list kept for the tests.
    JsonFormat shortKeys = LocalDocuments;
    shortKeys.refuseUnknown = true; // If a key is missing, the exception names it.
    for (const auto& [withShortKeys, withFullNames] : cases)
    {
        // Both texts are turned into documents before they are compared, so the order of keys does
        // not matter. No upgrade runs, which means that a difference comes from the keys or from
        // the form of the values.
        const auto saved = ReadJson<PlayerUserDocument>(withShortKeys, shortKeys);
        const auto expected = ReadJson<PlayerUserDocument>(withFullNames, FullNames);
        EXPECT_TRUE(AreEqual(saved.Get(), expected.Get())) << withShortKeys << "\nmust be\n" << withFullNames;
    }
}

// The enumeration member turns into a text that starts with a small letter, as in
// "gauntletSingleOpponent". Later upgrades and the statistics use these texts as keys, so their
// spelling must stay exactly the same.
TEST_F(PlayerStorageUpgraderTest, TournamentTypesBecomeTexts)
{
    ExpectUpgrades("1.1.20", "1.1.50",
        {
            {"classic", R"({"TournamentType": "Classic"})", R"({"TournamentTypeId": "classic"})"},
            {"gauntlet", R"({"TournamentType": "Gauntlet"})", R"({"TournamentTypeId": "gauntlet"})"},
            {"gauntlet with one opponent", R"({"TournamentType": "GauntletSingleOpponent"})",
                R"({"TournamentTypeId": "gauntletSingleOpponent"})"},
        });
}

// GameModesData is present but has neither the rank flag nor a number of slots. The upgrade must
// accept both as missing and still create the list.
TEST_F(PlayerStorageUpgraderTest, PlayerWithoutUnlockablesGetsAnEmptyList)
{
    ExpectUpgrades("1.1.50", "1.1.60",
        {{"nothing was unlocked", R"({"GameModesData": {}})", R"({"UnlockedUnlockablesIdList": []})"}});
}

// The league is found by its own id or by its backendId. "undead-league" is the backendId of the
// Undead league, whose arena is UndeadArena. An id that matches neither leaves ArenaId unset and
// must not make the upgrade fail.
TEST_F(PlayerStorageUpgraderTest, TournamentGetsTheArenaOfTheLeague)
{
    ExpectUpgrades("1.1.65", "1.1.70",
        {
            {"The saved id may be the league's id on the server.",
                R"({"LeagueDocument": {"ActiveLeagueId": "undead-league"}, "CurrentTournament": {"Parameters": {}}})",
                R"({"CurrentTournament": {"Parameters": {"ArenaId": "UndeadArena"}}})"},
            {"An unknown league has no arena.",
                R"({"LeagueDocument": {"ActiveLeagueId": "unknown"}, "CurrentTournament": {"Parameters": {}}})",
                R"({"CurrentTournament": {"Parameters": {}}})"},
        });
}

TEST_F(PlayerStorageUpgraderTest, RankAndPlaceInTheLeaderboardAreKept)
{
    // Serves as the saved player and, wrapped in RankedMode, as the expected one, so both sides
    // have the same members. Both strings are local variables because the table takes just their
    // c_str() pointers and ExpectUpgrades still reads them.
    const std::string members = R"({
        "ClassicRank": {"RankId": "Gold", "Trophies": 12},
        "CurrentRankedSeasonId": "May",
        "ClassicRankedSeasonsHistory": [{"SeasonId": "April", "LastGlobalMythicLeaderboardsPosition": 7}],
        "ClassicRankedLeaderboard": {"CurrentSeasonId": "May", "Global": {"LastPosition": 3}},
        "RankChangeQueue": [{"ToRank": {"RankId": "Gold"}}]
    })";
    const std::string moved = R"({"RankedMode": )" + members + "}";
    ExpectUpgrades("1.1.65", "1.1.70",
        {{"The ranked mode became a record of its own, with the same members.", members.c_str(), moved.c_str()}});
}

// The event has parameters without an arena, and the upgrade fills in the one of the active
// league: EmpireLeague leads to EmpireArena. The saved event also has no AmountOfTokenReward, so
// the 100 comes from the upgrade.
TEST_F(PlayerStorageUpgraderTest, EventsGetTheArenaOfTheLeagueAndAReward)
{
    ExpectUpgrades("1.1.65", "1.1.70",
        {{"Each event gives 100 tokens.",
            R"({"LeagueDocument": {"ActiveLeagueId": "EmpireLeague"},
                "Events": {"Events": [{"TournamentParameters": {}}]}})",
            R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "EmpireArena"},
                                       "AmountOfTokenReward": 100}]}})"}});
}

// After the hero's death, old versions counted one battle and one round too many.
TEST_F(PlayerStorageUpgraderTest, BattleNumberIsCorrectedAfterTheHerosDeath)
{
    // The correction needs a dead hero. Health 0 lowers both numbers from 3 to 2, while 0.1 leaves
    // them alone. NaN needs its own row because its comparisons with numbers are false: a check
    // written as "not greater than 0" would take it for death and lower the number.
    ExpectUpgrades("1.1.70", "1.1.71",
        {
            {"a dead hero: the numbers are corrected, and there is no next opponent",
                R"({"Army": {"Hero": {"HealthRatio": 0}},
                    "CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 3, "NumberOfCurrentRound": 3,
                                          "CurrentOpponentId": "Bot", "Battles": [{}]}})",
                R"({"CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 2, "NumberOfCurrentRound": 2,
                                          "Battles": [{}]}})"},
            {"a living hero: nothing changes",
                R"({"Army": {"Hero": {"HealthRatio": 0.1}},
                    "CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 3,
                                          "CurrentOpponentId": "Bot"}})",
                R"({"CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 3,
                                          "CurrentOpponentId": "Bot"}})"},
            {"health that is no number: nothing changes",
                R"({"Army": {"Hero": {"HealthRatio": "NaN"}},
                    "CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 3}})",
                R"({"CurrentTournament": {"Step": "PostBattle", "NumberOfCurrentBattle": 3}})"},
        });
}

// Reads the member directly, because ExpectUpgrades does not notice a top-level member that the
// expected text leaves out.
TEST_F(PlayerStorageUpgraderTest, DailyChestIsRemoved)
{
    EXPECT_EQ(Upgraded("1.1.70", "1.1.71", R"({"DailyChest": {"CanCollect": true}})")->DailyChest, nullptr);
}

// While an event runs, ArmyDecks belongs to the event. The upgrade therefore copies the decks to
// BenchedArmyDeck and remembers the event's id in LastEventInProgress. The row with spaces shows
// that a check for an empty id is not enough, since it would take "   " for a running event.
TEST_F(PlayerStorageUpgraderTest, EventInProgressGetsItsOwnDecks)
{
    ExpectUpgrades("1.1.71", "1.1.75",
        {
            {"The event begins with the player's decks. A copy is kept for the time after the event.",
                R"({"Events": {"EventInProgress": "race"}, "ArmyDecks": {"SelectedDeckIndex": 1}})",
                R"({"Events": {"EventInProgress": "race", "LastEventInProgress": "race",
                               "BenchedArmyDeck": {"SelectedDeckIndex": 1}},
                    "ArmyDecks": {"SelectedDeckIndex": 1}})"},
            {"an id of spaces means that there is no event, so nothing changes",
                R"({"Events": {"EventInProgress": "   "}, "ArmyDecks": {"SelectedDeckIndex": 1}})",
                R"({"Events": {"EventInProgress": "   "}, "ArmyDecks": {"SelectedDeckIndex": 1}})"},
        });
}

// EventInProgress decides which decks get which name. With an event, ArmyDecks becomes "events"
// and BenchedArmyDeck becomes "main"; without one, it is the other way round. The selected name
// follows ArmyDecks, unless it is missing: then there is no entry "events", and "main" is
// selected.
TEST_F(PlayerStorageUpgraderTest, DecksAreSavedUnderNames)
{
    // During an event, ArmyDecks contains the decks of the event, and BenchedArmyDeck contains the other decks.
    ExpectUpgrades("1.1.75", "1.3.0",
        {
            {"during an event",
                R"({"ArmyDecks": {"SelectedDeckIndex": 1},
                    "Events": {"EventInProgress": "race", "BenchedArmyDeck": {"SelectedDeckIndex": 2}}})",
                R"({"ArmyDecksRepository": {"SelectedId": "events", "ArmyDecks": {
                        "main": {"SelectedDeckIndex": 2}, "events": {"SelectedDeckIndex": 1}}}})"},
            {"during an event without decks",
                R"({"Events": {"EventInProgress": "race", "BenchedArmyDeck": {"SelectedDeckIndex": 2}}})",
                R"({"ArmyDecksRepository": {"SelectedId": "main", "ArmyDecks": {"main": {"SelectedDeckIndex": 2}}}})"},
            {"after an event",
                R"({"ArmyDecks": {"SelectedDeckIndex": 1}, "Events": {"BenchedArmyDeck": {"SelectedDeckIndex": 2}}})",
                R"({"ArmyDecksRepository": {"SelectedId": "main", "ArmyDecks": {
                        "main": {"SelectedDeckIndex": 1}, "events": {"SelectedDeckIndex": 2}}}})"},
        });
}

// The saved decks have no hero, so the hero of the current army is put into them. This must reach
// the benched decks as well as those in use, whichever name they end up with.
TEST_F(PlayerStorageUpgraderTest, AllDecksGetTheCurrentHero)
{
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"a deck of the event, and a deck for the time after the event",
            R"({"Army": {"Hero": {"Id": "Hero"}}, "ArmyDecks": {"Decks": [{}]},
                "Events": {"EventInProgress": "race", "BenchedArmyDeck": {"Decks": [{}]}}})",
            R"({"ArmyDecksRepository": {"SelectedId": "events", "ArmyDecks": {
                    "main": {"Decks": [{"Hero": {"Id": "Hero"}}]},
                    "events": {"Decks": [{"Hero": {"Id": "Hero"}}]}}}})"}});
}

// The old entry is removed from the middle of the list, and the three new ones are appended in a
// fixed order, so "first" and "last" keep their places. The saved LeagueDocument has no
// ObtainedHashRewards, so the upgrade must create this list before it adds the hashes.
TEST_F(PlayerStorageUpgraderTest, EventsUnlockableBecomesThreeUnlockables)
{
    // The hashes mark the new unlockables as received.
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"other unlockables stay",
            R"({"UnlockedUnlockablesIdList": ["first", "events", "last"], "LeagueDocument": {}})",
            R"({"UnlockedUnlockablesIdList": ["first", "last", "daily-challenge", "adventures", "limited-time-modes"],
                "LeagueDocument": {"ObtainedHashRewards": [
                    "c92e7a8d33cfce9faf15c19a758023182a89893a",
                    "9dcf18fd088b25e5c3bf9a2b8d1c558c0239054b",
                    "9e91329f67c0609b4f7cb5a2921f32f462274bd1"]}})"}});
}

// The next reset is the end of an event, and the start is one day earlier: a reset on January 2
// gives January 1 to January 2. The dates are set in both lists of events, whatever their state.
TEST_F(PlayerStorageUpgraderTest, EventsLastFromOneDailyResetToTheNext)
{
    // Despite its name, LastDailyRewardResetTime is the time of the next reset.
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"daily events and limited-time modes",
            R"({"LastDailyRewardResetTime": "2021-01-02T00:00:00Z", "Events": {
                    "Events": [{"State": "Completed"}],
                    "LimitedTimeModeEvents": [{"State": "Active"}]}})",
            R"({"Events": {
                    "Events": [{"State": "Completed",
                        "StartDate": "2021-01-01T00:00:00Z", "EndDate": "2021-01-02T00:00:00Z"}],
                    "LimitedTimeModeEvents": [{"State": "Active",
                        "StartDate": "2021-01-01T00:00:00Z", "EndDate": "2021-01-02T00:00:00Z"}]}})"}});
}

// The start would be one day before the reset, but there is no date before the smallest one. The
// upgrade must recognize this value before it calculates. The expected text names both dates as
// null, so that a date set by mistake is noticed.
TEST_F(PlayerStorageUpgraderTest, EventsHaveNoDatesIfTheResetIsUnknown)
{
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"the smallest date was saved instead of null",
            R"({"LastDailyRewardResetTime": "0001-01-01T00:00:00Z", "Events": {"Events": [{"State": "Completed"}]}})",
            R"({"Events": {"Events": [{"State": "Completed", "StartDate": null, "EndDate": null}]}})"}});
}

// Two events in one list show that the state decides: the upcoming one goes, and its neighbor
// stays.
TEST_F(PlayerStorageUpgraderTest, UpcomingDailyEventsAreRemoved)
{
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"a completed event stays", R"({"Events": {"Events": [{"State": "Upcoming"}, {"State": "Completed"}]}})",
            R"({"Events": {"Events": [{"State": "Completed"}]}})"}});
}

// The order of steps matters. The event must move to LimitedTimeModeEvents before upcoming daily
// events are removed, or it would be deleted with them. It keeps its state, and the list that it
// moves to is missing in the saved player, so it must be created.
TEST_F(PlayerStorageUpgraderTest, SwordArmyBecomesALimitedTimeMode)
{
    ExpectUpgrades("1.1.75", "1.3.0",
        {{"This former daily event moves, although other upcoming daily events are removed.",
            R"({"Events": {"Events": [{"EventCreativeId": "SwordArmy", "State": "Upcoming"}]}})",
            R"({"Events": {"Events": [],
                           "LimitedTimeModeEvents": [{"EventCreativeId": "SwordArmy", "State": "Upcoming"}]}})"}});
}

// Strong and Equal both have level 7, and the earlier one in the saved text wins. So a later hero
// replaces the choice only if its level is higher, and the map must keep the saved order: sorted
// by id, Equal would come first.
TEST_F(PlayerStorageUpgraderTest, ArmyWithoutHeroGetsTheBestHero)
{
    ExpectUpgrades("1.3.0", "1.3.1",
        {{"the first of two heroes with the same level",
            R"({"Army": {},
                "UnlockedHeroLevels": {"Weak": {"Level": 3}, "Strong": {"Level": 7}, "Equal": {"Level": 7}}})",
            R"({"Army": {"Hero": {"Id": "Strong", "Level": 7}}})"}});
}

// The upgrade asks whether the list of opponents exists, not how many it contains. A missing list
// clears the arena, while an empty list keeps it. A check for emptiness would treat these two
// alike and break the third row.
TEST_F(PlayerStorageUpgraderTest, EventsKeepTheirArenaOnlyWithOpponents)
{
    ExpectUpgrades("1.3.1", "1.3.4",
        {
            {"no opponents yet: the arena is chosen when the event starts",
                R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "Forest"}}]}})",
                R"({"Events": {"Events": [{"TournamentParameters": {}}]}})"},
            {"the opponents already stand on the board of the arena",
                R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "Forest"},
                                           "Opponents": [{"Id": "Bot"}]}]}})",
                R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "Forest"},
                                           "Opponents": [{"Id": "Bot"}]}]}})"},
            {"an empty list also counts as opponents",
                R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "Forest"}, "Opponents": []}]}})",
                R"({"Events": {"Events": [{"TournamentParameters": {"ArenaId": "Forest"}, "Opponents": []}]}})"},
        });
}

// Gains and spendings are added separately for each kind of currency: 10 + 5 = 15 gained and 3
// spent in SoftCurrency. The two gains of 2147483647 KnightCards together exceed an int, and
// signed overflow is undefined in C++, so the sum must stop at the limit. The 9 units of
// UnknownCurrency match no catalog entry.
TEST_F(PlayerStorageUpgraderTest, VaultTransactionsAreSummedUp)
{
    constexpr std::string_view saved = R"({"Vault": {"TransactionQueue": [
        {"CurrencyId": "SoftCurrency", "Amount": 10, "Operation": "Gain"},
        {"CurrencyId": "SoftCurrency", "Amount": 5, "Operation": "Gain"},
        {"CurrencyId": "SoftCurrency", "Amount": 3, "Operation": "Spend"},
        {"CurrencyId": "UnknownCurrency", "Amount": 9, "Operation": "Gain"},
        {"CurrencyId": "KnightCards", "Amount": 2147483647, "Operation": "Gain"},
        {"CurrencyId": "KnightCards", "Amount": 2147483647, "Operation": "Gain"}]}})";
    const auto player = Upgraded("1.3.4", "1.4.0", saved);

    // Compares the whole record as text, so the zeros for kinds without transactions are checked
    // too. The text depends on the order of the members, here SpentAmount before GainedAmount.
    EXPECT_EQ(WriteJson(player->Vault->NotProcessedCurrenciesData, FullNames),
        R"({"SoftCurrency":{"SpentAmount":3,"GainedAmount":15},)"
        R"("PremiumCurrency":{"SpentAmount":0,"GainedAmount":0},)"
        R"("Heroes":{"SpentAmount":0,"GainedAmount":0},)"
        R"("Champions":{"SpentAmount":0,"GainedAmount":2147483647}})")
        << "The KnightCards stop at the largest number. The unknown currency belongs to no sum.";
    // Reads the saved text a second time and writes its queue in the same format, so spaces and
    // line breaks in the literal do not matter.
    EXPECT_EQ(WriteJson(player->Vault->TransactionQueue, FullNames),
        WriteJson(ReadJson<PlayerUserDocument>(saved, FullNames)->Vault->TransactionQueue, FullNames))
        << "The saved transactions stay.";
}

// SmallCatalogs has no ShadowLeague, so these limits cannot come from the catalog. The upgrade
// itself must know the numbers of the old versions, whatever the current catalog says about the
// leagues.
TEST_F(PlayerStorageUpgraderTest, LeagueGetsItsLimits)
{
    ExpectUpgrades("1.4.0", "1.4.3",
        {{"the limits that the Shadow league had in old versions",
            R"({"LeagueDocument": {"ActiveLeagueId": "ShadowLeague"}})",
            R"({"LeagueDocument": {"ActiveLeagueId": "ShadowLeague",
                                   "LeagueStartPrestigePoints": 10000, "LeagueEndPrestigePoints": 13999}})"}});
}

// 500 and 499 are the two sides of the limit: exactly 500 points are enough. The new entry goes to
// the end of the list, after those that the player already has.
TEST_F(PlayerStorageUpgraderTest, RankedModeNeeds500PrestigePoints)
{
    ExpectUpgrades("1.4.0", "1.4.3",
        {
            {"enough",
                R"({"Currencies": {"PrestigePointsCurrency": {"Balance": 500}},
                    "UnlockedUnlockablesIdList": ["other"]})",
                R"({"UnlockedUnlockablesIdList": ["other", "ranked-mode"]})"},
            {"not enough",
                R"({"Currencies": {"PrestigePointsCurrency": {"Balance": 499}},
                    "UnlockedUnlockablesIdList": ["other"]})",
                R"({"UnlockedUnlockablesIdList": ["other"]})"},
        });
}

// The end is exclusive, so a balance of 1000 is already too high for an end of 1000 and becomes
// 999. Credit and debit are replaced together with it: 1200 - 200 becomes 999 - 0. A missing end
// must not count as 0, because then even the 7 points of the second row would be cut.
TEST_F(PlayerStorageUpgraderTest, PrestigePointsStayBelowTheLeaguesEnd)
{
    ExpectUpgrades("1.4.3", "1.5.0",
        {
            {"The balance is limited to 999. It still is the credit minus the debit.",
                R"({"LeagueDocument": {"LeagueEndPrestigePoints": 1000}, "Currencies": {"PrestigePointsCurrency":
                        {"Balance": 1000, "CumulativeCredit": 1200, "CumulativeDebit": 200}}})",
                R"({"Currencies": {"PrestigePointsCurrency":
                        {"Balance": 999, "CumulativeCredit": 999, "CumulativeDebit": 0}}})"},
            {"a league without an end",
                R"({"LeagueDocument": {}, "Currencies": {"PrestigePointsCurrency": {"Balance": 7}}})",
                R"({"Currencies": {"PrestigePointsCurrency": {"Balance": 7}}})"},
        });
}

// 800 points are enough and 799 are not. The first player has no list of unlockables, so the
// upgrade must create one before it adds the guilds.
TEST_F(PlayerStorageUpgraderTest, GuildsNeed800PrestigePoints)
{
    ExpectUpgrades("1.4.3", "1.5.0",
        {
            {"enough", R"({"Currencies": {"PrestigePointsCurrency": {"Balance": 800}}})",
                R"({"UnlockedUnlockablesIdList": ["guilds"]})"},
            {"not enough",
                R"({"Currencies": {"PrestigePointsCurrency": {"Balance": 799}}, "UnlockedUnlockablesIdList": []})",
                R"({"UnlockedUnlockablesIdList": []})"},
        });
}

// The replacement comes from the deck that SelectedDeckIndex names: index 1 of "main" has OwnHero,
// while index 0 has no hero. Just the id is replaced, so level 4 stays. Champions have no
// replacement; they are removed if they are missing from UnlockedChampionLevels or have level 0
// there.
TEST_F(PlayerStorageUpgraderTest, GuildDeckLosesCharactersThatThePlayerLacks)
{
    ExpectUpgrades("1.5.0", "1.5.1",
        {{"The hero of the selected main deck replaces the missing hero, at the same level. Level 0 means locked.",
            R"({"UnlockedHeroLevels": {"OwnHero": {"Level": 1}},
                "UnlockedChampionLevels": {"OwnChampion": {"Level": 1}, "LockedChampion": {"Level": 0}},
                "ArmyDecksRepository": {"SelectedId": "guild", "ArmyDecks": {
                    "main": {"SelectedDeckIndex": 1, "Decks": [{}, {"Hero": {"Id": "OwnHero"}}]},
                    "guild": {"Decks": [{"Hero": {"Id": "MissingHero", "Level": 4}, "Champions": [
                        {"Id": "OwnChampion"}, {"Id": "LockedChampion"}, {"Id": "MissingChampion"}]}]}}}})",
            R"({"ArmyDecksRepository": {"SelectedId": "guild", "ArmyDecks": {
                    "main": {"SelectedDeckIndex": 1, "Decks": [{}, {"Hero": {"Id": "OwnHero"}}]},
                    "guild": {"Decks": [{"Hero": {"Id": "OwnHero", "Level": 4}, "Champions": [
                        {"Id": "OwnChampion"}]}]}}}})"}});
}

// Without a SelectedDeckIndex, the hero comes from the first main deck. The guild entry here has
// no decks, which must not stop the repair of the army. The range also needs versions to be
// compared by number: as texts, "1.5.10" would sort before "1.5.2", and Upgrade would refuse it as
// a downgrade.
TEST_F(PlayerStorageUpgraderTest, GuildArmyLosesCharactersThatThePlayerLacks)
{
    ExpectUpgrades("1.5.2", "1.5.10",
        {{"The guild's deck is selected, so the army is for the guild. The army gets the hero of the main deck.",
            R"({"UnlockedHeroLevels": {"OwnHero": {"Level": 1}},
                "Army": {"Hero": {"Id": "MissingHero"}, "Champions": [{"Id": "MissingChampion"}]},
                "ArmyDecksRepository": {"SelectedId": "guild", "ArmyDecks": {
                    "main": {"Decks": [{"Hero": {"Id": "OwnHero"}}]}, "guild": {}}}})",
            R"({"Army": {"Hero": {"Id": "OwnHero"}, "Champions": []}})"}});
}

// The type "classicGuild" decides whether a tournament is changed. Here, missing heroes are
// removed from the collection and not replaced. The player has no UnlockedChampionLevels at all,
// so no champion counts as owned and the list becomes empty. The classic tournament even keeps a
// hero that the player lacks.
TEST_F(PlayerStorageUpgraderTest, GuildTournamentsLoseCharactersThatThePlayerLacks)
{
    ExpectUpgrades("1.5.2", "1.5.10",
        {{"The classic tournament stays as it is.",
            R"({"UnlockedHeroLevels": {"OwnHero": {"Level": 1}},
                "Tournaments": [
                    {"Parameters": {"TournamentTypeId": "classicGuild", "CustomArmyCollection": {
                        "Heroes": [{"Id": "OwnHero"}, {"Id": "MissingHero"}],
                        "Champions": [{"Id": "MissingChampion"}]}}},
                    {"Parameters": {"TournamentTypeId": "classic", "CustomArmyCollection": {
                        "Heroes": [{"Id": "MissingHero"}]}}}]})",
            R"({"Tournaments": [
                    {"Parameters": {"TournamentTypeId": "classicGuild", "CustomArmyCollection": {
                        "Heroes": [{"Id": "OwnHero"}], "Champions": []}}},
                    {"Parameters": {"TournamentTypeId": "classic", "CustomArmyCollection": {
                        "Heroes": [{"Id": "MissingHero"}]}}}]})"}});
}

// One tournament without opponents is enough to drop the whole list, including the first one,
// which has an opponent. The selection also returns from "guild" to "main", so that it does not
// stay on a deck of a dropped tournament.
TEST_F(PlayerStorageUpgraderTest, TournamentWithoutOpponentsRemovesAllTournaments)
{
    const auto broken = Upgraded("1.5.1", "1.5.2",
        R"({"Tournaments": [{"Opponents": [{}]}, {}], "ArmyDecksRepository": {"SelectedId": "guild"}})");
    EXPECT_FALSE(broken->Tournaments);
    EXPECT_EQ(broken->ArmyDecksRepository->SelectedId, "main") << "The selected deck may belong to a tournament.";

    // The counterpart: if each tournament in the list has opponents, the list stays.
    const auto sound = Upgraded("1.5.1", "1.5.2", R"({"Tournaments": [{"Opponents": [{}]}]})");
    EXPECT_EQ(sound->Tournaments.size(), 1u);
}

// A player counts as new if there are neither finished tutorial steps nor played tournaments. The
// upgrade then removes the empty User. One of the two signs is enough to count as an old player,
// so the loop tests them separately. Such a player keeps the name and gets the finished prologue.
TEST_F(PlayerStorageUpgraderTest, OnlyNewPlayersStartThePrologue)
{
    const auto newPlayer = Upgraded("1.5.10", "2.0.0", R"({"User": {}, "Tutorial": {}})");
    EXPECT_EQ(newPlayer->User, nullptr) << "Without a user, the game starts from the beginning.";

    for (const char* hasPlayed : {R"({"User": {"Name": "Ann"}, "Tutorial": {"DoneTutorialSteps": 5}})",
             R"({"User": {"Name": "Ann"}, "Statistics": {"GlobalStatistics": {"TournamentsPlayed": 1}}})"})
    {
        // Adds the saved JSON to the message of a failed check, since both passes of the loop run
        // the same lines.
        SCOPED_TRACE(hasPlayed);
        const auto player = Upgraded("1.5.10", "2.0.0", hasPlayed);
        EXPECT_EQ(player->User->Name, "Ann");
        EXPECT_EQ(player->Onboarding->CurrentPrologueStep, FinishedPrologue);
    }
}

// Since version 2.0.0, new players choose their first hero in the prologue.
TEST_F(PlayerStorageUpgraderTest, OldPlayersStartedWithTheEmpireHero)
{
    // Neither text names a starting hero. The second one has no Tutorial at all, so the upgrade
    // must create this record before it can store the hero there.
    for (const char* saved : {R"({"Tutorial": {"DoneTutorialSteps": 5}})",
             R"({"Statistics": {"GlobalStatistics": {"TournamentsPlayed": 1}}})"})
        EXPECT_EQ(Upgraded("1.5.10", "2.0.0", saved)->Tutorial->StartingHero, "EmpireHero") << saved;
}

TEST_F(PlayerStorageUpgraderTest, AppUsageIsCopiedFromThePreferences)
{
    // A past date, so that a value taken from the clock during the upgrade could not pass for the
    // stored one.
    const DateTime yesterday = DateTime::UtcNow() - TimeSpan::FromDays(1);
    preferences.Set("lAD", yesterday); // last active day
    preferences.Set("aDSI", 9);        // active days since the installation
    // The document is empty, so the values checked below cannot come from it. The preferences must
    // be set before this line, because the upgrade reads them while it runs.
    const auto player = Upgraded("1.1.65", "1.1.70", "{}");

    EXPECT_EQ(player->AppUsage->LastActiveDay, yesterday);
    EXPECT_EQ(player->AppUsage->ActiveDaysSinceInstall, 9);
    EXPECT_EQ(player->AppUsage->ActiveDaysSinceRestore, 9)
        << "Old versions did not save this number, so the days since the installation count.";
    EXPECT_EQ(player->AppUsage->AppInstallationDateTime, DateTime()) << "The preferences do not contain this date.";
}

// Upgrades a player in two stages, as when an app is updated twice. The first run must stop before
// 2.0.0 and save 1.5.5. The second run starts from this saved version and brings in the prologue.
TEST_F(PlayerStorageUpgraderTest, UpgradeStopsAtTheVersionOfTheApp)
{
    const auto player = Upgraded(OldestVersion, "1.5.5", R"({"User": {"Name": "Ann"}, "TutorialStep": 1})");
    EXPECT_EQ(player->LastAppVersion, "1.5.5");
    EXPECT_EQ(player->Onboarding, nullptr) << "The prologue came with version 2.0.0.";

    Upgrade(*player, "2.0.0");
    EXPECT_EQ(player->Onboarding->CurrentPrologueStep, FinishedPrologue);
}

// After the first run the document has version 2.0.0, so the second run skips each upgrade and
// writes the same version again. The copy is needed because Upgrade changes the document in place.
TEST_F(PlayerStorageUpgraderTest, SecondUpgradeChangesNothing)
{
    const auto player = Upgraded(OldestVersion, "2.0.0",
        R"({"User": {"Name": "Ann"}, "TutorialStep": 1, "Events": {"Events": [{"State": "Active"}]}})");
    const auto upgradedAgain = Clone(player);
    Upgrade(*upgradedAgain, "2.0.0");
    EXPECT_TRUE(AreEqual(upgradedAgain.Get(), player.Get()));
}

// Upgrade compares the versions before it runs any upgrade or writes LastAppVersion. That is why
// the refused player must equal the copy made beforehand.
TEST_F(PlayerStorageUpgraderTest, OlderAppRefusesThePlayer)
{
    const auto player = Upgraded(OldestVersion, "2.0.0", R"({"User": {"Name": "Ann"}, "TutorialStep": 1})");
    const auto before = Clone(player);
    // The exception is caught by hand because the test also checks its message, which names the
    // saved version first and the app's version second.
    try
    {
        Upgrade(*player, "1.5.10");
        ADD_FAILURE() << "A downgrade must throw.";
    }
    catch (const NotSupportedException& error)
    {
        EXPECT_EQ(error.Message(), "Downgrading app version from 2.0.0 to 1.5.10 is not supported");
    }
    EXPECT_TRUE(AreEqual(player.Get(), before.Get())) << "The player must not change.";
}

// An upgrade that follows a missing record without a check would fail here. Different start
// versions are needed because an early upgrade may create a record and so hide that a later one
// relies on it. Starting at 1.5.9, the last upgrades meet a document that no earlier upgrade has
// filled.
TEST_F(PlayerStorageUpgraderTest, AnyMemberMayBeMissing)
{
    // Some upgrades create missing members. Players of later versions skip these upgrades, so the members stay missing.
    for (const char* savedVersion : {OldestVersion, "1.0.3", "1.1.40", "1.5.9"})
        EXPECT_EQ(Upgraded(savedVersion, "2.0.0", "{}")->LastAppVersion, "2.0.0") << savedVersion;
}

}
