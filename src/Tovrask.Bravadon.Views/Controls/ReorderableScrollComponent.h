#pragma once

#include "Host.Qt/Bundles/LoadView.h"
#include "Host.Qt/Scrolling/ScrollArea.h"

namespace Tovrask::Bravadon::Views
{

// A short list whose cells can glide to their new places when their order changes.
class ReorderableScrollComponent : public Host::ScrollArea
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal padding MEMBER padding)   // before the first cell
    Q_PROPERTY(qreal cellSize MEMBER cellSize) // along the list

public:
    explicit ReorderableScrollComponent(QQuickItem* parent = nullptr);

    // The new cell is the last one. It gets its place with the next Reorder.
    template<class T>
    T& AddElement(QQmlComponent& prefab)
    {
        T& element = Host::LoadView<T>(prefab, *content);
        elements.push_back(&element);
        UpdateContentSize();
        return element;
    }

    void RemoveElement(SceneObject& element); // also destroys the element
    void SetIndex(const SceneObject& element, int index);
    int IndexOf(const SceneObject& element) const;
    void ResetInitialPosition() { SetPosition(0); }

    void Reorder() { Reorder(0); }
    void Reorder(float animationDuration); // seconds

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateContentSize();
    void Glide(const Host::Frame& frame);
    void MoveElements(double share); // `share`: how much of its remaining way each cell moves, from 0 to 1

    std::vector<SceneObject*> elements; // in the order of the list
    double padding = 0;
    double cellSize = 100;
    float duration = 0;
    float durationElapsed = 0;
    Subscription frames;
};

}
