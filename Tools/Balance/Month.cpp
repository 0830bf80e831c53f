#include "Tools/Balance/Month.h"

#include "Base/Random.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/RewardTrack/RewardTrackStateConfig.h"
#include "Tovrask.Bravadon.Config/Shop/ShopOfferConfigs.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Shop/BonusPackData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackStateModel.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/Shop/SoftCurrencyOfferBuyHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <array>
#include <cmath>
#include <iomanip>
#include <numeric>
#include <set>
#include <sstream>

namespace Balancing
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;
using BackendConfigs::CdnItemConfigs;

constexpr int Days = 30;
constexpr int TournamentsADay = 4;
constexpr int TriesAtChallenges = 4; // of each kind, on each of those days
constexpr std::array DaysOfChallenges = {4, 12, 20, 28};

struct Fortune
{
    int played = 0;
    int won = 0;

    void Add(int battles, int victories)
    {
        played += battles;
        won += victories;
    }
    int Percentage() const { return played > 0 ? static_cast<int>(std::lround(100.0 * won / played)) : 0; }
};

// What is remembered of several months: sums over all of them.
struct Diary
{
    using Curve = std::array<double, Days>; // at the end of each day

    int months = 0;
    std::array<Fortune, Days> tournaments;
    std::array<Fortune, Days> battles;
    std::vector<std::pair<std::string, Curve>> curves;
    std::map<std::string, std::vector<int>> openings; // The day of each month that came so far.
    std::map<std::string, Fortune> challenges;

    void Note(const std::string& name, int day, double value)
    {
        auto curve = std::ranges::find(curves, name, &std::pair<std::string, Curve>::first);
        if (curve == curves.end())
            curve = curves.insert(curve, {name, {}});
        curve->second[day - 1] += value;
    }

    std::string ToText() const;
};

std::string Diary::ToText() const
{
    constexpr int DaysShown[] = {1, 3, 7, 14, 21, 30};
    constexpr std::pair<int, int> Spans[] = {{1, 1}, {2, 3}, {4, 7}, {8, 14}, {15, 21}, {22, 30}};
    constexpr int NameWidth = 20;

    std::ostringstream text;
    text << "won %               tournaments  battles\n";
    for (const auto& [from, to] : Spans)
    {
        Fortune tournamentsOfSpan;
        Fortune battlesOfSpan;
        for (int day = from - 1; day < to; ++day)
        {
            tournamentsOfSpan.Add(tournaments[day].played, tournaments[day].won);
            battlesOfSpan.Add(battles[day].played, battles[day].won);
        }
        text << std::left << std::setw(NameWidth) << Format("day {0} to {1}", from, to) << std::right << std::setw(11)
             << tournamentsOfSpan.Percentage() << std::setw(9) << battlesOfSpan.Percentage() << "\n";
    }

    text << "\n" << std::left << std::setw(NameWidth) << "end of day" << std::right;
    for (const int day : DaysShown)
        text << std::setw(8) << day;
    for (const auto& [name, curve] : curves)
    {
        text << "\n" << std::left << std::setw(NameWidth) << name << std::right;
        for (const int day : DaysShown)
        {
            const double value = curve[day - 1] / months;
            text << std::setw(8) << (value < 100 ? std::round(10 * value) / 10 : std::round(value));
        }
    }

    std::multimap<int, std::string> byDay;
    for (const auto& [name, days] : openings)
        byDay.emplace(std::accumulate(days.begin(), days.end(), 0) / std::ssize(days), name);
    text << "\n\nopens";
    for (int last = 0; const auto& [day, name] : byDay)
        text << (std::exchange(last, day) == day ? std::string(", ") : Format("\nday {0}: ", day)) << name;

    text << "\n\n"
         << std::left << std::setw(NameWidth) << "daily challenge"
         << "won %  tries\n";
    for (const auto& [id, fortune] : challenges)
        text << std::left << std::setw(NameWidth) << id << std::right << std::setw(5) << fortune.Percentage()
             << std::setw(7) << fortune.played << "\n";
    return text.str();
}

