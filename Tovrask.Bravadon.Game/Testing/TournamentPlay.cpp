#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"

#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr double LongFrameSeconds = 0.1; // Nobody watches.

}

void TapTheFoot(PlayedGame& game) { game.test.Press({360, 1210}), game.test.Release({360, 1210}); }

Controllers::TournamentStateController& BoardOf(const PlayedGame& game)
{
    return *As<Controllers::TournamentStateController>(game.Machine().RootState());
}

void GoOn(PlayedGame& game)
{
    const std::string screen = game.Screen();
    const auto* const top = game.Machine().CurrentState();
    const auto isStillThere = [&] { return game.Machine().CurrentState() == top && top->Id() == screen; };
    if (screen == "TournamentState" && !BoardOf(game).Model().BattleStarted)
    {
        FillBoard(game);
        game.TapBattle();
    }
    else if (screen == "BattleRewardState")
    {
        game.WaitUntilAtRest(); // The cards are dealt.
        game.Tap(*game.Find<Views::BattleRewardStateUiView>()->RewardCards().front());
        game.Tap("Choose");
    }
    else if (screen == "MessageBoxState" || screen == "SpecialOfferPopupState" || screen == "RankedModeTutorialState" ||
             screen == "TooltipState")
    {
        game.PressBack();
    }

    // The others go on by themselves, or with a tap at their foot.
    const bool needsTaps =
        !std::set<std::string>{"HomeState", "TournamentState", "BattleState", "BattleRewardState"}.contains(screen);
    for (int frame = 0; isStillThere(); frame++)
    {
        if (frame == 3000)
            throw TimeoutException("Nothing leads on from " + screen + ".");
        if (needsTaps && frame % 4 == 0 && game.IsReady())
            TapTheFoot(game);
        game.Step(LongFrameSeconds);
    }
}

void GoOnUntil(PlayedGame& game, std::string_view screen)
{
    for (int screens = 0; game.Screen() != screen; screens++)
    {
        if (screens == 200)
            throw TimeoutException(std::string(screen) + " does not come.");
        GoOn(game);
    }
}

void FillBoard(PlayedGame& game)
{
    Controllers::ArmyPlacementController& placement = BoardOf(game).ArmyPlacement();
    for (const Data::ChampionPanelData& card : std::vector(placement.ChampionPanel().Champions()))
    {
        const int level = Logic::GetChampionLevelInTournament(game.Player(), card.ChampionId());
        Data::PlacedChampionData champion;
        champion.Id = card.ChampionId();
        if (!BoardOf(game).Model().CanGoToBattle() && level > 0 &&
            BoardOf(game).Model().ChampionPositioner->CanAddChampion(champion))
            placement.Positioner().CreateChampionAtAvailableTile(
                card.ChampionId(), level, Data::ChampionPlacementMode::UseButton);
    }
}

// Whoever loses it is out, and so are all others.
void MakeNextBattleTheLast(PlayedGame& game)
{
    constexpr float LastBreath = 0.001f;
    game.Player().Army->Hero->HealthRatio = LastBreath;
    const Data::TournamentData& tournament = *game.Player().CurrentTournament();
    for (const Ref<Data::TournamentOpponentData>& opponent : tournament.Opponents)
    {
        for (const Ref<Data::BattleData>& battle : opponent->Battles)
            battle->Army->Hero->HealthRatio = opponent->Id == tournament.CurrentOpponent->Id ? LastBreath : 0;
    }
}

void TapThroughRewards(PlayedGame& game)
{
    constexpr int MostTaps = 200;
    for (int taps = 0; taps < MostTaps; taps++)
    {
        game.WaitUntilReady();
        if (!game.Find<Views::ChestStateUiView>() && !game.Find<Views::RewardGridStateUiView>() &&
            !game.Find<Views::NewCardPresentationStateUiView>())
            return;

        TapTheFoot(game);
        for (int frame = 0; frame < 15; frame++)
            game.Step(1.0 / 30);
    }
    throw TimeoutException("The rewards do not end.");
}

}
