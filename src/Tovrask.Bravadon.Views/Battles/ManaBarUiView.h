#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

class ManaBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float minWidthPercentage MEMBER minWidthPercentage) // the part that is always filled, from 0 to 1

public:
    using SceneObject::SceneObject;

    void SetValue(float percentageValue) // from 0 to 1
    {
        const float shown = std::max(percentageValue, minWidthPercentage);
        if (fillBar->FillAmount() != shown)
            fillBar->SetFillAmount(shown);
    }
    void ShowManaUsed() { useManaTimeline->PlayFromStart(); }

private:
    HOST_PART(ImageComponent, fillBar)
    HOST_PART(Director, useManaTimeline)
    float minWidthPercentage = 0;
};

}
