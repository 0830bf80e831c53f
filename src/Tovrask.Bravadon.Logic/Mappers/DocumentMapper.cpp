#include "Tovrask.Bravadon.Logic/Mappers/DocumentMapper.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"

#include <map>
#include <set>

namespace Tovrask::Bravadon::Logic
{

using namespace Config;
using namespace Data;
using namespace Storage;

namespace
{

// Adds the members that have another name in the stored documents.
void AddNames(RecordMapper& mapper)
{
    mapper.AddName<PlayerUserData>("League", "LeagueDocument");
    mapper.AddName<PlayerUserData>("RewardTrack", "RewardTrackDocument");
    mapper.AddName<PlayerUserData>("SelectedTournamentTypeId", "TournamentTypeId");
    mapper.AddName<PlayerUserData>("LastBattleOrMatchmakingDate", "LastBattleDate");
    mapper.AddName<PlayerUserData>("NextDailyRewardResetTime", "LastDailyRewardResetTime");
    mapper.AddName<TournamentData>("Id", "TournamentId");
    mapper.AddName<EventsData>("DailyEvents", "Events");
    mapper.AddName<EventsData>("ShowEventsNotificationOnHome", "ShowEventsPopupOnHome");
    mapper.AddName<ChestBattlePassRewardData>("ChestAmount", "Amount");
}

template<class T>
void ThrowIfNull(const Ref<T>& record)
{
    if (!record)
        throw ArgumentException(std::string(T::recordTable.name) + " should never be null.");
}

// Throws if the parameters or a battle are null. The tournament may come from the game or from a stored document.
template<class Tournament>
void CheckTournament(const Tournament& tournament)
{
    ThrowIfNull(tournament.Parameters);
    for (const auto& battle : tournament.Battles)
        ThrowIfNull(battle);
}

template<class Enum>
bool IsKnown(Enum value)
{
    return !NameOfValue(value).empty();
}

template<class T>
void RemoveNull(List<Ref<T>>& records)
{
    records.RemoveIf([](const Ref<T>& record) { return !record; });
}

UpgradeCharacterType OrAny(UpgradeCharacterType type) { return IsKnown(type) ? type : UpgradeCharacterType::Any; }

std::string IdOf(const CatalogEntry* entry) { return entry ? entry->id : std::string(); }

// ---- To documents ----

RecordMapper MakeDocumentMapper()
{
    RecordMapper mapper;
    AddNames(mapper);
    mapper.Add([](const PlayerUserData&, PlayerUserDocument& to) { RemoveNull(to.SpeechDialogQueue); });
    mapper.Add(
        [](const TournamentData& from, TournamentDocument& to)
        {
            CheckTournament(from);
            to.CurrentOpponentId = from.CurrentOpponent ? from.CurrentOpponent->Id : "";
            to.PreviousOpponentId = from.PreviousOpponent ? from.PreviousOpponent->Id : "";
        });
    mapper.Add([](const EventData& from, EventDocument&) { ThrowIfNull(from.TournamentParameters); });
    mapper.Add([](const DungeonNodeData& from, DungeonNodeDocument&) { ThrowIfNull(from.TournamentParameters); });
    mapper.Add([](const CurrencyData& from, CurrencyDocument& to) { to.Id = IdOf(from.Entry); });
    mapper.Add([](const ChestDailyDealData& from, ChestDailyDealDocument& to) { to.ChestId = IdOf(from.Chest); });
    mapper.Add([](const ChestBattlePassRewardData& from, ChestBattlePassRewardDocument& to)
        { to.ChestId = IdOf(from.Chest); });
    mapper.Add(
        [](const RewardTrackItemData& from, RewardTrackItemDocument& to) { to.RewardId = IdOf(from.CatalogEntry); });
    mapper.Add([](const UpgradeCharacterGameTaskData& from, UpgradeCharacterGameTaskDocument& to)
        { to.UpgradeCharacterTypeCondition = OrAny(from.UpgradeCharacterTypeCondition); });
    return mapper;
}

// ---- From documents ----

void RemoveRepeated(List<std::string>& ids)
{
    std::set<std::string> known;
    ids.RemoveIf([&](const std::string& id) { return !known.insert(id).second; });
}

// The game needs the oldest tournament first, but a stored map may have any order. A Map keeps the order in which its
// entries were added, so the sorted entries are copied to a new Map.
void SortByTournament(MatchmakingTournamentStatisticsData& statistics)
{
    std::map<int, Ref<TournamentStatisticsData>> sorted;
    for (const auto& [number, result] : statistics.TournamentStatistics)
        sorted[number] = result;

    Map<int, Ref<TournamentStatisticsData>> oldestFirst;
    for (const auto& [number, result] : sorted)
        oldestFirst[number] = result;
    statistics.TournamentStatistics = oldestFirst;
}

Ref<TournamentOpponentData> FindOpponent(const TournamentData& tournament, const std::string& id)
{
    for (const auto& opponent : tournament.Opponents)
        if (opponent && opponent->Id == id)
            return opponent;
    return nullptr;
}

Ref<RankData> OrUnranked(const Ref<RankData>& rank) { return rank ? rank : New<RankData>(); }

// Returns null if the currency is no longer a card of a champion.
const ChampionCatalogEntry* FindChampion(const Ref<CurrencyData>& cards)
{
    const auto* entry = cards ? dynamic_cast<const ChampionCurrencyCatalogEntry*>(cards->Entry) : nullptr;
    return entry ? entry->championCatalogEntry : nullptr;
}

const HeroCatalogEntry* FindHero(const Ref<CurrencyData>& cards)
{
    const auto* entry = cards ? dynamic_cast<const HeroCurrencyCatalogEntry*>(cards->Entry) : nullptr;
    return entry ? entry->heroCatalogEntry : nullptr;
}

// Documents contain only the ids of catalog entries. These rules find the entries.
void AddRulesOfCatalogs(RecordMapper& mapper, const Catalogs& catalogs)
{
    const auto find = [](const auto* catalog, const std::string& id) { return Need(catalog).GetEntry(id); };
    mapper.Add([&catalogs, find](const CurrencyDocument& from, CurrencyData& to)
        { to.Entry = find(catalogs.CurrenciesCatalog, from.Id); });

    mapper.Add([&catalogs, find](const ChestDailyDealDocument& from, ChestDailyDealData& to)
        { to.Chest = find(catalogs.ChestsCatalog, from.ChestId); });
    mapper.Add(
        [](const ChampionDailyDealDocument&, ChampionDailyDealData& to) { to.Champion = FindChampion(to.Reward); });
    mapper.Add([](const HeroDailyDealDocument&, HeroDailyDealData& to) { to.Hero = FindHero(to.Reward); });

    mapper.Add([&catalogs, find](const ChestBattlePassRewardDocument& from, ChestBattlePassRewardData& to)
        { to.Chest = find(catalogs.ChestsCatalog, from.ChestId); });
    mapper.Add([](const ChampionBattlePassRewardDocument&, ChampionBattlePassRewardData& to)
        { to.Champion = FindChampion(to.Currency); });
    mapper.Add(
        [](const HeroBattlePassRewardDocument&, HeroBattlePassRewardData& to) { to.Hero = FindHero(to.Currency); });

    mapper.Add([&catalogs, find](const RewardTrackChampionItemDocument& from, RewardTrackChampionItemData& to)
        { to.CatalogEntry = find(catalogs.ChampionsCatalog, from.RewardId); });
    mapper.Add([&catalogs, find](const RewardTrackChestItemDocument& from, RewardTrackChestItemData& to)
        { to.CatalogEntry = find(catalogs.ChestsCatalog, from.RewardId); });
    mapper.Add([&catalogs, find](const RewardTrackCurrencyItemDocument& from, RewardTrackCurrencyItemData& to)
        { to.CatalogEntry = find(catalogs.CurrenciesCatalog, from.RewardId); });
    mapper.Add([&catalogs, find](const RewardTrackHeroItemDocument& from, RewardTrackHeroItemData& to)
        { to.CatalogEntry = find(catalogs.HeroesCatalog, from.RewardId); });
}

void AddRulesOfTournaments(RecordMapper& mapper)
{
    mapper.Add(
        [](const TournamentDocument& from, TournamentData& to)
        {
            CheckTournament(from);
            to.CurrentOpponent = FindOpponent(to, from.CurrentOpponentId);
            to.PreviousOpponent = FindOpponent(to, from.PreviousOpponentId);
            if (!IsKnown(from.Step))
                to.Step = TournamentStep::PreBattle;
        });
    mapper.Add(
        [](const TournamentOpponentDocument& from, TournamentOpponentData&)
        {
            for (const auto& battle : from.Battles)
            {
                ThrowIfNull(battle);
                ThrowIfNull(battle->Army);
            }
        });
    mapper.Add([](const EventDocument& from, EventData&) { ThrowIfNull(from.TournamentParameters); });
    mapper.Add([](const DungeonNodeDocument& from, DungeonNodeData&) { ThrowIfNull(from.TournamentParameters); });
    mapper.Add([](const MatchmakingTournamentStatisticsDocument&, MatchmakingTournamentStatisticsData& to)
        { SortByTournament(to); });
}

// These rules replace stored values that the game cannot use.
void AddRepairs(RecordMapper& mapper)
{
    mapper.Add(
        [](const PlayerUserDocument& from, PlayerUserData& to)
        {
            if (!from.Onboarding)
                to.Onboarding = New<OnboardingData>();
            RemoveNull(to.SpeechDialogQueue);
        });
    mapper.Add([](const PlacedChampionDocument&, PlacedChampionData& to) { to.Level = GetClampedLevel(to.Level); });
    mapper.Add([](const ArmyDocument&, ArmyData& to) { KeepOneChampionOnEachTile(to); });
    mapper.Add(
        [](const GameTaskDocument&, GameTaskData& to) { to.Count = std::max(0, std::min(to.Count, to.Amount)); });
    mapper.Add([](const UpgradeCharacterGameTaskDocument& from, UpgradeCharacterGameTaskData& to)
        { to.UpgradeCharacterTypeCondition = OrAny(from.UpgradeCharacterTypeCondition); });
    mapper.Add(
        [](const RankChangeDocument&, RankChangeData& to)
        {
            to.FromRank = OrUnranked(to.FromRank);
            to.ToRank = OrUnranked(to.ToRank);
        });
    mapper.Add(
        [](const ClassicRankedSeasonHistoryDocument&, ClassicRankedSeasonHistoryData& to)
        {
            to.HighestRank = OrUnranked(to.HighestRank);
            to.LastRank = OrUnranked(to.LastRank);
        });
    mapper.Add([](const NewsDocument&, NewsData& to) { RemoveRepeated(to.DisplayedNews); });
    mapper.Add([](const SpecialOffersStateDocument&, SpecialOffersStateData& to)
        { RemoveRepeated(to.FirstTimeUnlockOffersShown); });
}

}

const RecordMapper& GetDocumentMapper()
{
    static const RecordMapper mapper = MakeDocumentMapper();
    return mapper;
}

RecordMapper MakeDataMapper(const Catalogs& catalogs)
{
    RecordMapper mapper;
    mapper.skipsUnknownValues = true; // A save with an unknown enumeration value can still be read.
    AddNames(mapper);
    AddRulesOfCatalogs(mapper, catalogs);
    AddRulesOfTournaments(mapper);
    AddRepairs(mapper);
    return mapper;
}

Ref<PlayerUserDocument> ToPlayerUserDocument(const PlayerUserData& player)
{
    return ToDocument<PlayerUserDocument>(&player);
}

Ref<PlayerUserData> ToPlayerUserData(
    const PlayerUserDocument* document, const Catalogs& catalogs, const Ref<PlayerUserData>& defaults)
{
    if (!defaults)
        throw ArgumentNullException("defaults");
    if (!document || !document->User)
        return defaults;

    auto player = MakeDataMapper(catalogs).Map<PlayerUserData>(document, defaults.Get());
    if (player->League && defaults->League && player->League->ActiveLeagueId.empty())
        player->League->ActiveLeagueId = defaults->League->ActiveLeagueId;
    return player;
}

}
