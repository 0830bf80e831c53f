#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

// Stands for a view that only developers see. It is made with this component, if they want it then, and goes for good
// when they do not want it any more.
class LazyAssetComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString asset MEMBER asset REQUIRED) // "views/DeveloperMenus/DebugButton"
    Q_PROPERTY(bool visibleWhenSendLogsOnlyButtonEnabled MEMBER visibleWhenSendLogsOnlyButtonEnabled)

public:
    using SceneObject::SceneObject;

    static inline bool Enabled = false; // Set before the game starts, it also brings the tools for developers.

    virtual bool IsEnabled() const;

protected: // Classes that derive from it call these, too.
    virtual void OnAssetLoad(Host::ISceneObject&) {}
    virtual void OnAssetDestroy(Host::ISceneObject&) {}

    void OnCreated() override;
    void OnDestroyed() override { DestroyAndRelease(); }
    void DestroyAndRelease();

private:
    QString asset;
    bool visibleWhenSendLogsOnlyButtonEnabled = false;
    std::shared_ptr<const AssetBundles::ViewTemplate> loaded;
    Host::ScenePointer<> assetInstance;
    Subscription frames;
};

}
