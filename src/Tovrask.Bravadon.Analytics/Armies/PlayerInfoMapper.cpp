#include "Tovrask.Bravadon.Analytics/Armies/PlayerInfoMapper.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

Ref<Schema::HeroStatistics> GetHeroStatistics(const Data::HeroData& hero)
{
    const auto statistics = New<Schema::HeroStatistics>();
    statistics->Level = hero.Level;
    statistics->Health = hero.Health();
    statistics->HealthPercentage = hero.HealthPercentage();
    return statistics;
}

List<Ref<Schema::Artifact>> GetArtifacts(const Data::ArmyData& army, const Config::ArtifactsCatalog& catalog)
{
    auto artifacts = List<Ref<Schema::Artifact>>::New();
    for (const Ref<Data::ArtifactData>& owned : army.Artifacts)
    {
        const auto artifact = New<Schema::Artifact>();
        artifact->Id = owned->Id;
        artifact->Level = Need(catalog.GetEntry(owned->Id)).Specification().GetArtifactTier(owned->Count);
        artifacts.Add(artifact);
    }
    return artifacts;
}

List<Ref<Schema::PlacedChampion>> GetChampions(const Data::ArmyData& army)
{
    auto champions = List<Ref<Schema::PlacedChampion>>::New();
    for (const Ref<Data::PlacedChampionData>& placed : army.Champions)
    {
        const auto champion = New<Schema::PlacedChampion>();
        champion->Id = placed->Id;
        champion->Level = placed->Level;
        champion->X = placed->Position->X;
        champion->Y = placed->Position->Y;
        champions.Add(champion);
    }
    return champions;
}

List<Ref<Schema::Synergy>> GetSynergies(const Data::ArmyData& army)
{
    auto synergies = List<Ref<Schema::Synergy>>::New();
    for (const Simulation::SynergyData& active : army.Synergies.List)
    {
        const auto synergy = New<Schema::Synergy>();
        synergy->Id = active.Id;
        synergy->Level = active.Tier + 1; // Tiers begin at 0, levels at 1.
        synergies.Add(synergy);
    }
    return synergies;
}

void SetArmy(Schema::PlayerInfo& info, const Data::ArmyData& army, const Config::ArtifactsCatalog& catalog)
{
    info.Artifacts = GetArtifacts(army, catalog);
    info.Champions = GetChampions(army);
    info.Synergies = GetSynergies(army);
    if (army.Hero)
        info.Hero = GetHeroStatistics(*army.Hero);
}

}

Ref<Schema::PlayerInfo> GetPlayerInfo(
    int powerLevel, const Data::ArmyData& army, const Config::ArtifactsCatalog& artifacts, int selectedSlotIndex)
{
    const auto info = New<Schema::PlayerInfo>();
    info->PowerLevel = powerLevel;
    info->FormationSlot = selectedSlotIndex + 1;
    SetArmy(*info, army, artifacts);
    return info;
}

void SetBaseOpponentInfoData(Schema::OpponentInfo& opponent, int powerLevel, const Data::TournamentPlayerData& player,
    const Config::ArtifactsCatalog& artifacts)
{
    opponent.PowerLevel = powerLevel;
    opponent.Id = player.Id;
    if (player.User)
        opponent.Name = player.User->Name;
    if (!player.Army)
        return;

    SetArmy(opponent, *player.Army, artifacts);
    if (opponent.Hero)
        opponent.Hero->Id = player.Army->Hero->Id; // The backend expects this id only for opponents.
}

Ref<Schema::OpponentInfo> GetOpponentInfo(
    int powerLevel, const Data::TournamentPlayerData& player, const Config::ArtifactsCatalog& artifacts)
{
    const auto opponent = New<Schema::OpponentInfo>();
    SetBaseOpponentInfoData(*opponent, powerLevel, player, artifacts);
    return opponent;
}

Ref<Schema::GuildOpponentInfo> GetGuildOpponentInfo(int powerLevel, const Data::TournamentPlayerData& player,
    const std::string& guildId, const Config::ArtifactsCatalog& artifacts)
{
    const auto opponent = New<Schema::GuildOpponentInfo>();
    SetBaseOpponentInfoData(*opponent, powerLevel, player, artifacts);
    opponent->GuildId = guildId;
    return opponent;
}

}
