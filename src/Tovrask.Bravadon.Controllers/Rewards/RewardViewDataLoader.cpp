#include "Tovrask.Bravadon.Controllers/Rewards/RewardViewDataLoader.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Armies/ArtifactAndSynergyTileHighlighter.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Synergies/SynergyCatalogData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

std::string GetName(const Config::ChampionCatalogEntry& champion)
{
    return Localizer::Instance().GetText(champion.championNameKey);
}

std::vector<Data::ImprovedSynergy> GetImprovedSynergies(const Config::ChampionCatalogEntry& champion,
    const Data::ArmyData& army, const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    std::vector<Data::ImprovedSynergy> improved;
    Logic::SynergyProvider synergies(*catalogs.ChampionsCatalog, *catalogs.SynergiesCatalog);
    for (const auto& [entry, synergy] : synergies.GetChampionSynergies(*champion.specificationConfig, army))
    {
        const auto& look = assetFactory.Load<Config::SynergyViewConfig>(entry->synergyViewConfig);
        improved.push_back({.ViewConfig = &look, .SynergyData = synergy});
    }
    return improved;
}

std::shared_ptr<Data::IRewardViewData> Load(const Data::ChampionBattleReward& reward, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData* army)
{
    auto data = std::make_shared<Data::ChampionRewardViewData>();
    const Data::CharacterRewardData& cards = reward.RewardData;
    data->Champion = MakeChampionCard({
        .CatalogEntry = reward.ChampionCatalogEntry,
        .Level = cards.Level,
        .HasLevelBadge = !cards.IsNewCard,
        .IsUpgradable = cards.CanUpgrade && !cards.IsNewCard,
        .HasNewBadge = cards.IsNewCard,
    });
    data->LocalizedCharacterName = GetName(*reward.ChampionCatalogEntry);
    data->CharacterRewardData = cards;
    data->CurrencyValue = reward.CurrencyRewardAmount;
    if (army)
        data->ImprovedSynergies = GetImprovedSynergies(*reward.ChampionCatalogEntry, *army, catalogs, assetFactory);
    return data;
}

std::shared_ptr<Data::IRewardViewData> Load(const Data::StaminaBattleReward& reward, const Config::Catalogs&,
    AssetBundles::IAssetLoaderFactory&, const Data::ArmyData*)
{
    auto data = std::make_shared<Data::ChampionRewardViewData>();
    data->Champion = MakeChampionCard({
        .CatalogEntry = reward.Champion,
        .Level = reward.ChampionLevel,
        .StaminaData = reward.ChampionStamina,
    });
    data->LocalizedCharacterName = GetName(*reward.Champion);
    data->StaminaRewardAmount = reward.StaminaAmount;
    return data;
}

AssetReference GetSynergyIcon(const Simulation::ArtifactSpecification& artifact,
    const Config::SynergiesCatalog& synergies, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const Config::SynergyCatalogEntry* synergy = FindSynergy(artifact, synergies);
    return synergy ? assetFactory.Load<Config::SynergyViewConfig>(synergy->synergyViewConfig).icon : AssetReference();
}

std::shared_ptr<Data::IRewardViewData> Load(const Data::ArtifactBattleReward& reward, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData*)
{
    const Config::ArtifactsCatalogEntry& artifact = *reward.ArtifactCatalogEntry;
    auto data = std::make_shared<Data::ArtifactRewardViewData>();
    data->ArtifactId = artifact.id;
    data->ViewConfig = &assetFactory.Load<Config::ArtifactViewConfig>(artifact.viewConfig);
    data->ArtifactName = Localizer::Instance().GetText(data->ViewConfig->artifactNameKey);
    data->ArtifactDescription = Logic::GetArtifactRewardDescription(*data->ViewConfig, reward.PotentialTier);
    data->RarityColor = assetFactory.Load<Config::RaritiesViewConfig>(Need(artifact.rarityEntry).viewConfig).cardColor;
    data->SynergyIcon = GetSynergyIcon(artifact.Specification(), *catalogs.SynergiesCatalog, assetFactory);
    data->CurrentArtifactTier = reward.CurrentTier;
    data->PotentialArtifactTier = reward.PotentialTier;
    data->IsArtifactNew = !reward.HasPlayerSeenArtifactBefore;
    data->HasActiveSynergy = reward.HasActiveSynergy;
    return data;
}

}

std::vector<std::shared_ptr<const Data::IRewardViewData>> LoadRewardViewData(
    const std::vector<std::shared_ptr<Data::Reward>>& rewards, const Config::Catalogs& catalogs,
    AssetBundles::IAssetLoaderFactory& assetFactory, const Data::ArmyData* army)
{
    std::vector<std::shared_ptr<const Data::IRewardViewData>> loaded;
    for (const auto& reward : rewards)
    {
        auto data =
            std::visit([&](const auto* kind) { return Load(*kind, catalogs, assetFactory, army); }, reward->Kind());
        data->RewardGuid = reward->RewardGuid;
        data->LocalizedReward = reward->LocalizedRewardType;
        loaded.push_back(std::move(data));
    }
    return loaded;
}

}
