#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Host/Scene/ICanvas.h"

namespace Host
{

// A screen or overlay. Canvases are drawn in the order of their sortingOrder. A canvas inside another canvas is drawn
// together with the outer one. Its sortingOrder then only counts inside the outer canvas.
class CanvasComponent : public Host::SceneObject, public ICanvas
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int sortingOrder READ SortingOrder WRITE SetSortingOrder)

public:
    using SceneObject::SceneObject;

    int SortingOrder() const override { return sortingOrder; }
    void SetSortingOrder(int order) override;

    bool IsShown() const override { return isShown; }
    void Show(bool shown) override;

protected:
    void ShowActive() override;

private:
    int sortingOrder = 0;
    bool isShown = true;
};

}
