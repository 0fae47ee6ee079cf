using System.Diagnostics;
using Orbolo.CollectEvent;
using Orbolo.LuckyBox;
using Orbolo.Merge;
using Orbolo.TidyMart;

namespace Orbolo.Bench;

/// <summary>
/// The longest frame while a popup opens for the first time, a second after the lobby's first picture. Each has a process of its own, and
/// frames take as long as a player's, so that what the game prepares beside them has no more time than it has there.
/// </summary>
sealed class OpeningFigures : Journey
{
    const int Level = 113;

    static readonly Dictionary<string, (string Date, Func<object?> Param)> popups = new()
    {
        [nameof(ReadyPopup)] = ("2027-12-14 12:00",
            static () => new ReadyPopup.Param(new Data.Level { levelNumber = Level }, GameMode.Normal)),
        [StorePopupHandler.PopupName] = ("2027-03-13 12:00", static () => new StorePopupHandler.Param("bench", 0)),
        [nameof(SeasonPassPopup)] = ("2027-12-14 12:00", static () => new SeasonPassPopup.Param()),
        [nameof(DailyQuestMainPopup)] = ("2027-12-14 12:00", static () => null),
        [SeasonalDashProgressPopupHandler.TemplateName] = ("2027-12-14 12:00", static () => null),
        [nameof(CollectEventPopup)] = ("2027-12-14 12:00", static () => null),
        [nameof(LuckyBoxPopup)] = ("2027-12-14 12:00", static () => new LuckyBoxPopup.Param(How.ICON_TOUCH, false)),
        [nameof(MergePopup)] = ("2027-03-16 12:00", static () => null),
        [nameof(TidyMartPopup)] = ("2027-03-13 12:00", static () => null),
        [nameof(GemDigPopup)] = ("2027-03-16 12:00", static () => null),
    };

    bool isInLobby, isAsked;
    double longest;

    /// <summary>Starts this program once for each popup.</summary>
    internal static void Print()
    {
        foreach (var popup in popups.Keys)
            OwnProcess.Run("opening", popup);
    }

    /// <summary>All in this process, for who notes what they call.</summary>
    internal static void OpenAll()
    {
        foreach (var popup in popups.Keys)
            Print(popup);
    }

    internal static void Print(string popup)
    {
        using var player = new OpeningFigures();
        player.Open(popup);
    }

    void Open(string popup)
    {
        EngineLog.Output = null;
        var (date, param) = popups[popup];
        Begin(new() { Level = Level, Date = date, KeepsPopups = true });
        ProfileManager.Instance.GetOrCreateName(); // nobody comes so far without one
        isInLobby = true;
        Seconds(1);
        while (Scene.CurrentPopup != null)
        {
            Scene.CloseImmediate();
            Frame();
        }
        longest = 0;
        isAsked = true;
        FirstCalls.Asked?.IsNoting = true;
        MainThread.Post(() => Scene.ShowPopup(popup, param())); // within a frame, as a button does
        Seconds(1);
        FirstCalls.Asked?.IsNoting = false;
        if (PopupUtility.GetPopupStack().All(opened => opened.GetName() != popup))
            throw new InvalidOperationException($"{popup} isn't open.");
        Measure.Print($"{popup}, longest frame of its first opening, a second after the lobby came", longest, "ms");
    }

    protected override void BeforeStart()
    {
        if (FirstCalls.Asked is null)
            WarmUp.RunAfterStartAsync().Forget();
    }

    protected override void RunFrame()
    {
        var begun = Stopwatch.GetTimestamp();
        var time = new OwnTime(Server);
        FrameCauses.Asked?.Begin();
        base.RunFrame();
        var milliseconds = time.Milliseconds;
        longest = Math.Max(longest, milliseconds);
        if (isAsked)
            FrameCauses.Asked?.End("frame of the opening", milliseconds);
        var left = GameLoop.FixedSeconds - Stopwatch.GetElapsedTime(begun).TotalSeconds;
        if (isInLobby && left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
    }
}
