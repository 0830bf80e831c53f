#pragma once

#include "Base/Format.h"
#include "Host/Scene/Color.h"

namespace Host
{

inline std::string WrapWithSizeTag(std::string_view text, int size)
{
    return Base::Format("<size={0}>{1}</size>", size, text);
}

inline std::string WrapWithColorTag(std::string_view text, const Color& color)
{
    return Base::Format("<color=#{0}>{1}</color>", color.ToRgbText(), text);
}

}
