#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

namespace Tovrask::Bravadon::Views
{

// The dragon on its gold, and the knight and the ranger who attack it.
class VaultStateWorldView : public Tovrask::Bravadon::Views::StateWorldView
{
    Q_OBJECT
    QML_ELEMENT
public:
    using StateWorldView::StateWorldView;

    Event<Host::Director*>& OnIntroStopped() { return intro->OnStopped; }
    Event<> OnDragonTimelineEnded; // raised when one of the two fight animations stops, for any reason

    // replaces the previous pile; an empty reference shows no gold
    void InstantiateGoldPile(const AssetReference& sprite);
    void Reset(); // restarts the scene with the arrival of the dragon
    bool IsIntroPlaying() const { return intro->IsPlaying(); }
    void SkipIntro();
    void PlayBeatDragonFromStart() { PlayFight(*beatDragon); }
    void PlayShooDragonFromStart() { PlayFight(*shooDragon); }

protected:
    void OnCreated() override;

private:
    void PlayFight(Host::Director& fight);

    HOST_PART(ImageComponent, goldPile)
    HOST_PART(Director, intro)
    HOST_PART(Director, idle)
    HOST_PART(Director, beatDragon)
    HOST_PART(Director, shooDragon)
    Subscriptions subscriptions;
};

}
