#include "Tovrask.Bravadon.Logic/Battles/TeamBattleStats.h"

#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

using Champions = TeamBattleStats::Champions;

Champions::const_iterator Find(const Champions& champions, std::string_view id)
{
    return std::ranges::find_if(champions, [id](const auto& champion) { return champion->ChampionId == id; });
}

// Adds up the entries of each champion. A champion has several entries if it was doubled, for example.
Champions Aggregate(const List<Ref<ChampionBattleStatsData>>& champions)
{
    Champions stats;
    for (const Ref<ChampionBattleStatsData>& champion : champions)
    {
        if (champion->WasReplaced) // The new champion is shown instead.
            continue;

        const auto same = Find(stats, champion->ChampionId);
        if (same == stats.end())
            stats.push_back(Clone(champion));
        else
            (*same)->Combine(*champion);
    }
    return stats;
}

// Removes the minions. A minion's damage counts as ability damage of the champion that has summoned it.
Champions AddMinionsToSummoners(Champions stats)
{
    for (const Ref<ChampionBattleStatsData>& champion : Champions(stats)) // a copy, because the loop removes minions
    {
        const bool isMinion = !champion->SummonerId.empty();
        if (!isMinion)
            continue;

        const auto summoner = Find(stats, champion->SummonerId);
        if (summoner != stats.end())
        {
            (*summoner)->TotalDamageDealt += champion->TotalDamageDealt;
            (*summoner)->AbilityDamage += champion->TotalDamageDealt;
        }
        stats.erase(Find(stats, champion->ChampionId));
    }
    return stats;
}

float ValueOf(const ChampionBattleStatsData& champion, DetailedDamageTab tab)
{
    switch (tab)
    {
    case DetailedDamageTab::DealtDamage:
        return champion.TotalDamageDealt;
    case DetailedDamageTab::ReceivedDamage:
        return champion.ReceivedDamage;
    case DetailedDamageTab::HealingDone:
        return champion.HealingDone;
    }
    throw ArgumentOutOfRangeException("tab");
}

// Returns the value by which the champions are sorted. On the healing tab, living champions that did not heal count as
// if they had healed 1 point. So they come before the dead champions that did not heal.
float RankOf(const ChampionBattleStatsData& champion, DetailedDamageTab tab)
{
    const float value = ValueOf(champion, tab);
    const bool isIdleSurvivor = tab == DetailedDamageTab::HealingDone && value == 0 && !champion.IsDead;
    return isIdleSurvivor ? 1 : value;
}

}

TeamBattleStats::TeamBattleStats(Ref<HeroBattleStatsData> hero, const List<Ref<ChampionBattleStatsData>>& champions)
    : Hero(std::move(hero)), champions(AddMinionsToSummoners(Aggregate(champions)))
{
}

TeamBattleStats::Champions TeamBattleStats::GetChampions(DetailedDamageTab tab) const
{
    Champions ordered = champions;
    std::ranges::stable_sort(
        ordered, std::ranges::greater(), [tab](const auto& champion) { return RankOf(*champion, tab); });
    return ordered;
}

float TeamBattleStats::GetHighest(DetailedDamageTab tab) const
{
    float highest = 0;
    for (const Ref<ChampionBattleStatsData>& champion : champions)
        highest = std::max(highest, ValueOf(*champion, tab));
    return highest;
}

}
