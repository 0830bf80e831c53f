#pragma once

#include "Base/Event.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Logic
{
class ChampionPositionerModel;
}

namespace Tovrask::Bravadon::Views
{
class BoardWorldView;
class ChampionPositionerWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

struct DraggingChampionData;

// While a champion is dragged over the board, draws lines to the champions that have the same class or origin.
class SynergyLineController
{
public:
    // All arguments must outlive this object.
    SynergyLineController(AssetBundles::IAssetLoaderFactory& assetFactory,
        Views::ChampionPositionerWorldView& positionerWorldView, const Views::BoardWorldView& boardView,
        Logic::ChampionPositionerModel& model, const DraggingChampionData& draggingChampion);

private:
    void ShowLines() const;

    AssetBundles::IAssetLoaderFactory& assetFactory;
    Views::ChampionPositionerWorldView& positionerWorldView;
    const Views::BoardWorldView& boardView;
    Logic::ChampionPositionerModel& model;
    const DraggingChampionData& draggingChampion;
    Subscription visibilityChanged;
};

}
