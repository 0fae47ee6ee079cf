/*
 * Times a press in OnUpdate and, once it has lasted a second, looks for the label under the
 * pointer in CheckForText. What it finds is shown in the reporter's own box for 1.5 seconds and is
 * also handed to Extract, which isn't waited for. Build makes the object with its box, and
 * OnCreate keeps it across scenes with the box hidden.
 */
using ZelqModule.GoogleSpreadSheet;

namespace Orbolo;

/// <summary>For proof-readers: a long press on any text shows it, and adds it to a sheet with the path of its object.</summary>
public class TextReporter : Component
{
    const string SheetName = "TextReporter";
    const float ShownSeconds = 1.5f;

    [Bound] internal GameObject root = null!;
    [Bound] internal Label text = null!;

    readonly float requiredPressTime = 1;

    /// <summary>Where a row begins.</summary>
    readonly int columnn = 1;

    double pressStartTime;
    bool isPressing;

    protected override void OnCreate()
    {
        gameObject.KeepAcrossScenes();
        root.SetActive(false);
    }

    /// <summary>The pointer is the mouse or the first finger.</summary>
    protected override void OnUpdate()
    {
        if (Pointer.Down)
            pressStartTime = Time.Now;
        // A press has to begin with Down. After a report the flag is false, so holding on doesn't
        // report again until the next press.
        isPressing = Pointer.Down || isPressing && Pointer.Held;
        if (!isPressing || Time.Now - pressStartTime < requiredPressTime)
            return;
        CheckForText(Pointer.Position);
        isPressing = false;
    }

    public void CheckForText(Vector2 position)
    {
        // Labels that ignore the pointer are made hittable for one search and then set back.
        // ToList is needed: a lazy query would test the flag again after it was changed and miss
        // the labels to restore.
        var untouchable = SceneTree.AllRoots()
            .SelectMany(static top => top.AllInChildren<Label>(includeInactive: true))
            .Where(static label => !label.IsRaycastTarget)
            .ToList();
        var hits = new List<CanvasGraphic>();
        untouchable.ForEach(static label => label.IsRaycastTarget = true);
        EventSystem.FindHits(position, hits);
        untouchable.ForEach(static label => label.IsRaycastTarget = false);
        if (hits.OfType<Label>().FirstOrDefault().Live() is not { } found)
            return;

        text.Text = found.Text;
        text.gameObject.SetActive(true);
        root.SetActive(true);
        Tween.Call(ShownSeconds, HideText).LinkTo(this);
        Extract(found.Text, GetObjectPath(found.gameObject)).Forget();
    }

    public async Task Extract(string str, string path)
    {
        var sheets = new GoogleSheetManager(Configuration.Get("TextReportSheetId", ""));
        await sheets.CreateSheet(SheetName);
        // A negative last row writes nothing; 0 writes to row 1.
        if (await sheets.GetLastRow(SheetName) is >= 0 and var lastRow)
            await sheets.SetRow(SheetName, lastRow + 1, columnn, [str, path]);
    }

    public void HideText()
    {
        text.gameObject.SetActive(false);
        root.SetActive(false);
    }

    /// <summary>"Canvas/Popup/Title"</summary>
    public static string GetObjectPath(GameObject obj) => obj.transform.GetFullPath()!.TrimStart('/');

    [Template("Localization/TextReporter")]
    static GameObject Build()
    {
        var reporter = new GameObject(nameof(TextReporter)).Add<TextReporter>();
        var box = reporter.FlatCanvas(Flat.KeyListOrder).FlatBox(Pal.LagoonDark, 660, 180);
        box.IsRaycastTarget = false;
        reporter.root = box.gameObject;
        reporter.text = box.FlatNote("", 26, Pal.White).Aligned(TextAlign.Centre).Fill(16, 16, 16, 16);
        return reporter.gameObject;
    }
}
