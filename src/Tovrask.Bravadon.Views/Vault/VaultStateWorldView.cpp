#include "Tovrask.Bravadon.Views/Vault/VaultStateWorldView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void VaultStateWorldView::InstantiateGoldPile(const AssetReference& sprite)
{
    const bool hasGold = sprite.RuntimeKeyIsValid();
    ShowSprite(*goldPile, sprite);
    goldPile->SetActive(hasGold);
    beatDragon->SetTrackMuteStatus("DragonFallOnGoldPileVFXTrack", !hasGold);
    beatDragon->SetTrackMuteStatus("FallOnCoinsSFXTrack", !hasGold);
}

void VaultStateWorldView::Reset()
{
    intro->PlayFromStart();
    intro->Evaluate(); // Otherwise the dragon would sit on its gold until the next frame.
    idle->PlayFromStart();
}

void VaultStateWorldView::SkipIntro()
{
    if (!IsIntroPlaying())
        return;

    intro->PauseAt(intro->Duration()); // Stop alone would leave the dragon where it is at this moment.
    intro->Stop();
}

void VaultStateWorldView::OnCreated()
{
    StateWorldView::OnCreated();
    const auto raiseEnded = [this](Host::Director*) { OnDragonTimelineEnded.Raise(); };
    subscriptions.push_back(beatDragon->OnStopped.Subscribe(raiseEnded));
    subscriptions.push_back(shooDragon->OnStopped.Subscribe(raiseEnded));
}

void VaultStateWorldView::PlayFight(Host::Director& fight)
{
    SkipIntro();
    idle->Stop();
    fight.PlayFromStart();
}

}
