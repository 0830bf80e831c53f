#include "Tovrask.Bravadon.Views/Connection/LoadingStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void LoadingStateUiView::Initialize(const std::optional<std::string>& text)
{
    loadingText->SetText(text.value_or(""));
    loadingText->SetActive(text.has_value());
}

}
