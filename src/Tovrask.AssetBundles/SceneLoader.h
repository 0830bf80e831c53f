#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::AssetBundles
{

class ViewTemplate;

enum class LoadSceneMode
{
    Single, // The new scene ends the scenes that were loaded before.
    Additive,
};

// Loads scenes. A scene is a template at the root of the stage. Its bundle stays open until the scene ends. The
// SceneLoader ends its scenes when it is destroyed.
class SceneLoader : public TaskOwner
{
public:
    ~SceneLoader();

    // The game goes on drawing frames while the template is compiled. If the template cannot be loaded, the earlier
    // scenes stay.
    Task<> LoadSceneAsync(AssetReference reference, LoadSceneMode mode, std::function<void()> onLoaded = {});

private:
    struct Scene
    {
        std::shared_ptr<const ViewTemplate> source;
        Host::ScenePointer<> root;
    };

    void EndScenes();

    std::vector<Scene> scenes;
};

}
