/*
 * Simulates how a player's account grows over several months, with the game's own logic and the
 * local server, and prints the results as tables. PlayMonths creates one Diary and plays one Month
 * for each seed. A Month passes through its days: it plays tournaments, claims rewards, spends
 * them and notes the progress, and on some days it also tries the other modes. The Diary mostly
 * keeps sums over the months and turns them into averages and percentages when it writes its text.
 * Battle time and horde gold arrive through ReadBattle while a tournament is played, so they are
 * read after the tournament has ended.
 */
#include "Programs/Balance/Month.h"

#include "Base/Random.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Social/InventedFriend.h"
#include "LocalServer/Testing/TournamentGameTest.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Guilds/GuildsConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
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
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Quests/QuestData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"
#include "Tovrask.Bravadon.Data/Shop/BonusPackData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Logic/Chests/DailyChestModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/DailyDeals/DailyDealsGenerator.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonPopupModels.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventsPopupStateModel.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Events/ZombieApocalypseResultsModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestStateModel.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/RewardTrack/RewardTrackStateModel.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/Shop/ShopPacks.h"
#include "Tovrask.Bravadon.Logic/Shop/SoftCurrencyOfferBuyHandler.h"
#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/GameMode/ZombieHordeGameModeSystem.h"

#include <cmath>
#include <numeric>
#include <set>
#include <span>

namespace Balancing
{

namespace
{

using namespace Base;
using namespace Tovrask;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Data;
using namespace Tovrask::Bravadon::Logic;
using BackendConfigs::CdnItemConfigs;

constexpr int TournamentsADay = 4;
constexpr double Speed = 1.5;               // how fast battles are played; the highest speed that is free
constexpr double SecondsBetweenBattles = 6; // if the player taps without delay
constexpr double TicksPerSecond = 60;       // of a battle
constexpr int TriesAtChallenges = 4;        // for each kind of challenge, on each day with challenges
// Challenges take place on days 4, 12, 20 and so on. Play finds these days with a remainder, and
// ChallengesToText counts up from the first one. Both agree only if this number is above 0 and
// less than DaysBetweenChallenges.
constexpr int FirstDayOfChallenges = 4;
constexpr int DaysBetweenChallenges = 8;

// Counts wins among tries. The tries can be battles, tournaments or whole dungeons.
struct Fortune
{
    int played = 0;
    int won = 0;

    void Add(int battles, int victories)
    {
        played += battles;
        won += victories;
    }
    // Rounds to whole percents, so 2 wins in 3 tries give 67. Without tries the result is 0, so
    // callers that must tell this from lost tries look at `played`.
    int Percentage() const { return played > 0 ? static_cast<int>(std::lround(100.0 * won / played)) : 0; }
};

// Amounts that can be won again and again, such as the gold of each horde.
struct Winnings
{
    int count = 0;
    int sum = 0;

    void Add(int amount)
    {
        ++count;
        sum += amount;
    }
    // Drops the fraction, so 10 and 15 give 12. There must be at least one amount. This holds for
    // the maps in Diary, because their entries are created in the same statement that adds an
    // amount.
    int Average() const { return sum / count; }
};

// The results of several months, mostly as sums over all months.
struct Diary
{
    using Curve = std::vector<double>; // one value for the end of each day

    // Sums over all months for one day of the month.
    struct Day
    {
        Fortune tournaments;
        Fortune battles;
        double seconds = 0; // how long the tournaments took
    };

    explicit Diary(int length) : days(length) {}

    // Play increases this when a month begins. CurvesToText divides by it.
    int months = 0;
    // Days are counted from 1 everywhere else, so day 1 is element 0.
    std::vector<Day> days;
    // A vector instead of a map keeps the rows in the order in which NoteProgress first adds them.
    std::vector<std::pair<std::string, Curve>> curves;
    // For each feature, league or hero, the days on which it opened. Each simulated month adds at most one day.
    std::map<std::string, std::vector<int>> openings;
    // The outer key is the name of the challenge, which is also the title of its row.
    std::map<std::string, std::map<int, Fortune>> challenges; // by day
    std::map<int, Winnings> goldOfHordes;                     // by day
    std::map<int, Winnings> crownsOfWeeks;                    // by day; the crowns of a week in the guild arena

    // Adds the value of one month to the sum over all months.
    void AddToCurve(const std::string& name, int day, double value)
    {
        auto curve = std::ranges::find(curves, name, &std::pair<std::string, Curve>::first);
        // A new curve starts with a zero for each day, so values can be added on any day.
        if (curve == curves.end())
            curve = curves.insert(curve, {name, Curve(days.size())});
        curve->second[day - 1] += value;
    }

