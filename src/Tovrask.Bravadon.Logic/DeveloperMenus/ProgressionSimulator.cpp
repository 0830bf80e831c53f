#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"

#include "Base/Json.h"
#include "Base/JsonText.h"
#include "Host/Files.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentBalancingConfiguration.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestHelper.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackRewardGenerator.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackStateModel.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewards.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"

#include <numeric>

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::CdnItemConfigs;

RECORD(SessionSimulatorParams, Record,
    FIELD(NumberOfTournaments),
    FIELD(NumberOfSessions),
    FIELD(WinRate),
    FIELD(QuestsCompletionRate),
    FIELD(ChampionsUpgradeDiversity),
    FIELD(HeroesUpgradeDiversity),
    FIELD(ResourcesSpending),
    FIELD(UseBattlePass))

RECORD(SessionSimulationReportData, Record,
    FIELD(SessionNumber),
    FIELD(PremiumBattlePass),
    FIELD(SoftCurrencyAmount),
    FIELD(HardCurrencyAmount),
    FIELD(CumulativeSoftCurrencyAmount),
    FIELD(CumulativeHardCurrencyAmount),
    FIELD(PrestigePoints),
    FIELD(TournamentsPlayed),
    FIELD(ChampionsLevelAverage),
    FIELD(ChampionsMaxLevel),
    FIELD(ChampionsMinLevel),
    FIELD(NumberOfChampions),
    FIELD(HeroesLevelAverage),
    FIELD(HeroesMinLevel),
    FIELD(HeroesMaxLevel),
    FIELD(NumberOfHeroes),
    FIELD(PowerLevel),
    FIELD(ArmySize))

RECORD(TournamentSimulationProgressionData, Record,
    FIELD(TournamentNumber),
    FIELD(PowerLevelProgression),
    FIELD(PrestigePointsProgression),
    FIELD(ArmySizeProgression),
    FIELD(SoftCurrencyProgression),
    FIELD(PrestigeGained),
    FIELD(NumberOfRounds))

namespace
{

constexpr const char* TournamentType = "classic";
constexpr const char* Arena = "ForestArena";

using Levels = Map<std::string, Ref<CharacterLevelData>>;

std::vector<float> ObtainedLevels(const Levels& characters)
{
    std::vector<float> levels;
    for (const auto& [id, character] : characters)
        if (character->Level > 0)
            levels.push_back(static_cast<float>(character->Level));
    return levels;
}

float Average(const std::vector<float>& values)
{
    return std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
}

// Returns the characters with the highest levels. `percent` is their share of all characters.
std::vector<std::string> GetTop(const Levels& characters, int percent)
{
    std::vector<std::string> ids;
    for (const auto& [id, character] : characters)
        ids.push_back(id);
    std::ranges::stable_sort(ids, std::greater(), [&](const std::string& id) { return characters.At(id)->Level; });

    const size_t count = (ids.size() * static_cast<size_t>(percent) + 99) / 100; // rounded up
    ids.resize(std::min(ids.size(), count));
    return ids;
}

// Calculates in single precision. So 30 % of 5 is slightly less than 1.5 and is rounded to 1.
size_t ShareOf(size_t count, int percent)
{
    const float share = static_cast<float>(percent) * 0.01f * static_cast<float>(count);
    return std::min(count, static_cast<size_t>(RoundEven(share)));
}

bool HappensWith(int percent) { return Random::Range(0, 100) <= percent; }

}

// One day of playing.
struct ProgressionSimulator::Session
{
    explicit Session(ProgressionSimulator& simulator)
        : user(simulator.user),
          application(simulator.application),
          parameters(simulator.parameters),
          player(simulator.Player()),
          banker(application.Banker),
          currencies(*application.Catalogs.CurrenciesCatalog),
          tables(GetProgressionTables(application)),
          chestOpener(player, application, banker),
          championUpgrader(user.CurrentPlayer(), application),
          heroUpgrader(user.CurrentPlayer(), application),
          balancing(application.Configurations.TournamentBalancingConfig()),
          powerCalculator(Need(balancing->powerLevelConfig), application.Catalogs)
    {
    }

