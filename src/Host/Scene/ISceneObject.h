#pragma once

#include "Base/Errors.h"

#include <memory>
#include <string>
#include <vector>

namespace Host
{

enum class Placement
{
    KeepLocal,    // the same place below the new parent
    KeepOnScreen, // the same place to the eye
};

// A thing on the stage, as code without Qt sees it.
//
// It takes part in the game while it and all above it are active. Four hooks follow its life, in this order:
// created (once, with everything below it), then enabled and disabled in turn, destroyed (once).
// Parents are enabled before their children; in all other hooks the children come first.
class ISceneObject
{
public:
    ISceneObject();
    virtual ~ISceneObject();
    ISceneObject(const ISceneObject&) = delete;
    ISceneObject& operator=(const ISceneObject&) = delete;

    virtual std::string Name() const = 0;

    virtual ISceneObject* Parent() const = 0; // Null at the root of the scene.
    virtual std::vector<ISceneObject*> Children() const = 0;
    virtual void SetParent(ISceneObject* parent, Placement placement) = 0; // Null moves it to the root.

    bool IsActive() const { return isActive; }
    bool IsActiveInHierarchy() const;
    void SetActive(bool active);

    // Ends it and all below it at once; their memory goes later, so an object may destroy itself.
    void Destroy();
    bool HasBegun() const { return isCreated; }
    bool HasEnded() const { return hasEnded; }

    // It, else the first below that is a T: a class or an interface. Inactive ones count.
    template<class T>
    T* Find();

    template<class T>
    std::vector<T*> FindAll();

    // The nearest above it.
    template<class T>
    T* FindAbove() const;

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    virtual void ShowActive() {} // IsActive() has changed.
    virtual void Release() = 0;  // Frees the memory, when no function of this object runs any more.

    // The object and all below it are complete: their hooks begin. Does nothing the second time.
    void Begin();

    void UpdateEnabled(); // Call it when the place in the hierarchy has changed.
    void End();           // For what is torn down from outside, without Destroy.

private:
    template<class T>
    friend class ScenePointer;

    bool ShouldBeEnabled() const;
    void Create();
    void Enable();
    void Disable();

    std::shared_ptr<const bool> life; // Gone when the object has ended.
    bool isActive = true;
    bool isCreated = false;
    bool isEnabled = false;
    bool isChanging = false; // Enable or Disable runs.
    bool isEnding = false;
    bool hasEnded = false;
};

// Is null as soon as its object has ended.
template<class T = ISceneObject>
class ScenePointer
{
public:
    ScenePointer() = default;
    ScenePointer(T* object) : object(object)
    {
        if (object)
            life = static_cast<const ISceneObject*>(object)->life;
    }

    T* Get() const { return life.expired() ? nullptr : object; }
    T* operator->() const { return &Base::Need(Get()); }
    explicit operator bool() const { return Get(); }

private:
    T* object = nullptr;
    std::weak_ptr<const bool> life;
};

template<class T>
T* ISceneObject::Find()
{
    if (T* found = dynamic_cast<T*>(this))
        return found;

    for (ISceneObject* child : Children())
    {
        if (T* found = child->Find<T>())
            return found;
    }
    return nullptr;
}

template<class T>
std::vector<T*> ISceneObject::FindAll()
{
    std::vector<T*> all;
    if (T* found = dynamic_cast<T*>(this))
        all.push_back(found);

    for (ISceneObject* child : Children())
    {
        const std::vector<T*> below = child->FindAll<T>();
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

template<class T>
T* ISceneObject::FindAbove() const
{
    for (ISceneObject* above = Parent(); above; above = above->Parent())
    {
        if (T* found = dynamic_cast<T*>(above))
            return found;
    }
    return nullptr;
}

}
