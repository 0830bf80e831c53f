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

// While a champion is held over the board, lines lead to those with whom it shares a class or an origin.
class SynergyLineController
{
public:
    // All must outlive it.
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