class Month : LocalServer::Testing::TournamentGameTest
{
public:
    Month(Attention attention, int seed, Diary& diary) : attention(attention), diary(diary)
    {
        Random::SetSeed(seed);
        application.OnboardingContext.UnlockQuestsEntryPoint();
        TryActivateNewBattlePass(*player, application, application.Banker);
        resetter.QuestsResetter.TrySetupQuests();
        resetter.ResetOnStartup();
    }

    // Who owns most artifacts at their highest tier may be offered fewer.
    ~Month() override { std::erase(reports, "InvalidOperationException: Could not generate artifacts!"); }

    void Play()
    {
        ++diary.months;
        const DateTime start = DateTime::UtcNow();
        for (int day = 1; day <= Days; ++day)
        {
            PassTime(start.AddDays(day - 1) - DateTime::UtcNow()); // at the same hour
            PlayDay(day);
            if (std::ranges::count(DaysOfChallenges, day))
                TryChallenges();
        }
    }

private:
    void TestBody() override {}

    template<class T>
    const T& ConfigOf(const char* screen) const
    {
        return *As<const T>(Need(application.Catalogs.ScreenStatesCatalog->GetEntry(screen)).assets.at(0));
    }

    double Rate(const Config::ChampionCatalogEntry& champion, const Team& team) const override
    {
        return RateAtLevel(champion, GetChampionLevelInTournament(*player, champion.id), team);
    }

    double RateAtLevel(const Config::ChampionCatalogEntry& champion, int level, const Team& team) const
    {
        constexpr double WorthOfLevel = 3;
        constexpr double WorthOfCompanion = 8;
        const double companions = attention == Attention::Attentive ? TournamentGameTest::Rate(champion, team) : 0;
        return WorthOfLevel * level + WorthOfCompanion * companions;
    }

    // One more of what the player has, else the rarest; cards for the team.
    double RateReward(const Reward& reward) const override
    {
        if (attention == Attention::Careless)
            return 0;
        if (const auto* cards = dynamic_cast<const ChampionBattleReward*>(&reward))
            return player->Army->ContainsChampion(Need(cards->ChampionCatalogEntry).id);
        const auto* artifact = dynamic_cast<const ArtifactBattleReward*>(&reward);
        return artifact
                   ? 2 * artifact->CurrentTier + artifact->HasActiveSynergy +
                         application.Catalogs.RaritiesCatalog->GetIndexOf(*artifact->ArtifactCatalogEntry->rarityEntry)
                   : 0;
    }

    // ---- A day ----

    void PlayDay(int day)
    {
        LoadConfiguration();
        resetter.TryReset();
        UpdateBattlePassStatus(*player, application, application.Banker);
        TryActivateNewBattlePass(*player, application, application.Banker);

        for (int played = 0; played < TournamentsADay; ++played)
        {
            PlayTournament(day);
            ClaimEverything();
            SpendEverything();
            NoteWhatOpened(day);
        }
        NoteProgress(day);
    }

    void PlayTournament(int day)
    {
        if (Search("classic").Status != MatchmakingResultStatus::Completed)
            throw InvalidOperationException("There are no opponents.");
        PlayToTheEnd();

        const TournamentData& tournament = *player->CurrentTournament();
        const BattleResults results = GetBattleResults(tournament);
        diary.tournaments[day - 1].Add(1, GetTournamentEndPlayerPlacement(tournament) == 1);
        diary.battles[day - 1].Add(static_cast<int>(tournament.Battles.size()), results.NumberOfWins);
        DailyChestModel(user, application)
            .AddCollectedPoints(3 * results.NumberOfWins + 2 * results.NumberOfDraws + results.NumberOfLosses);

        SendResult();
        RewardTrackStateModel track(user, application, ConfigOf<Config::RewardTrackStateConfig>("RewardTrackState"),
            CalculateCurrentTournamentReward(*player, application).RewardAmount, false);
        track.TrySetTournamentFinishStep();
        Leave();
    }

