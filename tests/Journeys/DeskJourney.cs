namespace Orbolo.Journeys;

/// <summary>A journey of a level designer: the developer's build, started in a project folder of its own.</summary>
public abstract class DeskJourney : Journey
{
    readonly string formerDirectory = Directory.GetCurrentDirectory();

    protected static EditSceneHandler Editor => (EditSceneHandler)Scene.CurrentScene()!;

    /// <summary>The editor's board as a picture of text.</summary>
    protected static string Board => BoardText.Write(
        Editor.editCtrl.GetBubbles().Select(static view => view.bubbleInfo),
        Editor.editCtrl.GetCovers().Select(static view => view.bubbleInfo));

    /// <summary>One of the game's levels, from its text.</summary>
    protected static Data.Level GameLevel(int number)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Orbolo.slnx")))
            folder = folder.Parent!;
        return LevelText.Read(File.ReadAllText(Path.Combine(folder.FullName, "content", "levels", "MASTER", $"{number}.txt")), number);
    }

    protected static string FileOf(int number) =>
        LevelFiles.PathOf("MASTER", Director.GetEpisodeNumber(number), Director.GetRelativeLevel(number));

    /// <summary>Makes the developer and gives the editor these levels; nothing is started yet.</summary>
    protected void SitDown(IEnumerable<Data.Level> levels, params string[] arguments) =>
        SitDown(levels, new MadePlayer { Level = 4, Arguments = arguments });

    /// <inheritdoc cref="SitDown(IEnumerable{Data.Level}, string[])"/>
    protected void SitDown(IEnumerable<Data.Level> levels, MadePlayer player)
    {
        Make(player with { IsDeveloper = true });
        Directory.SetCurrentDirectory(Project);
        foreach (var level in levels)
            LevelFiles.Write(FileOf(level.levelNumber), level);
    }

    protected void OpenEditor(params Data.Level[] levels)
    {
        SitDown(levels, "LevelEditor");
        Launch(() =>
        {
            EditSceneHandler.LastEditEpisodeNumber = Director.GetEpisodeNumber(levels.FirstOrDefault()?.levelNumber ?? 1);
            EditSceneHandler.LastEditLevelNumber = Director.GetRelativeLevel(levels.FirstOrDefault()?.levelNumber ?? 1);
        });
        WaitForEditor();
    }

    protected void WaitForEditor()
    {
        WaitUntil(static () => Scene.CurrentSceneName == Scene.EditSceneName && !Scene.IsChanging, "the editor didn't come");
        Settle();
        Frame(2);
    }

    /// <summary>Presses a button on the first cell and lets go on the last.</summary>
    protected void Stroke(int button, params Cell[] cells)
    {
        InputQueue.Press(PixelOf(cells[0]), button);
        Frame();
        foreach (var cell in cells)
        {
            InputQueue.Move(PixelOf(cell));
            Frame();
        }
        InputQueue.Release(PixelOf(cells[^1]), button);
        Frame(2);
    }

    protected static Vector2 PixelOf(Cell cell) =>
        Camera.Main!.WorldToScreen(Editor.editCtrl.board.ToWorld(Coordinate.PuzzleToWorld(cell))).AsVector2();

    protected void Holding(KeyCode key, Action act)
    {
        InputQueue.KeyDown(key);
        Frame();
        act();
        InputQueue.KeyUp(key);
        Frame();
    }

    public override void Dispose()
    {
        Directory.SetCurrentDirectory(formerDirectory);
        base.Dispose();
    }
}
