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

// Creates an upcoming daily or limited-time event without dates. Its modifiers are not drawn again for the next events
// of the same kind. If the function throws, these modifiers stay available.
Ref<Data::EventData> GenerateEvent(const BackendConfigs::TournamentEventConfig& config, Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

List<Ref<Data::TournamentRewardParameterData>> GetRewardParameters(
    const BackendConfigs::EventTournamentParametersConfig& config);

// Draws a row at random, by the Weight of the rows. Null if there are no rows.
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
