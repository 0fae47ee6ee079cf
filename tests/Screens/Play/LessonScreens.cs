/*
 * Lays out the pictures of the bubble lessons on one page, leaving out lessons without a prefab
 * name. Both screens build the same page and differ only in how long it runs before the picture,
 * half a second or 1.75 seconds.
 */
namespace Orbolo.Screens;

/// <summary>The pictures that show what each new kind of bubble does.</summary>
static class LessonScreens
{
    const int Columns = 4;
    const float Width = 174, Height = 118, Scale = .36f;

    [Screen("lessons", Seconds = .5f)]
    internal static void AtRest() => ShowAll();

    [Screen("lessons-answer", Seconds = 1.75f)]
    internal static void Answering() => ShowAll();

    static void ShowAll()
    {
        StartupHooks.Run(StartupPhase.SubsystemRegistration);
        var page = TextScreens.Page(TextScreens.Cream);
        foreach (var (i, lesson) in TutorialInfo.BubbleTutorials.Values.Where(static lesson => lesson.prefabName.Length > 0).Index())
        {
            var picture = (RectTransform)Templates.Create(lesson.prefabName, page)!.transform;
            // Four columns centred on zero, with x from -261 to 261. Lesson 5 is in column 1 of
            // row 1, at x -87 and y 442.
            picture.AnchoredPosition = new((i % Columns - (Columns - 1) / 2f) * Width, 560 - i / Columns * Height);
            picture.LocalScale = new(Scale);
        }
    }
}
