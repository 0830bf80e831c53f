#include "Tovrask.Bravadon.Views/Artifacts/ArtifactActivationView.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void ArtifactActivationView::OnCreated()
{
    SceneObject::OnCreated();
    activateTimeline->MustHave().End();
    endSubscription = activateTimeline->OnStopped.Subscribe([this] { Destroy(); });
}

void ArtifactActivationView::ShowArtifactActivated(
    const Config::ArtifactViewConfig& artifactViewConfig, Host::Vector2 screenPos, Host::Vector3 worldPosition)
{
    PlayActivationSfx(artifactViewConfig);
    if (artifactIcon)
        ShowSprite(*artifactIcon, artifactViewConfig.artifactIcon);
    if (uiView)
        uiView->setPosition(Host::Stage::Current().Screen().PointIn(Need(uiView->parentItem()), screenPos));
    if (worldview)
        worldview->SetPosition(worldPosition);
    activateTimeline->PlayFromStart();
}

void ArtifactActivationView::SetArtifactIconState(bool active)
{
    if (artifactIcon)
        artifactIcon->SetActive(active);
}

void ArtifactActivationView::PlayActivationSfx(const Config::ArtifactViewConfig& artifactViewConfig)
{
    if (artifactViewConfig.artifactActivatedAudioEvent.RuntimeKeyIsValid())
        Audio::AudioManager::PlayOneShot(artifactViewConfig.artifactActivatedAudioEvent);
}

}
