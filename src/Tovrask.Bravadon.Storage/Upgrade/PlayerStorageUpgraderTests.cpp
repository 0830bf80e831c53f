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
    Config::ArenaCatalogEntry plain = MakeEntry<Config::ArenaCatalogEntry>("Plain");
    Config::ArenaCatalogEntry crypt = MakeEntry<Config::ArenaCatalogEntry>("Crypt");
    Config::AvatarCatalogEntry avatars[4] = {MakeEntry<Config::AvatarCatalogEntry>("1"),
        MakeEntry<Config::AvatarCatalogEntry>("2"), MakeEntry<Config::AvatarCatalogEntry>("3"),
        MakeEntry<Config::AvatarCatalogEntry>("4")};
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
    Config::OnboardingStepCatalogEntry first = MakeEntry<Config::OnboardingStepCatalogEntry>("first");
    Config::OnboardingStepCatalogEntry second = MakeEntry<Config::OnboardingStepCatalogEntry>("second");
    Config::OnboardingStepsCatalog steps;

    SmallCatalogs()
    {
        empire.arena = &plain;
        empire.backendId = "e";
        empire.avatarsUnlock = {&avatars[0], &avatars[1]};
        undead.arena = &crypt;
        undead.backendId = "u";
        undead.avatarsUnlock = {&avatars[2], &avatars[3]};
        leagues.entries = {&empire, &undead};
        LeaguesCatalog = &leagues;

        cards.type = Config::CurrencyType::Champion;
        currencies.entries = {&soft, &prestige, &cards};
        currencies.softCurrency = &soft;
        currencies.prestigePointsEntry = &prestige;
        CurrenciesCatalog = &currencies;

        unlockables.rankedMode = &rankedMode;
        unlockables.guilds = &guilds;
        UnlockablesCatalog = &unlockables;

        first.unlockAtLeague = &empire;
        second.unlockAtLeague = &undead;
        steps.entries = {&first, &second};
        OnboardingStepsCatalog = &steps;
    }
};

class PlayerStorageUpgraderTest : public Host::Testing::HostTest
{
protected:
    const SmallCatalogs catalogs;
    Plinthor::Preferences preferences{platform.preferences.Open("game")};

    void Upgrade(PlayerUserDocument& document, std::string_view appVersion) const
    {
        PlayerStorageUpgrader(appVersion, catalogs, preferences).Upgrade(document);
    }

    Ref<PlayerUserDocument> Upgraded(const std::string& members, std::string_view appVersion) const
    {
        const auto document = ReadJson<PlayerUserDocument>("{" + members + "}", LocalDocuments);
        Upgrade(*document, appVersion);
        return document;
    }
};

}

