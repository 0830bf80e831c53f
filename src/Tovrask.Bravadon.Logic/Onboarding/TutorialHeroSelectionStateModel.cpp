#include "Tovrask.Bravadon.Logic/Onboarding/TutorialHeroSelectionStateModel.h"

#include "Base/Random.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

TutorialHeroSelectionStateModel::TutorialHeroSelectionStateModel(
    const UserContext& user, ApplicationContext& application)
    : player(*user.CurrentPlayer()), application(application)
{
}

void TutorialHeroSelectionStateModel::SetDefaultQualitySettings()
{
    player.Settings->Quality->QualitySettingsType = QualitySettingsType::Medium;
    SetSavedQuality(player);
}

void TutorialHeroSelectionStateModel::InitializeTutorial(const Config::HeroCatalogEntry& selectedHero)
{
    const Config::TutorialConfig& config = application.Configurations.GetTutorialConfiguration(selectedHero.id);
    player.Tutorial->StartingHero = selectedHero.id;
    ObtainHero(player, selectedHero);
    SelectHero(selectedHero);

    for (const Config::ChampionCatalogEntry* champion : config.playerHeroChampions)
        ObtainChampion(player, Need(champion));
    player.NewChampionsQueue.clear(); // The tutorial itself introduces these champions.
    for (const Config::ChampionCatalogEntry* champion : config.unlockChampions)
        UnlockChampion(player, Need(champion).id);

    SetDefaultAvatar();
    CreateTutorialTournament();
}

void TutorialHeroSelectionStateModel::SelectHero(const Config::HeroCatalogEntry& hero)
{
    player.Army->Hero = New<HeroData>(hero.id, GetHeroLevel(player, hero.id));
    SaveArmyToCurrentDeck(player);
}

// Equips a random avatar and a random frame.
void TutorialHeroSelectionStateModel::SetDefaultAvatar()
{
    if (!player.UnlockedAvatars.empty())
        EquipAvatar(player, Random::Pick(player.UnlockedAvatars)->Id);
    if (!player.UnlockedAvatarFrames.empty())
        EquipAvatarFrame(player, Random::Pick(player.UnlockedAvatarFrames)->Id);
}

void TutorialHeroSelectionStateModel::CreateTutorialTournament()
{
    const Config::PrologueConfig& prologue = application.Configurations.PrologueConfig;
    const Config::TournamentCatalogEntry& type = Need(application.Catalogs.TournamentsCatalog->stagesTournament);
    const Config::BattleStageConfig& firstStage = Need(At(prologue.prologStages, 0));

    List<Ref<TournamentOpponentData>> opponents;
    for (const Config::BattleStageConfig* stage : prologue.prologStages)
        opponents.Add(ToTournamentOpponentData(Need(stage)));
    const auto parameters = New<TournamentParametersData>(type.id, Need(firstStage.arena).id);
    parameters->TournamentTitleKey = prologue.tournamentTitleKey;
    parameters->FocusMode = type.useFocusMode;

    TournamentContext& tournaments = application.Tournament;
    tournaments.Handler.CreateAndSetTournament(std::move(opponents), parameters);
    player.CurrentTournament()->StageId = firstStage.id;
    tournaments.Handler.StartTournament(*tournaments.ConfigurationProvider.GetConfig(type.id, /*parameters=*/nullptr));
}

}
