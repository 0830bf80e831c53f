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
    const int lastIndex = static_cast<int>(elements.size()) - 1;
    const auto oldPlace = elements.begin() + IndexOf(element);
    SceneObject* const moved = *oldPlace;
    elements.erase(oldPlace);
    elements.insert(elements.begin() + std::clamp(index, 0, lastIndex), moved);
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

// In each frame, every cell moves by a share of its remaining way. This share grows from 0 to 1, so the movement starts
// and ends slowly.
void ReorderableScrollComponent::Glide(const Host::Frame& frame)
{
    if (durationElapsed >= duration)
        return;

    const float share = durationElapsed / duration;
    durationElapsed += frame.duration;
    const bool isLastFrame = durationElapsed >= duration;
    MoveElements(isLastFrame ? 1 : share);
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
