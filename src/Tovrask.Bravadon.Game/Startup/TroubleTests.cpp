#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

const std::string Save = "Preferences/PlayerPrefs.json";
const std::string Copy = "Preferences/PlayerPrefs.copy.json";

// A screen whose file is damaged.
struct DamagedScreen : Controllers::StateController<Views::BaseStateUiView>
{
    explicit DamagedScreen(Controllers::Context& context)
        : StateController(context, "SettingsState", Controllers::ScreenType::Opaque)
    {
    }
    Task<> LoadAsync() override
    {
        throw IoException("a damaged file");
        co_return;
    }
};

class TroubleTest : public testing::Test
{
protected:
    void Close()
    {
        files = game->Close();
        game.reset();
    }

    // The next game finds only this player, in a save without encoding.
    void ReplaceSaveWith(const Ref<Storage::PlayerUserDocument>& player)
    {
        const Map<std::string, std::string> save{
            {"PlayerUserDocument.player1", WriteJson(player, Storage::LocalDocuments)}};
        files = {};
        files.files[Save] = WriteJson(save);
    }

    // Changes the first letter of the encrypted player, so that the player cannot be read.
    void Damage(const std::string& path)
    {
        std::string& text = files.files.at(path);
        char& letter = text[text.find(":\"") + 2];
        letter = letter == 'A' ? 'B' : 'A';
    }

    void PresentDamagedScreen()
    {
        game->Machine().PresentState(std::make_shared<DamagedScreen>(game->Context()));
        game->WaitUntilAtRest();
        EXPECT_EQ(game->TakeReports("a damaged file"), 1);
    }

    // Closes the game and starts it again. The current tournament can then no longer be shown.
    void StartAgainWithoutOpponents()
    {
        game->Player().CurrentTournament()->Opponents.Clear();
        Close();
        game.emplace(files);
        game->AllowReports("");
        game->WaitFor<Views::MessageBoxStateUiView>();
    }

    // Changes the player's name first, because a save without changes writes nothing.
    void RenamePlayerAndSave(const char* newName)
    {
        game->Player().User->Name = newName;
        game->test.platform.events.SetFocus(true);
        game->test.platform.events.SetFocus(false); // The game saves when its window loses the focus.
        game->WaitUntilAtRest();
    }

    bool Shows(std::string_view words) const
    {
        return std::ranges::any_of(game->FindAll<Host::TextComponent>(),
            [&](const Host::TextComponent* text) { return text->Text().find(words) != std::string::npos; });
    }

    Host::Testing::MemoryFiles files; // the saved files while the game is closed
    std::optional<PlayedGame> game{std::in_place};
};

TEST_F(TroubleTest, DamagedSavesAreRestoredOrReported)
{
    game->WaitForHome();
    game->Player().User->Name = "Ann";
    Close();

    // One file is damaged.
    Damage(Save);
    game.emplace(files);
    game->WaitForHome();
    EXPECT_EQ(game->Player().User->Name, "Ann") << "The copy must be used.";
    EXPECT_TRUE(game->Files().Exists(Save + ".damaged")) << "The damaged save is kept under a new name.";
    Close();

    // Both files are damaged.
    Damage(Save);
    Damage(Copy);
    game.emplace(files);
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("can't be read"));
    game->Tap("Continue");
    game->WaitUntilGone<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(game->Files().Exists(Save + ".damaged")) << "The save that was damaged earlier is still there.";
    EXPECT_TRUE(game->Files().Exists(Save + ".damaged2")) << "This save gets another name.";
    EXPECT_TRUE(game->Files().Exists(Copy + ".damaged"));
}

TEST_F(TroubleTest, TheSaveOfANewerVersionStaysUnchanged)
{
    game->WaitForHome();
    game->Player().LastAppVersion = "99.0.0";
    Close();

    const std::string saved = files.Read(Save);
    game.emplace(files);
    game->AllowReports("Downgrading"); // the error that the game reports
    game->WaitUntil([this] { return Shows("Update Bravadon"); }, "the message");
    EXPECT_FALSE(Shows("Exception")) << "The player must not see technical details.";

    Close();
    EXPECT_EQ(files.Read(Save), saved);
    EXPECT_EQ(files.Read(Copy), saved);
}

