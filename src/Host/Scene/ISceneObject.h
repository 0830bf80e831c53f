#pragma once

#include "Base/Errors.h"

#include <memory>
#include <string>
#include <vector>

namespace Host
{

enum class Placement
{
    KeepLocal,    // keeps the position relative to the parent
    KeepOnScreen, // keeps the position on the screen
};

// An object on the stage, for code without Qt.
//
// An object takes part in the game while it and all objects above it are active. Its hooks run in this order: OnCreated
// once, when all objects below it exist; then OnEnabled and OnDisabled in turn; OnDestroyed once.
// Parents are enabled before their children. All other hooks run for the children first.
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
    // A null parent moves the object to the root.
    virtual void SetParent(ISceneObject* parent, Placement placement) = 0;

    bool IsActive() const { return isActive; }
    bool IsActiveInHierarchy() const;
    void SetActive(bool active);

    // Ends this object and all objects below it at once. The memory is freed later, so an object may destroy itself.
    void Destroy();
    bool HasBegun() const { return isCreated; }
    bool HasEnded() const { return hasEnded; }

    // Returns this object or the first one below it that is a T, or null. T is a class or an interface. Inactive
    // objects are found, too.
    template<class T>
    T* Find();

    template<class T>
    std::vector<T*> FindAll();

    // Returns the nearest T above this object, or null.
    template<class T>
    T* FindAbove() const;

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

    virtual void ShowActive() {} // called when IsActive() has changed
    virtual void Release() = 0;  // Frees the memory later, when no function of this object is running.

    // Call this when the object and all objects below it are complete. Their hooks run from then on. A second call does
    // nothing.
    void Begin();

    void UpdateEnabled(); // Call this when the object's place in the hierarchy has changed.
    void End();           // Call this if the object is deleted from outside, without Destroy.

private:
    template<class T>
    friend class ScenePointer;

    bool ShouldBeEnabled() const;
    void Create();
    void Enable();
    void Disable();

    std::shared_ptr<const bool> life; // null after the object has ended
    bool isActive = true;
    bool isCreated = false;
    bool isEnabled = false;
    bool isChanging = false; // true while Enable or Disable runs
    bool isEnding = false;
    bool hasEnded = false;
};

// A pointer that becomes null as soon as its object has ended.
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