// A player as saved by the oldest version. Many upgrade steps have something to change.
TEST_F(PlayerStorageUpgraderTest, BringsTheOldestPlayerToToday)
{
    const auto player = Upgraded(R"(
        "u": {"n": "Ann", "f": "DE"},
        "a": {"cs": [{"id": "Knight", "l": 10, "x": 3, "y": 5}], "h": {"id": "EmpireHero", "l": 10, "hR": 0.5}},
        "uCLs": {"Knight": {"l": 15}}, "uHLs": {"EmpireHero": {"l": 10}},
        "c": {"PrestigePointsCurrency": {"b": 900, "cC": 900}},
        "lD": {"aLId": "UndeadLeague", "uLs": ["EmpireLeague", "UndeadLeague"]},
        "cT": {"tId": "run", "tS": 0, "os": [{"id": "Bot", "bs": [{"a": {"cs": [{"id": "Ranger", "l": 2, "x": 1}]}}]}],
               "bs": [{"hUId": "EmpireHero", "r": 2}]},
        "dDs": [{"$type": "Tovrask.Bravadon.Storage.Data.ChampionDailyDealDocument, Tovrask.Bravadon.Storage",
                 "pCId": "SoftCurrency", "pA": 50, "rCId": "KnightCards", "rA": 7}],
        "uMd": {"iRu": true, "rSu": 1},
        "m": {"tSs": {"1": {"tP": 3}}}, "sAs": ["Sword"], "nOTP": 12, "tS": 5, "tT": 0)",
        "2.0.1");

    EXPECT_EQ(player->LastAppVersion, "2.0.1");
    EXPECT_EQ(player->User->Name, "Ann");
    EXPECT_EQ(player->Army->Champions[0]->Position->Y, 5);
    EXPECT_EQ(player->Army->Champions[0]->Level, 14);
    EXPECT_EQ(player->Army->Hero->Level, 10);
    EXPECT_EQ(player->UnlockedChampionLevels.At("Knight")->Level, 50);
    EXPECT_EQ(player->DailyDeals[0]->Price->Amount, 50);
    EXPECT_EQ(As<ChampionDailyDealDocument>(player->DailyDeals[0])->Reward->Id, "KnightCards");
    EXPECT_EQ(player->Statistics->GlobalStatistics->TournamentsPlayed, 12);
    EXPECT_EQ(player->Statistics->GameModeStatistics.At("classic")->GeneralStatistics->TournamentsPlayed, 12);
    EXPECT_EQ(player->Statistics->ArtifactStatistics.At("Sword")->ClaimedCount, 1);
    EXPECT_EQ(player->Matchmaking->MatchmakingTournamentStatistics.At("classic")->TournamentStatistics.size(), 1u);

    ASSERT_EQ(player->Tournaments.size(), 1u);
    const TournamentDocument& tournament = *player->Tournaments[0];
    EXPECT_EQ(tournament.Parameters->TournamentTypeId, "classic");
    EXPECT_EQ(tournament.Parameters->ArenaId, "Crypt");
    EXPECT_EQ(tournament.Battles[0]->Army->Hero->Id, "EmpireHero");
    EXPECT_EQ(tournament.Opponents[0]->Battles[0]->Army->Champions[0]->Position->X, 1);

    std::string avatars;
    for (const auto& avatar : player->UnlockedAvatars)
        avatars += avatar->Id + (avatar->IsEquipped ? " worn " : avatar->IsNew ? " new " : " ");
    EXPECT_EQ(avatars, "1 worn 2 new 3 new 4 new ");

    const ArmyDeckDocument& deck = *player->ArmyDecksRepository->ArmyDecks.At(player->ArmyDecksRepository->SelectedId);
    ASSERT_EQ(deck.Decks.size(), 3u);
    EXPECT_EQ(deck.Decks[0]->Champions[0]->Level, 14);
    EXPECT_EQ(deck.Decks[2]->Hero->Id, "EmpireHero");
    deck.Decks[0]->Hero->Level = 1;
    EXPECT_EQ(deck.Decks[1]->Hero->Level, 10) << "Decks do not share objects.";
    EXPECT_EQ(player->Army->Hero->Level, 10);

    // The saved 900 prestige points are more than the league allows.
    EXPECT_EQ(player->Currencies.At("PrestigePointsCurrency")->Balance, 248);
    EXPECT_EQ(WriteJson(player->UnlockedUnlockablesIdList), R"(["ranked-mode","rotational-slot-1","guilds"])");
    EXPECT_EQ(WriteJson(player->Onboarding, LocalDocuments),
        R"({"pS":7,"dOS":["first","second"],"cPs":90,"currOS":null,"uAS":4,"hSUP":true,"pSA":0,"nV":0,"nL":0})");
}