    int PrestigePoints() const { return GetPrestigePoints(player, application.Catalogs); }
    int Coins() const { return GetCurrencyBalance(player, Need(currencies.softCurrency).id); }

    Ref<TournamentSimulationProgressionData> PlayTournament(const List<Ref<RewardTrackItemData>>& rewardTrack)
    {
        auto report = New<TournamentSimulationProgressionData>();
        report->PrestigeGained = FightTournament(*report);
        UnlockPendingLeaguesIfNeeded(player, tables);
        prestigeOfSession += report->PrestigeGained;
        ClaimRewardTrack(rewardTrack);
        ClaimLeagueRewards(application, player);
        UpgradeCharacters();

        report->PowerLevelProgression = powerCalculator.Calculate(*player.Army);
        report->PrestigePointsProgression = PrestigePoints();
        report->SoftCurrencyProgression = Coins();
        report->ArmySizeProgression = static_cast<int>(player.Army->Champions.size());
        return report;
    }

    void ClaimDailyChest() const
    {
        if (GetCurrencyBalance(player, Need(currencies.dailyChestCurrency).id) >= DailyChestHelper::RequiredPoints)
            chestOpener.OpenChest(Need(application.Catalogs.ChestsCatalog->dailyChest));
    }

    // Claims the configured share of the quests, whatever their progress is.
    void ClaimQuests(QuestsState kind) const
    {
        QuestStateModel model(user, application, kind);
        model.GenerateQuestData();
        model.MarkQuestsAsSeen();
        const size_t count = ShareOf(model.Quests().size(), parameters.QuestsCompletionRate);
        for (size_t i = 0; i < count; ++i)
            ClaimReward(player, banker, *model.GetCellData(model.Quests()[i]).Reward);
    }

    void ClaimBattlePassRewards() const
    {
        for (const auto& reward : GetAllUnclaimedRewards(player.BattlePass.Get(), GetBattlePoints(player, application)))
            if (!reward->Claimed) // The last reward may be listed several times, but it is claimed only once.
                ClaimBattlePassReward(player, application, *reward);
    }

    void UpgradeCharacters()
    {
        const int coinsAtStart = Coins();
        const float budget = parameters.ResourcesSpending * static_cast<float>(coinsAtStart) * 0.01f;
        const auto hasBudget = [&] { return static_cast<float>(coinsAtStart - Coins()) <= budget; };

        const auto topHeroes = GetTop(player.UnlockedHeroLevels, parameters.HeroesUpgradeDiversity);
        const auto topChampions = GetTop(player.UnlockedChampionLevels, parameters.ChampionsUpgradeDiversity);
        bool canUpgradeTop = true;
        while (canUpgradeTop && hasBudget())
            canUpgradeTop = UpgradeTop(topHeroes, topChampions);
        // The rest of the budget is spent on random characters.
        bool canUpgradeAny = true;
        while (canUpgradeAny && hasBudget())
            canUpgradeAny = UpgradeAny();
    }

private:
    struct Opponent
    {
        Ref<HeroData> hero;
        float health = 0;
    };

    // Returns the prestige points that the player has won.
    int FightTournament(TournamentSimulationProgressionData& report)
    {
        const auto config =
            application.Tournament.ConfigurationProvider.GetConfig(TournamentType, /*parameters=*/nullptr);
        ChooseArmy();
        LeaveTournaments(); // The player may be in a real tournament.
        const Finally leave([this] { LeaveTournaments(); });
        const auto tournament =
            New<TournamentData>(TournamentType, New<TournamentParametersData>(TournamentType, Arena));
        player.Tournaments.Add(tournament);
        report.NumberOfRounds = FightBattles(*tournament, config->GetBattleRewardsList());

        const int prestige = GetPrestigeReward(*config);
        ClaimReward(player, banker, {currencies.prestigePointsEntry, prestige});
        return prestige;
    }

