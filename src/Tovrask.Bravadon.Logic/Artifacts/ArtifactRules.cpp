#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactEffects.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

ArtifactData* TryGet(const List<Ref<ArtifactData>>& artifacts, std::string_view artifactId)
{
    for (const Ref<ArtifactData>& artifact : artifacts)
        if (artifact->Id == artifactId)
            return artifact.Get();
    return nullptr;
}

void CountClaimedArtifact(PlayerUserData& player, const Config::ArtifactsCatalogEntry& entry)
{
    ArtifactStatisticsData& statistics = GetOrCreate(player.Statistics->ArtifactStatistics[entry.id]);
    const bool isLent = entry.isObtainableWithBattlePass && player.BattlePass && player.BattlePass->HasPremium;
    if (isLent)
    {
        // The premium pass lends the artifact again in each tournament. Only the first time counts.
        if (statistics.ClaimedCount == 0)
            statistics.ClaimedCount = 1;
        return;
    }

    statistics.ClaimedCount++;
    const int tier = entry.Specification().GetArtifactTier(GetArtifactCount(player.Army->Artifacts, entry.id));
    for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
        quest->OnClaimArtifact(tier);
}

void TransformArmy(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    const auto& leagues = player.League->UnlockedLeagues;
    const auto unlocked = catalogs.ArtifactsCatalog->GetAllByUnlockLeagueIds({leagues.begin(), leagues.end()});
    auto& artifacts = player.Army->Artifacts;
    const auto transformed =
        TransformArtifacts(artifacts, unlocked, *catalogs.ArtifactsCatalog, *catalogs.RaritiesCatalog);
    artifacts.Clear();
    player.Army->HeroArtifacts.Clear();
    for (const Ref<ArtifactData>& artifact : transformed)
        AddArtifact(artifacts, artifact->Id, artifact->Count);
    player.Army->AddHeroArtifacts(catalogs);
}

}

int GetArtifactCount(const List<Ref<ArtifactData>>& artifacts, std::string_view artifactId)
{
    const ArtifactData* owned = TryGet(artifacts, artifactId);
    return owned ? owned->Count : 0;
}

void AddArtifact(List<Ref<ArtifactData>>& artifacts, const std::string& artifactId, int count)
{
    ArtifactData* owned = TryGet(artifacts, artifactId);
    if (!owned)
    {
        artifacts.Add(New<ArtifactData>(artifactId, 0));
        owned = artifacts.back().Get();
    }
    owned->Count += count;
}

void RemoveArtifactCount(List<Ref<ArtifactData>>& artifacts, std::string_view artifactId, int count)
{
    ArtifactData* owned = TryGet(artifacts, artifactId);
    if (!owned)
        return;

    owned->Count -= count;
    if (owned->Count < 1)
        artifacts.RemoveIf([=](const Ref<ArtifactData>& artifact) { return artifact.Get() == owned; });
}

void AddAndShowArtifact(PlayerUserData& player, const Config::Catalogs& catalogs, const std::string& artifactId,
    std::optional<Host::Vector2> startPosition)
{
    const Config::ArtifactsCatalogEntry& entry = Need(catalogs.ArtifactsCatalog->GetEntry(artifactId));
    AddArtifact(player.Army->Artifacts, artifactId, 1);
    CountClaimedArtifact(player, entry);

    const auto reward = std::make_shared<HubArtifactReward>();
    reward->ArtifactId = artifactId;
    reward->Amount = 1;
    reward->StartPosition = startPosition;
    EnqueueHubReward(player, reward); // The next hub screen shows how the artifact flies in.

    // This kind of artifact replaces the player's other artifacts at once.
    if (dynamic_cast<const Config::ArtifactsTransformArtifactConfig*>(entry.effectConfig))
        TransformArmy(player, catalogs);
}

}