TEST_F(TroubleTest, SavesOfTheFirstVersionStillWork)
{
    game->StartTournament();
    const Ref<Storage::PlayerUserDocument> old = Logic::ToPlayerUserDocument(game->Player());
    const std::string tournament = game->Player().CurrentTournament()->Id;
    Close();

    // The first version stored these values in other fields.
    old->LastAppVersion.clear();
    old->CurrentTournament = old->Tournaments[0];
    old->Tournaments = nullptr;
    old->ArmyDecksRepository = nullptr;
    old->Onboarding = nullptr;
    old->TutorialStep = 5; // The player has played the old tutorial, so the new one must not start.
    for (const auto& champion : old->Army->Champions)
    {
        champion->X = champion->Position->X;
        champion->Y = champion->Position->Y;
    }
    ReplaceSaveWith(old);

    game.emplace(files, PlayOptions{.playsPrologue = true});
    game->StartBattle();
    EXPECT_EQ(game->Player().CurrentTournament()->Id, tournament) << "The tournament must continue.";
}

TEST_F(TroubleTest, ADamagedSaveLosesOnlyItsBrokenParts)
{
    game->StartTournament();
    game->Player().User->Name = "Ann";
    const std::string tournament = game->Player().CurrentTournament()->Id;
    auto& decks = game->Player().ArmyDecksRepository->ArmyDecks;
    decks[tournament] = Clone(decks.At("main"));
    Logic::SwitchToArmyDeck(game->Player(), tournament); // Some tournaments lend the player another deck.
    const Ref<Storage::PlayerUserDocument> broken = Logic::ToPlayerUserDocument(game->Player());
    Close();

    // Values that the game can repair
    broken->Army->Champions.Add(nullptr);
    broken->DailyDeals.Add(nullptr);
    broken->SelectedSpeedupFactor = static_cast<Data::SpeedupOptionData>(3); // There is no such value.

    // A tournament and events that cannot be continued
    broken->Tournaments[0]->Parameters = nullptr;
    const auto brokenEvent = New<Storage::EventDocument>();
    brokenEvent->Guid = "broken";
    broken->Events->Events.Add(brokenEvent);
    broken->Events->LimitedTimeModeEvents.Add(brokenEvent);

    ReplaceSaveWith(broken);
    game.emplace(files);
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("Everything else is safe"));
    game->Tap("Continue");
    game->WaitForHome();
    EXPECT_EQ(game->Player().User->Name, "Ann");
    EXPECT_FALSE(game->Player().DailyDeals.Contains(nullptr));
    EXPECT_EQ(game->Player().SelectedSpeedupFactor, Data::SpeedupOptionData::None);
    EXPECT_FALSE(Logic::TryGetEventData(game->Player().Events, "broken"));
    EXPECT_EQ(game->Player().ArmyDecksRepository->SelectedId, "main") << "The deck of the tournament is gone.";
    game->StartTournament(); // The player can start another tournament.
}

TEST_F(TroubleTest, AFullDiskIsReportedOnceEachTime)
{
    game->WaitForHome();
    game->AllowReports("No space left");
    const struct
    {
        const char* name;
        const char* playerName;
        bool isFull;
        bool isReported;
    } saves[] = {
        {"The first save fails.", "Ann", true, true},
        {"The player has already read the message.", "Eve", true, false},
        {"A save succeeds.", "Bob", false, false},
        {"The disk is full again.", "Cid", true, true},
    };
    for (const auto& [name, playerName, isFull, isReported] : saves)
    {
        game->Files().isFull = isFull;
        RenamePlayerAndSave(playerName);
        EXPECT_EQ(Shows("isn't being saved"), isReported) << name;
        if (isReported)
            game->Tap("Continue");
        game->WaitUntilGone<Views::MessageBoxStateUiView>();
    }
}

