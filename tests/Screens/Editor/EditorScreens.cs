/*
 * Pictures the level editor and the developer's tools by real taps, keys and pointer moves. Each
 * method ends with three frames, so that the last input has been handled and drawn.
 */
namespace Orbolo.Screens;

sealed class EditorScreens : DeskJourney
{
    [Screen("editor", InAllShapes = true)]
    internal void Painting()
    {
        OpenEditor(GameLevel(452));
        Tap("Wood 1");
        // Only moves the pointer over the cell, without pressing, so nothing is painted yet.
        InputQueue.Move(PixelOf((3, 20)));
        Frame(3);
    }

    [Screen("editor-paste")]
    internal void Pasting()
    {
        OpenEditor(GameLevel(700));
        Tap("Select");
        Holding(KeyCode.W, () => Stroke(0, (5, 6)));
        // Copying comes after the stroke, which makes the selection to be copied.
        Holding(KeyCode.Control, () => Key(KeyCode.C));
        InputQueue.Move(PixelOf((2, 17)));
        Frame(3);
    }

    [Screen("pad-solver")]
    internal void Solver() => OpenTab("Solver");

    [Screen("pad-play-record")]
    internal void PlayRecord() => OpenTab("PlayRecord");

    [Screen("play-cheat-bar")]
    internal void CheatBar()
    {
        Begin(new() { IsDeveloper = true, Level = 45, Saved = static () => Preferences.SetInt("CommonCheat_PlaySceneCheatUI", 1) });
        StartLevel();
        // Needs a running level, since the label it points at belongs to the play scene.
        Templates.Create("Localization/TextReporter")!.Get<TextReporter>()!.CheckForText(
            PlaceOf(Find<PlaySceneCheatUI>().levelText.transform));
        Frame(3);
    }

    void OpenTab(string name)
    {
        Begin(new() { IsDeveloper = true, Level = 4 });
        Key(KeyCode.F2);
        Tap(name);
        Frame(3);
    }
}