    std::string ToText() const;
    std::string SpansToText(const std::vector<int>& daysShown) const;
    std::string CurvesToText(const std::vector<int>& daysShown) const;
    std::string OpeningsToText() const;
    std::string ChallengesToText() const;
};

std::string Diary::ToText() const
{
    constexpr int EndsOfSpans[] = {1, 3, 7, 14, 21, 30, 45, 60, 75, 90};

    const int length = static_cast<int>(days.size());
    std::vector<int> daysShown;
    // Only ends before the last day are taken, and the last day is added afterwards. So it appears
    // exactly once: 30 days give 1, 3, 7, 14, 21 and 30, while 10 days give 1, 3, 7 and 10.
    std::ranges::copy_if(EndsOfSpans, std::back_inserter(daysShown), [=](int day) { return day < length; });
    daysShown.push_back(length);

    std::string text = SpansToText(daysShown) + CurvesToText(daysShown) + OpeningsToText() + ChallengesToText();
    for (const auto& [day, gold] : goldOfHordes)
        text += Format("A horde pays {0} gold on day {1}.\n", gold.Average(), day);
    for (const auto& [day, crowns] : crownsOfWeeks)
        text += Format("A week of the guild arena brings {0} crowns on day {1}.\n", crowns.Average(), day);
    return text;
}

// Adds up the days of each span before it calculates percentages, so a day with more battles
// counts more.
std::string Diary::SpansToText(const std::vector<int>& daysShown) const
{
    std::string text = "won %               tournaments  battles  minutes a tournament\n";
    // Each span begins on the day after the previous one, so the ends must be in ascending order.
    // The ends 1, 3 and 7 give the days 1 to 1, 2 to 3 and 4 to 7.
    for (int from = 1; const int to : daysShown)
    {
        Day span;
        // The span from day 4 to day 7 starts at element 3 and has 4 elements.
        for (const Day& day : std::span(days).subspan(from - 1, to - from + 1))
        {
            span.tournaments.Add(day.tournaments.played, day.tournaments.won);
            span.battles.Add(day.battles.played, day.battles.won);
            span.seconds += day.seconds;
        }
        // The division relies on at least one tournament in each span. PlayDay plays some every
        // day.
        text += Format("{0,-20}{1,11}{2,9}{3,22:0.#}\n", Format("day {0} to {1}", from, to),
            span.tournaments.Percentage(), span.battles.Percentage(), span.seconds / 60 / span.tournaments.played);
        from = to + 1;
    }
    return text;
}

// Shows the state at the end of single days, not sums over the spans of SpansToText.
std::string Diary::CurvesToText(const std::vector<int>& daysShown) const
{
    std::string text = "\nend of day          ";
    for (const int day : daysShown)
        text += Format("{0,8}", day);
    for (const auto& [name, curve] : curves)
    {
        text += Format("\n{0,-20}", name);
        for (const int day : daysShown)
        {
            // The curve holds the sum of all months. Small averages keep one decimal, because they
            // differ by less than one between days.
            const double average = curve[day - 1] / months;
            text += Format(average < 100 ? "{0,8:0.#}" : "{0,8:0}", average);
        }
    }
    return text;
}

// Turns the openings around, from names with days to days with names, so that the text reads like
// a calendar.
std::string Diary::OpeningsToText() const
{
    std::multimap<int, std::string> byDay;
    for (const auto& [name, days] : openings)
    {
        // The average covers only months in which this opened, so something that rarely opens can
        // still show an early day. The fraction is dropped: days 3 and 6 give 4.
        const auto averageDay = std::accumulate(days.begin(), days.end(), 0) / std::ssize(days);
        // Several names can share a day, which is why this is a multimap. It also sorts the days.
        byDay.emplace(averageDay, name);
    }
    std::string text = "\n\nopens";
    // Days start at 1, so 0 makes the first entry begin a new line. If `a` and `b` open on day 1
    // and `c` on day 4, the lines are "day 1: a, b" and "day 4: c".
    for (int last = 0; const auto& [day, name] : byDay)
    {
        text += (day == last ? ", " : Format("\nday {0}: ", day)) + name;
        last = day;
    }
    return text;
}

// Prints one row for each challenge, with the same columns as the heading. Both loops must step
// through the days in the same way, or the columns shift.
std::string Diary::ChallengesToText() const
{
    const int length = static_cast<int>(days.size());
    std::string text = "\n\nwon % on day        ";
    for (int day = FirstDayOfChallenges; day <= length; day += DaysBetweenChallenges)
        text += Format("{0,5}", day);
    text += "  all  tries\n";
    for (const auto& [id, byDay] : challenges)
    {
        Fortune all;
        text += Format("{0,-20}", id);
        for (int day = FirstDayOfChallenges; day <= length; day += DaysBetweenChallenges)
        {
            const auto found = byDay.find(day);
            const Fortune tries = found == byDay.end() ? Fortune() : found->second;
            // The column stays blank if there were no tries on this day, for example because the
            // mode was still locked. A 0 means that all tries were lost, or nearly all.
            text += Format("{0,5}", tries.played == 0 ? "" : std::to_string(tries.Percentage()));
            all.Add(tries.played, tries.won);
        }
        // This percentage comes from all tries together, not from the percentages of the days.
        // With 4 wins in 4 tries on one day and none in 12 on another, it is 25 and not 50.
        text += Format("{0,5}{1,7}\n", all.Percentage(), all.played);
    }
    return text;
}

// One month in the life of one new player. The test fixture supplies the player, the application
// and the server and plays the battles. The overrides of Rate and RateReward tell it what this
// player prefers, and ReadBattle receives its battles.
class Month : LocalServer::Testing::TournamentGameTest
{
public:
    Month(Attention attention, int seed, Diary& diary) : attention(attention), diary(diary)
    {
        // Whatever draws from Random below depends on the seed. The base class has already been
        // constructed at this point.
        Random::SetSeed(seed);
        application.OnboardingContext.UnlockQuestsEntryPoint(); // In the game, ProgressUnlockListener does this.
        TryActivateNewBattlePass(*player, application, application.Banker);
        resetter.QuestsResetter.TrySetupQuests();
        resetter.ResetOnStartup();
    }

