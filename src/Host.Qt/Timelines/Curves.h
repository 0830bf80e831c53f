#pragma once

#include "Host/Curve.h"

#include <QtCore/QVariantList>
#include <QtQml/qqmlregistration.h>

#include <optional>

namespace Host
{

// Curves in templates are lists of times and values, smooth between them: [0, 1, 0.3, 1.2, 1, 0]
// Lists in place of all pairs give the slopes, too: [[0, 0, 1], [1, 1, 1]] is a straight line. [time, value, slope
// before, slope after] makes a corner. Answers nothing when the list is something else.
std::optional<Curve> ReadCurve(const QVariantList& keys);

// Tells qmllint that properties may be curves.
struct CurveValue
{
    Q_GADGET
    QML_FOREIGN(Host::Curve)
    QML_VALUE_TYPE(curve)
};

void LetTemplatesWriteCurves(); // From then on, properties of this type take such lists.

}
