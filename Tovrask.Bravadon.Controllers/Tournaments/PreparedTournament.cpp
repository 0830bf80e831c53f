#include "Tovrask.Bravadon.Controllers/Tournaments/PreparedTournament.h"

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Data;
namespace ReplayStorage = Simulation::ReplayStorage;

namespace
{

constexpr const char* ArenaId = "ForestArena";
constexpr int ArmySize = 10;
constexpr int FirstBattle = 20; // Players win the first ones.

Ref<ArmyData> ToArmyData(const ReplayStorage::Army& army, const Config::HeroesCatalog& heroes)
{
    auto data = New<ArmyData>();
    for (const auto& stored : army.Champions)
    {
        auto champion = New<PlacedChampionData>();
        champion->Id = stored->ChampionId;
        champion->Level = stored->Level;
        champion->Position = New<ChampionPositionData>(stored->BoardPosition.X, stored->BoardPosition.Y);
        data->AddChampion(champion);
    }
    for (const auto& stored : army.Artifacts)
    {
        auto artifact = New<ArtifactData>();
        artifact->Id = stored->ArtifactId;
        artifact->Count = stored->Count;
        data->Artifacts.Add(artifact);
    }
    data->Hero = New<HeroData>();
    data->Hero->Id = army.Hero->HeroId;
    data->Hero->Level = army.Hero->Level;
    data->Hero->HealthRatio = 1;
    data->Hero->MaxHealth =
        static_cast<float>(Need(heroes.GetEntry(army.Hero->HeroId)).Specification().GetMaxHealth(army.Hero->Level));
    return data;
}

Ref<TournamentOpponentData> ToOpponent(const ReplayStorage::Army& army, const Config::HeroesCatalog& heroes)
{
    auto battle = New<BattleData>();
    battle->Army = ToArmyData(army, heroes);

    auto opponent = New<TournamentOpponentData>();
    opponent->User = New<UserData>();
    opponent->User->Name = Localizer::Instance().GetText(heroes.GetEntry(army.Hero->HeroId)->heroNameKey);
    opponent->Battles.Add(battle);
    return opponent;
}

}

Ref<ReplayStorage::Replay> PreparedTournament::MakeArmies(int number) const
{
    const Logic::ApplicationContext& application = context.Application;
    return Simulation::MakeMixedBattle(
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification),
        FirstBattle + number, {.BoardId = ArenaId, .ArmySize = ArmySize});
}

void PreparedTournament::Show()
{
    if (!context.User.CurrentPlayer()->IsTemporary)
        PrepareGuest(*MakeArmies(0)->TeamA);

    PlayerUserData& player = *context.User.CurrentPlayer();
    const auto armies = MakeArmies(player.NumberOfTournamentsPlayed());
    Logic::TournamentContext& tournament = context.Application.Tournament;
    tournament.Handler.CreateAndSetTournament({ToOpponent(*armies->TeamB, *context.Application.Catalogs.HeroesCatalog)},
        New<TournamentParametersData>("singleBattle", ArenaId));
    tournament.Handler.StartTournament(*tournament.ConfigurationProvider.GetCurrentConfig());
    screenMachine.PresentState(NewTournamentState(context));
}

// A copy that has everything and needs no tutorial.
void PreparedTournament::PrepareGuest(const ReplayStorage::Army& army) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const Ref<PlayerUserData> guest = Clone(context.User.CurrentPlayer());
    guest->IsTemporary = true;
    guest->Onboarding->MarkAllStepsAsDone();
    guest->Onboarding->PrologueStage =
        static_cast<int>(context.Application.Configurations.PrologueConfig.prologStages.size());
    guest->Onboarding->DoneOnboardingSteps.Clear();
    for (const auto* step : catalogs.OnboardingStepsCatalog->entries)
        guest->Onboarding->DoneOnboardingSteps.Add(step->id);
    guest->Onboarding->UnlockedArmySize = ArmySize;
    guest->Tournaments.Clear();
    guest->SetNumberOfTournamentsPlayed(0);
    guest->BattlePass = New<BattlePassData>();
    guest->BattlePass->HasPremium = true;
    for (const auto* champion : catalogs.ChampionsCatalog->entries)
    {
        auto level = New<CharacterLevelData>();
        level->Level = (*army.Champions.begin())->Level;
        guest->UnlockedChampionLevels[champion->id] = level;
        Logic::GetChampionData(*guest, champion->id).DetailsCheckedOn = DateTime::UtcNow(); // They are no news.
    }

    guest->Army = ToArmyData(army, *catalogs.HeroesCatalog);
    Logic::SaveArmyToCurrentDeck(*guest);
    context.User.SetCurrentPlayer(guest);
}

}
