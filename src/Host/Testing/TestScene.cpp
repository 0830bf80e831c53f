#include "Host/Testing/TestScene.h"

namespace Host::Testing
{

void TestObject::SetParent(ISceneObject* newParent, Placement)
{
    if (parent)
        std::erase(parent->children, this);

    parent = Base::As<TestObject>(newParent);
    if (parent)
        parent->children.push_back(this);
    UpdateEnabled();
}

void TestObject::Release()
{
    if (parent)
        std::erase(parent->children, this);
    parent = nullptr;
}

TestScene::~TestScene()
{
    for (const auto& object : objects)
    {
        if (!object->Parent())
            object->Destroy();
    }
}

void TestScene::Begin(TestObject& object, ISceneObject* parent)
{
    object.SetParent(parent, Placement::KeepLocal);
    object.Begin();
}

}
