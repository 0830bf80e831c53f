#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Config
{

namespace
{

template<class Table, class Entry, class T>
void AddAll(Table& table, const Catalog<Entry>* catalog, T Entry::*specification)
{
    for (const Entry* entry : Need(catalog).entries)
    {
        if (!(entry->*specification))
            throw NullReferenceException(entry->id + " has no specification.");
        table.Add(entry->id, entry->*specification);
    }
}

}

Simulation::AllSpecifications GetAllSpecifications(
    const Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification)
{
    Simulation::AllSpecifications all;
    AddAll(all.AllChampions, catalogs.ChampionsCatalog, &ChampionCatalogEntry::specificationConfig);
    AddAll(all.AllChampions, catalogs.MinionsCatalog, &ChampionCatalogEntry::specificationConfig);
    AddAll(all.AllBoards, catalogs.ArenasCatalog, &ArenaCatalogEntry::boardSpecificationConfig);
    AddAll(all.AllArtifacts, catalogs.ArtifactsCatalog, &ArtifactsCatalogEntry::specificationConfig);
    AddAll(all.AllSynergies, catalogs.SynergiesCatalog, &SynergyCatalogEntry::synergySpecification);
    AddAll(all.AllHeroes, catalogs.HeroesCatalog, &HeroCatalogEntry::specificationConfig);
    for (const HeroCatalogEntry* hero : catalogs.HeroesCatalog->entries)
        all.AllHeroesInitialLevels.Add(hero->id, hero->startingLevel);
    AddAll(all.AllBattleModifiers, catalogs.BattleModifiersCatalog, &BattleModifierCatalogEntry::specificationConfig);
    AddAll(all.AllClasses, catalogs.ClassesCatalog, &ClassCatalogEntry::specificationConfig);
    AddAll(all.AllOrigins, catalogs.OriginsCatalog, &OriginsCatalogEntry::originSpecificationConfig);
    AddAll(all.GameModeSpecifications, catalogs.GameplayModesCatalog,
        &GameplayModeCatalogEntry::gameModeSpecificationConfig);
    all.BattleSpecification = &battleSpecification;
    return all;
}

}
