#include "Tovrask.Bravadon.Views/Events/EventCreativeView.h"

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

void EventCreativeView::SetEnabledLook(bool isEnabled)
{
    vfxHolder->SetActive(isEnabled);
    greyVeil->SetActive(!isEnabled);
    for (Host::Director* director : FindAll<Host::Director>())
    {
        if (!director->playsWhenEnabled)
            continue; // Only animations that start by themselves are paused and continued.

        if (isEnabled)
            director->Play();
        else
            director->Pause();
    }
}

}
