namespace Orbolo.Sounds.Music;

/// <summary>The tones of a chord, counted in semitones: those above the root, and where the root lies above C.</summary>
sealed record Chord(int Root, int[] Tones)
{
    internal static Chord Of(string name)
    {
        var root = StepOf(name);
        return name[(name.Contains('#') ? 2 : 1)..] switch
        {
            "" => new(root, [0, 4, 7]),
            "m" => new(root, [0, 3, 7]),
            "7" => new(root, [0, 4, 7, 10]),
            "m7" => new(root, [0, 3, 7, 10]),
            _ => throw new FormatException($"\"{name}\" is no chord that this program knows."),
        };
    }

    internal static int StepOf(string note) => "C D EF G A B".IndexOf(note[0]) + (note.Contains('#') ? 1 : 0);

    /// <summary>Root, third, fifth, or the root an octave higher; the bass keeps within reach of its lowest notes.</summary>
    internal int Degree(int degree, int bottom) => bottom + Root - (Root > 7 ? 12 : 0) + degree switch
    {
        1 => 0,
        3 => Tones[1],
        5 => Tones[2],
        8 => 12,
        _ => throw new FormatException($"No {degree} in a chord."),
    };

    /// <summary>All tones, close together above a lowest note, so that changes of chord move little.</summary>
    internal IEnumerable<int> Within(int bottom) => Tones.Select(tone => bottom + 4 + (Root + tone - 4 + 12) % 12).Order();
}
