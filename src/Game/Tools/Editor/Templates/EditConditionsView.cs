/*
 * Lets the user edit the settings of the current level: its number, goal, colours, shots, stars,
 * spawns and boosters, along with the file and generator commands. Build links the view to the
 * page's EditLevelConditions and then runs the Add methods, which give each field a getter and a
 * setter as lambdas. The values stay in EditLevelConditions or its current level, so a getter
 * reads whatever is there when it runs. Colour, shot, star and assist changes go through the small
 * methods at the end, which keep the lists and the array in shape. The two level numbers for
 * copying and trading live in the view and not in the level.
 */
namespace Orbolo;

/// <summary>The fields and buttons of <see cref="EditLevelConditions"/>. What is typed or chosen goes there at once.</summary>
public sealed partial class EditConditionsView : Component
{
    /// <summary>
    /// Holds the colours from 0 up to Count - 1 in numeric order, so a colour's index equals its
    /// number. After depends on that.
    /// </summary>
    static readonly BubbleColor[] allColors = [.. Enumerable.Range(0, (int)BubbleColor.Count).Select(static color => (BubbleColor)color)];

    [Bound] internal EditLevelConditions conditions = null!;
    [Bound] internal ColumnLayout column = null!;

    /// <summary>The two levels of the episode that "Copy" and "Trade" work on; a copy goes from the first to the second.</summary>
    int firstLevel = 1, secondLevel = 2;

    /// <summary>
    /// Looks the level up anew at each use, so the lambdas below write to the level that is current
    /// then, not to the one at build time. A current level must exist by the time one of them runs.
    /// </summary>
    Data.Level Level => conditions.CurrentLevel!;

    internal static EditConditionsView Build(Component panel, EditSceneHandler page)
    {
        var view = panel.Add<EditConditionsView>();
        // Must be set before the Add methods run, since each of them copies it to a local that its
        // lambdas capture.
        view.conditions = page.conditions;
        view.column = panel.FlatColumn(spacing: 4).Fill(10, 6, 10, 9);
        view.AddIdentity();
        view.AddColors();
        view.AddSpawns();
        view.AddFileButtons(page);
        view.AddGenerator();
        return view;
    }

    void AddIdentity()
    {
        var c = conditions;
        Position(Line("Number"), "Number", () => c.GlobalLevelNumber, number => c.OnGlobalLevelNumberChanged(number));
        var place = Line("Episode");
        // Episode and level are changed through one call that takes both, so each field passes on
        // the present value of the other.
        Position(place, "Episode", () => c.EpisodeNumber, episode => c.OnEpisodeOrLevelNumberChanged(episode, c.LevelNumber));
        Position(place, "Level", () => c.LevelNumber, level => c.OnEpisodeOrLevelNumberChanged(c.EpisodeNumber, level));
        Field(Line("Author"), "Author", () => Level.author ?? "").Changed.Add(author => Level.author = author);
        Number(Line("Moves"), "Moves", () => Level.boardCondition.moveCount, moves => Level.boardCondition.moveCount = moves);
        Choice(Line("Grade"), "Grade", () => Level.difficultyType, grade => Level.difficultyType = grade);
        Choice(Line("Goal"), "Goal", () => c.clearType, goal => c.clearType = goal);
        TypeBits(Line("Type"), () => c.levelType, type => c.levelType = type);
        TypeBits(Line("Subtype"), () => c.levelTypeSub, type => c.levelTypeSub = type);
        Rule();
    }

    void AddColors()
    {
        var c = conditions;
        var used = Row(spacing: 1);
        // The three lambdas give the colour to show, the action on a click and whether the swatch
        // counts as chosen. The loop variable is new in each round, so each swatch keeps its own
        // colour.
        foreach (var color in allColors)
            Swatch(used, $"Colour {color}", () => color, () => ToggleColor(color), () => c.color.Contains(color));

        var shots = Row(spacing: 1);
        shots.FlatText("Start", Flat.SmallSize, Pal.InkSoft, 45);
        Swatch(shots, "First shot", () => ShotColor(0), () => NextShotColor(0));
        Swatch(shots, "Second shot", () => ShotColor(1), () => NextShotColor(1));
        shots.Rect("Room").Taking(12, RowHeight);
        // A click here only steps the chosen colour on; the level's bubbles are left to
        // ChangeColor, which the "Swap" button calls with both colours.
        Swatch(shots, "Swap from", () => c.prevColor, () => c.prevColor = After(c.prevColor));
        Swatch(shots, "Swap to", () => c.afterColor, () => c.afterColor = After(c.afterColor));
        Button(shots, "Swap", () => c.ChangeColor(c.prevColor, c.afterColor));

        var stars = Row();
        stars.FlatText("Stars", Flat.SmallSize, Pal.InkSoft, 42);
        // ElementAtOrDefault shows 0 where the array is shorter than three. Since star counts from
        // 0, the field "Star 1" is locked and the other two can be changed.
        foreach (var star in Enumerable.Range(0, 3))
            Number(stars, $"Star {star + 1}", () => c.starCount.ElementAtOrDefault(star),
                score => SetStar(star, score)).Interactable = star > 0;
        Rule();
    }

