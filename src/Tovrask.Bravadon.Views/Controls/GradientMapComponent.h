#pragma once

#include "Host.Qt/Images/ImageComponent.h"

namespace Tovrask::Bravadon::Views
{

// A picture that can be shown in several sets of colors.
class GradientMapComponent : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT
    // The sets of colors, such as [{main: "red"}, {main: "blue"}].
    Q_PROPERTY(QVariantList gradientMap READ GradientMap WRITE SetGradientMap)
    Q_PROPERTY(int gradientIndex READ GradientIndex WRITE SetGradientIndex)

public:
    int GradientIndex() const { return gradientIndex; }
    void SetGradientIndex(int index); // Throws if the map is set and has no such entry.
    std::string GradientName() const; // the optional "name" of the selected entry in the map

private:
    const QVariantList& GradientMap() const { return gradientMap; }
    void SetGradientMap(const QVariantList& changed);
    void Refresh();

    QVariantList gradientMap;
    int gradientIndex = 0;
};

}
