#include "Host.Qt/Scene/Lift.h"

#include "Host.Qt/Scene/ItemPlacement.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Host
{

namespace
{

// A temporary parent for the lifted object. It has the size and the place of the original parent.
class LiftLayer : public CanvasComponent
{
public:
    using CanvasComponent::CanvasComponent;

    void StandFor(QQuickItem& item)
    {
        setSize(item.size());
        placement->Set(QMatrix4x4(item.itemTransform(&Stage::Current().Root(), nullptr)));
        const ISceneObject* object = NearestSceneObject(&item);
        SetActive(!object || object->IsActiveInHierarchy());
        Show(item.isVisible());
    }

protected:
    void OnCreated() override { placement->appendToItem(this); }

private:
    ItemPlacement* const placement = new ItemPlacement(*this);
};

}

Lift::Lift(SceneObject& lifted, int sortingOrder)
    : object(&lifted), home(lifted.parentItem()), placeHolder(new QQuickItem(home))
{
    placeHolder->setPosition(lifted.position());
    placeHolder->setSize(lifted.size());
    placeHolder->stackBefore(&lifted);
    placeHolderPosition = lifted.position();

    auto* stand = new LiftLayer;
    layer = stand;
    stand->SetSortingOrder(sortingOrder);
    stand->MoveTo(Stage::Current().Root(), Placement::KeepLocal);
    stand->StandFor(*home);
    lifted.MoveTo(*stand, Placement::KeepLocal);
    // The camera's stage comes after all animations of the frame.
    frames = Platform::Current().frames.During(FrameStage::Camera).Subscribe([this] { Follow(); });
}

Lift::~Lift()
{
    if (object && home)
    {
        object->MoveTo(*home, Placement::KeepLocal);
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

void Lift::Follow()
{
    if (!home || !placeHolder || !object)
    {
        if (layer)
            layer->Destroy(); // The object or its original parent no longer exists.
        return;
    }

    static_cast<LiftLayer*>(layer.Get())->StandFor(*home);
    placeHolder->setSize(object->size());
    // If the layout of a row has moved the placeholder, the object moves by the same distance.
    object->setPosition(object->position() + placeHolder->position() - placeHolderPosition);
    placeHolderPosition = placeHolder->position();
}

}
