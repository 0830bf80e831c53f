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
    const QColor shown = flash.alpha() >= look.alpha() ? flash : look;
    // The pictures are searched only when a colour appears, not in each frame of an animation.
    if (shown.alpha() > 0 && pictures.empty())
    {
        for (ImageComponent* picture : FindAll<ImageComponent>())
            pictures.emplace_back(picture);
    }
    for (const auto& picture : pictures)
    {
        if (picture)
            picture->SetOverlay(shown);
    }
    if (shown.alpha() == 0)
        pictures.clear();
}

}
