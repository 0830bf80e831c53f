#include "Tovrask.Bravadon.Logic/PlayerRepository.h"

#include "Base/FillMembers.h"
#include "Base/Json.h"
#include "Base/RepositoryFiles.h"
#include "Host/BuildSettings.h"
#include "Host/DiskFiles.h"
#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"
#include "Tovrask.Bravadon.Storage/Upgrade/PlayerStorageUpgrader.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <regex>

namespace Tovrask::Bravadon::Logic
{

namespace
{

void SetKeys()
{
    const auto settings = New<Host::BuildSettings>();
    settings->storageKey = "key";
    settings->storageVector = "vector";
    Host::BuildSettings::SetCurrent(settings);
}

class PlayerRepositoryTest : public Host::Testing::HostTest
{
protected:
    const Testing::TestCatalogs catalogs;
    const Ref<Data::PlayerUserData> newPlayer = CreatePlayer("new", "2.0.0", catalogs.progression);

    PlayerRepositoryTest() { SetKeys(); }

    Ref<Data::PlayerUserData> Load()
    {
        const Plinthor::Preferences preferences(platform.preferences.Open("game"));
        return PlayerRepository().GetPlayer(newPlayer, catalogs, preferences);
    }
};

std::unique_ptr<Host::Platform> OpenPlatform(const std::string& folder)
{
    return std::make_unique<Host::Platform>(
        std::make_unique<Host::DiskFiles>(folder), std::make_unique<Host::Testing::FakeHttp>(), nullptr);
}

// Returns a number that child processes share with this process.
volatile int& MakeSharedNumber()
{
    return *static_cast<volatile int*>(
        mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
}

// Saves the player until the process is killed. LastNewRecruitSeen is the number of the save. Every third time, the
// disk is full.
[[noreturn]] void SavePlayerForever(const std::string& folder, Data::PlayerUserData& player, volatile int& lastSave)
{
    alarm(300); // Ends the process even if nobody kills it.
    std::signal(SIGXFSZ, SIG_IGN);
    const auto platform = OpenPlatform(folder);
    for (player.LastNewRecruitSeen = lastSave + 1;; player.LastNewRecruitSeen++)
    {
        const bool isFull = player.LastNewRecruitSeen % 3 == 0;
        const rlimit limit{isFull ? 1000 : RLIM_INFINITY, RLIM_INFINITY};
        setrlimit(RLIMIT_FSIZE, &limit);
        try
        {
            PlayerRepository().SavePlayer(player);
            if (isFull)
                std::abort(); // A save to a full disk must throw.
            lastSave = player.LastNewRecruitSeen;
        }
        catch (const Storage::StorageException&)
        {
        }
    }
}

// Fails the test if the process has already ended.
void KillProcess(pid_t process)
{
    int status = 0;
    ::kill(process, SIGKILL);
    waitpid(process, &status, 0);
    EXPECT_EQ(WTERMSIG(status), SIGKILL);
}

}

TEST_F(PlayerRepositoryTest, LoadsTheSavedPlayer)
{
    EXPECT_TRUE(PlayerRepository().IsNewPlayer());
    EXPECT_EQ(Load(), newPlayer) << "Without a save, the player starts from the beginning.";

    const auto player = Clone(newPlayer);
    player->User->Name = "Ann";
    PlayerRepository().SavePlayer(*player);
    EXPECT_FALSE(PlayerRepository().IsNewPlayer());
    EXPECT_TRUE(AreEqual(Load().Get(), player.Get()));
}

TEST_F(PlayerRepositoryTest, EncryptsTheSavedPlayer)
{
    newPlayer->User->Name = "Ann";
    PlayerRepository().SavePlayer(*newPlayer);
    const std::string decrypted = PlayerRepository().GetLiteral().value();
    EXPECT_NE(decrypted.find("Ann"), std::string::npos);

    const std::string stored = files.Read("Preferences/PlayerPrefs.json");
    EXPECT_TRUE(stored.starts_with(R"({"PlayerUserDocument.Player1":")")) << stored.substr(0, 50);
    EXPECT_EQ(stored.find("Ann"), std::string::npos);
}

TEST_F(PlayerRepositoryTest, NullsInListsDoNoHarm)
{
    const auto player = Clone(newPlayer);
    FillMembers(*player);
    player->IsTemporary = false; // Temporary players are not saved.
    player->LastAppVersion = newPlayer->LastAppVersion;
    // A null in the data of a tournament or event could end them.
    player->Tournaments = nullptr;
    player->Events = nullptr;
    // Loading does not remove nulls from the lists of battle pass tiers and deck slots.
    player->BattlePass = nullptr;
    player->ArmyDecksRepository = nullptr;
    PlayerRepository().SavePlayer(*player);
    const std::string withoutNulls = WriteJson(Load());

    // Now each list of objects begins with a null.
    const std::string json = PlayerRepository().GetLiteral().value();
    PlayerRepository().SetLiteral(std::regex_replace(json, std::regex(R"(\[\{)"), "[null,{"));
    EXPECT_EQ(WriteJson(Load()), withoutNulls);
}

TEST_F(PlayerRepositoryTest, ReplacesAMissingHero)
{
    const auto player = Clone(newPlayer);
    player->Onboarding->MarkAllStepsAsDone(); // During the prologue, a player may have no hero.
    player->Army->Hero = nullptr;
    PlayerRepository().SavePlayer(*player);
    EXPECT_EQ(Load()->Army->Hero->Id, catalogs.king.id)
        << "Without a hero, the player would have to play the prologue again.";
}

TEST_F(PlayerRepositoryTest, ReplacesAMissingDeck)
{
    const auto player = Clone(newPlayer);
    player->ArmyDecks()->SelectedDeckIndex = 2'000'000'000; // far behind the last deck
    PlayerRepository().SavePlayer(*player);
    EXPECT_EQ(Load()->ArmyDecks()->SelectedDeckIndex, 0);

    player->ArmyDecksRepository->SelectedId = "missing";
    PlayerRepository().SavePlayer(*player);
    EXPECT_EQ(Load()->ArmyDecksRepository->SelectedId, "main") << "Every new player has this deck.";
    EXPECT_EQ(Load()->ArmyDecks()->Decks.size(), 3u);
}

TEST_F(PlayerRepositoryTest, SavesAllChangesOfAFrameTogether)
{
    int saves = 0;
    files.onWritten = [&](const auto&, std::string_view path)
    {
        if (path == "Preferences/PlayerPrefs.json")
            ++saves;
    };
    PlayerRepository players;
    const auto player = Clone(newPlayer);
    players.SavePlayerSoon(player);
    player->User->Name = "Ann";
    players.SavePlayerSoon(player);
    EXPECT_TRUE(players.IsNewPlayer()) << "The player is saved in the next frame.";

    Step();
    EXPECT_EQ(saves, 1);
    EXPECT_EQ(Load()->User->Name, "Ann");
}

TEST_F(PlayerRepositoryTest, SavingAtOnceCancelsThePlannedSave)
{
    PlayerRepository players;
    const auto player = Clone(newPlayer);
    players.SavePlayerSoon(player);
    player->User->Name = "Ann";
    players.SavePlayer(*player);

    player->User->Name = "Ben";
    Step();
    EXPECT_EQ(Load()->User->Name, "Ann") << "The planned save would have stored the name Ben in this frame.";
}

TEST_F(PlayerRepositoryTest, DoesNotSaveTemporaryPlayers)
{
    PlayerRepository players;
    const auto guest = Clone(newPlayer);
    guest->User->Name = "Guest";
    guest->IsTemporary = true;
    players.SavePlayer(*guest);
    EXPECT_TRUE(players.IsNewPlayer());

    const auto player = Clone(newPlayer);
    player->User->Name = "Ann";
    players.SavePlayerSoon(player);
    players.SavePlayerSoon(guest);
    Step();
    EXPECT_EQ(Load()->User->Name, "Ann") << "The guest must not replace the player who waits for the next frame.";
}

TEST_F(PlayerRepositoryTest, SavesAWaitingPlayerBeforeAPause)
{
    PlayerRepository players;
    const auto player = Clone(newPlayer);
    ApplicationEvents::ApplicationEventsDispatcher dispatcher(platform.events);
    const AutomaticPlayerSaver saver(players, player, dispatcher);
    // Another window covers the app. The app saves the player and keeps running.
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);

    player->User->Name = "Ann";
    players.SavePlayerSoon(player);
    platform.events.SetPaused(true); // From now on, a phone may end the app.
    EXPECT_EQ(Load()->User->Name, "Ann")
        << "The app saved the old name when it lost the focus. The pause must save the new name.";
}

TEST_F(PlayerRepositoryTest, SavesWhenTheAppLosesTheFocus)
{
    ApplicationEvents::ApplicationEventsDispatcher dispatcher(platform.events);
    PlayerRepository players;
    AutomaticPlayerSaver saver(players, /*player=*/nullptr, dispatcher);
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);
    EXPECT_TRUE(PlayerRepository().IsNewPlayer()) << "There is no player yet.";

