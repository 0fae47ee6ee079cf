/*
 * Times two kinds of work that a caching layout or label could otherwise skip: a label whose text
 * changes, and a column whose spacing changes. Both share one canvas and one counter, and
 * Layout.Flush does the work inside the timed call.
 */
namespace Orbolo.Bench;

/// <summary>What texts and layouts cost that change in every frame.</summary>
static class TextFigures
{
    internal static void Print()
    {
        DrawingFigures.Start();
        new GameObject("Camera").Add<Camera>();
        var canvas = GameObject.Rect("Canvas").Add<Canvas>();
        var label = GameObject.Rect("Label", canvas.transform).Add<Label>();
        label.Rect.SizeDelta = new(600, 40);
        if (Assets.Load<FontAsset>(FontAsset.DefaultName) is null)
            Console.Error.WriteLine("Texts are measured without a font. Build the content first.");
        // Made beforehand, so that formatting isn't timed. Two digits and 1000 to 1099 keep each
        // text at 40 letters.
        var texts = Enumerable.Range(0, 100).Select(i => $"{i:00} orbs fell down and {1000 + i} more are left").ToArray();
        var batch = new Batch();
        var next = 0;
        Measure.Time("text of 40 letters that changes", () =>
        {
            label.SetText(texts[++next % texts.Length]);
            Layout.Flush();
            batch.Begin();
            DrawList.Fill(batch);
        }, repeats: 20);

        var column = GameObject.Rect("Column", canvas.transform).Add<ColumnLayout>();
        column.Add<SizeFitter>().Height = Fit.Preferred;
        for (var i = 0; i < 100; i++)
            GameObject.Rect("Row", column.transform);
        Measure.Time("layout of 100 rows", () =>
        {
            // Runs through 0 to 9, so each call differs from the one before and the layout has
            // something to do.
            column.Spacing = ++next % 10;
            Layout.Flush();
        }, repeats: 20);
    }
}
