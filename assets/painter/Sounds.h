/*
 * Declares the two steps from a piece to samples and to bytes.
 */
#pragma once

#include "painter/synth/Mix.h"
#include "painter/synth/Score.h"

#include <string>

namespace painter {

synth::Recording record(const synth::Piece &piece);

// OGG Vorbis.
std::string packed(const synth::Recording &recording);

} // namespace painter
