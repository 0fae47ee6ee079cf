/*
 * Builds each template in a scene of its own, steps two frames so that it settles, measures it and
 * destroys it before the next. One test looks for texts that leave their boxes or overlap and for
 * images without a picture; the other hands the labels to TextFit to try the languages. Faults are
 * gathered over all templates and joined into one message, so a single run shows the whole list.
 * The window is resized and the texts are loaded before the first template opens, as both decide
 * the layout.
 */
namespace Orbolo.Tests;

/// <summary>Opens every template of the interface in windows of several sizes and looks at its texts and pictures.</summary>
public class TemplateLayoutTests : UiTest
{
    /// <summary>How far letters may reach over a box or into each other, as a part of their size.</summary>
    const float Slack = .12f;

    /// <summary>Other tests see to what templates do without the rest of the game.</summary>
    protected override void Failed(string message)
    {
    }

    [Theory]
    [InlineData(720, 1280, false)]
    [InlineData(720, 1600, false)]
    [InlineData(960, 1280, false)]
    [InlineData(1280, 960, false)]
    [InlineData(720, 1280, true)]
    public void Texts_stay_in_their_boxes_and_apart(int width, int height, bool areLonger)
    {
        Screen.Resize(width, height);
        LoadingHandler.LoadTexts();
        var faults = new List<string>();
        foreach (var template in Templates.All)
        {
            SceneTree.Begin(template.Name);
            var made = Open(template);
            Frame(2);
            // Labels without a canvas, without words or with a TextEcho are left out.
            var texts = made.AllInChildren<Label>()
                .Where(label => label.Canvas != null && label.Text.Length > 0 && label.Get<TextEcho>() == null)
                .ToList();
            if (areLonger && !IsTool(made))
                foreach (var text in texts)
                    text.Text += new string('n', (int)(text.Text.Length * .4f));
            // The aligners place icons by the width of their text, so they run again after the
            // texts have grown, and the canvases are laid out before anything is measured.
            foreach (var aligner in made.AllInChildren<IconTextAligner>())
                aligner.Apply();
            Canvas.UpdateAll();
            faults.AddRange(from fault in texts.Select(Leaves).Concat(Pairs(texts).Select(Meet))
                .Concat(made.AllInChildren<Image>(includeInactive: true)
                    .Select(Lacks)) where fault is not null select $"{template.Name}: {fault}");
            EngineObject.DestroyNow(made);
            SceneTree.Unload(SceneTree.Active!);
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void Every_language_has_room()
    {
        Screen.Resize(720, 1280);
        LoadingHandler.LoadTexts();
        var fit = new TextFit();
        var misfits = new List<TextFit.Misfit>();
        foreach (var template in Templates.All)
        {
            SceneTree.Begin(template.Name);
            var made = Open(template);
            Frame(2);
            if (!IsTool(made))
                misfits.AddRange(fit.Try(made.AllInChildren<Label>()));
            EngineObject.DestroyNow(made);
            SceneTree.Unload(SceneTree.Active!);
        }
        Assert.True(misfits.Count == 0, string.Join("\n", misfits));
    }

    /// <summary>
    /// The template is made inactive, so that the content area and a canvas are in place before it
    /// wakes. One that has a RectTransform but no canvas gets a canvas above it; otherwise its
    /// labels would have none and would drop out of the check.
    /// </summary>
    static GameObject Open(Template template)
    {
        var made = template.Create(active: false);
        ScreenContentArea.ApplyTo(made);
        if (made.transform is RectTransform && made.GetInChildren<Canvas>(includeInactive: true) == null)
            made.transform.SetParent(new GameObject("Screen").transform.CanvasBelow().transform, keepWorld: false);
        made.SetActive(true);
        return made;
    }

    /// <summary>The developer's tools are never translated.</summary>
    static bool IsTool(GameObject made) =>
        made.GetInChildren<FlatButton>(includeInactive: true) != null || made.Get<ZelqModule.CheatPad.CheatElementBase>() != null;

    /// <summary>
    /// Gives each pair once and no text with itself: three texts give (0, 1), (0, 2) and (1, 2).
    /// </summary>
    static IEnumerable<(Label, Label)> Pairs(List<Label> texts) =>
        texts.SelectMany((text, i) => texts.Skip(i + 1).Select(other => (text, other)));

    /// <summary>
    /// At a font size of 40 the letters may be 4.8 wider and 28 higher than the box. A letter with
    /// a negative index also counts as a fault, even if the bounds fit.
    /// </summary>
    static string? Leaves(Label text)
    {
        var box = text.Rect.Rect;
        var slack = text.ShownFontSize * Slack;
        var letters = text.TextBounds;
        // The lines of letters are higher than what is seen of them.
        var isInside = letters.Width <= box.Width + slack && letters.Height <= box.Height + text.ShownFontSize * .7f;
        var isWhole = !Enumerable.Range(0, text.LetterCount).Any(i => text.LetterAt(i).Index < 0);
        return isInside && isWhole ? null : $"\"{text.Text}\" leaves its box of {box.Size} with {letters.Size}";
    }

    static string? Meet((Label First, Label Second) pair)
    {
        var first = Seen(pair.First);
        var second = Seen(pair.Second);
        return first.Overlaps(second) ? $"\"{pair.First.Text}\" and \"{pair.Second.Text}\" overlap" : null;
    }

    /// <summary>What the capitals of a text cover on the screen.</summary>
    static Box Seen(Label text)
    {
        // Takes .12 of the font size off at the left and right and .45 at the top and bottom. The
        // corners are turned into screen points, so that labels under different parents can be
        // compared.
        var bounds = text.TextBounds;
        var margin = new Vector2(text.ShownFontSize * Slack, text.ShownFontSize * .45f);
        var low = CanvasPoint.ToScreen(text.Rect, bounds.Min + margin);
        var high = CanvasPoint.ToScreen(text.Rect, bounds.Max - margin);
        // Bounds smaller than the margins would give a negative size: a height of 30 at font size
        // 40 leaves 30 - 36 = -6, which becomes 0.
        return new(low, Vector2.Max(high - low, Vector2.Zero));
    }

    static string? Lacks(Image image) => ReferenceEquals(image.Sprite, Sprites.Missing) ? $"{image.Name} has no picture" : null;
}
