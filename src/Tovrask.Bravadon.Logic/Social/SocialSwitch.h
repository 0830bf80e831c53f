#pragma once

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;

// The game turns to this one from now on. The one before must live on, since screens may hold it.
void UseSocialContext(ApplicationContext& application, SocialContext& social);

}