    void AddSpawns()
    {
        var c = conditions;
        var heading = Line("Strew");
        heading.FlatText("lines", Flat.SmallSize, Pal.InkSoft);
        heading.FlatText("each", Flat.SmallSize, Pal.InkSoft);
        var sparks = Line("Sparks");
        // Reads through the property but writes the field of nearly the same name, as the other
        // spawn numbers do; keep the two apart when adding one.
        Number(sparks, "Spark lines", () => c.SparkLineGroupSize, lines => c.sparkLineGroupSize = lines);
        Number(sparks, "Sparks", () => c.SparksPerGroup, each => c.sparksPerGroup = each);
        var splashes = Line("Splashes");
        Number(splashes, "Splash lines", () => c.ColorSplashLineGroupSize, lines => c.colorSplashLineGroupSize = lines);
        Number(splashes, "Splashes", () => c.ColorSplashesPerGroup, each => c.colorSplashesPerGroup = each);
        var butterflies = Line("Butterfly");
        Number(butterflies, "Butterfly lines", () => c.ButterflyLineGroupSize, lines => c.butterflyLineGroupSize = lines);
        Number(butterflies, "Butterflies", () => c.ButterfliesPerGroup, each => c.butterfliesPerGroup = each);

        var assists = Row(spacing: 1);
        // The kinds come from the default list and not from the level's own, so a kind that
        // SetAssist took out still has a field in which to give it a weight again.
        foreach (var type in EditLevelConditions.GetDefaultRandomAssistsInfo().Select(static assist => assist.type))
        {
            assists.Rect($"{type}").Taking(22, RowHeight).Sample(20, type, 0);
            Number(assists, $"{type} weight", () => c.randomAssistsInfo.Find(assist => assist.type == type).probability,
                weight => SetAssist(type, weight));
        }
        Rule();
        Switch("Ready boosters", () => c.setReadyBoosters, isOn => c.setReadyBoosters = isOn);
        Switch("Super booster", () => c.setSuperBooster, isOn => c.setSuperBooster = isOn);
        Rule();
    }

    void AddFileButtons(EditSceneHandler page)
    {
        var c = conditions;
        var levels = Row();
        Button(levels, "New", () => c.New());
        Button(levels, "Insert", () => c.Add());
        Button(levels, "Delete", () => c.DeleteLevel()).Colours = FlatLook.Destroying;
        var pair = Row();
        Number(pair, "From", () => firstLevel, level => firstLevel = level).Taking(37, RowHeight);
        Number(pair, "To", () => secondLevel, level => secondLevel = level).Taking(37, RowHeight);
        // CopyLevel takes the target first and the source second. With the starting values 1 and 2
        // the call is CopyLevel(2, 1), which copies level 1 over level 2.
        Button(pair, "Copy", () => c.CopyLevel(secondLevel, firstLevel));
        Button(pair, "Trade", () => c.ChangeLevel(firstLevel, secondLevel));
        var reports = Row();
        Button(reports, "Level info", () => c.MakeLevelInfo());
        Button(reports, "Screenshot", () => page.ScreenShot());
        Rule();
    }

    void AddGenerator()
    {
        var c = conditions;
        var package = Row();
        Choice(package, "Package", () => c.selectGeneratorPackageName, name => c.selectGeneratorPackageName = name).Taking(158, RowHeight);
        Button(package, "Pick", () => c.GetRandomGeneratorLevel());
        var makers = Row();
        Button(makers, "Random", () => c.RandomGenerator());
        Button(makers, "Generator", () => c.Generator());
    }

    void ToggleColor(BubbleColor color)
    {
        // RemoveAll returns how many it removed, so 0 means that the colour was not in use and is
        // added at the end. The order matters to NextShotColor: from [0, 2], toggling 1 gives [0,
        // 2, 1].
        if (conditions.color.RemoveAll(used => used == color) == 0)
            conditions.color.Add(color);
    }

    /// <summary>
    /// The remainder leads from the last colour back to colour 0.
    /// </summary>
    static BubbleColor After(BubbleColor color) => allColors[((int)color + 1) % allColors.Length];

    BubbleColor? ShotColor(int shot) => shot < conditions.fixedBubble.Count ? conditions.fixedBubble[shot] : null;

    /// <summary>Goes through the level's colours, and after the last leaves this shot and the later ones to chance.</summary>
    void NextShotColor(int shot)
    {
        var shots = conditions.fixedBubble;
        // A shot without a colour starts at index 0, and so does one whose colour the level no
        // longer uses, because IndexOf gives -1. With colours [2, 5], clicks on the first shot
        // give 2, then 5, then an empty list. If the level has no colours, 0 >= 0 takes the first
        // branch and nothing is indexed.
        var next = ShotColor(shot) is { } color ? conditions.color.IndexOf(color) + 1 : 0;
        if (next >= conditions.color.Count)
            conditions.fixedBubble = [.. shots.Take(shot)];
        else if (shot < shots.Count)
            shots[shot] = conditions.color[next];
        else
            shots.Add(conditions.color[next]);
    }

    void SetStar(int star, int score)
    {
        // Resize puts a new array in the field, keeps the scores that fit and fills the rest with
        // 0, so the index below is valid for stars 0 to 2.
        if (conditions.starCount.Length != 3)
            Array.Resize(ref conditions.starCount, 3);
        conditions.starCount[star] = score;
    }

    /// <summary>A weight of 0 takes the kind out.</summary>
    void SetAssist(BubbleType type, int weight)
    {
        var assists = conditions.randomAssistsInfo;
        // The place must be found before the removal, so that a changed weight goes back where the
        // kind stood. It is the first match, so removing later duplicates does not shift it. A
        // kind that was not there goes to the end.
        var place = assists.FindIndex(assist => assist.type == type);
        assists.RemoveAll(assist => assist.type == type);
        if (weight > 0)
            assists.Insert(place < 0 ? assists.Count : place, new(type, weight));
    }
}
