#include "Tovrask.Bravadon.Analytics/Armies/BoostTooltips.h"
#include "Tovrask.Bravadon.Analytics/Battles/BattleStatistics.h"
#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/RoundTracker.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentFacts.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleOverStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/DetailedDamageStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Rewards/BattleRewardStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardStateModel.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// ---- The battle ----

class BattleScreenTracker : public ScreenTracker<Controllers::BattleStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        if (StateController().Model().IsReplay)
            return; // The result of a replay does not count.

        Analytics().BattleStatistics = statistics;
        Controllers::ISimulationEvents& battle = Battle().Events();
        Observe(battle.OnDamage, &BattleScreenTracker::HandleDamage);
        Observe(battle.OnDamageBlocked, &BattleScreenTracker::HandleDamageBlocked);
        Observe(battle.OnAbilityActivated, [this](const Simulation::AbilityActivatedEventComponent& ability)
            { StatisticsOf(Need(ability.Instigator)).AbilityTriggered++; });
        Observe(battle.OnManaGain, [this](const Simulation::ManaGainEventComponent& gain)
            { StatisticsOf(Need(gain.Target)).Mana += gain.Gain().AsFloatUnsafe(); });
        Observe(battle.OnChampionDied,
            [this](const Simulation::ChampionComponent& champion) { ArmyOf(champion).CountDeath(champion); });
        Observe(battle.OnBattleEnded, &BattleScreenTracker::HandleBattleEnded);
        Observe(UiView().SpeedUpPanelUiView().OnSpeedUpButtonPressed, &BattleScreenTracker::HandleSpeedUpButtonPressed);
        Observe(UiView().ArtifactPanelUiView().OnIconClicked, [this](const std::string& id)
            { AddArtifactTooltipEvent(Context(), GetTooltip(id, UiView().ArtifactPanelUiView())); });
        Observe(UiView().SynergyPanelUiView().OnIconClicked, [this](const std::string& id)
            { AddSynergyTooltipEvent(Context(), GetTooltip(id, UiView().SynergyPanelUiView())); });
    }

    BoostTooltip GetTooltip(const std::string& id, const Views::BattleIconListUiView& panel) const
    {
        return {
            .Id = id,
            .Screen = "battle",
            .IsPlayerSource = true,
            .PositionInPanel = panel.GetPositionInPanel(id),
            .Amount = panel.GetNumberOfUiViews(),
            .Army = Need(Player().Army),
        };
    }

    void HandleDamage(const Simulation::ChampionDamageEventComponent& damage)
    {
        const float amount = damage.Amount.AsFloatUnsafe();
        if (const auto* champion = Simulation::TryAs<Simulation::ChampionComponent>(damage.Instigator))
        {
            Schema::ChampionBattleStatistics& dealt = StatisticsOf(*champion);
            if (champion->HasActiveAbilityRunning())
                dealt.AbilityDamageDealt += amount;
            else
                dealt.DamageDealt += amount;
        }
        StatisticsOf(Need(damage.Target)).DamageReceived += amount;
    }

    void HandleDamageBlocked(const Simulation::DamageBlockedEventComponent& block)
    {
        const auto* champion = Simulation::TryAs<Simulation::ChampionComponent>(block.Instigator);
        Schema::ChampionBattleStatistics& blocked = StatisticsOf(Need(block.Champion));
        if (champion && champion->HasActiveAbilityRunning())
            blocked.AbilityDamageBlocked += block.Amount.AsFloatUnsafe();
        else
            blocked.DamageBlocked += block.Amount.AsFloatUnsafe();
    }

    void HandleBattleEnded()
    {
        const Controllers::ViewSystemData& teams = Battle().ViewSystemData();
        statistics->Player.SetArmyStatus(Need(teams.PlayerTeam()));
        statistics->Opponent.SetArmyStatus(Need(teams.EnemyTeam()));
    }

    void HandleSpeedUpButtonPressed()
    {
        const bool isAvailable = StateController().Model().IsSpeedupAvailable();
        std::optional<std::string> selectedFactor;
        if (isAvailable)
            selectedFactor = NameOfValue(Player().SelectedSpeedupFactor);
        Post("speed-battle", "button-click",
            {.p1 = isAvailable ? "available" : "not-available",
                .p2 = selectedFactor,
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = GetCurrentBattleText(Context())});
    }

    Controllers::SimulationController& Battle() const { return *StateController().SimulationController(); }

    ArmyBattleStatistics& ArmyOf(const Simulation::ChampionComponent& champion) const
    {
        return Battle().IsPlayerTeam(champion.Team) ? statistics->Player : statistics->Opponent;
    }

    Schema::ChampionBattleStatistics& StatisticsOf(const Simulation::ChampionComponent& champion) const
    {
        return ArmyOf(champion).GetOrCreateChampionStatistics(champion);
    }

    const std::shared_ptr<BattleStatistics> statistics = std::make_shared<BattleStatistics>();
};

