#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"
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

class TroubleTest : public testing::Test
{
protected:
    void Close()
    {
        files = game->Close();
        game.reset();
    }

    bool Shows(std::string_view words) const
    {
        return std::ranges::any_of(game->FindAll<Host::TextComponent>(),
            [&](const Host::TextComponent* text) { return text->Text().find(words) != std::string::npos; });
    }

    Host::Testing::MemoryFiles files; // the saved files while the game is closed
    std::optional<PlayedGame> game{std::in_place};
};

TEST_F(TroubleTest, ThePlayerGetsInWithTheCopyOrIsToldOfTheLoss)
{
    const auto changeALetter = [](std::string& text) { text[40] = text[40] == 'A' ? 'B' : 'A'; };
    game->WaitForHome();
    game->Player().User->Name = "Ann";
    Close();

    changeALetter(files.files.at(Save));
    game.emplace(files);
    game->WaitForHome();
    EXPECT_EQ(game->Player().User->Name, "Ann");
    Close();

    changeALetter(files.files.at(Save));
    changeALetter(files.files.at(Copy));
    game.emplace(files);
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("could not be read"));
    game->Tap("Continue");
    game->WaitUntilGone<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(game->Files().Exists(Save + ".damaged2")) << "The damaged file of the first time is kept, too.";
}

TEST_F(TroubleTest, TheSaveOfANewerVersionIsLeftAsItIs)
{
    game->WaitForHome();
    game->Player().LastAppVersion = "99.0.0";
    Close();

    const std::string saved = files.Read(Save);
    game.emplace(files);
    game->AllowReports("Downgrading");
    game->WaitUntil([this] { return Shows("Update Bravadon"); });
    EXPECT_FALSE(Shows("Exception"));
    Close();
    EXPECT_EQ(files.Read(Save), saved);
    EXPECT_EQ(files.Read(Copy), saved);
}

TEST_F(TroubleTest, WhoPlayedTheFirstVersionGoesOnWithTheTournament)
{
    game->StartTournament();
    const Ref<Storage::PlayerUserDocument> old = Logic::ToPlayerUserDocument(game->Player());
    const std::string tournament = game->Player().CurrentTournament()->Id;
    Close();

    // The first version stored these values in other fields, and did not encode its saves.
    old->LastAppVersion.clear();
    old->CurrentTournament = old->Tournaments[0];
    old->Tournaments = nullptr;
    old->ArmyDecksRepository = nullptr;
    old->Onboarding = nullptr;
    old->TutorialStep = 5;
    for (const auto& champion : old->Army->Champions)
    {
        champion->X = champion->Position->X;
        champion->Y = champion->Position->Y;
    }
    const Map<std::string, std::string> save{{"PlayerUserDocument.player1", WriteJson(old, Storage::LocalDocuments)}};
    files = {};
    files.files[Save] = WriteJson(save);

    game.emplace(files, PlayOptions{.playsPrologue = true});
    game->StartBattle();
    EXPECT_EQ(game->Player().CurrentTournament()->Id, tournament);
}

TEST_F(TroubleTest, OnlyABrokenTournamentOrEventOfTheSaveEnds)
{
    game->StartTournament();
    game->Player().User->Name = "Ann";
    const std::string lent = game->Player().CurrentTournament()->Id;
    auto& decks = game->Player().ArmyDecksRepository->ArmyDecks;
    decks[lent] = Clone(decks.At("main"));
    Logic::SwitchToArmyDeck(game->Player(), lent);
    const Ref<Storage::PlayerUserDocument> broken = Logic::ToPlayerUserDocument(game->Player());
    Close();

    broken->Army->Champions.Add(nullptr);
    broken->DailyDeals.Add(nullptr);
    broken->SelectedSpeedupFactor = static_cast<Data::SpeedupOptionData>(3);
    broken->Tournaments[0]->Parameters = nullptr;
    const auto brokenEvent = New<Storage::EventDocument>();
    brokenEvent->Guid = "broken";
    broken->Events->Events.Add(brokenEvent);
    const Map<std::string, std::string> save{
        {"PlayerUserDocument.player1", WriteJson(broken, Storage::LocalDocuments)}};
    files = {};
    files.files[Save] = WriteJson(save);

    game.emplace(files);
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("Everything else is still there"));
    game->Tap("Play on");
    game->WaitForHome();
    EXPECT_EQ(game->Player().User->Name, "Ann");
    EXPECT_EQ(game->Player().ArmyDecksRepository->SelectedId, "main");
    game->StartTournament();
}

