/*
 * Collects the names of the sprites that are visible on the title and in the lobby, and writes
 * them to a file, sorted and without duplicates. Write starts one game after another with other
 * levels and dates, then one that joins the league. RunFrame notes the title and Look the lobby;
 * both go through Note, which works back from the drawn quads to the sprites of the atlases.
 */
using ZelqPlatform.VantrelRush.Template.League;

namespace Orbolo.Bench;

/// <summary>
/// Notes which pictures the title and the standing lobby draw, for players of all ages and in all seasons. The content build lays them
/// on pages of their own, so that the lobby needs only those.
/// </summary>
sealed class LobbyPictures : Journey
{
    /// <summary>
    /// Days 0, 6 and so on to 360 make 61 visits. With nine levels in turn, a level comes back
    /// every 54 days, in another season.
    /// </summary>
    const int DaysBetween = 6, LastDay = 366;

    static readonly DateTime firstDay = new(2027, 1, 1, 12, 0, 0);
    static readonly int[] levels = [600, 30, 100, 950, 12, 250, 55, 800, 150];

    readonly SortedSet<string> names = new(StringComparer.Ordinal);
    readonly Batch batch = new();
    ILookup<Texture, Sprite>? owners;

    internal static void Write(string file)
    {
        using var player = new LobbyPictures();
        for (var (day, visit) = (0, 0); day < LastDay; day += DaysBetween, visit++)
            player.Visit(levels[visit % levels.Length], firstDay.AddDays(day));
        player.VisitLeague();
        File.WriteAllLines(file, player.names);
    }

    void Visit(int level, DateTime date)
    {
        Begin(new() { Level = level, Date = $"{date:yyyy-MM-dd HH:mm}" });
        Look();
        Console.WriteLine($"level {level} on {date:yyyy-MM-dd}: {names.Count} pictures so far");
    }

    /// <summary>After the last level.</summary>
    void VisitLeague()
    {
        Begin(new() { Level = 1001, KeepsPopups = true });
        Tap(DismissUntil<LeagueJoinPopup>().bottomButton);
        WaitFor<InputNamePopup>();
        Tap<TextField>();
        Type("Mira");
        Tap("OK");
        Seconds(4);
        Dismiss();
        Look();
    }

    /// <summary>
    /// Textures of an earlier game wouldn't match those of the next, so Note has to load the
    /// atlases again.
    /// </summary>
    protected override void BeforeStart() => owners = null;

    /// <summary>The title leads to the lobby, and is still there when that is read.</summary>
    protected override void RunFrame()
    {
        base.RunFrame();
        if (Scene.CurrentSceneName is null)
            Note();
    }

    void Look()
    {
        // Looks eight times in four seconds, because moving things show other pictures at other
        // moments. A popup would add its own pictures, so nothing is noted while one is open.
        for (var look = 0; look < 8; look++)
        {
            Seconds(.5f);
            if (Scene.CurrentPopup == null)
                Note();
        }
    }

    void Note()
    {
        if (Camera.Main.Live() is not { } camera)
            return;
        owners ??= Assets.LoadFolder<SpriteAtlas>("").SelectMany(static atlas => atlas.Sprites).ToLookup(static sprite => sprite.Texture);
        batch.Begin();
        DrawList.Fill(batch);
        batch.End();
        var view = camera.ViewOf(Screen.Width, Screen.Height);
        // Steps without a texture have no sprite to find, and a clip outside the view hides its
        // whole step.
        foreach (var step in batch.Steps.Where(step => step is { Texture: not null, IsOverlay: false }
            && (step.Clip is not { } clip || IsSeen(clip, view))))
        {
            var page = step.Texture!;
            for (var quad = step.First; quad < step.First + step.Count; quad++)
            {
                // Four vertices make a quad, and 0 and 2 are opposite corners. Min and Max also
                // put a mirrored quad in order.
                var corners = batch.Vertices.Slice(quad * 4, 4);
                var place = Vector2.Min(corners[0].Position, corners[2].Position);
                if (!IsSeen(new(place, Vector2.Max(corners[0].Position, corners[2].Position) - place), view))
                    continue;
                // The middle, in pixels of the page, lies clearly inside one sprite, while a
                // corner may touch its neighbour. Coordinates from .25 to .5 on a page 1024 wide
                // give 384.
                var middle = (corners[0].Uv + corners[2].Uv) / 2 * new Vector2(page.Width, page.Height);
                if (owners[page].FirstOrDefault(sprite => Covers(sprite.Picture, middle)) is { } drawn)
                    names.Add(drawn.Name);
            }
        }
    }

    static bool IsSeen(Box box, in Affine view)
    {
        var from = view.Apply(box.Min);
        var to = view.Apply(box.Max);
        // The view maps the screen to -1 to 1 on both axes. A box that only touches the edge isn't
        // seen: from -1.5 to -1 compares -1 with -1.
        return Math.Min(to.X, 1) > Math.Max(from.X, -1) && Math.Min(to.Y, 1) > Math.Max(from.Y, -1);
    }

    static bool Covers(AtlasPicture picture, Vector2 place) =>
        place.X >= picture.X && place.X <= picture.X + picture.Width && place.Y >= picture.Y && place.Y <= picture.Y + picture.Height;
}