    // If a player owns most artifacts at their highest tier, too few are left to offer. This error is expected then.
    ~Month() override { std::erase(reports, "InvalidOperationException: Could not generate artifacts!"); }

    void Play()
    {
        // The months are counted here, so Play must be called once for each Month.
        ++diary.months;
        const DateTime start = DateTime::UtcNow();
        // Challenges come after the normal play of a day, when NoteProgress has already noted that
        // day's values.
        for (int day = 1; day <= std::ssize(diary.days); ++day)
        {
            // Passes only the rest of the day. If the play of day 1 has moved the clock by two
            // hours, 22 hours are left until day 2.
            PassTime(start.AddDays(day - 1) - DateTime::UtcNow()); // Each day begins at the same hour.
            PlayDay(day);
            if (day % DaysBetweenChallenges == FirstDayOfChallenges)
                TryChallenges(day);
        }
    }

private:
    // GoogleTest requires this function. The simulation runs through Play instead.
    void TestBody() override {}

    // Rates a champion at the level that counts in the tournament. ChooseCore rates with reachable
    // levels instead.
    double Rate(const Config::ChampionCatalogEntry& champion, const Team& team) const override
    {
        return RateAtLevel(champion, GetChampionLevelInTournament(*player, champion.id), team);
    }

    // Combines the level with the rating of the base class, which depends on the team. One point
    // of that rating is worth 8 and a level 3, so it outweighs two levels but not three.
    double RateAtLevel(const Config::ChampionCatalogEntry& champion, int level, const Team& team) const
    {
        constexpr double WorthOfLevel = 3;
        constexpr double WorthOfCompanion = 8;
        // A careless player ignores the team and looks only at levels.
        const double companions = attention == Attention::Attentive ? TournamentGameTest::Rate(champion, team) : 0;
        return WorthOfLevel * level + WorthOfCompanion * companions;
    }

    // An attentive player prefers artifacts that are rare, that the player already has, or that help a placed champion.
    // Cards only count for champions of the army.
    double RateReward(const Reward& reward) const override
    {
        // With the same rating for everything, a careless player has no preference among rewards.
        if (attention == Attention::Careless)
            return 0;
        // Gives 1 for a champion in the army and 0 for others, so cards count less than most
        // artifacts that have a tier.
        if (const auto* cards = dynamic_cast<const ChampionBattleReward*>(&reward))
            return player->Army->ContainsChampion(Need(cards->ChampionCatalogEntry).id);
        const auto* artifact = dynamic_cast<const ArtifactBattleReward*>(&reward);
        // The tier counts twice. An artifact with tier 2, an active synergy and rarity index 1
        // gets 4 + 1 + 1 = 6. Rewards that are neither cards nor artifacts get 0.
        return artifact
                   ? 2 * artifact->CurrentTier + artifact->HasActiveSynergy +
                         application.Catalogs.RaritiesCatalog->GetIndexOf(*artifact->ArtifactCatalogEntry->rarityEntry)
                   : 0;
    }

    // ---- A day ----

    void PlayDay(int day)
    {
        LoadConfiguration(); // contains the current season and dungeon
        resetter.TryReset();
        UpdateBattlePassStatus(*player, application, application.Banker);
        TryActivateNewBattlePass(*player, application, application.Banker);

        // Rewards are claimed and spent after each tournament, not at the end of the day, so they
        // already help in the next one. Openings are noted last, because claiming can unlock
        // something.
        for (int played = 0; played < TournamentsADay; ++played)
        {
            PlayTournament(day);
            ClaimEverything();
            SpendEverything();
            NoteWhatOpened(day);
        }
        // Must run once a day, because each call adds to the sums of the curves.
        NoteProgress(day);
    }

