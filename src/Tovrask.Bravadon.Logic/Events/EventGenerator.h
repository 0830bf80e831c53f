#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct EventTournamentParametersConfig;
struct TournamentEventConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct EventData;
struct PlayerUserData;
struct TournamentRewardParameterData;
}

namespace Tovrask::Bravadon::Logic
{

// An upcoming daily or limited-time event without dates. The modifiers that it draws rest for the next events of its
// kind; when it throws, none do.
Ref<Data::EventData> GenerateEvent(const BackendConfigs::TournamentEventConfig& config, Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

List<Ref<Data::TournamentRewardParameterData>> GetRewardParameters(
    const BackendConfigs::EventTournamentParametersConfig& config);

// One of the rows of a table that have a Weight. Null for none.
template<class Row>
Ref<Row> DrawRow(const List<Ref<Row>>& rows)
{
    std::vector<std::pair<Ref<Row>, float>> weighted;
    for (const Ref<Row>& row : rows)
        weighted.emplace_back(row, row->Weight);
    FixedPoint::Random random = NewRandom();
    return weighted.empty() ? nullptr : DrawByWeight(weighted, random);
}

}
