#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"

#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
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

void TapTheFoot(PlayedGame& game) { game.test.Press({360, 1210}), game.test.Release({360, 1210}); }

Controllers::TournamentStateController& BoardOf(const PlayedGame& game)
{
    return *As<Controllers::TournamentStateController>(game.Machine().RootState());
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

void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor)
{
    for (const auto& opponent : opponents)
        for (const auto& battle : opponent->Battles)
            for (const auto& champion : battle->Army->Champions)
                champion->StatisticAdjustments->Attack = champion->StatisticAdjustments->Health = factor;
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