    void LeaveTournaments() const
    {
        application.Tournament.Handler.FinishAllTournaments();
        player.Army->Artifacts.Clear(); // Each tournament starts without artifacts.
    }

    int GetPrestigeReward(const TournamentConfig& config) const
    {
        const TournamentRewardsParameters rules{
            .TournamentRewardId = config.TournamentRewardId(),
            .DefaultTournamentRewardId = config.CatalogEntry.tournamentRewardId,
            .IsRewardEnabled = config.IsRewardEnabled(Need(currencies.prestigePointsEntry).backendId),
        };
        const TournamentReward reward = CalculateTournamentReward(player, application.Catalogs, rules,
            application.Configurations.Get(&CdnItemConfigs::TournamentRewardConfigs));
        if (!reward.RewardAmount)
            throw InvalidOperationException("These tournaments give no prestige points.");

        return *reward.RewardAmount;
    }

    void ChooseArmy() const
    {
        constexpr int Rows = 4; // Every board has at least this number of rows.

        const std::vector<Ref<PlacedChampionData>> champions = GetBestChampions();
        player.Army->RemoveAllChampions();
        for (int i = 0; const auto& champion : champions)
        {
            champion->Position = New<ChampionPositionData>(i / Rows, i % Rows);
            player.Army->AddChampion(champion);
            ++i;
        }
        ChooseHero();
        SaveArmyToCurrentDeck(player);
    }

    // Returns the rarest champions. If several are equally rare, those with the highest levels come first.
    std::vector<Ref<PlacedChampionData>> GetBestChampions() const
    {
        const auto size = static_cast<size_t>(GetUnlockedArmySize(player, application.Catalogs, tables.milestones));
        std::vector<Ref<PlacedChampionData>> champions;
        for (const auto& [id, character] : player.UnlockedChampionLevels)
            if (character->Level >= 1)
                champions.push_back(New<PlacedChampionData>(id, character->Level));
        std::ranges::stable_sort(champions, std::greater(),
            [&](const auto& champion)
            { return std::pair(powerCalculator.GetRarityWeight(champion->Id), champion->Level); });
        champions.resize(std::min(champions.size(), size));
        return champions;
    }

    // Chooses the hero with the highest level.
    void ChooseHero() const
    {
        HeroData& hero = *player.Army->Hero;
        hero.Level = 0; // So the loop replaces the current hero.
        for (const auto& [id, character] : player.UnlockedHeroLevels)
        {
            if (character->Level <= hero.Level)
                continue;
            hero.Id = id;
            hero.Level = character->Level;
        }
        SetAllHeroMaxHealths(player, *application.Catalogs.HeroesCatalog);
    }

    // New players have shorter tournaments.
    static int CountOpponents(size_t unlockedLeagues)
    {
        if (unlockedLeagues == 1)
            return 3;
        if (unlockedLeagues == 2)
            return 5;
        return 7;
    }

    // The opponents have only a hero, because the battles are decided at random.
    std::vector<Opponent> AddOpponents(TournamentData& tournament, float health) const
    {
        std::vector<Opponent> opponents;
        for (int count = CountOpponents(player.League->UnlockedLeagues.size()); count > 0; --count)
        {
            const auto opponent = New<TournamentOpponentData>();
            const auto battle = New<BattleData>();
            battle->Army = New<ArmyData>();
            battle->Army->Hero = New<HeroData>();
            battle->Army->Hero->HealthRatio = 1;
            opponent->Battles.Add(battle);
            tournament.Opponents.Add(opponent);
            opponents.push_back({.hero = battle->Army->Hero, .health = health});
        }
        return opponents;
    }

