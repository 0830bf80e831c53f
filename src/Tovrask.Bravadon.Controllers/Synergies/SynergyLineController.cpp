#include "Tovrask.Bravadon.Controllers/Synergies/SynergyLineController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPositionerWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Controllers
{

SynergyLineController::SynergyLineController(AssetBundles::IAssetLoaderFactory& assetFactory,
    Views::ChampionPositionerWorldView& positionerWorldView, const Views::BoardWorldView& boardView,
    Logic::ChampionPositionerModel& model, const DraggingChampionData& draggingChampion)
    : assetFactory(assetFactory),
      positionerWorldView(positionerWorldView),
      boardView(boardView),
      model(model),
      draggingChampion(draggingChampion),
      visibilityChanged(positionerWorldView.OnChampionVisibilityChanged.Subscribe(
          [this](bool isVisible)
          {
              if (isVisible && this->model.AreSynergiesEnabled())
                  ShowLines();
          }))
{
}

// Draws lines from the dragged champion to the champions with the same class or origin.
void SynergyLineController::ShowLines() const
{
    const auto synergies =
        model.SynergyLineModel.GetSynergies(draggingChampion.Id, draggingChampion.FromPosition.Get());
    for (const auto& [synergy, champion] : synergies)
    {
        const auto& config = assetFactory.Load<Config::SynergyViewConfig>(synergy->synergyViewConfig);
        if (Views::TileWorldView* tile = boardView.GetTile(champion->Position->X, champion->Position->Y))
            positionerWorldView.AddSynergyLine(*tile, Views::ToQt(config.color));
    }
}

}
