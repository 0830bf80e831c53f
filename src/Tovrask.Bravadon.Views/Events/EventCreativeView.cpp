#include "Tovrask.Bravadon.Views/Events/EventCreativeView.h"

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

void EventCreativeView::SetEnabledLook(bool isEnabled)
{
    vfxHolder->SetActive(isEnabled);
    greyVeil->SetActive(!isEnabled);
    for (Host::Director* idle : FindAll<Host::Director>())
    {
        if (!idle->playsWhenEnabled)
            continue;

        if (isEnabled)
            idle->Play();
        else
            idle->Pause();
    }
}

}
