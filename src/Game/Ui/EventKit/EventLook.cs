namespace Orbolo;

/// <summary>
/// What all screens of one event share. Write it once and hand it to <see cref="EventFrame"/>:
/// <c>static readonly EventLook Look = new("League", KeyColour.Grape, "league_scene", "league_cup");</c>
/// </summary>
/// <param name="Title">A key of the texts.</param>
/// <param name="Scene">A picture made with <c>Stage.Scene</c> of the content tool.</param>
/// <param name="Hero">The picture that stands for the event, about 300 high.</param>
/// <param name="HasWordmark">The title stands free in thick letters, as over mini-games, instead of on a ribbon.</param>
public sealed record EventLook(string Title, KeyColour Key, string Scene, string Hero, bool HasWordmark = false);

/// <summary>The colour of an event: of its ribbon, its podium and the outline of its words.</summary>
/// <param name="Name">As in the name of its ribbon's picture.</param>
public sealed record KeyColour(string Name, Tint Light, Tint Base, Tint Line)
{
    public static readonly KeyColour
        Leaf = Of("leaf", 0x86DB5B, 0x43B649, 0x14602F),
        Honey = Of("honey", 0xFFD75A, 0xFFB020, 0x9A4C00),
        Coral = Of("coral", 0xFF9478, 0xF9594F, 0x8C1A2F),
        Sky = Of("sky", 0x7FDCFA, 0x2DAAEB, 0x0D4F86),
        Grape = Of("grape", 0xC08BF5, 0x8D50DC, 0x431880),
        Orange = Of("orange", 0xFFB65C, 0xFF8412, 0x8A3400),
        Pink = Of("pink", 0xFFB0D6, 0xFF6FAE, 0x8E1C58),
        Teal = Of("teal", 0x5FD0C4, 0x2A9C9C, 0x0B525C),
        Navy = Of("navy", 0x7FA2FF, 0x3F63DD, 0x182468),
        Wood = Of("wood", 0xE6AC6E, 0xC9834A, 0x63341C);

    /// <summary>White letters outlined in this colour.</summary>
    public Material Letters => field ??= FontMaterial.Outlined("Letters_" + Name, Line);

    static KeyColour Of(string name, uint light, uint body, uint line) => new(name, Tint.Hex(light), Tint.Hex(body), Tint.Hex(line));
}
