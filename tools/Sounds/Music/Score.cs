/*
 * Reads a piece of music from text and turns it into notes with times in beats. Read sends each
 * setting to ReadSetting and each row of cells to the section opened last. Play then goes through
 * the sections in playing order, and PlayBar turns one cell of one part into notes, with KeysOf
 * and Chord choosing the keys and Swung shifting the times. A bar has four beats throughout. Play
 * only reads what Read has gathered, so it can be called again with the same result.
 */
using System.Globalization;

namespace Orbolo.Sounds.Music;

/// <summary>
/// An instrument of the score. A drum has a key of its own instead of a program; other banks hold variations of the usual programs.
/// </summary>
sealed record Part(string Name, int Volume, int Pan, int Program = 0, int Bank = 0, int Octave = 0, int? DrumKey = null);

/// <summary>A note to be played: times in beats from the start, loudness from 1 to 127.</summary>
readonly record struct Note(Part Part, int Key, float Start, float Length, int Loudness);

/// <summary>A piece of music as its text file says; that file explains its own signs.</summary>
sealed class Score
{
    /// <summary>
    /// By section name, then by row name: one cell for each bar. The row "chords" sets how many
    /// bars a section has.
    /// </summary>
    readonly Dictionary<string, Dictionary<string, string[]>> sections = [];
    readonly List<Part> parts = [];
    string[] order = [];

    internal int Tempo { get; private set; }
    /// <summary>
    /// The share of a beat that its first half takes: 0.5 is even, and "swing 60" gives 0.6.
    /// </summary>
    internal float Swing { get; private set; } = 0.5f;
    internal IReadOnlyList<Part> Parts => parts;

    internal static Score Read(string path)
    {
        var score = new Score();
        Dictionary<string, string[]>? section = null;
        var number = 0;
        foreach (var raw in File.ReadLines(path))
        {
            // Counted before empty lines are skipped, so that a message names the true line of the
            // file.
            number++;
            var line = CutComment(raw);
            if (line.Length == 0)
                continue;
            try
            {
                // What follows the last "|" is dropped, so a row has to end with one: "bass | 1 .
                // | 5 . |" gives two cells.
                if (line.Split('|') is [var name, .. var cells, _])
                    section![name.Trim()] = cells;
                else
                    section = score.ReadSetting(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)) ?? section;
            }
            catch (Exception fault)
            {
                // Whatever goes wrong in a line, even a row before the first section, is reported
                // with its place in the file.
                throw new FormatException($"{path}({number}): {fault.Message}", fault);
            }
        }
        return score;
    }

    /// <summary>A comment begins at a "#" that stands alone; the one in C#5 belongs to the note.</summary>
    static string CutComment(string line) => line.StartsWith('#') ? "" : line.Split(" # ")[0].Trim();

    /// <summary>
    /// Gives the section to which the following rows belong, or null for other settings, upon which
    /// Read stays with the section it has.
    /// </summary>
    Dictionary<string, string[]>? ReadSetting(string[] words)
    {
        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
        switch (words)
        {
            case ["tempo", var beats]:
                Tempo = Number(beats);
                break;
            case ["swing", var percent]:
                Swing = Number(percent) / 100f;
                break;
            case ["part", var name, var program, var volume, var pan, var octave]:
                // "8/24" means bank 8, program 24; a plain "24" is in bank 0.
                var place = program.Split('/');
                parts.Add(new Part(name, Number(volume), Number(pan), Number(place[^1]),
                    place.Length > 1 ? Number(place[0]) : 0, Number(octave)));
                break;
            case ["drum", var name, var key, var volume, var pan]:
                parts.Add(new Part(name, Number(volume), Number(pan), DrumKey: Number(key)));
                break;
            case ["play", .. var names]:
                order = names;
                break;
            case ["section", var name]:
                return sections[name] = [];
            case ["section", var name, "like", var other]:
                // A new table with the same rows: rows that follow replace the copied ones without
                // touching the other section, which must stand earlier in the file.
                return sections[name] = new(sections[other]);
            default:
                throw new FormatException($"\"{string.Join(' ', words)}\" is no setting.");
        }
        return null;
    }

    /// <summary>The whole piece, and how many beats it takes.</summary>
    internal (List<Note> Notes, int Beats) Play()
    {
        var notes = new List<Note>();
        var bar = 0;
        foreach (var name in order)
        {
            var section = sections[name];
            var chords = section["chords"];
            // A part without a row in this section is silent. Too few cells begin again: two cells
            // over four bars play as 1, 2, 1, 2.
            foreach (var part in parts)
                if (section.TryGetValue(part.Name, out var cells))
                    for (var i = 0; i < chords.Length; i++)
                        PlayBar(notes, part, cells[i % cells.Length], chords[i], 4 * (bar + i));
            bar += chords.Length;
        }
        return (notes, 4 * bar);
    }

    /// <summary>
    /// The marks share the bar evenly, however many there are: of eight, each takes half a beat. A
    /// "." prolongs the note before it and "-" is a rest; no note holds on into the next bar, so a
    /// "." at the very beginning is silent.
    /// </summary>
    void PlayBar(List<Note> notes, Part part, string cell, string chords, int start)
    {
        var marks = cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var names = chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < marks.Length; i++)
        {
            if (marks[i] is "." or "-")
                continue;
            var end = i + 1;
            while (end < marks.Length && marks[end] == ".")
                end++;
            var from = Swung(4f * i / marks.Length);
            var to = Swung(4f * end / marks.Length);
            var isLoud = marks[i].EndsWith('!');
            var mark = marks[i].TrimEnd('!');
            // Marks that fall on a beat get 4 more: of eight, these are the first, third, fifth
            // and seventh. All cases together lie between 58 and 112.
            var loudness = (isLoud ? 108 : 92) - (mark == "o" ? 34 : 0) + (i * 4 % marks.Length == 0 ? 4 : 0);
            var strum = 0f;
            // The chords share the bar evenly too: with two names and eight marks, the first four
            // marks take the first chord. Drums also pass through here, so their bars need a valid
            // chord as well.
            foreach (var key in KeysOf(part, mark, Chord.Of(names[i * names.Length / marks.Length])))
            {
                // A note stops a little early, which sets it apart from the next. The keys of a
                // "*" come in rising order, so a strum runs from low to high.
                notes.Add(new Note(part, key, start + from + strum, (to - from) * 0.95f, loudness));
                if (part.Name == "ukulele")
                    strum += 0.025f;
            }
        }
    }

    /// <summary>The first half of each beat is a little longer than the second.</summary>
    float Swung(float beat)
    {
        // Whole beats stay where they are. With a swing of 0.6, 1.5 becomes 1.6 and 1.75 becomes
        // 1.8.
        var whole = MathF.Floor(beat);
        var part = beat - whole;
        return whole + (part < 0.5f ? part * 2 * Swing : Swing + (part - 0.5f) * 2 * (1 - Swing));
    }

    static IEnumerable<int> KeysOf(Part part, string mark, Chord chord)
    {
        // A drum sounds its one key whatever the mark; the mark matters only for loudness.
        if (part.DrumKey is { } drum)
            return [drum];
        // Octave 4 begins at key 60, middle C.
        var bottom = 12 * (part.Octave + 1);
        if (mark == "*")
            return chord.Within(bottom);
        if (int.TryParse(mark, out var degree))
            return [chord.Degree(degree, bottom)];
        // What is left is a note by name, with its octave as the last sign: "C#5" gives 12 * 6 + 1
        // = 73, without regard to chord or octave of the part.
        return [12 * (mark[^1] - '0' + 1) + Chord.StepOf(mark)];
    }
}
