#include "Tovrask.Bravadon.Logic/Startup/RetiredContent.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

// Replaces removed heroes with the first hero of the catalog, because every army needs a hero.
void ReplaceHeroes(const List<Ref<TournamentOpponentData>>& opponents, const Config::HeroesCatalog& heroes)
{
    for (const Ref<TournamentOpponentData>& opponent : opponents)
        for (const Ref<BattleData>& battle : opponent->Battles)
            if (HeroData* hero = battle->Army->Hero.Get(); hero && !heroes.GetEntry(hero->Id))
                hero->Id = heroes.GetEntryAt(0)->id;
}

// Replaces a removed hero with the hero that the player chose in the tutorial.
void ReplaceOwnHero(PlayerUserData& player, const ArmyData& army, const Config::HeroesCatalog& heroes)
{
    HeroData* hero = army.Hero.Get();
    if (!hero || heroes.GetEntry(hero->Id))
        return;

    const Config::HeroCatalogEntry* startingHero = GetStartingHero(player, heroes);
    if (!startingHero) // The starting hero was removed, too.
        startingHero = heroes.GetEntryAt(0);
    hero->Id = startingHero->id;
    hero->Level = std::max(1, GetHeroLevel(player, hero->Id)); // The player may not own this hero.
}

void ReplaceOwnHeroes(PlayerUserData& player, const Config::HeroesCatalog& heroes)
{
    ReplaceOwnHero(player, *player.Army, heroes);
    for (const auto& [id, decks] : player.ArmyDecksRepository->ArmyDecks)
        for (const Ref<ArmyData>& deck : decks->Decks)
            ReplaceOwnHero(player, *deck, heroes);
}

// Replaces removed heroes and arenas, so that the tournaments can go on. LeaveOutUnknown has already emptied the ids of
// removed arenas.
void RepairTournaments(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    const auto& league = *catalogs.LeaguesCatalog->GetEntryOrFirst(player.League->ActiveLeagueId);
    for (const Ref<TournamentData>& tournament : player.Tournaments)
    {
        ReplaceHeroes(tournament->Opponents, *catalogs.HeroesCatalog);
        if (tournament->Parameters->ArenaId.empty())
            tournament->Parameters->ArenaId = Need(league.arena).id;
    }
}

// Replaces removed heroes, islands and arenas, so that the dungeon can go on. LeaveOutUnknown has already emptied the
// ids of removed arenas.
void RepairDungeon(DungeonEventData& dungeon, const Config::Catalogs& catalogs)
{
    for (const Ref<DungeonBlockData>& block : dungeon.Map->Blocks)
        for (const Ref<DungeonNodeData>& node : block->Nodes)
        {
            ReplaceHeroes(node->Opponents, *catalogs.HeroesCatalog);
            const auto& island = *catalogs.DungeonIslandsCatalog->GetEntryOrFirst(node->IslandId);
            node->IslandId = island.id;
            if (node->TournamentParameters && node->TournamentParameters->ArenaId.empty())
                node->TournamentParameters->ArenaId = island.ArenaId();
        }
}

}

void RemoveRetiredContent(PlayerUserData& player, const Config::Catalogs& catalogs)
{
    Networking::LeaveOutUnknown(player, catalogs);
    ReplaceOwnHeroes(player, *catalogs.HeroesCatalog);
    RepairTournaments(player, catalogs);
    for (const Ref<EventBaseData>& event : GetAllEvents(player.Events))
        if (const auto* withOpponents = dynamic_cast<const EventData*>(event.Get()))
            ReplaceHeroes(withOpponents->Opponents, *catalogs.HeroesCatalog);
    if (player.Events && player.Events->DungeonEvent && player.Events->DungeonEvent->Map)
        RepairDungeon(*player.Events->DungeonEvent, catalogs);
}

}
