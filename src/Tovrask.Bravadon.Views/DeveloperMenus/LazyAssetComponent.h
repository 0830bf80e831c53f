#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

// A placeholder for a view that only developers see. The view is created together with this component, if IsEnabled()
// is true then. Once IsEnabled() becomes false, the view is destroyed and never returns.
class LazyAssetComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString asset MEMBER asset REQUIRED) // "views/DeveloperMenus/DebugButton"
    Q_PROPERTY(bool visibleWhenSendLogsOnlyButtonEnabled MEMBER visibleWhenSendLogsOnlyButtonEnabled)

public:
    using SceneObject::SceneObject;

    // If false, the views for developers are not created. If this is false when the game starts, there is no developer
    // menu, either.
    static inline bool Enabled = false;

    virtual bool IsEnabled() const;

protected: // Derived classes that override OnCreated or OnDestroyed must call the inherited function.
    virtual void OnAssetLoad(Host::ISceneObject&) {}
    virtual void OnAssetDestroy(Host::ISceneObject&) {}

    void OnCreated() override;
    void OnDestroyed() override { DestroyAndRelease(); }
    void DestroyAndRelease();

private:
    QString asset;
    bool visibleWhenSendLogsOnlyButtonEnabled = false;
    std::shared_ptr<const AssetBundles::ViewTemplate> viewTemplate;
    Host::ScenePointer<> assetInstance;
    Subscription frames;
};

}