// ---- The result of a battle ----

class BattleOverScreenTracker : public ScreenTracker<Controllers::BattleOverStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        if (StateController().Model().IsReplay)
            return; // The result of a replay does not count.

        const Logic::DailyChestModel* const chest = StateController().DailyChest();
        if (chest && chest->CollectedPointsInLastRound >= 1)
            Post("gc", "round-stars",
                {.p1 = "stars", .p3 = chest->CollectedPointsInLastRound, .p4 = chest->CollectedPoints()});
        Observe(StateController().Model().OnTournamentRoundFinished, &BattleOverScreenTracker::HandleRoundFinished);
        Observe(StateController().Model().OnFriendRequestSent, &BattleOverScreenTracker::HandleFriendRequestSent);
    }

    void HandleRoundFinished(const Data::TournamentFinishData& finish)
    {
        if (Analytics().BattleStatistics) // null if no battle was tracked yet
        {
            const auto& stamina = GetCurrentTournament(Context()).ChampionsStamina;
            for (const auto& champion : Analytics().BattleStatistics->Player.Record->ChampionRoundStats)
            {
                if (const auto* left = stamina.TryGet(champion->Id))
                    champion->Stamina = (*left)->Current;
            }
        }
        AddFinishRoundEvent(Analytics(), finish);
    }

    void HandleFriendRequestSent(const Data::TournamentPlayerData& opponent)
    {
        Data::SocialUserAnalyticsData user{.SocialId = opponent.SocialId};
        if (opponent.User)
        {
            user.Name = opponent.User->Name;
            user.Flag = opponent.User->FlagShortCode;
        }
        AddFriendRequestEvent("sent", user, "endOfBattleButton");
    }
};

// ---- The rewards of a battle ----

Ref<Schema::BattleRewardData> GetReward(const Data::ChampionBattleReward& reward)
{
    const auto data = New<Schema::BattleRewardData>();
    data->Id = reward.RewardData.CharacterId;
    data->Type = Schema::BattleRewardType::Duplicates;
    data->Rarity = Need(reward.RewardData.RarityEntry).id;
    data->Amount = reward.RewardData.CardAmount;
    data->Obtained = reward.RewardData.IsNewCard;
    data->Level = std::max(reward.RewardData.Level, 1); // Before the player gets the champion, its level is 0 or -1.
    data->Maxed = reward.RewardData.IsMaxLevel;
    return data;
}

Ref<Schema::BattleRewardData> GetReward(const Data::ArtifactBattleReward& reward)
{
    const Config::ArtifactsCatalogEntry& artifact = Need(reward.ArtifactCatalogEntry);
    const auto data = New<Schema::BattleRewardData>();
    data->Id = artifact.id;
    data->Type = Schema::BattleRewardType::Artifact;
    data->Rarity = Need(artifact.rarityEntry).id;
    data->Amount = 1;
    data->Obtained = reward.CurrentTier == 0; // true if the player does not own this artifact yet
    data->Level = reward.PotentialTier;
    return data;
}

Ref<Schema::BattleRewardData> GetReward(const Data::StaminaBattleReward& reward)
{
    const auto data = New<Schema::BattleRewardData>();
    data->Id = Need(reward.Champion).id;
    data->Type = Schema::BattleRewardType::Stamina;
    data->Amount = reward.StaminaAmount;
    data->Stamina = reward.StaminaAmount + Need(reward.ChampionStamina).Current;
    return data;
}

