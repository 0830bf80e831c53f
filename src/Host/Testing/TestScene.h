#pragma once

#include "Host/Scene/ICanvas.h"
#include "Host/Scene/ISceneObject.h"

namespace Host::Testing
{

// A scene object without a picture. Tests derive from it to record calls of hooks such as OnEnabled, or to search for a
// class of their own.
class TestObject : public ISceneObject
{
public:
    std::string name;

    std::string Name() const override { return name; }
    ISceneObject* Parent() const override { return parent; }
    std::vector<ISceneObject*> Children() const override { return children; }
    void SetParent(ISceneObject* newParent, Placement placement) override;

protected:
    void Release() override;

private:
    friend class TestScene;

    TestObject* parent = nullptr;
    std::vector<ISceneObject*> children;
};

class TestCanvas : public TestObject, public ICanvas
{
public:
    int SortingOrder() const override { return sortingOrder; }
    void SetSortingOrder(int order) override { sortingOrder = order; }
    bool IsShown() const override { return isShown; }
    void Show(bool shown) override { isShown = shown; }

private:
    int sortingOrder = 0;
    bool isShown = true;
};

// Keeps its objects until the test ends, so that a test can look at destroyed ones.
class TestScene
{
public:
    ~TestScene();

    template<class T = TestObject>
    T& Add(std::string name, ISceneObject* parent = nullptr)
    {
        auto object = std::make_unique<T>();
        T& added = *object;
        added.name = std::move(name);
        objects.push_back(std::move(object));
        Begin(added, parent);
        return added;
    }

private:
    static void Begin(TestObject& object, ISceneObject* parent);

    std::vector<std::unique_ptr<TestObject>> objects;
};

}
