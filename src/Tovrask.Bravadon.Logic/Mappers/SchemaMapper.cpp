#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"

#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Matchmaking/MatchmakingData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Mappers/ChampionMapper.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using namespace Networking;

namespace
{

// In each line, the second text is the member's name in the server's record.
void AddServerNames(RecordMapper& mapper)
{
    mapper.AddName<BattleData>("NumberOfCurrentRound", "RoundNumber");
    mapper.AddName<TournamentOpponentData>("Id", "Uid");
    mapper.AddName<TournamentStatisticsData>("TournamentPlacement", "Placement");
    mapper.AddName<TournamentStatisticsData>("NumberOfWins", "Wins");
    mapper.AddName<TournamentStatisticsData>("NumberOfDraws", "Draws");
    mapper.AddName<TournamentStatisticsData>("NumberOfLosses", "Losses");
}

// The mapper itself copies members with the same name, such as the id.
void SetPositionAndLevel(const ChampionSchema& from, PlacedChampionData& to)
{
    if (!from.PositionX)
        throw ArgumentNullException("PositionX");
    if (!from.PositionY)
        throw ArgumentNullException("PositionY");

    to.Position = New<ChampionPositionData>(*from.PositionX, *from.PositionY);
    to.Level = GetClampedLevel(from.Level);
}

void SetUserAndCrest(const BravadonSnapshotSchema& from, TournamentOpponentData& to)
{
    to.User = New<UserData>();
    to.User->Name = from.PlayerName;
    to.User->FlagShortCode = from.UserSelectedCountryCode;
    if (!from.GuildCrest)
        return;

    to.GuildCrestPatternId = from.GuildCrest->PatternId;
    to.GuildCrestIconId = from.GuildCrest->IconId;
    to.GuildCrestFrameId = from.GuildCrest->FrameId;
}

void SetSentPositionAndLevel(const PlacedChampionData& from, ChampionSchema& to)
{
    to.PositionX = from.Position->X;
    to.PositionY = from.Position->Y;
    to.Level = GetClampedLevel(from.Level);
}

void RequireHero(const ArmySchema& from, ArmyData&)
{
    if (!from.Hero)
        throw ArgumentNullException("heroSchema");
}

// The hero's own artifacts are not sent, because the opponent's device adds them.
void SetSentArtifacts(const ArmyData& from, ArmySchema& to)
{
    const RecordMapper plainMapper;                  // Artifacts have the same members in both records.
    to.Artifacts = List<Ref<ArtifactSchema>>::New(); // The list is sent even if it is empty.
    to.Artifacts.AddRange(plainMapper.MapList<ArtifactSchema>(from.GetRewardedArtifacts()));
}

// The mapper calls each added function after every conversion between the function's two record types.
RecordMapper MakeSchemaMapper()
{
    RecordMapper mapper;
    AddServerNames(mapper);
    mapper.Add(SetPositionAndLevel);
    mapper.Add(SetUserAndCrest);
    mapper.Add(RequireHero);
    mapper.Add(SetSentPositionAndLevel);
    mapper.Add(SetSentArtifacts);
    return mapper;
}

}

const RecordMapper& GetSchemaMapper()
{
    static const RecordMapper mapper = MakeSchemaMapper();
    return mapper;
}

std::string ToSchemaBattleResult(BattleResult result)
{
    switch (result)
    {
    case BattleResult::Lost:
        return BattleSchemaBattleResult::Loss;
    case BattleResult::Draw:
        return BattleSchemaBattleResult::Draw;
    case BattleResult::Won:
        return BattleSchemaBattleResult::Win;
    }
    throw ArgumentOutOfRangeException("result");
}

RankChangeType MapSchemaToRankChangeType(std::string_view schemaType)
{
    if (schemaType == "match_end")
        return RankChangeType::Tournament;
    if (schemaType == "inactivity_decay")
        return RankChangeType::Decay;
    if (schemaType == "season_end")
        return RankChangeType::Inheritance;

    throw ArgumentOutOfRangeException("schemaType", "Unknown change of a rank: " + std::string(schemaType));
}

List<Ref<TournamentStatisticsSchema>> ToTournamentStatisticsSchemaList(
    const Map<int, Ref<TournamentStatisticsData>>& byTournamentNumber)
{
    auto list = List<Ref<TournamentStatisticsSchema>>::New();
    for (const auto [number, statistics] : byTournamentNumber)
    {
        list.Add(ToSchema<TournamentStatisticsSchema>(statistics.Get()));
        list.back()->TournamentNumber = number;
    }
    return list;
}

Map<std::string, Ref<CurrencyValueSchema>> ToCurrencyValueSchema(
    const Map<std::string, Ref<Storage::CurrencyValueDocument>>& currencies, const Config::CurrenciesCatalog& catalog)
{
    auto byBackendId = Map<std::string, Ref<CurrencyValueSchema>>::New();
    for (const auto [id, value] : currencies)
        if (const Config::CurrencyCatalogEntry* currency = catalog.GetEntry(id))
        {
            const auto schema = ToSchema<CurrencyValueSchema>(value.Get());
            schema->Id = currency->backendId;
            byBackendId.Add(currency->backendId, schema);
        }
    return byBackendId;
}

}
