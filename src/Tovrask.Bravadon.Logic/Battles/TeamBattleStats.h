#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class DetailedDamageTab;
struct ChampionBattleStatsData;
struct HeroBattleStatsData;
}

namespace Tovrask::Bravadon::Logic
{

// What one side did in a battle. Whoever was replaced is left out, and minions' damage counts for their summoners.
class TeamBattleStats
{
public:
    using Champions = std::vector<Ref<Data::ChampionBattleStatsData>>;

    TeamBattleStats(Ref<Data::HeroBattleStatsData> hero, const List<Ref<Data::ChampionBattleStatsData>>& champions);

    const Ref<Data::HeroBattleStatsData> Hero;

    Champions GetChampions(Data::DetailedDamageTab tab) const; // the best first
    float GetHighest(Data::DetailedDamageTab tab) const;       // of the champions, at least 0

private:
    const Champions champions;
};

}
