#pragma once

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Views/Artifacts/IArtifactPanelUiView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows an army's artifacts: curses first, then those of the highest tier.
class ArtifactPanelController
{
public:
    using Artifacts = List<Ref<Data::ArtifactData>>;

    ArtifactPanelController(Views::IArtifactPanelUiView& uiView, AssetBundles::IAssetLoaderFactory& assetLoaderFactory,
        const Config::ArtifactsCatalog& artifactsCatalog)
        : uiView(uiView), assetLoaderFactory(assetLoaderFactory), artifactsCatalog(artifactsCatalog)
    {
    }

    Event<> OnTransformed;

    void TransformAllTo(Artifacts artifacts); // All vanish in a flash, and those appear.
    void Update(const Artifacts& artifacts);  // Those and no others.
    Artifacts GetOrderedArtifacts(const Artifacts& artifacts) const;

    Views::IArtifactPanelUiView& UiView() const { return uiView; } // for what happens to single ones

private:
    Views::IArtifactPanelUiView& uiView;
    AssetBundles::IAssetLoaderFactory& assetLoaderFactory;
    const Config::ArtifactsCatalog& artifactsCatalog;
    Subscription transformation;
};

}