    const auto player = Clone(newPlayer);
    player->User->Name = "Ann";
    saver.ChangePlayerUserData(player);
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);
    EXPECT_EQ(Load()->User->Name, "Ann");
}

TEST_F(PlayerRepositoryTest, SavesAgainWhenTheAppCloses)
{
    const auto player = Clone(newPlayer);
    player->User->Name = "Ann";
    ApplicationEvents::ApplicationEventsDispatcher dispatcher(platform.events);
    PlayerRepository players;
    const AutomaticPlayerSaver saver(players, player, dispatcher);

    files.isFull = true;
    platform.events.SetFocus(true);
    platform.events.SetFocus(false);
    EXPECT_TRUE(TakeReport().starts_with("StorageException: ")) << "A failed save must be reported.";

    files.isFull = false;
    platform.events.Close();
    EXPECT_EQ(Load()->User->Name, "Ann");
}

// Old versions saved the player as plain text, with the key "player1".
TEST_F(PlayerRepositoryTest, LoadsOldSavesFromAFullDisk)
{
    const auto old = Clone(newPlayer);
    old->User->Name = "Ann";
    PlayerRepository().SavePlayer(*old);
    const std::string json = PlayerRepository().GetLiteral().value();
    Host::PreferenceStore& store = platform.preferences.Open("PlayerPrefs");
    store.Clear();
    store.Set("PlayerUserDocument.player1", json);

    files.isFull = true;
    EXPECT_EQ(Load()->User->Name, "Ann");
    EXPECT_TRUE(TakeReport().starts_with("StorageException: ")) << "There is no room for the encrypted save.";

    files.isFull = false;
    EXPECT_EQ(Load()->User->Name, "Ann");
    EXPECT_FALSE(store.Has("PlayerUserDocument.player1")) << "The encrypted save replaces the old one.";
}

