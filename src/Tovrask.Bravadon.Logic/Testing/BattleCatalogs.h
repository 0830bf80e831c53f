#pragma once

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

#include <deque>

namespace Tovrask::Bravadon::Logic::Testing
{

// Catalogs with nothing but the specifications of the test armies, under the same ids.
struct BattleCatalogs : Config::Catalogs
{
    BattleCatalogs()
    {
        const Simulation::AllSpecifications& all = Simulation::TestArmies();
        Add(ArenasCatalog, arenas, all.AllBoards, &Config::ArenaCatalogEntry::boardSpecificationConfig);
        Add(ChampionsCatalog, champions, all.AllChampions, &Config::ChampionCatalogEntry::specificationConfig);
        Add(HeroesCatalog, heroes, all.AllHeroes, &Config::HeroCatalogEntry::specificationConfig);
        Add(ArtifactsCatalog, artifacts, all.AllArtifacts, &Config::ArtifactsCatalogEntry::specificationConfig);
        Add(SynergiesCatalog, synergies, all.AllSynergies, &Config::SynergyCatalogEntry::synergySpecification);
        Add(BattleModifiersCatalog, battleModifiers, all.AllBattleModifiers,
            &Config::BattleModifierCatalogEntry::specificationConfig);
        for (Config::HeroCatalogEntry& hero : heroes.entries)
            hero.startingLevel = 1;
        AddTypes(ClassesCatalog, classes, all.AllClasses, &Config::ClassCatalogEntry::specificationConfig);
        AddTypes(OriginsCatalog, origins, all.AllOrigins, &Config::OriginsCatalogEntry::originSpecificationConfig);
        MinionsCatalog = &minions;
        OverrideChampionsCatalog = &overrideChampions;
    }

    template<class Catalog, class Entry>
    struct Entries
    {
        std::deque<Entry> entries;
        Catalog catalog;
    };
    Entries<Config::ArenasCatalog, Config::ArenaCatalogEntry> arenas;
    Entries<Config::ChampionsCatalog, Config::ChampionCatalogEntry> champions;
    Entries<Config::HeroesCatalog, Config::HeroCatalogEntry> heroes;
    Entries<Config::ArtifactsCatalog, Config::ArtifactsCatalogEntry> artifacts;
    Entries<Config::SynergiesCatalog, Config::SynergyCatalogEntry> synergies;
    Entries<Config::BattleModifiersCatalog, Config::BattleModifierCatalogEntry> battleModifiers;
    Entries<Config::ClassesCatalog, Config::ClassCatalogEntry> classes;
    Entries<Config::OriginsCatalog, Config::OriginsCatalogEntry> origins;
    Config::MinionsCatalog minions;
    Config::OverrideChampionsCatalog overrideChampions;

private:
    template<class Catalog, class Entry, class Specification>
    static void Add(const Catalog*& member, Entries<Catalog, Entry>& list,
        const Map<std::string, const Specification*>& specifications, const Specification* Entry::*specification)
    {
        for (const auto [id, found] : specifications)
        {
            Entry& entry = list.entries.emplace_back();
            entry.id = id;
            entry.*specification = found;
            list.catalog.entries.push_back(&entry);
        }
        member = &list.catalog;
    }

    template<class Catalog, class Entry, class Specification>
    static void AddTypes(const Catalog*& member, Entries<Catalog, Entry>& list,
        const Map<std::string, const Simulation::SynergyBase*>& types, const Specification* Entry::*specification)
    {
        Map<std::string, const Specification*> specifications;
        for (const auto [id, type] : types)
            specifications[id] = As<Specification>(type);
        Add(member, list, specifications, specification);
    }
};

}
