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

    void TransformAllTo(Artifacts artifacts); // Replaces all shown artifacts during a flash.
    void Update(const Artifacts& artifacts);  // Shows exactly these artifacts.
    Artifacts GetOrderedArtifacts(const Artifacts& artifacts) const;

    Views::IArtifactPanelUiView& UiView() const { return uiView; } // for effects on single artifacts

private:
    Views::IArtifactPanelUiView& uiView;
    AssetBundles::IAssetLoaderFactory& assetLoaderFactory;
    const Config::ArtifactsCatalog& artifactsCatalog;
    Subscription transformSubscription;
};

}