TEST_F(PlayerRepositoryTest, KeepsAnUnreadableSave)
{
    PlayerRepository().SavePlayer(*newPlayer);
    const std::string stored = files.Read("Preferences/PlayerPrefs.json");
    Host::BuildSettings::SetCurrent(New<Host::BuildSettings>()); // like a build with another storage key
    EXPECT_THROW(Load(), FormatException);
    EXPECT_FALSE(PlayerRepository().IsNewPlayer());
    EXPECT_EQ(files.Read("Preferences/PlayerPrefs.json"), stored);
}

// A child process saves the player again and again, and counts the saves in LastNewRecruitSeen. The child is killed
// while it saves, and the next process must still find a complete player.
TEST(PlayerOnDisk, SurvivesAKilledProcess)
{
    SetKeys();
    const Testing::TestCatalogs catalogs;
    const auto player = New<Data::PlayerUserData>();
    FillMembers(*player);
    player->LastAppVersion = "2.0.0";
    // If the save is lost, GetPlayer returns this player. Then the test finds the number 0, which is in no save.
    player->LastNewRecruitSeen = 0;
    const std::string folder = std::filesystem::temp_directory_path() / ("player-" + std::to_string(getpid()));
    volatile int& lastSave = MakeSharedNumber();

    constexpr int kills = 5;
    // This time is measured, and need not be exact. Every third save fails, because the disk is full.
    constexpr int microsecondsOfThreeSaves = 6'000;
    for (int kill = 0; kill < kills; kill++)
    {
        const int saveBefore = lastSave;
        const pid_t child = fork();
        if (child == 0)
            SavePlayerForever(folder, *player, lastSave);

        while (lastSave == saveBefore)
        {
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "The program has ended before its first save.";
            usleep(5'000);
        }
        usleep(microsecondsOfThreeSaves * kill / kills); // Each child is killed at another moment of these saves.
        KillProcess(child);

        const auto platform = OpenPlatform(folder);
        const Plinthor::Preferences preferences(platform->preferences.Open("game"));
        const auto loaded = PlayerRepository().GetPlayer(player, catalogs, preferences);
        EXPECT_GE(loaded->LastNewRecruitSeen, lastSave) << "A finished save was lost.";
        EXPECT_EQ(loaded->Tournaments.size(), player->Tournaments.size()) << "The save is not complete.";
    }
    std::filesystem::remove_all(folder);
}

// The next build must not upgrade the players of this build again.
TEST(PlayerOnDisk, VersionIncludesTheLastUpgrade)
{
    const auto settings = Host::BuildSettings::FromJson(ReadFile(FindInRepository("settings.json")));
    const Version lastUpgrade = Version::FromText(Storage::GetLastUpgrades().back().ToVersion);
    EXPECT_GE(Version::FromText(settings->version), lastUpgrade);
}

}
