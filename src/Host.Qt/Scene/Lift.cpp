#include "Host.Qt/Scene/Lift.h"

#include "Host.Qt/Scene/ItemPlacement.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Host
{

// A temporary parent for the lifted object. It has the size and the place of the original parent.
class Lift::Layer : public CanvasComponent
{
public:
    using CanvasComponent::CanvasComponent;

    // Gives the layer the size and place of the original parent. Hides the layer while that parent is hidden.
    void MatchPlaceOf(QQuickItem& originalParent)
    {
        setSize(originalParent.size());
        placement->Set(QMatrix4x4(originalParent.itemTransform(&Stage::Current().Root(), nullptr)));
        const ISceneObject* object = NearestSceneObject(&originalParent);
        SetActive(!object || object->IsActiveInHierarchy());
        Show(originalParent.isVisible());
    }

protected:
    void OnCreated() override { placement->appendToItem(this); }

private:
    ItemPlacement* const placement = new ItemPlacement(*this);
};

Lift::Lift(SceneObject& lifted, int sortingOrder)
    : object(&lifted), originalParent(lifted.parentItem()), placeHolder(new QQuickItem(originalParent))
{
    // The placeholder keeps the object's place free, for example in a row.
    placeHolder->setPosition(lifted.position());
    placeHolder->setSize(lifted.size());
    placeHolder->stackBefore(&lifted);
    placeHolderPosition = lifted.position();

    layer = new Layer;
    layer->SetSortingOrder(sortingOrder);
    layer->MoveTo(Stage::Current().Root(), Placement::KeepLocal);
    layer->MatchPlaceOf(*originalParent);
    lifted.MoveTo(*layer.Get(), Placement::KeepLocal);
    // The camera's stage comes after all animations of the frame.
    frameSubscription = Platform::Current().frames.During(FrameStage::Camera).Subscribe([this] { UpdatePlaces(); });
}

Lift::~Lift()
{
    // If the screen was destroyed first, the object, its parent and the placeholder are null.
    if (object && originalParent)
    {
        object->MoveTo(*originalParent, Placement::KeepLocal);
        if (placeHolder)
            object->stackBefore(placeHolder);
    }
    delete placeHolder;
    if (layer)
        layer->Destroy();
}

void Lift::SetSortingOrder(int order)
{
    if (layer)
        layer->SetSortingOrder(order);
}

void Lift::UpdatePlaces()
{
    if (!originalParent || !placeHolder || !object) // The screen, or the part that contains the object, was destroyed.
    {
        if (layer) // null if an earlier frame has already destroyed the layer
            layer->Destroy();
        return;
    }

    layer->MatchPlaceOf(*originalParent); // The layer exists as long as the object, because it contains the object.
    placeHolder->setSize(object->size());
    // If the layout of a row has moved the placeholder, the object moves by the same distance.
    object->setPosition(object->position() + placeHolder->position() - placeHolderPosition);
    placeHolderPosition = placeHolder->position();
}

}
