#include "Host.Qt/Images/Effect.h"

#include "Host.Qt/Images/ImageComponent.h"

namespace Host
{

void Effect::SetLook(QColor newLook)
{
    look = newLook;
    Show();
}

void Effect::SetFlash(QColor newFlash)
{
    flash = newFlash;
    Show();
}

void Effect::Show()
{
    const QColor shown = flash.alpha() >= look.alpha() ? flash : look;
    const bool isTransparent = shown.alpha() == 0;
    // The pictures are searched only when a colour appears, not in each frame of an animation.
    if (!isTransparent && pictures.empty())
    {
        for (ImageComponent* picture : FindAll<ImageComponent>())
            pictures.emplace_back(picture);
    }
    for (const auto& picture : pictures)
    {
        if (picture)
            picture->SetOverlay(shown);
    }
    if (isTransparent)
        pictures.clear(); // The next colour needs a new search, because the pictures may change.
}

}
