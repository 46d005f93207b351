/*
 * Turns sound recipes into Ogg Vorbis files in the package. writeSounds gathers a job for each
 * music file and each effect, then runs them in parallel: a recipe is read into a piece, record
 * mixes its notes into samples, and packed encodes these. The last two steps go through cached. A
 * job that fails is reported and counted without stopping the others.
 */
#include "painter/Sounds.h"

#include "painter/Build.h"
#include "painter/Cache.h"
#include "painter/Files.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

namespace painter {

namespace {

constexpr double noteLoudness = -20;  // of every note before the mix, so that "loud" means the same for all
constexpr double musicLoudness = -24; // decibels below full scale
constexpr double effectWindow = 0.1;  // seconds: an effect is as loud as its loudest moment

} // namespace

// Mixes twice at equal length: the notes as they are, and the share of each that goes to the room.
// The loudness is set last, so that it takes in the room and the fades.
synth::Recording record(const synth::Piece &piece) {
    const size_t size = size_t(std::lround(piece.seconds * synth::rate));
    synth::Recording recording(size, piece.loops), forRoom(size, piece.loops);
    for (const synth::Played &played : piece.notes) {
        const synth::Tone tone = played.on->play(played.note);
        // Decibels become a factor: a tone measured at -26 lacks 6, and 10^(6/20) makes it about
        // twice as loud before the note's own loudness applies.
        const double loud = played.loud * std::pow(10, (noteLoudness - synth::loudness(tone, 0.05)) / 20);
        const long at = std::lround(played.at * synth::rate);
        synth::add(recording, tone, at, loud, played.side);
        synth::add(forRoom, tone, at, loud * played.room, played.side * 0.6);
    }
    synth::addRoom(recording, forRoom, piece.room);
    // A loop runs from its end into its start, where a fade would be heard as a gap.
    if (!piece.loops)
        synth::fadeEnds(recording);
    synth::master(recording, musicLoudness + piece.loud, piece.music ? 0 : effectWindow);
    return recording;
}

// Gives an empty string if the encoder turns down the settings.
std::string packed(const synth::Recording &recording) {
    std::string file;
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, synth::rate, 0.45f) != 0)
        return file;
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    // The file holds a single stream, so a fixed serial number is enough and keeps the bytes the
    // same from run to run.
    ogg_stream_init(&stream, 1);

    ogg_page page;
    // A page only points into the stream's memory, so it is copied before the next call on the
    // stream.
    const auto keep = [&] {
        file.append(reinterpret_cast<char *>(page.header), size_t(page.header_len));
        file.append(reinterpret_cast<char *>(page.body), size_t(page.body_len));
    };
    ogg_packet packets[3];
    vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet &packet : packets)
        ogg_stream_packetin(&stream, &packet);
    // Flushing ends the page after the headers, as Vorbis wants the sound to begin on a fresh one.
    while (ogg_stream_flush(&stream, &page))
        keep();

    // `<=` allows one more round with a count of 0, which tells the encoder that the sound is
    // over: 10000 samples go in as 4096, 4096, 1808 and 0.
    for (size_t at = 0; at <= recording.size();) {
        const size_t count = std::min<size_t>(4096, recording.size() - at);
        float **channels = vorbis_analysis_buffer(&state, int(count));
        std::copy_n(recording.left.data() + at, count, channels[0]);
        std::copy_n(recording.right.data() + at, count, channels[1]);
        vorbis_analysis_wrote(&state, int(count)); // none: that was all
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) {
                ogg_stream_packetin(&stream, &packet);
                // Gives a page only once enough packets are gathered; what remains is flushed
                // after the loop.
                while (ogg_stream_pageout(&stream, &page))
                    keep();
            }
        }
        if (count == 0)
            break;
        at += count;
    }
    while (ogg_stream_flush(&stream, &page))
        keep();

    // Taken down in the reverse order of the setup, since block and state refer to what was set up
    // before them; the info goes last.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return file;
}

int writeSounds(const Folders &folders) {
    struct Job {
        std::string name, recipe;
        synth::Piece (*read)(const std::string &);
    };
    std::vector<Job> jobs;
    std::error_code missing;
    // With the error code a missing folder gives no entries instead of an exception.
    for (const auto &entry : std::filesystem::directory_iterator(folders.recipes / "sounds", missing)) {
        const std::string file = readFile(entry.path());
        // effects.txt is left out here, as it holds many sounds and is split into jobs of its own
        // below.
        if (entry.path().stem() != "effects")
            jobs.push_back({entry.path().filename(), file, synth::readMusic}); // first, as it takes longest
    }
    for (const std::string &recipe : synth::splitEffects(readFile(folders.recipes / "sounds/effects.txt")))
        jobs.push_back({recipe.substr(0, recipe.find(' ')), recipe, synth::readEffect});

    // The stamp is part of the cache key. A source that shapes the sound but is not listed could
    // change while old results are still found.
    const std::string stamp =
        sourceStamp({"Sounds.cpp", "synth/Bars.cpp", "synth/Drums.cpp", "synth/Instruments.cpp",
                     "synth/Mix.cpp", "synth/Player.cpp", "synth/Score.cpp", "synth/Strings.cpp",
                     "synth/Tone.cpp", "synth/Tone.h", "synth/Winds.cpp"});
    if (jobs.empty())
        std::fprintf(stderr, "there are no sounds in %s\n", folders.recipes.c_str());
    // Starts at 1 without jobs, so that an empty run counts as failed. It is atomic because the
    // jobs add to it in parallel.
    std::atomic<int> failed = jobs.empty();
    inParallel(jobs.size(), [&](size_t i) {
        try {
            // Read even if the sound is cached, because the file is named after the piece.
            const synth::Piece piece = jobs[i].read(jobs[i].recipe);
            const std::string file = cached(stamp + jobs[i].recipe, [&] { return packed(record(piece)); });
            failed += !writeFile(folders.package / "sound" / (piece.name + ".mp3"), file);
        } catch (const std::runtime_error &fault) {
            std::fprintf(stderr, "%s: %s\n", jobs[i].name.c_str(), fault.what());
            ++failed;
        }
    });
    return failed;
}

} // namespace painter
