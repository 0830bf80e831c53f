#pragma once

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;

// For developers: the game turns to another one from now on. The one before must live on, since screens may hold it.
void UseSocialContext(ApplicationContext& application, SocialContext& social);

}
