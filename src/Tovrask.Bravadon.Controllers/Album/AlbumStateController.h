#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Album/AlbumStateModel.h"
#include "Tovrask.Bravadon.Views/Album/AlbumStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Every hero and champion of the game, owned or not. Each card leads to its details.
class AlbumStateController : public StateController<Views::AlbumStateUiView>
{
public:
    explicit AlbumStateController(Controllers::Context& context);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return Data::OnlyBackButton(); }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnTransitionInCompleted() override;

private:
    void ShowNumberOfCards();
    void UpdateChampionsSorting();
    Views::AlbumChampionsSectionViewData GetSectionViewData(const Logic::AlbumChampionGroup& group);
    std::string DescribeSynergy(const Config::IChampionSynergyEntry& kind);
    Views::AlbumChampionEntryData GetEntry(const Config::ChampionCatalogEntry& champion) const;
    Views::AlbumHeroEntryData GetEntry(const Logic::AlbumHeroData& hero);

    void OnClickSortingButton();
    void OnChampionClicked(const std::string& championId);
    void OnHeroClicked(const std::string& heroId);

    const Logic::AlbumStateModel model;
    Logic::AlbumCollectionSorting currentSorting = Logic::AlbumCollectionSorting::Origin;
    int shownUnlockedCards = 0;
};

}
