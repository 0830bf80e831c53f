#include "Host/Scene/ISceneObject.h"

namespace Host
{

ISceneObject::ISceneObject() : life(std::make_shared<const bool>(true)) {}

ISceneObject::~ISceneObject() = default;

bool ISceneObject::IsActiveInHierarchy() const
{
    if (!isActive || isEnding)
        return false;

    const ISceneObject* parent = Parent();
    return !parent || parent->IsActiveInHierarchy();
}

void ISceneObject::SetActive(bool active)
{
    if (active == isActive)
        return;

    isActive = active;
    ShowActive();
    UpdateEnabled();
}

void ISceneObject::Destroy()
{
    isEnding = true;
    UpdateEnabled();
}

void ISceneObject::Begin()
{
    Create();
    UpdateEnabled();
}

void ISceneObject::Create()
{
    if (isCreated || isEnding)
        return;

    // OnCreated may use the objects below this one, so they are created first.
    for (ISceneObject* child : Children())
        child->Create();

    isCreated = true;
    Base::Guard([this] { OnCreated(); });
}

bool ISceneObject::ShouldBeEnabled() const
{
    if (!isCreated || !isActive || isEnding)
        return false;

    const ISceneObject* parent = Parent();
    return !parent || parent->isEnabled;
}

void ISceneObject::UpdateEnabled()
{
    if (isChanging)
        return; // This call comes from a hook. The outer call, which runs the hook, checks the state again.

    isChanging = true;
    while (ShouldBeEnabled() != isEnabled)
    {
        if (isEnabled)
            Disable();
        else
            Enable();
    }
    isChanging = false;

    // A hook may have called Destroy. The object ends only now, when the hook has returned.
    if (isEnding && !hasEnded)
    {
        End();
        Release();
    }
}

void ISceneObject::Enable()
{
    isEnabled = true;
    Base::Guard([this] { OnEnabled(); });
    if (!ShouldBeEnabled())
        return; // The hook has switched the object off again, so the objects below it need not be enabled.

    for (ISceneObject* child : Children())
        child->UpdateEnabled();
}

void ISceneObject::Disable()
{
    isEnabled = false;
    for (ISceneObject* child : Children())
        child->UpdateEnabled();
    Base::Guard([this] { OnDisabled(); });
}

void ISceneObject::End()
{
    if (hasEnded)
        return;

    isEnding = true;
    hasEnded = true;
    for (ISceneObject* child : Children())
        child->End();

    if (isEnabled)
    {
        isEnabled = false;
        Base::Guard([this] { OnDisabled(); });
    }
    if (isCreated)
        Base::Guard([this] { OnDestroyed(); });
    life.reset(); // From now on, every ScenePointer to this object is null.
}

}
