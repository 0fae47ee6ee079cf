/*
 * Plays the games service: sign-in sets a flag, and the flag decides whether progress is accepted
 * and whether the list is shown. Known achievements come from a data file, while the earned ids
 * are kept in a DeviceFile and so outlast the run. Results go back through StandIn.Answer, so
 * callers must wait for their callback.
 */
using System.Text.Json;

namespace Orbolo.Device.Games;

public enum SignInStatus { Success, InternalError, Canceled }

public enum UIStatus
{
    Valid = 1, InternalError = -2, NotAuthorized = -3, VersionUpdateRequired = -4, Timeout = -5, UserClosedUI = -6,
    UiBusy = -12, NetworkError = -20,
}

/// <summary>The games service: it signs in silently, and keeps and announces achievements. Told to fail, it refuses the sign-in.</summary>
public sealed class PlayGamesPlatform
{
    const double Complete = 100;

    sealed record Achievement(string Id, string Title, string Text);

    readonly DeviceFile<string> earned = new("achievements");
    bool isSignedIn;

    public static StandIn StandIn { get; } = new();

    public static PlayGamesPlatform Instance { get; } = new();

    /// <summary>The ids, in the order in which they were earned.</summary>
    public IReadOnlyList<string> Earned => earned.Items;

    /// <summary>
    /// Read once, at first use. Without the data file there are no known achievements, and every
    /// report is refused.
    /// </summary>
    Achievement[] Known => field ??= JsonSerializer.Deserialize<Achievement[]>(DataFile.Load("Achievements") ?? "[]")!;

    public bool IsAuthenticated() => isSignedIn;

    public void Authenticate(Action<SignInStatus> callback) => SignIn(nameof(Authenticate), callback);

    public void ManuallyAuthenticate(Action<SignInStatus> callback) => SignIn(nameof(ManuallyAuthenticate), callback);

    public void ReportProgress(string achievementId, double progress, Action<bool>? callback)
    {
        StandIn.Record(nameof(ReportProgress), achievementId, progress);
        StandIn.Answer(() =>
        {
            // The flag is read when the answer runs, so a sign-in answered between the call and
            // this point still counts.
            var isAccepted = isSignedIn && Accept(achievementId, progress);
            callback?.Invoke(isAccepted);
        });
    }

    public void ShowAchievementsUI(Action<UIStatus>? callback)
    {
        StandIn.Record(nameof(ShowAchievementsUI));
        ShowList(callback).Forget();
    }

    public void RecordEvent(PlayerGameEvent gameEvent) => StandIn.Record(nameof(RecordEvent), gameEvent);

    /// <summary>
    /// The sequence is run through here, so a lazy one is evaluated at the time of the call.
    /// </summary>
    public void RecordEvents(IEnumerable<PlayerGameEvent> gameEvents) => StandIn.Record(nameof(RecordEvents), [.. gameEvents]);

    public void RequestEventsUpload() => StandIn.Record(nameof(RequestEventsUpload));

    void SignIn(string call, Action<SignInStatus> callback)
    {
        StandIn.Record(call);
        StandIn.Answer(() =>
        {
            // A failed attempt also signs out a player who was signed in before.
            isSignedIn = !StandIn.Fails;
            callback(isSignedIn ? SignInStatus.Success : SignInStatus.Canceled);
        });
    }

    bool Accept(string id, double progress)
    {
        // An unknown id is refused, so only ids from the data file can get into the list of earned
        // ones.
        if (Array.Find(Known, one => one.Id == id) is not { } achievement)
            return false;
        // Accepted, but with nothing to store: progress of 50 is not remembered, and a second
        // report of 100 neither adds the id again nor repeats the announcement.
        if (progress < Complete || earned.Items.Contains(id))
            return true;
        // Added at the end, which keeps Earned in the order of earning.
        earned.Items.Add(id);
        earned.Jot();
        Outside.Announce(SheetTexts.Get("Achievement unlocked"), SheetTexts.Get(achievement.Title)).Forget();
        return true;
    }

    async Task ShowList(Action<UIStatus>? callback)
    {
        // Without a sign-in no sheet appears, and the callback gets NotAuthorized straight from
        // the answer below.
        if (isSignedIn)
        {
            var earnedMark = " · " + SheetTexts.Get("earned");
            // Each achievement becomes a "##" heading with its text beneath. This query runs only
            // at the Join below.
            var rows = Known.Select(one =>
                $"## {SheetTexts.Get(one.Title)}{(Earned.Contains(one.Id) ? earnedMark : "")}\n{SheetTexts.Get(one.Text)}");
            var title = SheetTexts.Format("Achievements: {0} of {1}", Earned.Count, Known.Length);
            await Outside.Ask(Pages.Of(title, string.Join('\n', rows)) with { Tag = SheetTexts.Get("Stand-in games service") });
        }
        StandIn.Answer(() => callback?.Invoke(isSignedIn ? UIStatus.UserClosedUI : UIStatus.NotAuthorized));
    }
}