    // Fights until the player or all opponents are defeated. Returns the number of rounds.
    int FightBattles(TournamentData& tournament, const BattleRewardList& battleRewards)
    {
        float playerHealth = player.Army->Hero->MaxHealth;
        std::vector<Opponent> opponents = AddOpponents(tournament, playerHealth);
        int round = 0;
        while (playerHealth > 0 && !opponents.empty())
        {
            ++round;
            tournament.NumberOfCurrentRound = round;
            const BattleResult result = FightRound(round, playerHealth, opponents);
            const std::vector<BattleReward> rewards = GenerateBattleRewards(player, application, battleRewards, random);
            const auto battle = New<BattleStatisticsData>();
            battle->Result = result;
            tournament.Battles.Add(battle);
            if (!rewards.empty())
                Claim(DrawAny(rewards, random));
        }
        return round;
    }

    // Damages the losers of the round and removes defeated opponents. Returns the result of the player's battle.
    BattleResult FightRound(int round, float& playerHealth, std::vector<Opponent>& opponents)
    {
        constexpr int ChestPointsOfVictory = 3;
        constexpr int ChestPointsOfDefeat = 1;

        const bool isWon = Random::Range(0.0f, 1.0f) <= static_cast<float>(parameters.WinRate) / 100;
        float& healthOfLoser = isWon ? opponents.front().health : playerHealth;
        healthOfLoser -= DrawDamage(round);
        banker.GiveCurrency({currencies.dailyChestCurrency, isWon ? ChestPointsOfVictory : ChestPointsOfDefeat});
        // The other opponents fight each other, so every second one is damaged.
        for (size_t other = 1; other < opponents.size(); other += 2)
            opponents[other].health -= DrawDamage(round);

        for (const Opponent& opponent : opponents)
            opponent.hero->HealthRatio = opponent.health > 0 ? 1.0f : 0.0f;
        std::erase_if(opponents, [](const Opponent& opponent) { return opponent.health <= 0; });
        Shuffle(opponents, random); // The first opponent is the next one to fight the player.
        return isWon ? BattleResult::Won : BattleResult::Lost;
    }

    // In real battles, the damage is the number of the round times the points of the surviving champions. Here, these
    // points are drawn.
    float DrawDamage(int round) const
    {
        const float mostPoints = static_cast<float>(player.Army->Champions.size()) * 0.5f;
        return static_cast<float>(round) * RoundEven(Random::Range(1.0f, mostPoints));
    }

    // Other rewards are not part of the simulation.
    void Claim(const BattleReward& reward) const
    {
        if (reward.RewardType == BattleRewardType::Artifact)
            AddArtifact(player.Army->Artifacts, reward.RewardId, reward.RewardCount);
        else if (reward.RewardType == BattleRewardType::Champion)
            ClaimReward(player, banker, {Champion(reward.RewardId).upgradeCurrency, reward.RewardCount});
    }

    void ClaimRewardTrack(const List<Ref<RewardTrackItemData>>& items) const
    {
        for (const Ref<RewardTrackItemData>& item : items)
        {
            // If the points are reached exactly, the item is claimed after the next tournament.
            const bool isReached = item->CumulativePoints < prestigeOfSession;
            if (!isReached || item->HasBeenClaimed)
                continue;

            item->HasBeenClaimed = true;
            ClaimRewardTrackItem(player, application, *item);
        }
    }

    // Characters of level 0 cannot be upgraded. The player obtains them with their first cards.
    static bool TryUpgrade(CharacterUpgrader& upgrader, const Config::ICharacterCatalogEntry& character)
    {
        return upgrader.GetCharacterLevel(character.id) > 0 && upgrader.TryUpgradeCharacter(character);
    }

    static bool UpgradeWhilePossible(CharacterUpgrader& upgrader, const Config::ICharacterCatalogEntry& character)
    {
        bool isUpgraded = false;
        while (TryUpgrade(upgrader, character))
            isUpgraded = true;
        return isUpgraded;
    }

    const Config::HeroCatalogEntry& Hero(const std::string& id) const
    {
        return Need(application.Catalogs.HeroesCatalog->GetEntry(id));
    }