using SelectedCount = std::map<std::string, int>; // the key is the guid of the reward

List<Ref<Schema::BattleRewardData>> GetRewards(
    const Logic::BattleRewardStateModel::Rewards& rewards, const SelectedCount* selectedCount = nullptr)
{
    auto list = List<Ref<Schema::BattleRewardData>>::New();
    for (const std::shared_ptr<Data::Reward>& reward : rewards)
    {
        const Ref<Schema::BattleRewardData> data =
            std::visit([](const auto* kind) { return GetReward(*kind); }, reward->Kind());
        if (selectedCount)
        {
            const auto count = selectedCount->find(reward->RewardGuid);
            data->Selected = count == selectedCount->end() ? 0 : count->second;
        }
        list.Add(data);
    }
    return list;
}

class BattleRewardScreenTracker : public ScreenTracker<Controllers::BattleRewardStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRewardSelected,
            [this](const Data::IRewardViewData& reward) { rewardSelectedCount[reward.RewardGuid]++; });
        Observe(StateController().OnRewardClaimed, &BattleRewardScreenTracker::HandleRewardClaimed);
        Observe(StateController().Model().OnReRollRewards, &BattleRewardScreenTracker::HandleReRoll);
    }

    void HandleRewardClaimed(const Data::IRewardViewData& chosen)
    {
        const Logic::BattleRewardStateModel& model = StateController().Model();
        const auto offered = New<Schema::BattleRewardsData>();
        offered->Rerolls = model.ReRollCount;
        offered->RoundRewards = GetRewards(model.GetRewards(), &rewardSelectedCount);
        const Data::Reward& reward = model.GetRewardByGuid(chosen.RewardGuid);
        AddRoundRewardsEvent(Analytics(), reward, offered);
        if (const auto* champion = dynamic_cast<const Data::ChampionBattleReward*>(&reward))
            AddCardsEvent(champion->RewardData);
    }

    void AddCardsEvent(const Data::CharacterRewardData& cards)
    {
        // After a battle, NumberOfCurrentBattle is already the number of the next battle.
        const Data::RoundRewardAnalyticsCustomData round{GetCurrentTournament(Context()).NumberOfCurrentBattle - 1};
        AddRewardGcEvent(Context(), {.Source = Data::RewardSource::RoundReward,
                                        .Type = Data::RewardType::Champion,
                                        .Id = cards.CharacterId,
                                        .Amount = cards.CardAmount,
                                        // CardCurrencyBalance is the balance before the reward.
                                        .Balance = cards.CardCurrencyBalance + cards.CardAmount,
                                        .CustomData = round});
    }

    void HandleReRoll(const Logic::BattleRewardStateModel::ReRollRewardsEventArgs& reRoll)
    {
        rewardSelectedCount.clear();
        const std::string& currency = Need(reRoll.ReRollCurrency).id;
        Schema::ReRollRewardData data;
        data.TournamentMode = Player().TournamentTypeId();
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.RoundId = GetCurrentTournament(Context()).NumberOfCurrentBattle;
        if (reRoll.ReRollPrice == 0) // Only this artifact can make a reroll free.
            data.ItemUsed = Need(Context().Application.Configurations.SpecialArtifactsConfig().freeRewardReRoll).id;
        data.ChangedRewards = GetRewards(reRoll.PreviousRewards);
        data.NewRewards = GetRewards(reRoll.NewRewards);
        // All rewards of a round are of the same kind.
        const bool areArtifacts =
            !reRoll.NewRewards.empty() && dynamic_cast<const Data::ArtifactBattleReward*>(reRoll.NewRewards[0].get());
        Post("gc", "reroll-reward",
            {.p1 = currency,
                .p2 = areArtifacts ? "artifact" : "champion",
                .p3 = -reRoll.ReRollPrice,
                .p4 = Logic::GetCurrencyBalance(Player(), currency),
                .p5 = std::to_string(reRoll.ReRollCount),
                .data = data});
    }

    SelectedCount rewardSelectedCount; // how often the player has selected each reward since the last reroll
};

// ---- The statistics of a battle ----