// The document of each row is upgraded to a newer version. Then it must have the values in the last column. Other
// members may have any value.
TEST_F(PlayerStorageUpgraderTest, ChangesWhatEachVersionChanged)
{
    const std::tuple<const char*, const char*, const char*, const char*, const char*> cases[] = {
        {"1.1.20", "1.1.50", "a gauntlet", R"("tT":2)", R"("tTId":"gauntletSingleOpponent")"},
        {"1.1.50", "1.1.60", "nothing was unlocked", R"("uMd":{})", R"("uUl":[])"},
        {"1.1.65", "1.1.70", "the league's id of the backend", R"("lD":{"aLId":"u"},"cT":{"ps":{}})",
            R"("cT":{"ps":{"aId":"Crypt"}})"},
        {"1.1.65", "1.1.70", "an unknown league", R"("lD":{"aLId":"x"},"cT":{"ps":{}})", R"("cT":{"ps":{}})"},
        {"1.1.65", "1.1.70", "events", R"("lD":{"aLId":"EmpireLeague"},"es":{"aEs":[{"tPs":{}}]})",
            R"("es":{"aEs":[{"tPs":{"aId":"Plain"},"aOTR":100}]})"},
        {"1.1.70", "1.1.71", "a run that ended with the hero's death",
            R"("a":{"h":{}},"cT":{"tS":2,"nOCB":3,"nOCR":3,"cOId":"Bot","bs":[{}]})",
            R"("cT":{"tS":2,"nOCB":2,"nOCR":2,"bs":[{}]})"},
        {"1.1.70", "1.1.71", "a living hero", R"("a":{"h":{"hR":0.1}},"cT":{"tS":2,"nOCB":3,"cOId":"Bot"})",
            R"("cT":{"tS":2,"nOCB":3,"cOId":"Bot"})"},
        {"1.1.70", "1.1.71", "health that is no number", R"("a":{"h":{"hR":"NaN"}},"cT":{"tS":2,"nOCB":3})",
            R"("cT":{"tS":2,"nOCB":3})"},
        {"1.1.71", "1.1.75", "a blank event", R"("es":{"eIP":"   "},"aDD":{})", R"("es":{"eIP":"   "})"},
        {"1.1.71", "1.1.75", "an event", R"("es":{"eIP":"e"},"aDD":{"sDI":1})",
            R"("es":{"eIP":"e","lEIP":"e","bAD":{"sDI":1}})"},
        {"1.1.75", "1.3.0", "the unlockable of all events", R"("uUl":["a","events","b"],"lD":{})",
            R"("uUl":["a","b","daily-challenge","adventures","limited-time-modes"],
               "lD":{"oHRs":["c92e7a8d33cfce9faf15c19a758023182a89893a","9dcf18fd088b25e5c3bf9a2b8d1c558c0239054b",
               "9e91329f67c0609b4f7cb5a2921f32f462274bd1"]})"},
        {"1.1.75", "1.3.0", "an upcoming event goes, unless it moved before",
            R"("lDRRT":86400001,"es":{"aEs":[{"eCId":"a"},{"eCId":"b","s":2},{"eCId":"SwordArmy"}]})",
            R"("es":{"aEs":[{"eCId":"b","s":2,"sD":1,"eD":86400001}],
                     "lTMEs":[{"eCId":"SwordArmy","sD":1,"eD":86400001}]})"},
        {"1.1.75", "1.3.0", "decks during an event", R"("a":{"h":{"id":"Hero"}},"aDD":{"sDI":1,"ds":[{}]},
            "es":{"eIP":"e","bAD":{"sDI":2}})",
            R"("aDR":{"sId":"events","aDs":{"main":{"sDI":2},"events":{"sDI":1,"ds":[{"h":{"id":"Hero"}}]}}})"},
        {"1.1.75", "1.3.0", "an event without decks", R"("es":{"eIP":"e","bAD":{"sDI":2}})",
            R"("aDR":{"sId":"main","aDs":{"main":{"sDI":2}}})"},
        {"1.1.75", "1.3.0", "decks after an event", R"("aDD":{"sDI":1},"es":{"bAD":{"sDI":2}})",
            R"("aDR":{"sId":"main","aDs":{"main":{"sDI":1},"events":{"sDI":2}}})"},
        {"1.3.0", "1.3.1", "the first of the best heroes", R"("a":{},"uHLs":{"z":{"l":3},"y":{"l":7},"a":{"l":7}})",
            R"("a":{"h":{"id":"y","l":7}})"},
        {"1.3.1", "1.3.4", "only events without opponents lose their arena",
            R"("es":{"aEs":[{"tPs":{"aId":"A"}},{"os":[],"tPs":{"aId":"B"}}]})",
            R"("es":{"aEs":[{"tPs":{}},{"os":[],"tPs":{"aId":"B"}}]})"},
        {"1.3.4", "1.4.0", "sums stop at the largest number",
            R"("vd":{"tQ":[{"cId":"SoftCurrency","a":10},{"cId":"SoftCurrency","a":3,"o":1},{"cId":"x","a":9},
                {"cId":"KnightCards","a":2147483647},{"cId":"KnightCards","a":2147483647}]})",
            R"("vd":{"nPC":{"sC":{"gA":10,"sA":3},"hC":{},"hs":{},"cs":{"gA":2147483647}},
                "tQ":[{"cId":"SoftCurrency","a":10},{"cId":"SoftCurrency","a":3,"o":1},{"cId":"x","a":9},
                {"cId":"KnightCards","a":2147483647},{"cId":"KnightCards","a":2147483647}]})"},
        {"1.4.0", "1.4.3", "enough for ranked mode", R"("c":{"PrestigePointsCurrency":{"b":500}},"uUl":["x"],
            "lD":{"aLId":"ShadowLeague"})",
            R"("uUl":["x","ranked-mode"],"lD":{"aLId":"ShadowLeague","lSPP":10000,"lEPP":13999})"},
        {"1.4.0", "1.4.3", "not enough", R"("c":{"PrestigePointsCurrency":{"b":499}},"uUl":["x"])", R"("uUl":["x"])"},
        {"1.4.3", "1.5.0", "prestige beyond the league's end",
            R"("c":{"PrestigePointsCurrency":{"b":1000,"cC":5,"cD":6}},"lD":{"lEPP":1000})",
            R"("c":{"PrestigePointsCurrency":{"b":999,"cC":999}},"uUl":["guilds"])"},
        {"1.4.3", "1.5.0", "a league without an end", R"("c":{"PrestigePointsCurrency":{"b":7}},"lD":{})",
            R"("c":{"PrestigePointsCurrency":{"b":7}})"},
        {"1.5.0", "1.5.1", "a guild's deck with characters of others",
            R"("uHLs":{"own":{"l":1}},"uCLs":{"own":{"l":1},"lost":{}},"aDR":{"sId":"guild","aDs":{
                "main":{"sDI":1,"ds":[{},{"h":{"id":"own"}}]},
                "guild":{"ds":[{"h":{"id":"x","l":4},"cs":[{"id":"own"},{"id":"lost"},{"id":"x"}]}]}}})",
            R"("aDR":{"sId":"guild","aDs":{"main":{"sDI":1,"ds":[{},{"h":{"id":"own"}}]},
                "guild":{"ds":[{"h":{"id":"own","l":4},"cs":[{"id":"own"}]}]}}})"},
        {"1.5.2", "1.5.10", "the army of a guild, and its tournaments",
            R"("uHLs":{"own":{"l":1}},"a":{"cs":[{"id":"x"}]},
                "aDR":{"sId":"guild","aDs":{"main":{"ds":[{"h":{"id":"own"}}]},"guild":{}}},
                "ts":[{"ps":{"tTId":"classicGuild","cA":{"h":[{"id":"own"},{"id":"x"}],"c":[{"id":"x"}]}}},
                    {"ps":{"tTId":"classic","cA":{"h":[{"id":"x"}]}}}])",
            R"("a":{"cs":[]},"ts":[{"ps":{"tTId":"classicGuild","cA":{"h":[{"id":"own"}],"c":[]}}},
                    {"ps":{"tTId":"classic","cA":{"h":[{"id":"x"}]}}}])"},
    };
    for (const auto& [from, to, reason, members, expected] : cases)
    {
        const auto upgraded = Upgraded(R"("lAppV":")" + std::string(from) + "\"," + members, to);
        const auto named = Clone(upgraded);
        ReadJsonInto(*named, "{" + std::string(expected) + "}", LocalDocuments);
        EXPECT_TRUE(AreEqual(upgraded.Get(), named.Get())) << to << ": " << reason << "\n"
                                                           << WriteJson(upgraded, {.skipNulls = true}) << "\n"
                                                           << WriteJson(named, {.skipNulls = true});
    }
}