    // Plays one normal tournament and collects what it brings. An exception here ends the
    // simulation, because a month without opponents would give meaningless averages.
    void PlayTournament(int day)
    {
        if (Search("classic").Status != MatchmakingResultStatus::Completed)
            throw InvalidOperationException("There are no opponents.");
        secondsOfBattles = 0; // ReadBattle adds the time of each battle.
        PlayToTheEnd();
        // The finished tournament stays the current one until Leave. The notes, the chest points
        // and the reward track all read it, so Leave must come last.
        NoteDailyTournament(day);
        CollectChestPoints();
        SendResult();
        CollectRewardTrack();
        Leave();
    }

    void CollectChestPoints()
    {
        // For example, 3 wins, 1 draw and 2 losses give 9 + 2 + 2 = 13 points.
        const BattleResults results = GetBattleResults(*player->CurrentTournament());
        // The same points as in BattleOverStateModel::DailyChestPoints.
        const int chestPoints = 3 * results.NumberOfWins + 2 * results.NumberOfDraws + results.NumberOfLosses;
        DailyChestModel(user, application).AddCollectedPoints(chestPoints);
    }

    void CollectRewardTrack()
    {
        // The amount of the tournament's reward is what the track receives.
        RewardTrackStateModel track(user, application, ConfigOf<Config::RewardTrackStateConfig>("RewardTrackState"),
            CalculateCurrentTournamentReward(*player, application).RewardAmount);
        track.GrantPointsAndRewards(/*generatesNewTrack=*/false);
        track.TrySetTournamentFinishStep();
    }

    // Collects everything that a tournament may have made available, so that SpendEverything finds
    // it in the player's balances.
    void ClaimEverything()
    {
        ClaimLeagueRewards(application, *player);
        ReachPrestige(GetPrestigePoints(*player, application.Catalogs)); // unlocks everything for the new points
        for (const QuestsState kind : {QuestsState::Daily, QuestsState::Weekly})
        {
            QuestStateModel quests(user, application, kind);
            // The quests must be generated before the list is read.
            quests.GenerateQuestData();
            // Each quest is tried without a check whether it is complete. TryClaimQuest decides,
            // and its result is not needed.
            for (const auto& quest : quests.Quests())
                quests.TryClaimQuest(quest);
        }
        ClaimUnclaimedBattlePassRewards(*player, application);
        TryOpenChest();
        player->HubRewardQueue.clear(); // The player already has these rewards. Only the home screen needs the queue.
    }

    void TryOpenChest()
    {
        const auto& chest = *ConfigOf<Config::ShopChestStateConfig>("ShopChestState").battleChestOfferConfig;
        resetter.TryReset(); // ends the chest's cooldown if its time has passed
        // Opens at most one chest in each call. The points come from CollectChestPoints, and the
        // last argument is the time until the next chest.
        if (DailyChestModel(user, application).IsCharged())
            TryOpenBattleChest(*player, application, *chest.dailyChestPointCurrencyCatalogEntry,
                TimeSpan::FromHours(chest.hoursTillChestReset));
    }

    // ---- What the player buys ----

    void SpendEverything()
    {
        // Gold comes first, because TryBuyCardsFor pays with it.
        BuyGold();
        // The core is chosen once, with the cards that the player has now. It stays the same
        // during the loop, so purchases do not make the player change plans halfway.
        const Team core = ChooseCore();
        HeroUpgrader heroes(player, application);
        ChampionUpgrader champions(player, application);
        // The hero must be chosen before the upgrades, because only this one is upgraded below.
        ChooseStrongestHero();
        const auto& hero = Need(application.Catalogs.HeroesCatalog->GetEntry(player->Army->Hero->Id));
        bool hasSpent = true;
        // Each success starts again from the left, so the hero comes before champions, and cards
        // are bought only when no upgrade is possible. The loop ends when all three fail in a row.
        while (hasSpent)
            hasSpent = heroes.TryUpgradeCharacter(hero) || TryUpgradeLowest(core, champions) || TryBuyCardsFor(core);
        ChooseStrongestHero(); // This is still the same hero, but the army must get the new level.
    }

    // Upgrades the champion with the lowest level among those that the player can upgrade.
    bool TryUpgradeLowest(Team core, ChampionUpgrader& upgrader) const
    {
        // The core is a copy, so the caller's order stays as it is. Champions with equal levels
        // keep that order, which is best first. Levels 4, 2 and 2 become 2, 2 and 4.
        std::ranges::stable_sort(
            core, {}, [&](const auto* champion) { return GetChampionLevel(*player, champion->id); });
        // any_of stops at the first success, so there is at most one upgrade in each call. The
        // next call sorts by the new levels.
        return std::ranges::any_of(core, [&](const auto* champion) { return upgrader.TryUpgradeCharacter(*champion); });
    }

