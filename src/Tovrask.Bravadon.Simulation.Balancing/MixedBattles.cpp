#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

#include <random>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using namespace ReplayStorage;

constexpr int SmallestArmy = 3;
constexpr int LargestArmy = 10;
constexpr int HighestLevel = 50;
constexpr int HighestHeroLevel = 15;
constexpr int MostArtifacts = 3;
constexpr int ChanceOfKinship = 50; // in percent

class MixedBattle
{
public:
    MixedBattle(const AllSpecifications& specifications, int number)
        : specifications(specifications), number(number), random(static_cast<uint32_t>(number))
    {
    }

    Ref<Replay> MakeReplay(const MixedBattleWishes& wishes)
    {
        const Ref<Replay> replay = New<Replay>();
        replay->AuthorUid = "mixed battle " + std::to_string(number);
        replay->BoardId = wishes.BoardId.empty() ? DrawId(specifications.AllBoards) : wishes.BoardId;
        replay->GameModeSystemId = "Default";
        replay->SimulationInfo = New<SimulationInfo>();
        replay->SimulationInfo->TicksPerSeconds = 60;
        replay->SimulationInfo->RandomSeed = number;

        board = specifications.GetBoardById(replay->BoardId);
        // These three values apply to both armies, so that neither army is stronger from the start.
        size = wishes.ArmySize ? *wishes.ArmySize : SmallestArmy + DrawBelow(LargestArmy - SmallestArmy + 1);
        level = 1 + DrawBelow(HighestLevel);
        artifactCount = DrawBelow(MostArtifacts + 1);
        replay->TeamA = MakeArmy(TileSide::Bottom);
        replay->TeamB = MakeArmy(TileSide::Top);
        return replay;
    }

private:
    // Gives the same numbers on every machine, unlike the distributions of the standard library.
    int DrawBelow(int limit) { return static_cast<int>(random() % static_cast<uint32_t>(limit)); }

    template<class T>
    const std::string& DrawId(const Map<std::string, T>& table)
    {
        return (*std::next(table.begin(), DrawBelow(static_cast<int>(table.size())))).key;
    }

    Ref<Army> MakeArmy(TileSide side)
    {
        const Ref<Army> army = New<Army>();
        AddChampions(*army, side);
        army->Hero = MakeHero();
        AddArtifacts(*army);
        return army;
    }

    void AddChampions(Army& army, TileSide side)
    {
        std::vector<const ChampionSpecification*> members;
        // Both armies are placed at the bottom. MakeChampion mirrors the positions of the upper army.
        auto tiles = BoardTileInfoFactory::GetAllTilesFromSide(board->Width, board->Height, TileSide::Bottom);
        while (std::ssize(members) < size)
        {
            const std::string& id = DrawId(specifications.AllChampions);
            const ChampionSpecification& champion = *specifications.GetChampionById(id);
            const bool isMember = std::ranges::find(members, &champion) != members.end();
            if (champion.IsMinion || isMember)
                continue;
            // Real players prefer champions that share a class or an origin.
            const bool needsKin = DrawBelow(100) < ChanceOfKinship;
            if (needsKin && !HasKin(champion, members))
                continue;

            members.push_back(&champion);
            army.Champions.Add(MakeChampion(id, OccupyPreferredTile(tiles, id, champion), side));
        }
    }

    // Returns true if a member has the same class or origin as the champion, or if there are no members yet.
    static bool HasKin(const ChampionSpecification& champion, const std::vector<const ChampionSpecification*>& members)
    {
        return members.empty() ||
               std::ranges::any_of(members,
                   [&](const ChampionSpecification* member)
                   {
                       return champion.IsOfType(Need(member->ClassSpecification)) ||
                              champion.IsOfType(Need(member->OriginSpecification));
                   });
    }

    // Takes the champion's preferred tile, or a free tile near it.
    TileInfo OccupyPreferredTile(
        std::vector<TileInfo>& tiles, const std::string& id, const ChampionSpecification& champion) const
    {
        const FixVec2 preferred = ChampionTileProvider::GetPreferredPosition(champion, board->Width, board->Height);
        const TileInfo tile = ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, preferred).value();
        ChampionTileProvider::OccupyTile(tiles, tile, id);
        return tile;
    }

    Ref<Champion> MakeChampion(const std::string& id, const TileInfo& tile, TileSide side) const
    {
        const Ref<Champion> champion = New<Champion>();
        champion->ChampionId = id;
        champion->Level = level;
        champion->BoardPosition = {tile.BoardPositionX, tile.BoardPositionY};
        if (side == TileSide::Top)
            champion->BoardPosition = {board->Width - 1 - tile.BoardPositionX, board->Height - 1 - tile.BoardPositionY};
        return champion;
    }

    Ref<Hero> MakeHero()
    {
        const Ref<Hero> hero = New<Hero>();
        hero->HeroId = DrawId(specifications.AllHeroes);
        // Levels from 1 to HighestLevel become levels from 1 to HighestHeroLevel.
        hero->Level = 1 + (level - 1) * (HighestHeroLevel - 1) / (HighestLevel - 1);
        return hero;
    }

    void AddArtifacts(Army& army)
    {
        for (int i = 0; i < artifactCount; ++i)
        {
            const std::string& id = DrawId(specifications.AllArtifacts);
            const auto& tiers = specifications.GetArtifactById(id)->Tiers;
            const ArtifactTier* tier = tiers[DrawBelow(static_cast<int>(tiers.size()))];
            // Keep this check after the random draws. Another order would change the battles of most numbers.
            if (std::ranges::any_of(army.Artifacts, [&](const auto& other) { return other->ArtifactId == id; }))
                continue;

            const Ref<Artifact> artifact = New<Artifact>();
            artifact->ArtifactId = id;
            artifact->Count = tier->CountRequirement;
            army.Artifacts.Add(artifact);
        }
    }

    const AllSpecifications& specifications;
    const int number;
    std::mt19937 random;
    const BoardSpecification* board = nullptr;
    int size = 0;
    int level = 0;
    int artifactCount = 0;
};

}

Ref<Replay> MakeMixedBattle(const AllSpecifications& specifications, int number, const MixedBattleWishes& wishes)
{
    return MixedBattle(specifications, number).MakeReplay(wishes);
}

}