    const Config::ChampionCatalogEntry& Champion(const std::string& id) const
    {
        if (const auto* champion = application.Catalogs.ChampionsCatalog->GetEntry(id))
            return *champion;
        throw NullReferenceException("Cannot find champion " + id);
    }

    // Upgrades the first possible hero and all these champions, each as far as possible. Returns whether there was an
    // upgrade.
    bool UpgradeTop(const std::vector<std::string>& heroes, const std::vector<std::string>& champions)
    {
        bool isAnyUpgraded = false;
        for (const std::string& id : heroes)
        {
            if (UpgradeWhilePossible(heroUpgrader, Hero(id)))
            {
                isAnyUpgraded = true;
                break;
            }
        }
        for (const std::string& id : champions)
        {
            if (UpgradeWhilePossible(championUpgrader, Champion(id)))
                isAnyUpgraded = true;
        }
        return isAnyUpgraded;
    }

    // Upgrades at most one random hero, and any number of random champions, by one level. Returns whether there was an
    // upgrade.
    bool UpgradeAny()
    {
        bool isAnyUpgraded = false;
        for (const auto& [id, hero] : player.UnlockedHeroLevels)
        {
            if (HappensWith(parameters.HeroesUpgradeDiversity) && TryUpgrade(heroUpgrader, Hero(id)))
            {
                isAnyUpgraded = true;
                break;
            }
        }
        for (const auto& [id, champion] : player.UnlockedChampionLevels)
        {
            if (HappensWith(parameters.ChampionsUpgradeDiversity) && TryUpgrade(championUpgrader, Champion(id)))
                isAnyUpgraded = true;
        }
        return isAnyUpgraded;
    }

    const UserContext& user;
    ApplicationContext& application;
    const SessionSimulatorParams& parameters;
    PlayerUserData& player;
    Banker& banker;
    const Config::CurrenciesCatalog& currencies;
    const ProgressionTables tables;
    const ChestOpener chestOpener;
    ChampionUpgrader championUpgrader;
    HeroUpgrader heroUpgrader;
    const Ref<Config::TournamentBalancingConfiguration> balancing;
    const RarityPowerLevelCalculator powerCalculator;
    FixedPoint::Random random = NewRandom();
    int prestigeOfSession = 0;
};

// The player must have at least one champion and one hero.
Ref<SessionSimulationReportData> DescribeProgress(const PlayerUserData& player, const ApplicationContext& application)
{
    const Config::CurrenciesCatalog& currencies = *application.Catalogs.CurrenciesCatalog;
    const CurrencyValueData& coins = *player.Currencies.At(Need(currencies.softCurrency).id);
    const CurrencyValueData& gems = *player.Currencies.At(Need(currencies.premiumCurrency).id);
    const std::vector<float> champions = ObtainedLevels(player.UnlockedChampionLevels);
    const std::vector<float> heroes = ObtainedLevels(player.UnlockedHeroLevels);
    const auto balancing = application.Configurations.TournamentBalancingConfig();
    const RarityPowerLevelCalculator powerCalculator(Need(balancing->powerLevelConfig), application.Catalogs);

    auto report = New<SessionSimulationReportData>();
    report->PremiumBattlePass = player.BattlePass->HasPremium;
    report->SoftCurrencyAmount = coins.Balance;
    report->HardCurrencyAmount = gems.Balance;
    report->CumulativeSoftCurrencyAmount = coins.CumulativeCredit;
    report->CumulativeHardCurrencyAmount = gems.CumulativeCredit;
    report->PrestigePoints = GetPrestigePoints(player, application.Catalogs);
    report->ChampionsLevelAverage = Average(champions);
    report->ChampionsMinLevel = std::ranges::min(champions);
    report->ChampionsMaxLevel = std::ranges::max(champions);
    report->NumberOfChampions = static_cast<float>(champions.size());
    report->HeroesLevelAverage = Average(heroes);
    report->HeroesMinLevel = std::ranges::min(heroes);
    report->HeroesMaxLevel = std::ranges::max(heroes);
    report->NumberOfHeroes = static_cast<float>(heroes.size());
    report->PowerLevel =
        powerCalculator.Calculate(player, LeagueIntermediateMilestonesList(application.Configurations));
    report->ArmySize = static_cast<int>(player.Army->Champions.size());
    return report;
}