TEST_F(PlayerStorageUpgraderTest, DropsWhatCannotBeUsedAnyMore)
{
    EXPECT_EQ(Upgraded(R"("lAppV":"1.1.70","dC":{"cC":true})", "1.1.71")->DailyChest, nullptr);

    const auto withBrokenRun = Upgraded(R"("lAppV":"1.5.1","ts":[{"os":[{}]},{}],"aDR":{"sId":"guild"})", "1.5.2");
    EXPECT_FALSE(withBrokenRun->Tournaments);
    EXPECT_EQ(withBrokenRun->ArmyDecksRepository->SelectedId, "main");
    EXPECT_EQ(Upgraded(R"("lAppV":"1.5.1","ts":[{"os":[{}]}])", "1.5.2")->Tournaments.size(), 1u);
}

TEST_F(PlayerStorageUpgraderTest, LetsOnlyThoseBeginAnewWhoNeverPlayed)
{
    EXPECT_EQ(Upgraded(R"("lAppV":"1.5.10","u":{},"t":{})", "2.0.0")->User, nullptr);
    for (const char* played : {R"("t":{"dTs":5})", R"("ss":{"gSs":{"tP":1}})"})
    {
        const auto player = Upgraded(R"("lAppV":"1.5.10","u":{"n":"Ann"},)" + std::string(played), "2.0.0");
        EXPECT_EQ(player->User->Name, "Ann") << played;
        EXPECT_EQ(player->Onboarding->CurrentPrologueStep, 90) << played;
        EXPECT_EQ(player->Tutorial->StartingHero, "EmpireHero") << played;
    }
}