    void ClaimEverything()
    {
        ClaimLeagueRewards(application, *player);
        ReachPrestige(GetPrestigePoints(*player, application.Catalogs));
        for (const QuestsState kind : {QuestsState::Daily, QuestsState::Weekly})
        {
            QuestStateModel quests(user, application, kind);
            quests.GenerateQuestData();
            for (const auto& quest : quests.Quests())
                quests.TryClaimQuest(quest);
        }
        ClaimUnclaimedBattlePassRewards(*player, application);

        const auto& chest = *ConfigOf<Config::ShopChestStateConfig>("ShopChestState").battleChestOfferConfig;
        resetter.TryReset();
        if (DailyChestModel(user, application).IsCharged())
            TryOpenBattleChest(*player, application, *chest.dailyChestPointCurrencyCatalogEntry,
                TimeSpan::FromHours(chest.hoursTillChestReset));
        player->HubRewardQueue.clear();
    }

    // ---- What it is spent on ----

    void SpendEverything()
    {
        BuyGold();
        const Team core = ChooseCore();
        HeroUpgrader heroes(player, application);
        ChampionUpgrader champions(player, application);
        const auto tryUpgradeLowest = [&]
        {
            Team byLevel = core;
            std::ranges::stable_sort(byLevel, {}, [&](const auto* one) { return GetChampionLevel(*player, one->id); });
            return std::ranges::any_of(byLevel, [&](const auto* one) { return champions.TryUpgradeCharacter(*one); });
        };
        ChooseHero();
        const auto& hero = Need(application.Catalogs.HeroesCatalog->GetEntry(player->Army->Hero->Id));
        while (heroes.TryUpgradeCharacter(hero) || tryUpgradeLowest())
            ;
        ChooseHero();
    }

    void BuyGold()
    {
        const auto* gold = application.Catalogs.CurrenciesCatalog->softCurrency;
        for (const auto& pack : GetAvailableBonusPacks(application))
        {
            const auto* offer = dynamic_cast<const CurrencyBonusPack*>(pack.get());
            if (offer && offer->Reward->Entry == gold)
                while (SoftCurrencyOfferBuyHandler(application.Banker, offer->Price, offer->Reward).BuyPack())
                    ;
        }
    }

    // Those whose cards reach furthest.
    Team ChooseCore() const
    {
        const auto prices = CharacterUpgradePriceList::OfChampions(application.Configurations);
        const auto reachableLevel = [&](const Config::ChampionCatalogEntry& champion)
        {
            const int level = GetChampionLevel(*player, champion.id);
            const int cards = GetCurrencyBalance(*player, champion.upgradeCurrency->id);
            int reachable = level;
            while (reachable < prices.GetMaxLevel() &&
                   prices.GetDuplicatesToLevel(level, reachable + 1, *champion.rarity) <= cards)
                ++reachable;
            return reachable;
        };
        Team bench = application.Catalogs.ChampionsCatalog->entries;
        std::erase_if(bench, [&](const auto* champion) { return !IsChampionObtained(*player, champion->id); });
        Team core;
        while (!bench.empty() && std::ssize(core) < GetUnlockedArmySize(*player, application))
        {
            const auto best = std::ranges::max_element(
                bench, {}, [&](const auto* one) { return RateAtLevel(*one, reachableLevel(*one), core); });
            core.push_back(*best);
            bench.erase(best);
        }
        return core;
    }

    void ChooseHero()
    {
        HeroData& hero = *player->Army->Hero;
        for (const auto& [id, character] : player->UnlockedHeroLevels)
        {
            if (character->Level <= GetHeroLevel(*player, hero.Id))
                continue;
            hero.Id = id;
        }
        hero.Level = GetHeroLevel(*player, hero.Id);
        SetAllHeroMaxHealths(*player, *application.Catalogs.HeroesCatalog);
    }

    int CountCards() const
    {
        int cards = 0;
        for (const auto* champion : application.Catalogs.ChampionsCatalog->entries)
            cards += GetCurrencyBalance(*player, champion->upgradeCurrency->id);
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            cards += GetCurrencyBalance(*player, hero->upgradeCurrency->id);
        return cards;
    }

