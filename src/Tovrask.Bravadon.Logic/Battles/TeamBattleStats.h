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

// The statistics of one team in a battle. Champions that were replaced during the battle are left out. If a champion
// has summoned a minion, the minion's damage counts for the champion.
class TeamBattleStats
{
public:
    using Champions = std::vector<Ref<Data::ChampionBattleStatsData>>;

    TeamBattleStats(Ref<Data::HeroBattleStatsData> hero, const List<Ref<Data::ChampionBattleStatsData>>& champions);

    const Ref<Data::HeroBattleStatsData> Hero;

    Champions GetChampions(Data::DetailedDamageTab tab) const; // in descending order
    float GetHighest(Data::DetailedDamageTab tab) const;       // highest value of a champion, at least 0

private:
    const Champions champions;
};

}
