#include "Host.Qt/Images/Effect.h"

#include "Host.Qt/Images/ImageComponent.h"

namespace Host
{

void Effect::SetLook(QColor changed)
{
    look = changed;
    Show();
}

void Effect::SetFlash(QColor changed)
{
    flash = changed;
    Show();
}

void Effect::Show()
{
    for (ImageComponent* picture : FindAll<ImageComponent>())
        picture->SetOverlay(flash.alpha() >= look.alpha() ? flash : look);
}

}
