#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"

#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentParametersCreator.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr double LongFrameSeconds = 0.1; // Nobody watches.

}

Data::TournamentData& PlayedTournamentTest::Tournament() const { return *Player().CurrentTournament(); }

Controllers::TournamentStateController& PlayedTournamentTest::Board() const
{
    return *As<Controllers::TournamentStateController>(game->Scene().ScreenMachine().RootState());
}

std::string PlayedTournamentTest::Screen()
{
    const auto top = [&] { return game->Scene().ScreenMachine().CurrentState(); };
    game->WaitUntil([&] { return game->IsReady() && top() && top()->Id() != "StartupState"; }, "a screen");
    return top()->Id();
}

Ref<Data::TournamentParametersData> PlayedTournamentTest::NewParameters(const std::string& tournamentTypeId)
{
    Screen();
    return Logic::CreateTournamentParameters(
        {.TournamentTypeId = tournamentTypeId}, Player(), Context().Application.Catalogs);
}

PlayedTournamentTest::Opponents PlayedTournamentTest::NewOpponents(int count) const
{
    Opponents opponents;
    for (int number = 1; number <= count; number++)
    {
        const auto opponent = New<Data::TournamentOpponentData>();
        opponent->Id = std::to_string(number);
        opponent->User = New<Data::UserData>();
        opponent->User->Name = "Rival " + opponent->Id;
        opponent->Battles = {New<Data::BattleData>()};
        opponent->Battles[0]->Army = Clone(Player().Army);
        opponent->Battles[0]->Army->Champions.RemoveAt(0); // Else it might end in a draw.
        opponents.Add(opponent);
    }
    return opponents;
}

void PlayedTournamentTest::Start(Ref<Data::TournamentParametersData> parameters, Opponents opponents)
{
    Controllers::TournamentStarter(game->Scene().ScreenMachine(), Context())
        .StartTournament(std::move(parameters), std::move(opponents));
    game->WaitFor<Views::TournamentStateUiView>();
}

void PlayedTournamentTest::Kill() { StartAgain(game->Files()); }

void PlayedTournamentTest::StartAgain(Host::Testing::MemoryFiles files)
{
    game.reset();
    game.emplace(files);
}

void PlayedTournamentTest::GoOn()
{
    const std::string screen = Screen();
    const auto* const top = game->Scene().ScreenMachine().CurrentState();
    const auto isStillThere = [&]
    { return game->Scene().ScreenMachine().CurrentState() == top && top->Id() == screen; };
    if (screen == "TournamentState" && !Board().Model().BattleStarted)
    {
        FillBoard();
        game->Tap("Battle");
    }
    else if (screen == "BattleRewardState")
    {
        game->WaitUntilAtRest(); // The cards are dealt.
        game->Tap(*game->Find<Views::BattleRewardStateUiView>()->RewardCards().front());
        game->Tap("Choose");
    }
    else if (screen == "MessageBoxState" || screen == "SpecialOfferPopupState" || screen == "RankedModeTutorialState")
    {
        game->PressBack();
    }

    // The others go on by themselves, or with a tap at their foot.
    const bool needsTaps =
        !std::set<std::string>{"TournamentState", "BattleState", "BattleRewardState"}.contains(screen);
    for (int frame = 0; isStillThere(); frame++)
    {
        if (frame == 3000)
            throw TimeoutException("Nothing leads on from " + screen + ".");
        if (needsTaps && frame % 4 == 0 && game->IsReady())
            game->test.Press({360, 1210}), game->test.Release({360, 1210});
        game->Step(LongFrameSeconds);
    }
}

void PlayedTournamentTest::GoOnUntil(std::string_view screen)
{
    for (int screens = 0; Screen() != screen; screens++)
    {
        if (screens == 200)
            throw TimeoutException(std::string(screen) + " does not come.");
        GoOn();
    }
}

void PlayedTournamentTest::FillBoard()
{
    Controllers::ArmyPlacementController& placement = Board().ArmyPlacement();
    for (const Data::ChampionPanelData& card : std::vector(placement.ChampionPanel().Champions()))
    {
        const int level = Logic::GetChampionLevelInTournament(Player(), card.ChampionId());
        Data::PlacedChampionData champion;
        champion.Id = card.ChampionId();
        if (!Board().Model().CanGoToBattle() && level > 0 &&
            Board().Model().ChampionPositioner->CanAddChampion(champion))
            placement.Positioner().CreateChampionAtAvailableTile(
                card.ChampionId(), level, Data::ChampionPlacementMode::UseButton);
    }
}

// Whoever loses it is out, and so are all others.
void PlayedTournamentTest::MakeNextBattleTheLast()
{
    constexpr float LastBreath = 0.001f;
    Player().Army->Hero->HealthRatio = LastBreath;
    for (const Ref<Data::TournamentOpponentData>& opponent : Tournament().Opponents)
    {
        for (const Ref<Data::BattleData>& battle : opponent->Battles)
            battle->Army->Hero->HealthRatio = opponent->Id == Tournament().CurrentOpponent->Id ? LastBreath : 0;
    }
}

}