TEST_F(TroubleTest, AFullDiskIsToldOnceEachTimeAndNeverCalledASave)
{
    game->WaitForHome();
    game->AllowReports("No space left");
    const std::tuple<const char*, bool, bool> saves[] = {
        // The names change, because a full disk loses nothing if nothing has changed since the last save.
        {"Ann", true, true},
        {"Ann", true, false},
        {"Bob", false, false},
        {"Cid", true, true},
    };
    for (const auto& [name, isFull, isTold] : saves)
    {
        game->Player().User->Name = name;
        game->Files().isFull = isFull;
        game->test.platform.events.SetFocus(true);
        game->test.platform.events.SetFocus(false);
        game->WaitUntilAtRest();
        if (isTold)
            game->Tap("Play on");
        game->WaitUntilGone<Views::MessageBoxStateUiView>();
    }

    game->PressBack();
    game->WaitFor<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(Shows("could not be saved"));
    EXPECT_FALSE(Shows("is saved"));
}

TEST_F(TroubleTest, ATournamentGoesOnWithoutAChampionThatTheGameHasNoLonger)
{
    game->StartTournament();
    std::string& id = game->Player().Army->Champions[0]->Id;
    game->Player().Champions.Add("Nobody", Clone(game->Player().Champions.At(id)));
    id = "Nobody";
    const auto quest = New<Data::PlayBattleGameTaskData>();
    quest->Id = game->Context().Application.Catalogs.GameTasksCatalog->GetEntryAt(0)->id;
    game->Player().Quests->DailyQuests = {quest, Clone(quest)};
    quest->ChampionCondition = "Nobody";
    Close();

    game.emplace(files);
    game->WaitForBoard();
    EXPECT_EQ(game->Player().Army->Champions.size(), 3);
    EXPECT_TRUE(game->Player().Champions.Contains("Nobody"));
    EXPECT_EQ(game->Player().Quests->DailyQuests.size(), 1u);
}

TEST_F(TroubleTest, OpponentsFightWithoutSuchAChampion)
{
    game->StartTournament();
    for (const auto& opponent : game->Player().CurrentTournament()->Opponents)
        opponent->Battles[0]->Army->Champions[0]->Id = "Nobody";
    Close();

    game.emplace(files);
    game->StartBattle();
}

TEST_F(TroubleTest, WhoeverCannotGoOnIsOfferedAWayOut)
{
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
    const auto presentDamaged = [this]
    {
        game->Machine().PresentState(std::make_shared<DamagedScreen>(game->Context()));
        game->WaitUntilAtRest();
        EXPECT_EQ(game->TakeReports("a damaged file"), 1);
    };
    game->WaitForHome();
    presentDamaged();
    EXPECT_EQ(game->Machine().CurrentState()->Id(), "HomeState")
        << "From the home screen, the player can open all other screens.";

    game->StartTournament();
    game->StartBattle();
    presentDamaged();
    game->Tap("Try again");
    game->WaitUntil([this] { return game->Machine().CurrentState()->Id() == "BattleState"; }, "the battle");
}

TEST_F(TroubleTest, ATournamentThatCannotBeShownCanBeGivenUpAndTheOneBelowGoesOn)
{
    const auto giveUp = [this]
    {
        game->Player().CurrentTournament()->Opponents.Clear();
        Close();

        game.emplace(files);
        game->AllowReports("");
        game->WaitFor<Views::MessageBoxStateUiView>();
        EXPECT_EQ(game->Find<Views::TournamentStateUiView>(), nullptr);
        game->Tap("Give up");
    };
    game->StartTournament();
    const std::string below = game->Player().CurrentTournament()->Id;
    const auto played = Clone(game->Player().CurrentTournament());
    played->Id = "a duel in between";
    game->Player().Tournaments.Add(played);
    giveUp();
    game->WaitForBoard();
    EXPECT_EQ(game->Player().CurrentTournament()->Id, below);

    giveUp();
    game->WaitForHome();
    EXPECT_FALSE(game->Player().IsInTournament());
    game->StartTournament();
}

}

}