TEST_F(TroubleTest, PlayersWhoQuitAreWarnedOfAFailedSave)
{
    game->WaitForHome();
    game->AllowReports("No space left");
    game->Files().isFull = true;
    RenamePlayerAndSave("Ann");
    game->Tap("Continue"); // closes the first warning
    game->WaitUntilGone<Views::MessageBoxStateUiView>();

    game->PressBack(); // opens the message that asks whether to quit
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("couldn't be saved"));
    EXPECT_FALSE(Shows("is saved")) << "Usually, the message says that the progress is saved.";
}

// Another version of the game may not have all champions that the player had before.
TEST_F(TroubleTest, UnknownChampionsAndTheirQuestsAreLeftOut)
{
    game->StartTournament();
    const auto armySize = game->Player().Army->Champions.size();
    std::string& id = game->Player().Army->Champions[0]->Id;
    game->Player().Champions.Add("Nobody", Clone(game->Player().Champions.At(id)));
    id = "Nobody";

    // Two quests; one of them needs a battle with the unknown champion
    const auto quest = New<Data::PlayBattleGameTaskData>();
    quest->Id = game->Context().Application.Catalogs.GameTasksCatalog->GetEntryAt(0)->id;
    game->Player().Quests->DailyQuests = {quest, Clone(quest)};
    quest->ChampionCondition = "Nobody";
    Close();

    game.emplace(files);
    game->WaitForBoard();
    EXPECT_EQ(game->Player().Army->Champions.size(), armySize - 1);
    EXPECT_TRUE(game->Player().Champions.Contains("Nobody"))
        << "The champion cannot fight, but its saved details are kept.";
    EXPECT_EQ(game->Player().Quests->DailyQuests.size(), 1u) << "Only the quest for this champion disappears.";
}

TEST_F(TroubleTest, OpponentsFightWithoutAnUnknownChampion)
{
    game->StartTournament();
    // In the first tournament, prepared armies would replace the opponents' own champions.
    game->Context().Application.OnboardingContext.CompletePvpTournament();
    const Data::TournamentData& tournament = *game->Player().CurrentTournament();
    for (const auto& opponent : tournament.Opponents)
        opponent->Battles[0]->Army->Champions[0]->Id = "Nobody";
    const size_t armySize = tournament.CurrentOpponent->Battles[0]->Army->Champions.size();
    Close();

    game.emplace(files);
    game->WaitForBoard();
    EXPECT_EQ(BoardOf(*game).SimulationController()->GetEnemyChampions().size(), armySize - 1)
        << "The opponent's other champions must be on the board.";
    game->StartBattle();
}

TEST_F(TroubleTest, ABrokenScreenNeverTrapsThePlayer)
{
    game->WaitForHome();
    PresentDamagedScreen();
    EXPECT_EQ(game->Machine().CurrentState()->Id(), "HomeState")
        << "From the home screen, the player can open all other screens.";

    // A battle cannot be left, so a message must offer a way out.
    game->StartTournament();
    game->StartBattle();
    PresentDamagedScreen();
    game->Tap("Try again");
    game->WaitUntil([this] { return game->Machine().CurrentState()->Id() == "BattleState"; }, "the battle");
}

TEST_F(TroubleTest, GivingUpABrokenTournamentKeepsTheOthers)
{
    game->StartTournament();
    const std::string previous = game->Player().CurrentTournament()->Id;
    const auto duel = Clone(game->Player().CurrentTournament());
    duel->Id = "a duel during the tournament";
    game->Player().Tournaments.Add(duel); // The duel is now the current tournament.

    StartAgainWithoutOpponents();
    EXPECT_EQ(game->Find<Views::TournamentStateUiView>(), nullptr) << "The broken board must not stay visible.";
    game->Tap("Leave");
    game->WaitForBoard();
    EXPECT_EQ(game->Player().CurrentTournament()->Id, previous) << "Only the duel must end.";

    StartAgainWithoutOpponents();
    EXPECT_EQ(game->Find<Views::TournamentStateUiView>(), nullptr) << "The broken board must not stay visible.";
    game->Tap("Leave");
    game->WaitForHome();
    EXPECT_FALSE(game->Player().IsInTournament());
    game->StartTournament(); // The player can start another tournament.
}

}

}
