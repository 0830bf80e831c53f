#include "Tovrask.AssetBundles/SceneLoader.h"

#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::AssetBundles
{

SceneLoader::~SceneLoader()
{
    EndTasks();
    EndScenes();
}

Task<> SceneLoader::LoadSceneAsync(AssetReference reference, LoadSceneMode mode, std::function<void()> onLoaded)
{
    const auto source = BundleResources::Current().LoadAsset<ViewTemplate>(reference);
    do
        co_await NextFrame();
    while (!source->Prepare()); // Returns false until the template is compiled.

    Host::ISceneObject& root = source->Create(nullptr);
    if (mode == LoadSceneMode::Single)
        EndScenes();
    scenes.push_back({source, &root});
    if (onLoaded) // for callers that cannot await this task
        onLoaded();
}

void SceneLoader::EndScenes()
{
    // The list is emptied first, because code that runs when a scene ends may use this SceneLoader.
    for (const Scene& scene : std::exchange(scenes, {}))
    {
        if (scene.root) // null if the scene has already ended
            scene.root->Destroy();
    }
}

}
