#include "Tovrask.Bravadon.Controllers/Artifacts/ArtifactPanelController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Controllers
{

void ArtifactPanelController::TransformAllTo(Artifacts artifacts)
{
    auto* transformingView = dynamic_cast<Views::ITransformAllArtifactsView*>(&uiView);
    if (!transformingView)
        throw NotSupportedException(
            "UiView [" + NameOf(typeid(uiView)) + "] does not support transform all artifacts api.");

    transformSubscription = transformingView->OnTransformAllSignal.Subscribe(
        [this, artifacts]
        {
            transformSubscription = {}; // This handler is destroyed only after it has returned.
            uiView.RemoveAll();
            Update(artifacts);
            OnTransformed.Raise();
        });
    transformingView->PlayTransformAllArtifacts();
}

void ArtifactPanelController::Update(const Artifacts& artifacts)
{
    for (const std::string& id : uiView.GetShownArtifacts())
    {
        const auto isShown = [&](const Ref<Data::ArtifactData>& artifact) { return artifact->Id == id; };
        if (std::ranges::none_of(artifacts, isShown))
            uiView.RemoveArtifact(id);
    }
    if (artifacts.empty() && uiView.ShouldDisablePanelIfEmpty())
        uiView.SetPanelEnabled(false);

    // AddArtifact also updates artifacts that are already shown. Each call moves its artifact to the end of the panel.
    for (const Ref<Data::ArtifactData>& artifact : GetOrderedArtifacts(artifacts))
    {
        const Config::ArtifactsCatalogEntry& entry = Need(artifactsCatalog.GetEntry(artifact->Id));
        uiView.AddArtifact({artifact->Id, &assetLoaderFactory.Load<Config::ArtifactViewConfig>(entry.viewConfig),
            entry.Specification().GetArtifactTier(artifact->Count)});
    }
}

// Returns the curses first, and then the other artifacts. Both groups begin with the highest tier.
ArtifactPanelController::Artifacts ArtifactPanelController::GetOrderedArtifacts(const Artifacts& artifacts) const
{
    const auto rank = [this](const Ref<Data::ArtifactData>& artifact)
    {
        const Simulation::ArtifactSpecification& artifactSpecification =
            Need(artifactsCatalog.GetEntry(artifact->Id)).Specification();
        const bool isCurse = Need(artifactSpecification.ArtifactType).Kind() == Simulation::ArtifactKind::Curse;
        return std::pair(isCurse, artifactSpecification.GetArtifactTier(artifact->Count));
    };
    Artifacts ordered(artifacts.begin(), artifacts.end());
    std::ranges::stable_sort(ordered, std::greater(), rank);
    return ordered;
}

}
