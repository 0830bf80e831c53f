#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"

#include "Tovrask.Bravadon.Controllers/Battles/World/IViewProvider.h"

namespace Tovrask::Bravadon::Controllers
{

void ViewSystemData::SetPlayerHeroWorldView(Views::HeroWorldView* heroWorldView)
{
    PlayerHeroWorldView = heroWorldView;
    OnPlayerHeroSet.Raise();
}

}
