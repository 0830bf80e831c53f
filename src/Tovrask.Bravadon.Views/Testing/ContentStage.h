#pragma once

#include "Host.Qt/Testing/TestStage.h"
#include "Host/DiskFiles.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Audio/BravadonAudioSystem.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Views/Texts/TextToolkit.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

// A stage without a window, and the game's real content, in English.
struct ContentStage
{
    Host::Testing::TestStage test;
    const Host::DiskFiles packed{QCoreApplication::applicationDirPath().toStdString() + "/assets"};
    AssetBundles::BundleResources resources{test.bundles, packed, Config::AssetKinds()};
    AssetBundles::AssetLoaderFactory loaders;
    Localizer localizer{
        loaders.Load<Tovrask::Localization::TranslationsConfig>(AssetReference("settings/Translations")), "en"};
    const TextToolkit textToolkit;
    const Audio::BravadonAudioSystem audio{test.frames};

    // Places a view from its template on the stage.
    template<class T = Host::ISceneObject>
    T& Create(const AssetReference& view)
    {
        return *As<T>(&loaders.Load<AssetBundles::ViewTemplate>(view).Create(nullptr));
    }
};

}
