#include "Tovrask.Bravadon.Logic/GuildFortress/GuildDefenseStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Armies/ChampionPositioner.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsRaidsHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifiersModel.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

GuildDefenseStateModel::GuildDefenseStateModel(
    const UserContext& user, ApplicationContext& application, Ref<Data::ArmyData> army, bool isOwn)
    : ArmyData(std::move(army)),
      tournament(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      modifiers(std::make_unique<TournamentModifiersModel>(
          user.CurrentPlayer(), tournament->GetTournamentModifiers(), application.Catalogs)),
      HubModel(std::make_unique<Logic::HubModel>(
          application, user.CurrentPlayer(), ArmyData, HubModelParams{.HideUpgradableShine = !isOwn})),
      ArmySizeLimitModel(std::make_unique<Logic::ArmySizeLimitModel>(
          user, application.Configurations, application.Catalogs, ArmyData, *modifiers, !isOwn)),
      ChampionPositioner(ChampionPositionerFactory::GetChampionPositioner(ArmyData, *ArmySizeLimitModel, {})),
      user(user),
      application(application)
{
}

GuildDefenseStateModel::~GuildDefenseStateModel() = default;

bool GuildDefenseStateModel::HideHeroLevels() const { return tournament->CatalogEntry.hideHeroLevels; }

const Simulation::GameModeSpecification& GuildDefenseStateModel::GameMode() const
{
    return application.Configurations.GetTunedGameMode(tournament->GameModeSystemSpecificationConfig());
}

GuildDefenseSetupStateModel::GuildDefenseSetupStateModel(const UserContext& user, ApplicationContext& application)
    : GuildDefenseStateModel(user, application, GetFortressDefense(*user.CurrentPlayer()), /*isOwn=*/true)
{
    // The army keeps only the artifacts that the player has chosen. The hero's own artifacts take no slot, and they
    // change with the hero.
    ArmyData->ClearHeroArtifacts();
}

void GuildDefenseSetupStateModel::UpdateArmyArtifacts(List<Ref<Data::ArtifactData>> selectedArtifacts)
{
    ArmyData->Artifacts = std::move(selectedArtifacts);
}

void GuildDefenseSetupStateModel::SetSelectedHero(const std::string& selectedHeroId)
{
    ArmyData->Hero = New<Data::HeroData>(selectedHeroId, GetHeroLevel(*user.CurrentPlayer(), selectedHeroId));
}

bool GuildDefenseSetupStateModel::IsComplete() const
{
    return ArmySizeLimitModel->GetArmySizeLimit() == std::ssize(ArmyData->Champions);
}

GuildDefenseInspectStateModel::GuildDefenseInspectStateModel(const UserContext& user, ApplicationContext& application,
    Ref<GuildFortressDefense> defense, const Simulation::BoardSpecification& board)
    : GuildDefenseStateModel(
          user, application, ToDefenseArmy(defense->ArmyFormation, board, application.Catalogs), /*isOwn=*/false),
      DefenseData(std::move(defense))
{
}

bool GuildDefenseInspectStateModel::CanInspect(const GuildFortressDefense& defense, const Config::Catalogs& catalogs)
{
    const Ref<ArmySchema>& army = defense.ArmyFormation;
    return army && army->Hero && catalogs.HeroesCatalog->GetEntry(army->Hero->Id);
}

Ref<Data::ArmyData> ToDefenseArmy(
    Ref<ArmySchema> formation, const Simulation::BoardSpecification& board, const Config::Catalogs& catalogs)
{
    const auto isInHalf = [&](const ChampionSchema& champion)
    {
        return champion.PositionX && *champion.PositionX >= 0 && *champion.PositionX < board.Width &&
               champion.PositionY && *champion.PositionY >= 0 && *champion.PositionY < board.Height / 2;
    };
    formation = Clone(formation);
    formation->Champions.RemoveIf([&](const Ref<ChampionSchema>& champion)
        { return !champion || !isInHalf(*champion) || !catalogs.ChampionsCatalog->GetEntry(champion->Id); });
    formation->Artifacts.RemoveIf([&](const Ref<ArtifactSchema>& artifact)
        { return !artifact || !catalogs.ArtifactsCatalog->GetEntry(artifact->Id); });

    const Ref<Data::ArmyData> army = FromSchema<Data::ArmyData>(formation.Get());
    KeepOneChampionOnEachTile(*army);
    return army;
}

DefenseArtifactSlots GetDefenseArtifactSlots(const GuildsBlacksmithHandler& smithy, const GuildsRaidsHandler& raids)
{
    DefenseArtifactSlots slots;
    for (const auto& slot : Need(smithy.BlacksmithCachedConfig).WeeklyArtifactSlots)
    {
        if (slot->WeeklySplit <= Need(raids.RaidsCachedConfig).RaidWeekIndex)
            ++slots.Open;
        else
            slots.LockedUntil.push_back(slot->WeeklySplit);
    }
    return slots;
}

}