    // Buys packs of gold until no more can be bought, and leaves other packs alone.
    void BuyGold()
    {
        const auto* gold = application.Catalogs.CurrenciesCatalog->softCurrency;
        for (const auto& pack : GetAvailableBonusPacks(application))
        {
            // This is null for packs that do not contain a currency.
            const auto* offer = dynamic_cast<const CurrencyBonusPack*>(pack.get());
            if (!offer || offer->Reward->Entry != gold)
                continue;

            SoftCurrencyOfferBuyHandler handler(application.Banker, offer->Price, offer->Reward);
            bool canAfford = true;
            // The same pack is bought again and again until BuyPack refuses.
            while (canAfford)
                canAfford = handler.BuyPack();
        }
    }

    // Buys one daily deal that contains cards of a champion in the core and costs gold.
    bool TryBuyCardsFor(const Team& core)
    {
        // New deals are generated only if there are none. Purchased deals stay in the list, so
        // repeated calls do not bring fresh offers.
        if (player->DailyDeals.empty())
            player->DailyDeals = GenerateDailyDeals(
                *player, application, *ConfigOf<Config::ShopOfferStateConfig>("ShopOffersState").leaguesOrderConfig);
        for (const auto& deal : player->DailyDeals)
        {
            // This is null for deals without champion cards, which are then skipped.
            const auto* offer = dynamic_cast<const ChampionDailyDealData*>(deal.Get());
            const bool isUseful = offer && !offer->Purchased && std::ranges::count(core, offer->Champion) > 0;
            if (!isUseful || offer->Price->Entry != application.Catalogs.CurrenciesCatalog->softCurrency)
                continue;

            if (TryBuyCards(*player, application, *offer->Reward, *offer->Price))
            {
                // Without this mark, the next call would buy the same deal again.
                deal->Purchased = true;
                // Returning after one purchase lets SpendEverything try upgrades before it spends
                // more gold.
                return true;
            }
        }
        return false;
    }

    // Returns the highest level for which the player has enough cards.
    int GetReachableLevel(const Config::ChampionCatalogEntry& champion, const CharacterUpgradePriceList& prices) const
    {
        const int level = GetChampionLevel(*player, champion.id);
        const int cards = GetCurrencyBalance(*player, champion.upgradeCurrency->id);
        int reachable = level;
        // The number of cards is compared with the total from the current level, not with the
        // price of the last step. If one level needs 10 cards and two levels need 30 in total, 25
        // cards reach one level. The price in gold is not considered.
        while (reachable < prices.GetMaxLevel() &&
               prices.GetDuplicatesToLevel(level, reachable + 1, *champion.rarity) <= cards)
            ++reachable;
        return reachable;
    }

    // Returns the best team, rated at the levels that its champions can reach with the player's cards.
    Team ChooseCore() const
    {
        const auto prices = CharacterUpgradePriceList::OfChampions(application.Configurations);
        // This copy shrinks as champions are chosen. The catalog stays unchanged.
        Team bench = application.Catalogs.ChampionsCatalog->entries;
        std::erase_if(bench, [&](const auto* champion) { return !IsChampionObtained(*player, champion->id); });
        Team core;
        // The team can stay smaller than the army if the player has too few champions.
        while (!bench.empty() && std::ssize(core) < GetUnlockedArmySize(*player, application))
        {
            // Picks one champion at a time, rated together with those already chosen. So the first
            // choice depends on the level most of all, and later ones also on how well they fit.
            // If ratings are equal, the first in the catalog wins.
            const auto best = std::ranges::max_element(bench, {},
                [&](const auto* champion)
                { return RateAtLevel(*champion, GetReachableLevel(*champion, prices), core); });
            // The champion must be added before it is erased from the bench, because that makes
            // `best` invalid.
            core.push_back(*best);
            bench.erase(best);
        }
        return core;
    }

    // Changes the hero of the player's army in place.
    void ChooseStrongestHero()
    {
        HeroData& hero = *player->Army->Hero;
        // Each comparison uses the hero chosen so far, so the highest level remains at the end. If
        // levels are equal, the current hero stays.
        for (const auto& [id, character] : player->UnlockedHeroLevels)
            if (character->Level > GetHeroLevel(*player, hero.Id))
                hero.Id = id;
        // The army keeps its own copy of the level, which has to follow the chosen hero. The
        // maximum health is set afterwards.
        hero.Level = GetHeroLevel(*player, hero.Id);
        SetAllHeroMaxHealths(*player, *application.Catalogs.HeroesCatalog);
    }

    // Goes through the whole catalogs, so cards of champions and heroes that the player does not
    // have yet are counted too.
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

    void NoteDailyTournament(int day) // The tournament must be over.
    {
        const TournamentData& tournament = *player->CurrentTournament();
        const auto battles = static_cast<int>(tournament.Battles.size());
        Diary::Day& today = diary.days[day - 1];
        // The comparison counts as 1 or 0, so only first place is a won tournament.
        today.tournaments.Add(1, GetTournamentEndPlayerPlacement(tournament) == 1);
        // Draws count as battles that were not won.
        today.battles.Add(battles, GetBattleResults(tournament).NumberOfWins);
        // Faster playback shortens the battles but not the pauses. Ten battles with 300 seconds in
        // total take 300 / 1.5 + 6 * 10 = 260 seconds.
        today.seconds += secondsOfBattles / Speed + SecondsBetweenBattles * battles;
    }

