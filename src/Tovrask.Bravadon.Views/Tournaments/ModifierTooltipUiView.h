#pragma once

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

namespace Tovrask::Bravadon::Views
{

struct ModifierTooltipViewData : TooltipViewData
{
    AssetReference Icon;
    std::string Title;
    Host::Color TitleColor;
    std::string Rule;
};

// Shows a tournament's extra rule, and the class or origin that it concerns.
class ModifierTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override
    {
        const auto& modifier = *As<const ModifierTooltipViewData>(&data);
        ShowSprite(*iconImage, modifier.Icon);
        descriptionText->SetText(modifier.Title);
        descriptionText->SetColor(ToTitleColor(modifier.TitleColor));
        ruleText->SetText(modifier.Rule);
        TooltipUiView::Init(data);
    }

private:
    HOST_PART(ImageComponent, iconImage)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(TextComponent, ruleText)
};

}
