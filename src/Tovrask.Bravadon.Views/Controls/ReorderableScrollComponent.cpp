#include "Tovrask.Bravadon.Views/Controls/ReorderableScrollComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

ReorderableScrollComponent::ReorderableScrollComponent(QQuickItem* parent) : ScrollArea(parent)
{
    content = new QQuickItem(this);
}

void ReorderableScrollComponent::RemoveElement(SceneObject& element)
{
    std::erase(elements, &element);
    element.Destroy();
    UpdateContentSize();
}

void ReorderableScrollComponent::SetIndex(const SceneObject& element, int index)
{
    const auto from = elements.begin() + IndexOf(element);
    const auto to = elements.begin() + std::clamp(index, 0, static_cast<int>(elements.size()) - 1);
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
}

int ReorderableScrollComponent::IndexOf(const SceneObject& element) const
{
    const auto found = std::ranges::find(elements, &element);
    if (found == elements.end())
        throw ArgumentException("The element is not in the list.", "element");
    return static_cast<int>(found - elements.begin());
}

void ReorderableScrollComponent::Reorder(float animationDuration)
{
    if (animationDuration <= 0)
        MoveElements(/*share=*/1);
    duration = animationDuration;
    durationElapsed = 0;
}

void ReorderableScrollComponent::OnEnabled()
{
    ScrollArea::OnEnabled();
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(this, &ReorderableScrollComponent::Glide);
}

void ReorderableScrollComponent::OnDisabled()
{
    ScrollArea::OnDisabled();
    frames.End();
}

void ReorderableScrollComponent::UpdateContentSize()
{
    const double size = padding + cellSize * static_cast<double>(elements.size());
    IsVertical() ? content->setSize({width(), size}) : content->setSize({size, height()});
}

// Moves the cells to their places. In each frame, a cell moves by a share of its remaining way, and this share grows
// from 0 to 1. So the movement is slow at first, then faster, then slow again. If the order changes meanwhile, the
// cells follow immediately.
void ReorderableScrollComponent::Glide(const Host::Frame& frame)
{
    if (durationElapsed >= duration)
        return;

    MoveElements(durationElapsed / duration);
    durationElapsed += frame.duration;
    if (durationElapsed >= duration)
        MoveElements(/*share=*/1);
}

void ReorderableScrollComponent::MoveElements(double share)
{
    double slot = padding;
    for (SceneObject* element : elements)
    {
        if (IsVertical())
            element->setY(std::lerp(element->y(), slot, share));
        else
            element->setX(std::lerp(element->x(), slot, share));
        slot += cellSize;
    }
}

}
