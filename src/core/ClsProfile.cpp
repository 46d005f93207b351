/*
 * Defines construction, move and destruction here, where Packs is a complete type.
 */
#include "core/ClsProfile.h"

#include "core/state/Packs.h"

ClsProfile::ClsProfile() = default;
ClsProfile::ClsProfile(ClsProfile &&) noexcept = default;
ClsProfile &ClsProfile::operator=(ClsProfile &&) noexcept = default;
ClsProfile::~ClsProfile() = default;
