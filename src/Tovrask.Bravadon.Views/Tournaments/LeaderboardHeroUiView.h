#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardViewData.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"

namespace Tovrask::Bravadon::Views
{

// Shows a player's hero instead of the avatar. The hero of a hidden player stays secret. No row uses this view.
class LeaderboardHeroUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Initialize(const Data::HeroViewData& heroData, Data::LeaderboardPlayerState state) const
    {
        using enum Data::LeaderboardPlayerState;
        const bool isKnown = state != Hidden && state != WillBeUnhidden;
        hiddenIcon->SetActive(!isKnown);
        hero->SetActive(isKnown);
        hero->Initialize(heroData);
    }

private:
    VIEW_PART(HeroUiView, hero)
    HOST_PART(SceneObject, hiddenIcon)
};

}
