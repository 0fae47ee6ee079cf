/*
 * Lists the pictures of chests, gift boxes and reward cells and groups them into atlases. The
 * drawing itself is mostly left to ChestArt; the methods here pair each picture name with a skin.
 * Three repeats a recipe for the numbers 1 to 3, Named spells out the names of a chest's three
 * parts, and ContestChest handles the names that break the pattern. The game asks for pictures by
 * these names, so a changed string breaks a lookup even though everything still compiles.
 */
using static Orbolo.Content.Art.ChestArt;
using static Orbolo.Content.Art.Palette;

namespace Orbolo.Content.Art;

/// <summary>The chests of all features, and what a reward cell is made of. Chests that are seen together share an atlas.</summary>
static class ChestAtlases
{
    /// <summary>First, second and third place.</summary>
    static readonly Tone[] Ranks = [Coral, Sky, Leaf];

    /// <summary>
    /// Level names no emblem, so its lock shows the orb and it can be drawn without icons. Thousand
    /// needs them for its crown.
    /// </summary>
    static readonly ChestSkin Level = new(Coral, SkyBlue), Thousand = new(Grape, Purple, "crown");
    /// <summary>
    /// Shared by the small icon and the three large parts, so that both show the same chest.
    /// </summary>
    static readonly ChestSkin Personal = new(Grape, Purple, "sports_medal");

    /// <summary>The events whose ranks win chests, by the word in their pictures' names, with the icon on the lock.</summary>
    static readonly (string Word, string Emblem)[] Contests =
    [
        ("teammatch", "trophy"), ("teamcookoff", "egg"), ("championsleague", "crown"), ("seasontournament", "clover"),
        ("weeklyderby", "rosette"),
    ];

