#include "Tovrask.Bravadon.Controllers/Battles/BattleOverStateController.h"

#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

BattleOverStateController::BattleOverStateController(BattleOverStateArgs args, Controllers::Context& context)
    : StateController(context, "BattleOverState", ScreenType::Opaque),
      simulationController(std::move(args.SimulationController)),
      model(context.Application, context.User.CurrentPlayer(),
          {
              .Player = std::move(args.Player),
              .Enemy = std::move(args.Enemy),
              .BattleOverData = std::move(args.BattleOverData),
              .BattleStartTime = args.BattleStartTime,
              .IsReplay = args.IsReplay,
          })
{
}

void BattleOverStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnAdvanceButtonClicked(), &BattleOverStateController::OnAdvanceButtonClicked);
    Listen(UiView().OnBattleResultTimelineFinished, &BattleOverStateController::ShowBattleDetails);
    Listen(UiView().OnMoreStatsButtonClicked(), [this] { PushState(NewDetailedDamageState(Context(), false)); });
    constexpr float MusicDelaySeconds = 4; // The result sounds first.
    Context().MusicController.Play(model.TournamentConfig().ViewConfig().battleOverMusicData,
        MusicPlayMode::OverrideIfDifferentOrContinueExisting, MusicDelaySeconds);

    const auto heroOf = [](const Data::TournamentPlayerData& player)
    { return player.Army->Hero ? player.Army->Hero->Id : std::string(); };
    Need(simulationController->ViewSystemData().ArenaView).MoodWorldView().SetBattleMood(false);
    UiView().SetHeroes(heroOf(model.Player), heroOf(model.Enemy));
    SetPlayers();
    UiView().ShowBattleResult(model.BattleResult());
    Spawn(FinishRound());
}

// Nobody leaves before it is done.
Task<> BattleOverStateController::FinishRound()
{
    const ScreenStack::LockHandle lock = Machine().TouchLocker.Lock();
    co_await model.FinishTournamentRoundAsync();
}

void BattleOverStateController::SetPlayers()
{
    const Config::TournamentCatalogEntry& tournament = model.TournamentConfig().CatalogEntry;
    const auto viewDataOf = [&](const Data::TournamentPlayerData& player, bool showHealth)
    {
        Data::TournamentPlayerViewData data = GetTournamentPlayerViewData(
            player, model.TryGetNameWithFlag(*player.User), tournament, Context().Application.Catalogs, AssetFactory());
        data.ShowHealth = showHealth;
        return data;
    };
    UiView().SetPlayers(viewDataOf(model.Player, tournament.showPlayerHealth),
        viewDataOf(model.Enemy, tournament.showEnemyHealth), model.BattleResult());
}

void BattleOverStateController::OnBackButtonPressed()
{
    if (!Machine().TouchLocker.IsLocked())
        OnAdvanceButtonClicked();
}

// The first press shows everything at once, the next one leaves.
void BattleOverStateController::OnAdvanceButtonClicked()
{
    if (model.ActivatedBattleDetails)
        return AdvanceToNextState();

    UiView().SkipBattleResult();
    ShowBattleDetails();
}

void BattleOverStateController::ShowBattleDetails()
{
    if (std::exchange(model.ActivatedBattleDetails, true))
        return;

    const Data::RoundDamageData& damage = model.BattleOverData.BattleDamage;
    Data::BattleOverViewData data;
    data.BattleResult = model.BattleResult();
    data.RoundNumber = model.BattleNumber;
    data.RoundDamage = damage.FinalDamage;
    data.ChampionsDamage = model.GetTotalChampionsDamage();
    data.HeroDamage = damage.HeroDamage;
    data.RoundMultiplier = damage.RoundDamageMultiplier;
    data.ShowDamageDone = model.TournamentConfig().ShowDamage(model.BattleOverData.PlayerWon);
    data.BriefStatisticsText = model.BriefStatisticsText();
    data.ShowMoreStatsButton = model.ShowMoreStatsButton();
    UiView().ShowDamageDetails(data);
}

void BattleOverStateController::AdvanceToNextState()
{
    if (std::exchange(model.AdvancedToNextState, true))
        return;

    switch (model.GetNextState())
    {
    case Logic::BattleOverNextState::FinishTournament:
        return TournamentFinisher(Machine(), Context()).FinishCurrentTournament();
    case Logic::BattleOverNextState::TournamentRewards:
        return LeaveRound(Context(), Machine());
    case Logic::BattleOverNextState::Leaderboard:
    case Logic::BattleOverNextState::Tournament:
        return ContinueTournament(Context(), Machine());
    }
}

State NewBattleOverState(Context& context, BattleOverStateArgs args)
{
    return std::make_shared<BattleOverStateController>(std::move(args), context);
}

}