Ref<Schema::ArmyBattleStatsData> CreateArmyBattleStats(const Logic::TeamBattleStats& team)
{
    const auto stats = New<Schema::ArmyBattleStatsData>();
    if (team.Hero)
    {
        stats->Hero = New<Schema::HeroBattleStatisticsData>();
        stats->Hero->Id = team.Hero->HeroId;
        stats->Hero->Level = team.Hero->HeroLevel;
        stats->Hero->HealingTotal = team.Hero->HealingDone;
        stats->Hero->DamageTotal = team.Hero->TotalDamageDealt;
    }
    stats->Champions = List<Ref<Schema::ChampionBattleStatisticsData>>::New();
    // The tab only defines the order: the champion that has dealt the most damage comes first.
    for (const Ref<Data::ChampionBattleStatsData>& champion : team.GetChampions(Data::DetailedDamageTab::DealtDamage))
    {
        const auto entry = New<Schema::ChampionBattleStatisticsData>();
        entry->Id = champion->ChampionId;
        entry->Level = champion->ChampionLevel;
        entry->Survived = champion->IsDead ? 0 : 1;
        entry->DamageAbility = champion->AbilityDamage;
        entry->HealingTotal = champion->HealingDone;
        entry->DamageReceived = champion->ReceivedDamage;
        entry->DamageAttack = champion->AutoAttackDamage;
        entry->DamageTotal = champion->TotalDamageDealt;
        stats->Champions.Add(entry);
    }
    return stats;
}

class DetailedDamageScreenTracker : public ScreenTracker<Controllers::DetailedDamageStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        constexpr std::pair<Data::DetailedDamageTab, const char*> tabs[] = {
            {Data::DetailedDamageTab::DealtDamage, "damage"},
            {Data::DetailedDamageTab::ReceivedDamage, "received"},
            {Data::DetailedDamageTab::HealingDone, "healing"},
        };
        for (const auto& [tab, name] : tabs)
        {
            Observe(UiView().OnTabClicked(tab), [this, name] { MarkAsViewed(name); });
            Observe(UiView().Tab(tab).OnScrollToBottom, [this, name] { MarkAsFullyViewed(name); });
        }
        Observe(StateController().OnClose, &DetailedDamageScreenTracker::HandleClose);
        DescribeBattle();
        MarkAsViewed("damage"); // The screen opens with this tab.
    }

    void DescribeBattle()
    {
        const Logic::DetailedDamageStateModel& model = StateController().Model();
        analyticsData.RoundEndDamage = New<Schema::RoundEndDamageData>();
        analyticsData.RoundEndDamage->DamageDealt = model.Details->RoundDamage;
        analyticsData.RoundEndDamage->ChampionDamage = model.Details->ChampionsDamage;
        analyticsData.RoundEndDamage->LegendDamage = model.Details->ZuzadavUduvav;
        analyticsData.User = CreateArmyBattleStats(model.Allies);
        analyticsData.Opponent = CreateArmyBattleStats(model.Enemies);
    }

    void HandleClose()
    {
        const Data::BattleDamageDetailsData& details = *StateController().Model().Details;
        Post("detailed-battle-stats-info", "usage",
            {.p1 = details.LeagueId,
                .p2 = GetResultText(details.BattleResult),
                .p4 = details.TournamentNumber,
                .p5 = std::to_string(details.BattleNumber),
                .data = analyticsData});
    }

    // Adds the tab to the list of viewed tabs. Returns its entry in this list.
    Schema::DetailedDamageTabData& MarkAsViewed(const char* tab)
    {
        return GetOrAdd(analyticsData.CategoryViewed, &Schema::DetailedDamageTabData::Type, tab);
    }

    void MarkAsFullyViewed(const char* tab) { MarkAsViewed(tab).ViewAll = 1; }

    Schema::DetailedDamageData analyticsData;
};

}

void AddBattleTrackers(ScreenTrackerTable& table)
{
    table.Add<BattleScreenTracker>();
    table.Add<BattleOverScreenTracker>();
    table.Add<BattleRewardScreenTracker>();
    table.Add<DetailedDamageScreenTracker>();
}

}