    // ---- What is noted ----

    void NoteProgress(int day)
    {
        const auto progress = DescribeProgress(*player, application);
        double levels = 0;
        for (const auto& champion : player->Army->Champions)
            levels += GetChampionLevel(*player, champion->Id);
        diary.Note("prestige", day, progress->PrestigePoints);
        diary.Note("leagues", day, static_cast<double>(player->League->UnlockedLeagues.size()));
        diary.Note("size of the army", day, progress->ArmySize);
        diary.Note("champions", day, progress->NumberOfChampions);
        diary.Note("heroes", day, progress->NumberOfHeroes);
        diary.Note("level of the team", day, levels / progress->ArmySize);
        diary.Note("gold earned", day, progress->CumulativeSoftCurrencyAmount);
        diary.Note("gold left", day, progress->SoftCurrencyAmount);
        diary.Note("gems earned", day, progress->CumulativeHardCurrencyAmount);
        diary.Note("cards without use", day, CountCards());
    }

    void NoteWhatOpened(int day)
    {
        const auto note = [&](const std::string& name, bool isOpen)
        {
            if (isOpen && known.insert(name).second)
                diary.openings[name].push_back(day);
        };
        const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
        for (const auto* unlockable : application.Catalogs.UnlockablesCatalog->entries)
            note(unlockable->id, unlockables.IsUnlocked(unlockable->id));
        for (const char* step : {"quests", "shop", "vault", "unlock_offers", "rotational_offers"})
            note(step, application.OnboardingContext.HasPlayedEnoughToUnlock(std::string("onboarding_") + step));
        for (const std::string& league : player->League->UnlockedLeagues)
            note(league, true);
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            note(hero->id, IsHeroObtained(*player, hero->id));
    }

    // ---- Daily challenges ----

    // They leave the player as rich as before: the curves are those of tournaments.
    void TryChallenges()
    {
        const auto purse = Clone(player)->Currencies;
        const auto templates = application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig);
        for (const auto& scheduled : application.Configurations.Get(&CdnItemConfigs::EventsScheduleConfig)->DailyEvents)
            for (int attempt = 0; attempt < TriesAtChallenges; ++attempt)
                diary.challenges[scheduled->Id].Add(1, TryChallenge(*templates->GetConfigById(scheduled->Id)));
        player->Currencies = purse;
    }

    bool TryChallenge(const BackendConfigs::TournamentEventConfig& config)
    {
        const Ref<EventData> event = GenerateEvent(config, *player, application.Catalogs);
        const EventsPopupStateModel popup(application, user, event);
        const auto parameters = popup.GetTournamentParameters(popup.ShouldShowDraftSequence() ? Draft() : nullptr);
        if (event->Opponents)
        {
            application.Tournament.Handler.CreateAndSetTournament(event->Opponents, parameters);
            application.Tournament.Handler.StartTournament(
                *application.Tournament.ConfigurationProvider.GetCurrentConfig());
        }
        else if (Search(parameters).Status != MatchmakingResultStatus::Completed)
            throw InvalidOperationException("There are no opponents for " + config.Id + ".");
        PlayToTheEnd();
        const bool isWon = DidPlayerWinTournament(*player->CurrentTournament());
        Leave();
        return isWon;
    }

    Ref<ArmyCollectionData> Draft()
    {
        const auto& config = *ConfigOf<Config::ArmyDraftStateConfig>("ArmyDraftState").armyDraftConfig;
        const RerollModel reroll(
            application.Banker, application.Catalogs.CurrenciesCatalog->premiumCurrency, config.rerollCost, false);
        return ArmyDraftStateModel(application.Catalogs, config, reroll, {}, Random::Range(0, INT32_MAX))
            .ArmyCollectionData();
    }

    const Attention attention;
    Diary& diary;
    Resetter resetter{application, user};
    std::set<std::string> known; // What is open.
};

}

std::string PlayMonths(Attention attention, int first, int count)
{
    Diary diary;
    for (int number = first; number < first + count; ++number)
        Month(attention, number, diary).Play();
    return diary.ToText();
}

}
