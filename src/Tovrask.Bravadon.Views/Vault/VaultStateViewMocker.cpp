#include "Tovrask.Bravadon.Views/Vault/VaultStateViewMocker.h"

namespace Tovrask::Bravadon::Views
{

void VaultStateViewMocker::OnCreated()
{
    SceneObject::OnCreated();
    introButton->OnClicked.Add(
        [this]
        {
            vaultStateWorldView->Reset();
            vaultStateUiView->PlayIntroTimeline();
        });
    beatButton->OnClicked.Add([this] { vaultStateWorldView->PlayBeatDragonFromStart(); });
    shooButton->OnClicked.Add([this] { vaultStateWorldView->PlayShooDragonFromStart(); });
}

}
