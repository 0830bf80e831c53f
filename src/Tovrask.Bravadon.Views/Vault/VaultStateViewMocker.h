#pragma once

#include "Tovrask.Bravadon.Views/Vault/VaultStateUiView.h"
#include "Tovrask.Bravadon.Views/Vault/VaultStateWorldView.h"

namespace Tovrask::Bravadon::Views
{

// A tool for work on the vault's timelines. The game itself never opens it.
class VaultStateViewMocker : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override;

private:
    VIEW_PART(VaultStateWorldView, vaultStateWorldView)
    VIEW_PART(VaultStateUiView, vaultStateUiView)
    VIEW_PART(ButtonComponent, introButton)
    VIEW_PART(ButtonComponent, beatButton)
    VIEW_PART(ButtonComponent, shooButton)
};

}