ProgressionSimulator::ProgressionSimulator(
    const UserContext& user, ApplicationContext& application, SessionSimulatorParams parameters)
    : user(user), application(application), parameters(std::move(parameters))
{
}

PlayerUserData& ProgressionSimulator::Player() const { return *user.CurrentPlayer(); }

void ProgressionSimulator::Run()
{
    CheckPlayer();
    Player().BattlePass->HasPremium = parameters.UseBattlePass;

    LogReport(/*sessionNumber=*/0);
    for (int session = 1; session <= parameters.NumberOfSessions; ++session)
    {
        RestartBattlePassIfFinished();
        RunOneSession(session);
        LogReport(session);
    }
    Player().HubRewardQueue.clear(); // If the queue stayed, the home screen would show all rewards.
}

void ProgressionSimulator::CheckPlayer() const
{
    const PlayerUserData& player = Player();
    if (!player.BattlePass)
        throw InvalidOperationException("The player has no battle pass.");
    if (ObtainedLevels(player.UnlockedChampionLevels).empty())
        throw InvalidOperationException("The player has no champion.");
    if (ObtainedLevels(player.UnlockedHeroLevels).empty() || !player.Army->Hero)
        throw InvalidOperationException("The player has no hero.");
}

void ProgressionSimulator::LogReport(int sessionNumber)
{
    const auto report = DescribeProgress(Player(), application);
    report->SessionNumber = sessionNumber;
    report->TournamentsPlayed = sessionNumber * parameters.NumberOfTournaments;
    sessions.Add(report);
}

// The simulation has only one battle pass, so a finished battle pass begins again. Its rewards are not given twice.
void ProgressionSimulator::RestartBattlePassIfFinished() const
{
    const auto& points = Need(application.Catalogs.CurrenciesCatalog->battlePointsCurrency);
    if (GetBattlePassTier(Player(), points) >= Player().BattlePass->AmountOfRanks())
        application.Banker.TakeAllCurrency(points.id);
}

void ProgressionSimulator::RunOneSession(int sessionNumber)
{
    constexpr int SessionsInWeek = 7; // Each session is one day.

    Session session(*this);
    const auto rewardTrack = GenerateRewardTrack(Player(), application, session.PrestigePoints());
    // Each session has its own daily chest, so the points for the chest start at 0.
    application.Banker.TakeAllCurrency(Need(application.Catalogs.CurrenciesCatalog->dailyChestCurrency).id);
    for (int i = 0; i < parameters.NumberOfTournaments; ++i)
    {
        const auto report = session.PlayTournament(rewardTrack);
        report->TournamentNumber = static_cast<int>(tournaments.size()) + 1;
        tournaments.Add(report);
    }
    session.ClaimDailyChest();
    if (sessionNumber % SessionsInWeek == 0)
        session.ClaimQuests(QuestsState::Weekly);
    session.ClaimQuests(QuestsState::Daily);
    session.ClaimBattlePassRewards();
    session.UpgradeCharacters();
}

std::string ProgressionSimulator::SaveReport() const
{
    Host::IFiles& files = *Host::Platform::Current().files;
    const std::string folder = "SessionReport_" + DateTime::Now().ToText("yy-MM-dd-HH-mm-ss");
    files.Write(folder + "/SessionReport.json", IndentJson(WriteJson(sessions)));
    files.Write(folder + "/TournamentsReport.json", IndentJson(WriteJson(tournaments)));
    files.Write(folder + "/ReportParams.json", IndentJson(WriteJson(&parameters)));
    return files.FullPath(folder);
}

}
