#include "Tovrask.Bravadon.Views/Battles/HealthBarUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void HealthBarUiView::SetTeamStatus(bool isAlly) { fillBarImage->SetSource(isAlly ? allyHpBarImage : enemyHpBarImage); }

// Must be called in each frame, even if the value has not changed, because only this function moves the bar.
void HealthBarUiView::SetValue(float percentageValue)
{
    const float frameTime = Host::Platform::Current().frames.Current().duration;
    if (currentDelay > 0)
    {
        currentDelay -= frameTime;
        return;
    }
    // qFuzzyCompare does not work near 0, so 1 is added to both values.
    const bool hasChanged = !qFuzzyCompare(1 + percentageValue, 1 + currentValue);
    if (delay > 0 && hasChanged)
    {
        currentValue = percentageValue;
        currentDelay = delay; // The bar first waits, then follows in later frames.
        return;
    }

    const double target = std::max(percentageValue, minWidthPercentage);
    const double shown = fillBarImage->FillAmount();
    const double step = speed > 0 ? std::clamp(speed * frameTime, 0.f, 1.f) : 1;
    if (shown != target)
        fillBarImage->SetFillAmount(shown + (target - shown) * step);
}

void HealthBarUiView::Reset()
{
    currentValue = 1;
    currentDelay = 0;
    fillBarImage->SetFillAmount(1);
}

}
