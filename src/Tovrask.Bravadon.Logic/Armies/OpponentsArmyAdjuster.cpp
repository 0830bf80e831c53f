#include "Tovrask.Bravadon.Logic/Armies/OpponentsArmyAdjuster.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Config::ChampionCatalogEntry;

namespace
{

using Champions = std::vector<const ChampionCatalogEntry*>;

using Limits = std::vector<ClassOriginLimit>;

bool Affects(const ClassOriginLimit& limit, const ChampionCatalogEntry& champion)
{
    return Need(champion.origin).id == limit.ClassOriginId || Need(champion.championClass).id == limit.ClassOriginId;
}

// Returns the champions that are unlocked in this league or an earlier league, and that no limit affects.
Champions GetReplacements(const Config::Catalogs& catalogs, const Limits& limits, const std::string& leagueId)
{
    const Config::LeaguesCatalog& leagues = Need(catalogs.LeaguesCatalog);
    const Config::LeagueCatalogEntry* league = leagues.GetEntry(leagueId);
    if (!league)
        return {};

    const int leagueIndex = leagues.GetIndexOf(*league);
    const auto isUnlocked = [&](const ChampionCatalogEntry& champion)
    {
        const int unlockIndex = champion.unlockLeague ? leagues.GetIndexOf(*champion.unlockLeague) : -1;
        return unlockIndex >= 0 && unlockIndex <= leagueIndex;
    };
    Champions replacements = Need(catalogs.ChampionsCatalog).GetAllUnlocked(isUnlocked);
    for (const ClassOriginLimit& limit : limits)
        std::erase_if(replacements, [&](const ChampionCatalogEntry* champion) { return Affects(limit, *champion); });
    return replacements;
}

class ArmyAdjuster
{
public:
    ArmyAdjuster(ArmyData& army, const Config::ChampionsCatalog& champions, const Limits& limits,
        Champions replacements, const Simulation::BoardSpecification& board, FixedPoint::Random random)
        : army(army),
          champions(champions),
          limits(limits),
          replacements(std::move(replacements)),
          tiles(board, army),
          random(random)
    {
        std::erase_if(this->replacements, [&](const auto* champion) { return army.ContainsChampion(champion->id); });
    }

    void Adjust()
    {
        // Reads a copy, because the loop removes champions from the army.
        for (const auto& champion : std::vector(army.Champions.begin(), army.Champions.end()))
        {
            if (!MustLeave(*champion))
                continue;
            if (replacements.empty())
                army.RemoveChampion(champion);
            else
                Replace(*champion);
        }
    }

private:
    bool IsAffected(const PlacedChampionData& champion, const ClassOriginLimit& limit) const
    {
        const ChampionCatalogEntry* entry = champions.GetEntry(champion.Id); // Null for bosses and minions.
        return entry && Affects(limit, *entry);
    }

    bool IsExceeded(const ClassOriginLimit& limit) const
    {
        const auto isAffected = [&](const Ref<PlacedChampionData>& champion) { return IsAffected(*champion, limit); };
        return std::ranges::count_if(army.Champions, isAffected) > limit.AllowedChampions;
    }

    bool MustLeave(const PlacedChampionData& champion) const
    {
        return std::ranges::any_of(
            limits, [&](const ClassOriginLimit& limit) { return IsAffected(champion, limit) && IsExceeded(limit); });
    }

    void Replace(PlacedChampionData& champion)
    {
        const int index = random.Next(0, static_cast<int>(replacements.size()));
        const ChampionCatalogEntry& replacement = *replacements[static_cast<size_t>(index)];
        replacements.erase(replacements.begin() + index); // Each replacement is used only once in an army.

        champion.Id = replacement.id;
        // The replacement moves to a free tile near its own preferred position. If no tile is free, the replacement
        // stays where the replaced champion stood.
        if (const Ref<ChampionPositionData> freeTile = tiles.Occupy(replacement))
            champion.Position = freeTile;
    }

    ArmyData& army;
    const Config::ChampionsCatalog& champions;
    const Limits& limits;
    Champions replacements;
    BottomTiles tiles;
    FixedPoint::Random random;
};

}

void OpponentsArmyAdjuster::ReplaceChampionsBlockedByArmyModifiers(const List<Ref<TournamentOpponentData>>& opponents,
    const TournamentParametersData& parameters, const Config::Catalogs& catalogs,
    const Simulation::BoardSpecification& board, const std::string& playerLeagueId)
{
    const Limits limits = GetClassOriginLimits(parameters.Modifiers);
    if (limits.empty())
        return;

    // Each battle gets a copy of this random generator, so that equal armies of an opponent stay equal.
    const FixedPoint::Random random = NewRandom();
    for (const auto& opponent : opponents)
    {
        const Champions replacements =
            GetReplacements(catalogs, limits, opponent->LeagueId.empty() ? playerLeagueId : opponent->LeagueId);
        for (const auto& battle : opponent->Battles)
            ArmyAdjuster(*battle->Army, Need(catalogs.ChampionsCatalog), limits, replacements, board, random).Adjust();
    }
}

}
