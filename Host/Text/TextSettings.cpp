#include "Host/Text/TextSettings.h"

namespace Host
{

namespace
{

std::shared_ptr<const TextSettings> current = std::make_shared<TextSettings>();

}

const std::shared_ptr<const TextSettings>& TextSettings::Default() { return current; }

void TextSettings::SetDefault(std::shared_ptr<const TextSettings> settings) { current = std::move(settings); }

}
