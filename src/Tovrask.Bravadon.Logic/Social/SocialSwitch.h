#pragma once

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;

// Makes the game use `social`. The previous context must not be destroyed, because screens may still use it.
void UseSocialContext(ApplicationContext& application, SocialContext& social);

}
