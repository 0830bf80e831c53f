#pragma once

#include "Tovrask.Bravadon.Views/Controls/ReorderableScrollComponent.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyUiView.h"

#include <map>

namespace Tovrask::Bravadon::Views
{

// The synergies of one side.
class SynergyPanelUiView : public Host::SceneObject, public ISynergyPanelView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool shouldDisablePanelIfEmpty MEMBER shouldDisablePanelIfEmpty)
    Q_PROPERTY(int count READ Count NOTIFY synergiesChanged)

public:
    using SceneObject::SceneObject;

    Event<std::string, Host::SceneObject*> OnSynergyClicked; // with the synergy's id and picture

    bool ShouldDisablePanelIfEmpty() const override { return shouldDisablePanelIfEmpty; }
    void SetPanelEnabled(bool isEnabled) override { SetActive(isEnabled); }
    void AddSynergy(const SynergyViewData& data) override;
    void RemoveSynergy(const std::string& id) override;
    void RemoveAllSynergies() override;
    std::vector<SynergyViewData> GetShownSynergies() const override;
    void BringToTop(const std::string& id) override;
    void Reorder() override;
    void SetPotentialState(const std::string& id, bool isPotential) override;
    void ShowSynergyIncreased(const std::string& id, Host::Vector2 screenPosition) override;

    SynergyUiView& GetSynergyView(const std::string& id) const; // throws if the synergy is not in the panel
    int GetPositionInPanel(const std::string& id) const;        // from 1; 0 if the synergy is not in the panel
    size_t GetNumberOfUiViews() const { return synergyUiViews.size(); }
    void DeselectAllSynergies() const;
    void PlaySynergyRemovalTimeline() { synergyRemovalTimeline->PlayFromStart(); }

Q_SIGNALS:
    void synergiesChanged();

private:
    void CreateView(const SynergyViewData& data);
    void HandleActivationEnded(const std::string& id);
    int Count() const { return static_cast<int>(synergyUiViews.size()); }
    SynergyUiView* FindView(const std::string& id) const; // null for an unknown id

    bool shouldDisablePanelIfEmpty = false;
    PART(QQmlComponent, synergyUiViewPrefab) // a SynergyUiView
    VIEW_PART(ReorderableScrollComponent, synergiesUiPanel)
    HOST_PART(Director, synergyRemovalTimeline)
    std::map<std::string, SynergyUiView*> synergyUiViews;
    std::string activatingSynergyId; // the synergy that is first in the panel while its growth is shown, or empty
};

}