TEST_F(PlayerStorageUpgraderTest, TakesTheUseOfTheAppFromThisDevice)
{
    const DateTime yesterday = DateTime::UtcNow() - TimeSpan::FromDays(1);
    preferences.Set("lAD", yesterday);
    preferences.Set("aDSI", 9);
    const auto player = Upgraded(R"("lAppV":"1.1.65")", "1.1.70");
    EXPECT_EQ(player->AppUsage->LastActiveDay, yesterday);
    EXPECT_EQ(player->AppUsage->AppInstallationDateTime, DateTime());
    EXPECT_EQ(player->AppUsage->ActiveDaysSinceInstall, 9);
    EXPECT_EQ(player->AppUsage->ActiveDaysSinceRestore, 9);
}

TEST_F(PlayerStorageUpgraderTest, GoesAsFarAsTheAppAndNeverBack)
{
    const auto player = Upgraded(R"("u":{"n":"Ann"},"tS":1,"es":{"aEs":[{"s":1}]})", "1.5.5");
    EXPECT_EQ(player->LastAppVersion, "1.5.5");
    EXPECT_EQ(player->Onboarding, nullptr);
    Upgrade(*player, "2.0.0");
    EXPECT_EQ(player->Onboarding->CurrentPrologueStep, 90);

    // A second upgrade changes nothing.
    const auto again = Clone(player);
    Upgrade(*again, "2.0.0");
    EXPECT_TRUE(AreEqual(again.Get(), player.Get()));

    try
    {
        Upgrade(*again, "1.5.10");
        ADD_FAILURE();
    }
    catch (const NotSupportedException& error)
    {
        EXPECT_EQ(error.Message(), "Downgrading app version from 2.0.0 to 1.5.10 is not supported");
    }
    EXPECT_TRUE(AreEqual(again.Get(), player.Get()));

    // Any member may be missing.
    for (const char* version : {"", "1.0.3", "1.1.40", "1.5.9"})
        EXPECT_EQ(Upgraded(R"("lAppV":")" + std::string(version) + "\"", "2.0.0")->LastAppVersion, "2.0.0");
}

}