    void NoteProgress(int day)
    {
        const auto progress = DescribeProgress(*player, application);
        double levels = 0;
        // These are the champions of the player's army, not the core from ChooseCore, and their
        // permanent levels, not those in a tournament.
        for (const auto& champion : player->Army->Champions)
            levels += GetChampionLevel(*player, champion->Id);
        // The names are both keys and titles of rows. Their order here is their order in the
        // table.
        diary.AddToCurve("prestige", day, progress->PrestigePoints);
        diary.AddToCurve("leagues", day, static_cast<double>(player->League->UnlockedLeagues.size()));
        diary.AddToCurve("size of the army", day, progress->ArmySize);
        diary.AddToCurve("champions", day, progress->NumberOfChampions);
        diary.AddToCurve("heroes", day, progress->NumberOfHeroes);
        diary.AddToCurve("level of the team", day, levels / progress->ArmySize);
        diary.AddToCurve("gold earned", day, progress->CumulativeSoftCurrencyAmount);
        diary.AddToCurve("gold left", day, progress->SoftCurrencyAmount);
        diary.AddToCurve("gems earned", day, progress->CumulativeHardCurrencyAmount);
        diary.AddToCurve("unused cards", day, CountCards());
    }

    void NoteWhatOpened(int day)
    {
        const auto note = [&](const std::string& name, bool isOpen)
        {
            // The name is inserted only if it is open, and `second` is true only the first time.
            // The sources below share one set, so a name that occurs in two of them is noted once.
            const bool isNew = isOpen && opened.insert(name).second;
            if (isNew)
                diary.openings[name].push_back(day);
        };
        const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
        for (const auto* unlockable : application.Catalogs.UnlockablesCatalog->entries)
            note(unlockable->id, unlockables.IsUnlocked(unlockable->id));
        // The prefix is needed for the question but left out of the diary.
        for (const char* step : {"quests", "shop", "vault", "unlock_offers", "rotational_offers"})
            note(step, application.OnboardingContext.HasPlayedEnoughToUnlock(std::string("onboarding_") + step));
        // The list contains only leagues that are already unlocked.
        for (const std::string& league : player->League->UnlockedLeagues)
            note(league, /*isOpen=*/true);
        for (const auto* hero : application.Catalogs.HeroesCatalog->entries)
            note(hero->id, IsHeroObtained(*player, hero->id));
    }

    // ---- Challenges and other modes ----

    // The player's currencies are restored afterwards, so that the curves only show the effect of tournaments.
    void TryChallenges(int day)
    {
        const auto purse = Clone(player)->Currencies; // Only whole records can be cloned.
        // The currencies are restored after the last attempt, not between attempts. Other changes
        // to the player remain.
        for (int attempt = 0; attempt < TriesAtChallenges; ++attempt)
            TryEachChallenge(day);
        player->Currencies = purse;
    }

    // Creates missing entries, so a challenge appears in the table after its first try. A win
    // counts as 1 and a loss as 0.
    void NoteChallenge(int day, const std::string& name, bool isWon) { diary.challenges[name][day].Add(1, isWon); }

    // Tries each mode that is available to the player. The daily events and the duels are tried
    // without asking whether they are unlocked. For the other modes, the table stays blank until
    // they open.
    void TryEachChallenge(int day)
    {
        const auto templates = application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig);
        const UnlockablesUnlockModel unlockables(user, application.Catalogs, application.Configurations);
        for (const auto& daily : application.Configurations.Get(&CdnItemConfigs::EventsScheduleConfig)->DailyEvents)
            NoteChallenge(day, daily->Id, TryChallenge(*templates->GetConfigById(daily->Id)));
        for (const char* mode : {"GiantHunt", "BorrowedArmy"})
            if (unlockables.IsUnlocked(mode))
                NoteChallenge(day, mode, TryChallenge(*templates->GetConfigById(mode)));
        if (unlockables.IsUnlocked("ZombieApocalypse"))
            PlayHorde(day, *templates->GetConfigById("ZombieApocalypse"));
        if (unlockables.IsUnlocked("adventures"))
            NoteChallenge(day, "dungeon", TryDungeon(day));
        if (unlockables.IsUnlocked("ranked-mode"))
            PlayRanked(day);
        if (unlockables.IsUnlocked("guilds"))
            PlayGuildArena(day);
        NoteChallenge(day, "fair duel", TryDuel("BalancedFriendlyChallenge"));
        NoteChallenge(day, "draft duel", TryDuel("DraftFriendlyChallenge"));
    }

