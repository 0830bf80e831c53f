#include "Tovrask.Bravadon.Views/Controls/GradientMapComponent.h"

namespace Tovrask::Bravadon::Views
{

void GradientMapComponent::SetGradientIndex(int index)
{
    gradientIndex = index;
    Refresh();
}

std::string GradientMapComponent::GradientName() const
{
    return At(gradientMap, gradientIndex).toMap().value("name").toString().toStdString();
}

void GradientMapComponent::SetGradientMap(const QVariantList& changed)
{
    gradientMap = changed;
    Refresh();
}

void GradientMapComponent::Refresh()
{
    if (gradientMap.isEmpty())
        return; // A template may set the index before the map.
    if (gradientIndex < 0 || gradientIndex >= gradientMap.size())
        throw ArgumentOutOfRangeException("gradientIndex");

    QVariantMap colors = gradientMap[gradientIndex].toMap();
    colors.remove("name"); // All other values are colors.
    setProperty("colors", colors);
}

}
