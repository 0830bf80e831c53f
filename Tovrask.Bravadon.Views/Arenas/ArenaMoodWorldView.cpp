#include "Tovrask.Bravadon.Views/Arenas/ArenaMoodWorldView.h"

namespace Tovrask::Bravadon::Views
{

void ArenaMoodWorldView::SetBattleMood(bool rain)
{
    rainVfx->SetActive(rain);
    if (rain)
        arenaVignette->SetActive(true);
}

void ArenaMoodWorldView::SetDefaultMood()
{
    rainVfx->SetActive(false);
    arenaVignette->SetActive(false);
}

}
