#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A bar of health. One with a delay stands behind another and shows for a moment what was just lost.
class HealthBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString allyHpBarImage MEMBER allyHpBarImage)
    Q_PROPERTY(QString enemyHpBarImage MEMBER enemyHpBarImage)
    Q_PROPERTY(float minWidthPercentage MEMBER minWidthPercentage) // the least that is filled
    Q_PROPERTY(float delay MEMBER delay)                           // seconds after each change
    Q_PROPERTY(float speed MEMBER speed)                           // the part of the way in a second; 0: at once

public:
    using SceneObject::SceneObject;

    void SetTeamStatus(bool isAlly);
    void SetValue(float percentageValue); // once a frame, from 0 to 1
    void Reset();                         // full

private:
    HOST_PART(ImageComponent, fillBarImage)
    QString allyHpBarImage;
    QString enemyHpBarImage;
    float minWidthPercentage = 0;
    float delay = 0;
    float speed = 0;

    float currentValue = 1;
    float currentDelay = 0;
};

}
