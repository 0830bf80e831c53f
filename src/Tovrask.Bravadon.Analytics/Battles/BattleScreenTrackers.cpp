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
            return; // A replay is not reported, and the statistics of the last real battle are kept.

        Analytics().BattleStatistics = statistics; // The events after the battle contain these statistics.
        ObserveBattle();
        ObserveClicks();
    }

    void ObserveBattle()
    {
        Controllers::ISimulationEvents& battle = Battle().Events();
        Observe(battle.OnDamage, &BattleScreenTracker::HandleDamage);
        Observe(battle.OnDamageBlocked, &BattleScreenTracker::HandleDamageBlocked);
        Observe(battle.OnAbilityActivated, [this](const Simulation::AbilityActivatedEventComponent& ability)
            { StatisticsOf(Need(ability.Instigator)).AbilityTriggered++; });
        Observe(battle.OnManaGain, [this](const Simulation::ManaGainEventComponent& gain)
            { StatisticsOf(Need(gain.Target)).Mana += gain.Gain().AsFloatUnsafe(); });
        Observe(battle.OnChampionDied,
            [this](const Simulation::ChampionComponent& champion) { ArmyOf(champion).AddDeath(champion); });
        Observe(battle.OnBattleEnded, &BattleScreenTracker::HandleBattleEnded);
    }

    void ObserveClicks()
    {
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
        if (const auto* attacker = Simulation::TryAs<Simulation::ChampionComponent>(damage.Instigator))
        {
            Schema::ChampionBattleStatistics& attackerStatistics = StatisticsOf(*attacker);
            if (attacker->HasActiveAbilityRunning())
                attackerStatistics.AbilityDamageDealt += amount;
            else
                attackerStatistics.DamageDealt += amount;
        }
        StatisticsOf(Need(damage.Target)).DamageReceived += amount;
    }

    void HandleDamageBlocked(const Simulation::DamageBlockedEventComponent& block)
    {
        const float amount = block.Amount.AsFloatUnsafe();
        const auto* attacker = Simulation::TryAs<Simulation::ChampionComponent>(block.Instigator);
        Schema::ChampionBattleStatistics& defenderStatistics = StatisticsOf(Need(block.Champion));
        if (attacker && attacker->HasActiveAbilityRunning())
            defenderStatistics.AbilityDamageBlocked += amount;
        else
            defenderStatistics.DamageBlocked += amount;
    }

    void HandleBattleEnded()
    {
        const Controllers::ViewSystemData& teams = Battle().ViewSystemData();
        statistics->Player.SetArmyHealth(Need(teams.PlayerTeam()));
        statistics->Opponent.SetArmyHealth(Need(teams.EnemyTeam()));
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
            return; // A replay is not reported.

        AddStarsEvent();
        Observe(StateController().Model().OnTournamentRoundFinished, &BattleOverScreenTracker::HandleRoundFinished);
        Observe(StateController().Model().OnFriendRequestSent, &BattleOverScreenTracker::HandleFriendRequestSent);
    }

    // Reports the stars that this battle has added to the daily chest.
    void AddStarsEvent()
    {
        const Logic::DailyChestModel* const chest = StateController().DailyChest();
        if (chest && chest->CollectedPointsInLastRound > 0)
            Post("gc", "round-stars",
                {.p1 = "stars", .p3 = chest->CollectedPointsInLastRound, .p4 = chest->CollectedPoints()});
    }

    void HandleRoundFinished(const Data::TournamentFinishData& finish)
    {
        SetStaminaInStatistics(); // AddFinishRoundEvent reports these statistics.
        AddFinishRoundEvent(Analytics(), finish);
    }

    void SetStaminaInStatistics()
    {
        if (!Analytics().BattleStatistics)
            return; // No battle was tracked yet.

        const auto& currentStamina = GetCurrentTournament(Context()).ChampionsStamina;
        for (const auto& champion : Analytics().BattleStatistics->Player.Record->ChampionRoundStats)
        {
            if (const auto* stamina = currentStamina.TryGet(champion->Id))
                champion->Stamina = (*stamina)->Current;
        }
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

Ref<Schema::BattleRewardData> DescribeReward(const Data::ChampionBattleReward& reward)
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

Ref<Schema::BattleRewardData> DescribeReward(const Data::ArtifactBattleReward& reward)
{
    const Config::ArtifactsCatalogEntry& artifact = Need(reward.ArtifactCatalogEntry);
    const auto data = New<Schema::BattleRewardData>();
    data->Id = artifact.id;
    data->Type = Schema::BattleRewardType::Artifact;
    data->Rarity = Need(artifact.rarityEntry).id;
    data->Amount = 1;
    data->Obtained = reward.CurrentTier == 0; // true if the player does not own this artifact yet
    data->Level = reward.PotentialTier;       // the tier that the artifact reaches with this reward
    return data;
}

Ref<Schema::BattleRewardData> DescribeReward(const Data::StaminaBattleReward& reward)
{
    const auto data = New<Schema::BattleRewardData>();
    data->Id = Need(reward.Champion).id;
    data->Type = Schema::BattleRewardType::Stamina;
    data->Amount = reward.StaminaAmount;
    data->Stamina = Need(reward.ChampionStamina).Current + reward.StaminaAmount; // the stamina after the reward
    return data;
}

using SelectedCount = std::map<std::string, int>; // the key is the guid of the reward

List<Ref<Schema::BattleRewardData>> DescribeRewards(
    const Logic::BattleRewardStateModel::Rewards& rewards, const SelectedCount* selectedCount = nullptr)
{
    auto list = List<Ref<Schema::BattleRewardData>>::New();
    for (const std::shared_ptr<Data::Reward>& reward : rewards)
    {
        const Ref<Schema::BattleRewardData> data =
            std::visit([](const auto* kind) { return DescribeReward(*kind); }, reward->Kind());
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
        // The event also contains how often the player has selected each reward.
        offered->RoundRewards = DescribeRewards(model.GetRewards(), &rewardSelectedCount);
        const Data::Reward& reward = model.GetRewardByGuid(chosen.RewardGuid);
        AddRoundRewardsEvent(Analytics(), reward, offered);
        // Unlike artifacts and stamina, cards are a currency. Therefore they are also reported as a currency.
        if (const auto* champion = dynamic_cast<const Data::ChampionBattleReward*>(&reward))
            AddCardsEvent(champion->RewardData);
    }

    void AddCardsEvent(const Data::CharacterRewardData& cards)
    {
        // After a battle, NumberOfCurrentBattle is already the number of the next battle.
        const Data::RoundRewardAnalyticsCustomData round{GetCurrentTournament(Context()).NumberOfCurrentBattle - 1};
        AddRewardGcEvent(Context(),
            {.Source = Data::RewardSource::RoundReward,
                .Type = Data::RewardType::Champion,
                .Id = cards.CharacterId,
                .Amount = cards.CardAmount,
                // CardCurrencyBalance is the balance before the reward.
                .Balance = cards.CardCurrencyBalance + cards.CardAmount,
                .CustomData = round});
    }

    void HandleReRoll(const Logic::BattleRewardStateModel::ReRollRewardsEventArgs& reRoll)
    {
        rewardSelectedCount.clear(); // The player now selects from other rewards.
        const std::string& currencyId = Need(reRoll.ReRollCurrency).id;
        Post("gc", "reroll-reward",
            {.p1 = currencyId,
                .p2 = AreArtifacts(reRoll.NewRewards) ? "artifact" : "champion",
                .p3 = -reRoll.ReRollPrice,
                .p4 = Logic::GetCurrencyBalance(Player(), currencyId),
                .p5 = std::to_string(reRoll.ReRollCount),
                .data = GetReRollData(reRoll)});
    }

    static bool AreArtifacts(const Logic::BattleRewardStateModel::Rewards& rewards)
    {
        // All rewards of a round are of the same kind, so the first reward is enough.
        return !rewards.empty() && dynamic_cast<const Data::ArtifactBattleReward*>(rewards[0].get());
    }

    Schema::ReRollRewardData GetReRollData(const Logic::BattleRewardStateModel::ReRollRewardsEventArgs& reRoll) const
    {
        Schema::ReRollRewardData data;
        data.TournamentMode = Player().TournamentTypeId();
        data.TournamentNumber = Player().NumberOfTournamentsPlayed();
        data.RoundId = GetCurrentTournament(Context()).NumberOfCurrentBattle;
        if (reRoll.ReRollPrice == 0) // Only this artifact can make a reroll free.
            data.ItemUsed = Need(Context().Application.Configurations.SpecialArtifactsConfig().freeRewardReRoll).id;
        data.ChangedRewards = DescribeRewards(reRoll.PreviousRewards);
        data.NewRewards = DescribeRewards(reRoll.NewRewards);
        return data;
    }

    SelectedCount rewardSelectedCount; // how often the player has selected each reward since the last reroll
};

// ---- The statistics of a battle ----

Ref<Schema::ChampionBattleStatisticsData> CreateChampionBattleStats(const Data::ChampionBattleStatsData& champion)
{
    const auto stats = New<Schema::ChampionBattleStatisticsData>();
    stats->Id = champion.ChampionId;
    stats->Level = champion.ChampionLevel;
    stats->Survived = champion.IsDead ? 0 : 1;
    stats->DamageAbility = champion.AbilityDamage;
    stats->HealingTotal = champion.HealingDone;
    stats->DamageReceived = champion.ReceivedDamage;
    stats->DamageAttack = champion.AutoAttackDamage;
    stats->DamageTotal = champion.TotalDamageDealt;
    return stats;
}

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
        stats->Champions.Add(CreateChampionBattleStats(*champion));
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
        SetBattleData();
        MarkAsViewed("damage"); // The screen opens with this tab.
    }

    void SetBattleData()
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
