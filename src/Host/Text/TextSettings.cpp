#include "Host/Text/TextSettings.h"

namespace Host
{

namespace
{

Base::Ref<TextSettings> current = Base::New<TextSettings>();

}

RECORD(TextSettings, Base::Record,
    FIELD(styles),
    FIELD(spriteFolder),
    FIELD(spriteExtension))

const Base::Ref<TextSettings>& TextSettings::Default() { return current; }

void TextSettings::SetDefault(Base::Ref<TextSettings> settings) { current = std::move(settings); }

}
