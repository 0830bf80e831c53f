#include "Tovrask.Bravadon.Logic/Album/AlbumStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

namespace Tovrask::Bravadon::Logic
{

AlbumStateModel::AlbumStateModel(const UserContext& user, ApplicationContext& application)
    : user(user), application(application), upgrader(user.CurrentPlayer(), application)
{
}

std::vector<AlbumChampionGroup> AlbumStateModel::GetChampionGroups(AlbumCollectionSorting sorting) const
{
    std::vector<AlbumChampionGroup> groups;
    for (const Config::ChampionCatalogEntry* champion : application.Catalogs.ChampionsCatalog->entries)
    {
        const Config::IChampionSynergyEntry* kind = champion->origin;
        if (sorting == AlbumCollectionSorting::Class)
            kind = champion->championClass;

        auto group = std::ranges::find(groups, kind, &AlbumChampionGroup::Kind);
        if (group == groups.end())
            group = groups.insert(group, AlbumChampionGroup{.Kind = kind});
        group->Champions.push_back(champion);
    }
    return groups;
}

AlbumChampionData AlbumStateModel::GetChampionData(const Config::ChampionCatalogEntry& champion) const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const int level = GetChampionLevel(player, champion.id);
    const bool isLocked = level < 1;
    if (isLocked)
        return {.PanelData = {.CatalogEntry = &champion, .Level = 1}, .IsLocked = true};

    const std::optional<UpgradePrice> price = upgrader.GetCharacterUpgradePrice(champion);
    return {
        .PanelData =
            {
                .CatalogEntry = &champion,
                .Level = level,
                .IsCharacterMaxLevel = upgrader.IsCharacterMaxLevel(champion.id),
                .CurrentDuplicatesAmount = GetCurrencyBalance(player, Need(champion.upgradeCurrency).id),
                .DuplicatesRequired = price ? price->DuplicateCurrencyData().Amount : 0,
                .IsUpgradable = upgrader.HasEnoughDuplicatesToUpgrade(champion),
            },
    };
}

std::vector<AlbumHeroData> AlbumStateModel::GetAllHeroesData() const
{
    std::vector<AlbumHeroData> heroes;
    for (const Config::HeroCatalogEntry* hero : application.Catalogs.HeroesCatalog->entries)
        heroes.push_back(GetHeroData(*hero));
    return heroes;
}

AlbumHeroData AlbumStateModel::GetHeroData(const Config::HeroCatalogEntry& hero) const
{
    const int level = GetHeroLevel(*user.CurrentPlayer(), hero.id);
    return {.Entry = &hero, .Level = std::max(1, level), .IsLocked = level < 1};
}

int AlbumStateModel::CountUnlockedCards() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const int champions = CountObtainedChampions(player, *application.Catalogs.ChampionsCatalog);
    const auto heroes = std::ranges::count_if(application.Catalogs.HeroesCatalog->entries,
        [&](const auto* hero) { return IsHeroObtained(player, hero->id); });
    return champions + static_cast<int>(heroes);
}

int AlbumStateModel::CountAllCards() const
{
    const Config::Catalogs& catalogs = application.Catalogs;
    return static_cast<int>(catalogs.ChampionsCatalog->entries.size() + catalogs.HeroesCatalog->entries.size());
}

bool AlbumStateModel::AreSynergiesUnlocked() const { return application.OnboardingContext.WasSynergyIntroduced(); }

}
