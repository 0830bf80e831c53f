#pragma once

#include "Base/RecordMapper.h"

namespace Tovrask::Bravadon::Config
{
struct CurrenciesCatalog;
}

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
enum class RankChangeType;
struct TournamentStatisticsData;
}

namespace Tovrask::Bravadon::Networking
{
struct CurrencyValueSchema;
struct TournamentStatisticsSchema;
}

namespace Tovrask::Bravadon::Storage
{
struct CurrencyValueDocument;
}

// Between the player's records and those of the backend.
namespace Tovrask::Bravadon::Logic
{

const RecordMapper& GetSchemaMapper();

// ToSchema<ArmySchema>(army), FromSchema<TournamentOpponentData>(snapshot). Null for null. An army from outside must
// have a hero, and its champions a place.
template<class Schema>
Ref<Schema> ToSchema(const Record* data)
{
    return GetSchemaMapper().Map<Schema>(data);
}

template<class Data>
Ref<Data> FromSchema(const Record* schema)
{
    return GetSchemaMapper().Map<Data>(schema);
}

std::string ToSchemaBattleResult(Data::BattleResult result);
Data::RankChangeType MapSchemaToRankChangeType(std::string_view schemaType);

List<Ref<Networking::TournamentStatisticsSchema>> ToTournamentStatisticsSchemaList(
    const Map<int, Ref<Data::TournamentStatisticsData>>& byTournamentNumber);

// By the backend's ids. It does not hear of currencies that the game no longer has.
Map<std::string, Ref<Networking::CurrencyValueSchema>> ToCurrencyValueSchema(
    const Map<std::string, Ref<Storage::CurrencyValueDocument>>& currencies, const Config::CurrenciesCatalog& catalog);

}
