#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::AssetBundles
{

class ViewTemplate;

enum class LoadSceneMode
{
    Single, // It ends the scenes that were loaded before.
    Additive,
};

// A scene is a template that stands at the root of the stage. Its bundle is open until it ends, at the latest with
// this.
class SceneLoader : public TaskOwner
{
public:
    ~SceneLoader();

    // Frames go on while the template is compiled. When it fails, the scenes before it stay.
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
