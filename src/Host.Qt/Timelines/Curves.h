#pragma once

#include "Host/Curve.h"

#include <QtCore/QVariantList>
#include <QtQml/qqmlregistration.h>

#include <optional>

namespace Host
{

// In templates, a curve is a list of times and values, smooth between them: [0, 1, 0.3, 1.2, 1, 0]
// To set slopes, write a list [time, value, slope] for each key: [[0, 0, 1], [1, 1, 1]] is a straight line. For a
// corner, write [time, value, slope before, slope after]. Returns null if the list has another form.
std::optional<Curve> ReadCurve(const QVariantList& keys);

// Lets qmllint accept curves as properties.
struct CurveValue
{
    Q_GADGET
    QML_FOREIGN(Host::Curve)
    QML_VALUE_TYPE(curve)
};

// After this call, templates can set properties of type Curve to a list, as described at ReadCurve.
void LetTemplatesWriteCurves();

}
