#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::DeveloperTools
{

using StringPairs = std::vector<std::pair<std::string, std::string>>;

// One row of the table.
class DebugStringPairCell : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Set(const std::string& left, const std::string& right)
    {
        leftSideText->SetText(left);
        rightSideText->SetText(right);
    }

private:
    HOST_PART(TextComponent, leftSideText)
    HOST_PART(TextComponent, rightSideText)
};

// A table of names and their values in two columns, above all screens. It has a button that closes it.
class DebugStringPairTable : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    void SetLocalizationKeys(StringPairs pairs);

    // In each line, everything from the first tag to the last one is left out.
    static std::string ToText(const StringPairs& pairs);

protected:
    void OnCreated() override;

private:
    VIEW_PART(RowList, rows)
    VIEW_PART(RowTemplate, localizationPair) // creates DebugStringPairCells
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(ButtonComponent, copyButton)
    StringPairs localizationKeys;
};

}
