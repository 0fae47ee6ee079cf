/*
 * Turns a score's parts and a list of timed notes into a MIDI file with one track. Write gathers
 * all events with an absolute tick and an order number, sorts them, and only then writes each with
 * its distance from the one before. ChannelOf serves both the settings of a part and its notes, so
 * the notes must refer to parts of the same score.
 */
namespace Orbolo.Sounds.Music;

/// <summary>Writes notes as a standard MIDI file with one track.</summary>
static class MidiFile
{
    const int TicksPerBeat = 480;

    internal static void Write(string path, Score score, IEnumerable<Note> notes, int beats)
    {
        var events = new List<(int Tick, int Order, byte[] Bytes)>();
        // MIDI wants microseconds per beat, in three bytes: tempo 120 gives 500,000, written as 07
        // A1 20.
        var microseconds = 60_000_000 / score.Tempo;
        events.Add((0, 0, [0xFF, 0x51, 3, (byte)(microseconds >> 16), (byte)(microseconds >> 8), (byte)microseconds]));
        foreach (var part in score.Parts)
        {
            var channel = ChannelOf(score, part);
            if (part.DrumKey is null)
            {
                // A bank takes effect only with the next change of program, so it must come first.
                // Both have the same tick and order, and the stable sort keeps them as they were
                // added.
                events.Add((0, 0, [(byte)(0xB0 | channel), 0, (byte)part.Bank]));
                events.Add((0, 0, [(byte)(0xC0 | channel), (byte)part.Program]));
            }
            events.Add((0, 0, [(byte)(0xB0 | channel), 7, (byte)(part.DrumKey is null ? part.Volume : 100)]));
            events.Add((0, 0, [(byte)(0xB0 | channel), 10, (byte)(part.DrumKey is null ? part.Pan : 64)]));
        }
        // A player is never quite exact, and always the same one.
        var hand = new Random(7);
        foreach (var note in notes)
        {
            var channel = ChannelOf(score, note.Part);
            // The shift is at most 4 ticks either way; nothing may start before tick 0.
            var start = Math.Max(0, (int)(note.Start * TicksPerBeat) + hand.Next(-4, 5));
            // All drums share a channel, so their volume goes into the strokes.
            var loudness = (note.Loudness + hand.Next(-6, 7)) * (note.Part.DrumKey is null ? 100 : note.Part.Volume) / 100;
            // A stroke of loudness 0 would count as the end of a note, hence at least 1. Order 2
            // puts beginnings after ends on the same tick, or a repeated key would be silenced at
            // once.
            events.Add((start, 2, [(byte)(0x90 | channel), (byte)note.Key, (byte)Math.Clamp(loudness, 1, 127)]));
            events.Add((start + Math.Max(20, (int)(note.Length * TicksPerBeat)), 1, [(byte)(0x80 | channel), (byte)note.Key, 0]));
        }

        var track = new MemoryStream();
        var now = 0;
        foreach (var (tick, _, bytes) in events.OrderBy(one => one.Tick).ThenBy(one => one.Order))
        {
            WriteLength(track, tick - now);
            track.Write(bytes);
            now = tick;
        }
        // The end holds on until all has died away.
        WriteLength(track, (beats + 8) * TicksPerBeat - now);
        track.Write([0xFF, 0x2F, 0]);
        using var file = File.Create(path);
        file.Write("MThd"u8);
        file.Write([0, 0, 0, 6, 0, 0, 0, 1, TicksPerBeat >> 8, TicksPerBeat & 0xFF]);
        file.Write("MTrk"u8);
        file.Write([(byte)(track.Length >> 24), (byte)(track.Length >> 16), (byte)(track.Length >> 8), (byte)track.Length]);
        track.WriteTo(file);
    }

    /// <summary>Channel 10, here 9, is the one for drums.</summary>
    static int ChannelOf(Score score, Part part)
    {
        if (part.DrumKey is not null)
            return 9;
        // Parts without a drum key are numbered in score order, leaving out 9: the tenth gets
        // channel 10.
        var place = score.Parts.TakeWhile(other => other != part).Count(other => other.DrumKey is null);
        return place < 9 ? place : place + 1;
    }

    /// <summary>Seven bits a byte, the highest first.</summary>
    static void WriteLength(Stream stream, int value)
    {
        // Leading empty groups are left out, and the top bit says that more follows: 480 becomes
        // 83 60.
        for (var shift = 21; shift > 0; shift -= 7)
            if (value >> shift > 0)
                stream.WriteByte((byte)(value >> shift & 0x7F | 0x80));
        stream.WriteByte((byte)(value & 0x7F));
    }
}
