/*
 * Shows one log record as a table row and passes a click on to the view that made it. Rows come
 * from a pool: Create fetches one and gives it a handler, an index and a record, and Abandon
 * returns it. Whatever depends on the record must therefore be set again in Initialize, not once
 * in Build.
 */
using static ZelqModule.CheatPadConsoleLogExtension.ConsoleLogger;

namespace ZelqModule.CheatPadConsoleLogExtension;

public interface IDetailLogHandler
{
    int DrawDetailLog(LogInfo logInfo);
}

/// <summary>One row of the log.</summary>
public class ConsoleLogDrawer : Component
{
    /// <summary>
    /// Both the built box and the table's layout take the row size from here, so the two stay
    /// equal.
    /// </summary>
    internal static readonly Vector2 Size = new(660, 50);

    [Bound] internal Label logText = null!;

    IDetailLogHandler detailLogHandler = null!;
    LogInfo myInfo = null!;

    /// <summary>Its place among the shown records.</summary>
    public int Index { get; private set; }

    public static ConsoleLogDrawer? Create(LogInfo logInfo, Transform parent, IDetailLogHandler detailLogHandler, int index)
    {
        var drawer = Pool.GetObject<ConsoleLogDrawer>(nameof(ConsoleLogDrawer), parent)!;
        drawer.detailLogHandler = detailLogHandler;
        // Set before Initialize, whose title text contains the index.
        drawer.Index = index;
        drawer.Initialize(logInfo);
        return drawer;
    }

    public void Initialize(LogInfo logInfo)
    {
        myInfo = logInfo;
        logText.Text = GetTitleText();
        // A reused row has just been given a parent, so its scale is put back to one.
        transform.LocalScale = Vector3.One;
    }

    public void Abandon() => Pool.ReturnObject(gameObject);

    public void ShowMyInfo() => detailLogHandler.DrawDetailLog(myInfo);

    /// <summary>
    /// Info and unknown kinds get no prefix. The index counts from 0 within the part shown, so it
    /// starts again at 0 on each page.
    /// </summary>
    string GetTitleText()
    {
        var prefix = myInfo.Type switch
        {
            CustomLogType.Warning => "<color=yellow>(Warning)</color> ",
            CustomLogType.Error => "<color=orange>(Error)</color> ",
            CustomLogType.Assert => "<color=red>(Assert)</color> ",
            CustomLogType.Exception => "<color=red>(Exception)</color> ",
            _ => "",
        };
        return $@"({Index}) {prefix}[{myInfo.LogTime:hh\:mm\:ss}] {myInfo.Title}";
    }

    [Template(nameof(ConsoleLogDrawer))]
    static GameObject Build() => Flat.Detached(static parent =>
    {
        var row = parent.FlatBox(Pal.LagoonDark, Size.X, Size.Y);
        var drawer = row.Add<ConsoleLogDrawer>();
        drawer.logText = row.FlatNote("", 16, Pal.White).Fill(10, 0, 10, 0).Aligned(TextAlign.Left);
        drawer.logText.Overflow = TextOverflow.Ellipsis;
        drawer.logText.LineSpacing = -.1f;
        // Bound once to the row, not to a record: a click reads myInfo at that moment, so a reused
        // row opens its present record.
        row.Add<Button>().OnClick(drawer.ShowMyInfo);
        return drawer;
    });
}
