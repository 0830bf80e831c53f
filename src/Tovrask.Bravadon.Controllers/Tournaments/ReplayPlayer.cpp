#include "Tovrask.Bravadon.Controllers/Tournaments/ReplayPlayer.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Battles/ReplaySaver.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/Guest.h"
#include "Tovrask.Bravadon.Logic/Tournaments/ReplayTournament.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void ReplayPlayer::StartReplay(const std::string& replayPath) { StartReplay(Logic::ReplaySaver::Load(replayPath)); }

void ReplayPlayer::StartReplay(const Ref<Simulation::ReplayStorage::Replay>& replay)
{
    Logic::CheckReplay(context.Application, replay);
    // The guest replaces the player, so that the replay does not change the player's progress.
    context.User.InviteGuest(
        Logic::MakeGuest(*context.User.CurrentPlayer(), Logic::ToArmyData(*replay->TeamA), context.Application));
    Logic::StartReplayTournament(context.Application, *context.User.CurrentPlayer(), replay);
    screenMachine.PresentState(NewTournamentState(context));
}

}
