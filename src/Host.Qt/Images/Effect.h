#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QColor>

namespace Host
{

class ImageComponent;

// Covers all pictures below this item with one colour, for example to show a locked figure, a ghost, or a hit.
//   Effect { id: body; look: "#a060c8ff"; ... }
//   PropertyTrack { target: body; property: "flash"; keys: [0, "white", 0.15, "#00ffffff"] }
// The colour `flash` replaces the colour `look`, unless `look` is more opaque. Neither needs a shader.
class Effect : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor look MEMBER look WRITE SetLook)
    Q_PROPERTY(QColor flash MEMBER flash WRITE SetFlash)

public:
    using SceneObject::SceneObject;

    void SetLook(QColor newLook);
    void SetFlash(QColor newFlash);

protected:
    void OnCreated() override { Show(); }

private:
    void Show();

    std::vector<ScenePointer<ImageComponent>> pictures; // the coloured pictures below this item
    QColor look = Qt::transparent;
    QColor flash = Qt::transparent;
};

}