    [Found]
    public static Atlas Cells(Icons icons) => new("RewardCells",
    [
        Soft("reward_halo", 128, canvas =>
            canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, White.Fade(.85f)), (.5f, Glaze.Aqua.Fade(.36f)), (1, Glaze.Aqua.Fade(0))))),
        Soft("reward_rays", 256, canvas => canvas.Sunbeams(0, 0, 1, 10, Glaze.Sunlight, .8f)),
        Soft("reward_light", 256,
            canvas => canvas.Disc(0, 0, 1, Ink.Out(0, 0, 1, (0, Hex(0x22C4C4)), (.5f, Lagoon.Fade(.7f)), (1, Lagoon.Fade(0))))),
        Soft("reward_beams", 900, canvas => canvas.Sunbeams(0, 0, 1, 16, Glaze.Aqua, .42f)),
        new Picture("reward_ribbon", 88, 26, Ribbon) { Density = 4 },
        new Picture("reward_endless", 44, 44, Endless),
        .. Parts("chest_levelclear_open", "chest_levelclear_close", "chest_levelclear_bottom", Level),
        .. GiftParts("obj_rewardbox_top", "obj_rewardbox_bottom", Coral, Gold),
        Icon("icon_chest_levelclear", Level),
        Icon("icon_chest_levelclear_10000", Thousand, icons),
    ]);

    /// <summary>
    /// The query yields 15 icons, five contests by three ranks, such as icon_chest_teammatch1 in
    /// Ranks[0]. The opened derby chest is placed by hand because Icon draws closed chests only: at
    /// scale .26 its lid rises about 50 above the mouth at y 72.
    /// </summary>
    [Found]
    public static Atlas Small(Icons icons) => new("ChestIcons",
        from contest in Contests
        from rank in Enumerable.Range(1, 3)
        select Icon($"icon_chest_{contest.Word}{rank}", new(Ranks[rank - 1], Purple, contest.Emblem), icons),
    [
        Icon("icon_chest_championsleague", Personal, icons),
        new Picture("icon_chest_weeklyderby_open", 128, 128,
            canvas => canvas.In(() => Open(canvas, new(Ranks[0], Purple, "rosette"), icons), 64, 72, .26f)),
        Icon("icon_chest_1st_showdownlive", new(Ranks[0], Purple, "glowing_star"), icons),
        Icon("icon_chest_moonlitharvest1", new(Ranks[0], Purple, "moon"), icons),
    ]);

    [Found]
    public static Atlas OfContests(Icons icons) => new("ContestChests",
        Contests.SelectMany(contest =>
            Three(rank => ContestChest(contest.Word, rank, new(Ranks[rank - 1], Purple, contest.Emblem), icons))),
        Named("chest_championsleague", Personal, icons));

    [Found]
    public static Atlas OfEvents(Icons icons) => new("EventChests",
        Three(rank => Named($"chest_showdownlive_{rank}", new(Ranks[rank - 1], Purple, "glowing_star"), icons)),
        Three(rank => Named($"chest_moonlitharvest{rank}", new(Ranks[rank - 1], Purple, "moon"), icons)));

    /// <summary>
    /// The ending "_10000" keeps the parts of Thousand apart from those of Level, which use the
    /// same "chest_levelclear" in the RewardCells atlas. TeamChestArt.Woods must hold at least
    /// three tones, as steps 1 to 3 read indices 0 to 2.
    /// </summary>
    [Found]
    public static Atlas OfGoals(Icons icons) => new("GoalChests",
        Named("chest_levelclear", Thousand, icons, "_10000"),
        Three(step => Named($"box_0{step}", new(TeamChestArt.Woods[step - 1], Yellow), icons)),
        Three(step => Named($"chest_collection_0{step}", new(((Tone[])[Sky, Navy, Grape])[step - 1], Blue, "glowing_star"), icons)),
        Named("box_polar_03", new(Sky, Pink, "gem"), icons),
        Named("chest_dailyjourney3", new(Grape, SkyBlue, "compass"), icons));

    /// <summary>
    /// The paper tells the rank and the band tells the event. The number stands after "top" in some
    /// names and before it in others, so the patterns can't be merged.
    /// </summary>
    [Found]
    public static Atlas Boxes(Icons icons) => new("GiftBoxes",
        Three(rank => GiftParts($"obj_rewardbox_DiruveRode_top_{rank}", $"obj_rewardbox_DiruveRode_bottom_{rank}", Ranks[rank - 1], Plain)),
        Three(rank => GiftParts($"obj_rewardbox_starrace{rank}_top", $"obj_rewardbox_starrace{rank}_bottom", Ranks[rank - 1], Gold)),
        Three(rank => GiftParts($"obj_rewardbox_weekly_top_{rank}", $"obj_rewardbox_weekly_bottom_{rank}", Ranks[rank - 1], Rose)),
        GiftParts("obj_rewardbox_dailyrush3_top", "obj_rewardbox_dailyrush3_bottom", Grape, Gold));

    /// <summary>
    /// Rank 1 of two contests leaves the pattern. For the derby the parts are called
    /// chest_leaderboard_open and so on; the others fall through to names like
    /// chest_teammatch2_close.
    /// </summary>
    static IEnumerable<Picture> ContestChest(string word, int rank, ChestSkin skin, Icons icons) => (word, rank) switch
    {
        ("weeklyderby", 1) => Named("chest_leaderboard", skin, icons),
        // The game asks for this one's lid and body by each other's names.
        ("seasontournament", 1) => Parts($"chest_{word}1_bottom", $"chest_{word}1_close", $"chest_{word}1_open", skin, icons),
        _ => Named($"chest_{word}{rank}", skin, icons),
    };

    /// <summary>
    /// The ending follows the part's word: "chest_levelclear" with "_10000" gives
    /// chest_levelclear_open_10000.
    /// </summary>
    static IEnumerable<Picture> Named(string name, ChestSkin skin, Icons icons, string ending = "") =>
        Parts($"{name}_open{ending}", $"{name}_close{ending}", $"{name}_bottom{ending}", skin, icons);

    /// <summary>
    /// Passes 1, 2 and 3, as the names need them; callers subtract 1 to index an array.
    /// </summary>
    static IEnumerable<Picture> Three(Func<int, IEnumerable<Picture>> pictures) => Enumerable.Range(1, 3).SelectMany(pictures);

    /// <summary>Light, drawn in the unit circle; it is stretched anyway.</summary>
    static Picture Soft(string name, float size, Action<SKCanvas> draw) =>
        new(name, size, size, canvas => canvas.In(() => draw(canvas), size / 2, size / 2, size / 2)) { Density = 1, Overhang = 0 };

    static void Ribbon(SKCanvas canvas)
    {
        var ribbon = Shape.Corners(1, 1, 87, 1, 82, 13, 87, 25, 1, 25, 6, 13).Softened(2);
        canvas.Shadow(ribbon, 2, 4, .35f);
        canvas.Glazed(ribbon, Coral, 1.2f);
    }

    /// <summary>
    /// The path crosses itself at the centre. It spans x 5 to 39, so the line of 10 fills the 44
    /// wide picture exactly, and the white line of 5 on top leaves a border of 2.5 on each side.
    /// </summary>
    static void Endless(SKCanvas canvas)
    {
        var sign = Shape.Svg("M 22 22 C 28 10 39 13 39 22 C 39 31 28 34 22 22 C 16 10 5 13 5 22 C 5 31 16 34 22 22 Z");
        canvas.Line(sign, Coral.Line, 10);
        canvas.Line(sign, White, 5);
    }
}
