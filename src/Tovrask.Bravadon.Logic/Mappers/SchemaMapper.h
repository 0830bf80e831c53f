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

// Converts the player's records to those of the backend, and back.
namespace Tovrask::Bravadon::Logic
{

const RecordMapper& GetSchemaMapper();

// Examples: ToSchema<ArmySchema>(army), FromSchema<TournamentOpponentData>(snapshot). Null returns null. An army from
// the backend must have a hero, and its champions must have positions.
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

// The keys are the backend's ids. Currencies that the game no longer has are left out.
Map<std::string, Ref<Networking::CurrencyValueSchema>> ToCurrencyValueSchema(
    const Map<std::string, Ref<Storage::CurrencyValueDocument>>& currencies, const Config::CurrenciesCatalog& catalog);

}
