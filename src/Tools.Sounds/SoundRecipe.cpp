#include "Tools.Sounds/SoundRecipe.h"

#include "Base/Json.h"

namespace Sounds
{

ENUM(Wave,
    VALUE(Sine),
    VALUE(Triangle),
    VALUE(Saw),
    VALUE(Square),
    VALUE(String),
    VALUE(Noise))

STRUCT(SoundLayer, FIELD(notes), FIELD(times), FIELD(start), FIELD(wave), FIELD(volume), FIELD(pan), FIELD(attack),
    FIELD(decay), FIELD(sustain), FIELD(release), FIELD(slide), FIELD(vibrato), FIELD(overtone), FIELD(brightness),
    FIELD(voices), FIELD(drive), FIELD(lowPass), FIELD(highPass))

RECORD(SoundRecipe, Base::Record,
    FIELD(loudness),
    FIELD(beat),
    FIELD(loops),
    FIELD(room),
    FIELD(roomSeconds),
    FIELD(layers))

Base::Ref<SoundRecipe> ReadRecipe(std::string_view text)
{
    return Base::ReadJson<SoundRecipe>(text, {.memberNames = true, .refuseUnknown = true});
}

}
