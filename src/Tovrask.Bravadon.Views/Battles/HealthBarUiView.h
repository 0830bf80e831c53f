#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A health bar. A second bar with a delay can be placed behind it, to show for a moment how much health was lost.
class HealthBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString allyHpBarImage MEMBER allyHpBarImage)
    Q_PROPERTY(QString enemyHpBarImage MEMBER enemyHpBarImage)
    Q_PROPERTY(float minWidthPercentage MEMBER minWidthPercentage) // the part that is always filled, from 0 to 1
    Q_PROPERTY(float delay MEMBER delay)                           // seconds that the bar waits after each change
    // The change per second is this value times the difference to the new health. If it is 0, the bar shows the new
    // health immediately.
    Q_PROPERTY(float speed MEMBER speed)

public:
    using SceneObject::SceneObject;

    void SetTeamStatus(bool isAlly);
    void SetValue(float percentageValue); // Each call counts as one frame. The value is from 0 to 1.
    void Reset();                         // shows a full bar

private:
    void MoveTowards(double fillAmount, float seconds);

    HOST_PART(ImageComponent, fillBarImage)
    QString allyHpBarImage;
    QString enemyHpBarImage;
    float minWidthPercentage = 0;
    float delay = 0;
    float speed = 0;

    float currentValue = 1; // the last value that has started a delay
    float currentDelay = 0; // seconds that the bar still waits
};

}