    // Plays the tournament that has just started. Returns whether the player has won it.
    bool TryTournament()
    {
        PlayToTheEnd();
        // Must be read before Leave, while the tournament is still the current one.
        const bool isWon = DidPlayerWinTournament(*player->CurrentTournament());
        Leave();
        return isWon;
    }

    bool TryChallenge(const BackendConfigs::TournamentEventConfig& config)
    {
        StartEvent(config);
        return TryTournament();
    }

    // The result of the tournament is ignored, because a horde is measured by the gold it pays.
    void PlayHorde(int day, const BackendConfigs::TournamentEventConfig& config)
    {
        TryChallenge(config);
        diary.goldOfHordes[day].Add(hordeGold); // ReadBattle has set hordeGold.
    }

    // Returns whether the player wins a whole dungeon without a revival.
    bool TryDungeon(int day)
    {
        player->Events->DungeonEvent = nullptr; // Without an old dungeon, Reset always creates a new one.
        EventsUpdater(application, user).Reset();
        DungeonStateModel dungeon(application, player);
        EventsPopupStateModel(application, user, dungeon.Dungeon).StartEvent();
        dungeon.OpenNewDungeon();
        // Each pass plays one island and ends the move. The dungeon is over when the player is
        // dead or has won.
        while (!dungeon.IsPlayerDead() && !dungeon.IsVictory())
        {
            PlayIsland(dungeon);
            // This is read directly after the island, before the map is calculated again.
            const bool isIslandWon = dungeon.Dungeon->LastDungeonMoveData->State == DungeonNodeState::Won;
            // Each island is a separate try, so this row has more tries than the row for whole
            // dungeons.
            NoteChallenge(day, "dungeon, islands", isIslandWon);
            dungeon.RecalculateNewMap();
            if (dungeon.AreRewardsPending())
                dungeon.AwardRewards();
            // After a victory there is no further move to prepare.
            if (!dungeon.IsVictory())
                dungeon.EndMove();
        }
        // Must be read before the dungeon is left.
        const bool isWon = dungeon.IsVictory();
        dungeon.ExitDungeonEvent();
        return isWon;
    }

    void PlayIsland(const DungeonStateModel& dungeon)
    {
        const Ref<DungeonBlockData> block = GetCurrentBlockData(*dungeon.Dungeon->Map);
        // Takes the first node that can be played. The player does not compare paths or opponents.
        const auto node =
            std::ranges::find_if(block->Nodes, [&](const auto& one) { return IsNodePlayable(*block, *one); });
        if (node == block->Nodes.end())
            throw InvalidOperationException("The dungeon has no island that can be played.");

        // The popup's model prepares the army as the game would before a battle in a dungeon. This
        // must happen before StartAgainst.
        DungeonBattlePopupModel popup(application.Catalogs, player, *node);
        popup.SetDungeonNodeData(block->BlockId, GetCurrentNodeData(*block)->Id);
        popup.AdjustPlayerArmy();
        // The opponents come from the node, and the parameters include the changes that the
        // dungeon makes to a tournament.
        StartAgainst((*node)->Opponents, dungeon.GetModifiedTournamentParameters(**node));
        PlayToTheEnd();
        Leave();
    }

    void PlayRanked(int day)
    {
        // The season is entered once in each simulated month. The flag is set after EnterSeason
        // has returned without an exception.
        if (!isInSeason)
            EnterSeason();
        isInSeason = true;
        if (Search("classicRanked").Status != MatchmakingResultStatus::Completed)
            throw InvalidOperationException("There are no ranked opponents.");
        PlayToTheEnd();
        NoteTournament(day, "ranked");
    }

    void PlayGuildArena(int day)
    {
        StartGuildTournament();
        PlayToTheEnd();
        // CountCrowns reads the current tournament, so it must come before NoteTournament, which
        // leaves it.
        diary.crownsOfWeeks[day].Add(CountCrowns());
        NoteTournament(day, "guild arena");
    }

    int CountCrowns() const // Returns the crowns of a week in which all tournaments end like the current one.
    {
        Networking::BravadonSnapshotSchema result;
        // The server's rules for the guild arena need the place and the remaining health of the
        // hero, so a result with these two values is enough.
        result.TournamentPlacement = GetTournamentEndPlayerPlacement(*player->CurrentTournament());
        result.TournamentRemainingHealthRatio = player->Army->Hero->HealthRatio;
        const auto crowns = GetMockGuildResponse(result);
        // For example, with 3 battles a day, 20 points for the place and a bonus of 5, a week
        // brings 7 * 3 * 25 = 525 crowns.
        return 7 * application.Configurations.Get(&CdnItemConfigs::GuildsConfig)->NumberOfGuildBattlesPerDay *
               (crowns->PlacementPoints + crowns->VictoryBonusPoints);
    }

