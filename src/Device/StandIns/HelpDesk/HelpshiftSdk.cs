/*
 * Stands in for a help desk with two sheets, one of answers and one for contact, and records the
 * calls made to it. The answers can lead on to the contact sheet, which can also be opened
 * directly; there the player may share details that the caller put into configMap. The single
 * instance holds one listener, which is told of unread messages.
 */
namespace Orbolo.Device.HelpDesk;

public enum HelpshiftAuthenticationFailureReason { AuthTokenNotProvided, InvalidAuthToken, Unknown }

public interface IHelpshiftEventsListener
{
    void HandleHelpshiftEvent(string eventName, Dictionary<string, object> eventData);
    void AuthenticationFailedForUser(HelpshiftAuthenticationFailureReason reason);
}

/// <summary>The help desk: a page of answers, and nobody behind the counter. Told to fail, there is none.</summary>
public sealed class HelpshiftSdk
{
    static readonly HelpshiftSdk instance = new();

    IHelpshiftEventsListener? listener;

    public static StandIn StandIn { get; } = new();

    /// <summary>
    /// Callers must expect null: it is decided anew at each call, so the instance can come and go
    /// with StandIn.Fails.
    /// </summary>
    public static HelpshiftSdk? GetInstance() => StandIn.Fails ? null : instance;

    public void Install(string? appId, string? domainName, Dictionary<string, object> config) =>
        StandIn.Record(nameof(Install), domainName, config);

    /// <summary>
    /// A new listener replaces the former one.
    /// </summary>
    public void SetHelpshiftEventsListener(IHelpshiftEventsListener eventsListener) => listener = eventsListener;

    public void RegisterPushToken(string token) => StandIn.Record(nameof(RegisterPushToken), token);

    public void HandlePushNotification(Dictionary<string, object> data) => StandIn.Record(nameof(HandlePushNotification), data);

    public void RequestUnreadMessageCount(bool shouldFetchFromServer)
    {
        StandIn.Record(nameof(RequestUnreadMessageCount), shouldFetchFromServer);
        // The listener is looked up when the answer runs, so one set shortly after the request
        // still hears it. The count is 0 whatever the argument says.
        StandIn.Answer(() => listener?.HandleHelpshiftEvent("receivedUnreadMessageCount", new() { ["count"] = 0, ["fromCache"] = false }));
    }

    public void ShowFAQs(Dictionary<string, object>? configMap)
    {
        StandIn.Record(nameof(ShowFAQs), configMap);
        // Returns at once while the sheet is still to come; nothing tells the caller when it
        // closes.
        ShowAnswers(configMap).Forget();
    }

    public void ShowConversation(Dictionary<string, object>? configMap)
    {
        StandIn.Record(nameof(ShowConversation), configMap);
        ShowContact(configMap).Forget();
    }

    static string Tag => SheetTexts.Get("Stand-in help desk");

    static async Task ShowAnswers(Dictionary<string, object>? configMap)
    {
        await Wait.NextFrame();
        // One pause for both sheets.
        GameLoop.TellPause(true);
        var answer = await Outside.Cover(Pages.Read("help") with
        {
            Tag = Tag,
            Buttons = [SheetTexts.Get("Close"), SheetTexts.Get("Contact")],
        });
        // Awaited, so the pause lasts until the contact sheet has closed too. Button 1 is
        // "Contact", by its place in the list above.
        if (answer.Button == 1)
            await ShowContact(configMap);
        GameLoop.TellPause(false);
    }

    static async Task ShowContact(Dictionary<string, object>? configMap)
    {
        var message = SheetTexts.Get(
            "This game has no help desk. You can copy the details of your installation, to pass them on to whoever gave you the game.");
        string[] buttons = [SheetTexts.Get("Copy details"), SheetTexts.Get("Close")];
        var answer = await Outside.Ask(new(QuestionKind.Buttons, SheetTexts.Get("Contact"), message, buttons, []) { Tag = Tag });
        // Anything but "Copy details" ends here, and nothing is shared.
        if (answer.Button != 0)
            return;
        // Missing metadata, or metadata of another type, counts as empty; only the line with
        // product and version is then shared. With an entry "level" of "7", a second line "level:
        // 7" follows.
        var details = configMap?.GetValueOrDefault("customMetadata") as IDictionary<string, string> ?? new Dictionary<string, string>();
        Outside.Share(string.Join('\n',
            [$"{AppInfo.ProductName} {AppInfo.Version}", .. details.Select(pair => $"{pair.Key}: {pair.Value}")]));
    }
}