    // Notes the same tournament in three rows: as a win, as a place in the upper half, and battle
    // by battle. Then it sends the result and leaves, so callers must read what they need before.
    void NoteTournament(int day, const std::string& name) // The tournament must be over.
    {
        const int place = GetTournamentEndPlayerPlacement(*player->CurrentTournament());
        NoteChallenge(day, name, place == 1);
        NoteChallenge(day, name + ", half", place <= 4); // the upper half
        const BattleResults results = GetBattleResults(*player->CurrentTournament());
        // The order of the wins does not matter, because only totals are kept. With 3 wins in 5
        // battles, the first three count as won and the other two do not.
        for (int battle = 0; battle < static_cast<int>(player->CurrentTournament()->Battles.size()); ++battle)
            NoteChallenge(day, name + ", battles", battle < results.NumberOfWins);
        SendResult();
        Leave();
    }

    // Plays one battle against a friend that the server generates.
    bool TryDuel(const char* challenge)
    {
        // The friend's army, the arena and the player's cards all come from these rules. They must
        // be complete before the first use.
        Networking::SocialTournamentParams rules;
        rules.FriendlyChallengeId = challenge;
        rules.NumberOfRounds = 1;
        rules.NumberOfChampions = 5;
        rules.Timestamp = Random::Range(0, INT32_MAX); // also the seed for the arena and the cards
        const auto opponent = MakeFriend(rules);

        const auto& entry = *application.Catalogs.FriendlyChallengeCatalog->GetEntry(challenge);
        // The seed comes from the rules and not from the global Random, so the same rules deal the
        // same cards.
        FixedPoint::Random random(GetSharedSeed(rules));
        const auto parameters =
            New<TournamentParametersData>("singleBattleDraft", GetSharedArena(rules, application.Catalogs).id);
        // The player fights with these dealt cards instead of the own collection.
        parameters->CustomArmyCollection =
            DealArmy(application.Catalogs, *entry.armyDraftConfig, /*stamina=*/{}, random);
        // Keeps the army at the size that the rules also give to the friend.
        parameters->Modifiers.Add(New<ArmySizeLimitOverrideData>(rules.NumberOfChampions));
        StartAgainst({opponent}, parameters);
        return TryTournament();
    }

    Ref<TournamentOpponentData> MakeFriend(const Networking::SocialTournamentParams& rules)
    {
        const auto& people = server->Feature<LocalServer::InventedPlayers>().all;
        // A random person from the server's players places an army under the shared rules.
        LocalServer::InventedFriend invented(*server, Random::Pick(people), rules);
        const auto battle = New<BattleData>();
        battle->NumberOfCurrentRound = 1;
        // The server produces the army in its network format, but a battle needs the game's own
        // data.
        battle->Army = FromSchema<ArmyData>(invented.PlaceArmy().Get());
        const auto opponent = New<TournamentOpponentData>();
        opponent->Id = "friend";
        // One battle is enough, because the rules ask for one round.
        opponent->Battles.Add(battle);
        return opponent;
    }

    // Receives the battles that the base class plays. It collects values that the tournament's own
    // data does not supply to the notes.
    void ReadBattle(const Simulation::ReplayPlayer& battle) override
    {
        // For example, 5400 ticks are 90 seconds at normal speed. NoteDailyTournament applies the
        // faster speed later.
        const TimeSpan time = TimeSpan::FromSeconds(battle.TickCount() / TicksPerSecond);
        // Challenges add their time too, but PlayTournament starts again from 0, so this does not
        // reach the diary.
        secondsOfBattles += time.TotalSeconds();
        // Other modes stop here, because the system requested below belongs to hordes.
        if (battle.Replay->GameModeSystemId != "ZombieHorde")
            return;

        const auto& horde = battle.BattleSimulation.GetGameModeSystem<Simulation::ZombieHordeGameModeSystem>();
        // Overwrites the previous amount, so PlayHorde must read it before another horde is
        // played.
        hordeGold = GetZombieRewardAmount(
            *application.Configurations.Get(&CdnItemConfigs::GameModesSystemConfig)->ZombiesApocalypseGameModeConfig,
            {.SurvivedTime = time, .ZombiesDefeatedCount = horde.ZombiesDefeatedCount});
    }

    const Attention attention;
    // Belongs to PlayMonths and must live longer than the Month.
    Diary& diary;
    double secondsOfBattles = 0;
    bool isInSeason = false;
    int hordeGold = 0; // the gold of the last horde
    // Uses members of the base class, which are constructed before this one.
    Resetter resetter{application, user};
    std::set<std::string> opened; // the names of everything that has opened so far
};

}

// The numbers `first` to `first + count - 1` are the seeds, so 0 and 3 play the seeds 0, 1 and 2.
// Each Month is destroyed before the next one begins, and only the diary carries results from one
// to another. The count must be at least 1, because the averages are divided by it.
std::string PlayMonths(Attention attention, int days, int first, int count)
{
    Diary diary(days);
    for (int seed = first; seed < first + count; ++seed)
        Month(attention, seed, diary).Play();
    return diary.ToText();
}

}
