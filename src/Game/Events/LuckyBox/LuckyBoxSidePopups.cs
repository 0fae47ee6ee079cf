/*
 * Holds the smaller screens around the lucky box and the look they share. The help leads on to the
 * list of chances, while the notification question stands alone and switches push messages on. The
 * help and the list are built with blank day captions, which WriteDays fills on each entry.
 */
namespace Orbolo.LuckyBox;

/// <summary>What the screens of the lucky box share.</summary>
static class LuckyBoxLook
{
    internal static readonly EventLook Look = new("Lucky Box", KeyColour.Grape, "luckybox_scene", Gift(2), HasWordmark: true);

    internal static string Gift(int stage) => $"luckybox_gift{stage}";

    internal static void WriteDays(Label[] labels)
    {
        // Only the last caption gets the plus, because the streak stops counting at day 3 and
        // later days are worth the same.
        foreach (var (index, label) in labels.Index())
            RtlTextHelper.SetText(label, LocalizedStringFormatter.Format("Day {0}", index + 1) + (index == labels.Length - 1 ? "+" : ""));
    }
}

/// <summary>The help, which leads on to the chances.</summary>
public class LuckyBoxTutorialPopup : SimpleTutorialPopup
{
    [Bound] internal Label[] streakDayLabels = null!;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Written on entry rather than in Build, so the captions follow the language in use when
        // the help opens.
        LuckyBoxLook.WriteDays(streakDayLabels);
        return ZelqResult.Success;
    }

    [Template(nameof(LuckyBoxTutorialPopup))]
    static GameObject Build() => EventFrame.Help<LuckyBoxTutorialPopup>(LuckyBoxLook.Look,
    [
        new(LuckyBoxLook.Gift(1), "Choose a gift box you want to open!"),
        new(LuckyBoxLook.Gift(2), "Open up to 4 boxes a day, one every 4 hours!"),
        new(LuckyBoxLook.Gift(3), "Come back tomorrow to claim bigger rewards!"),
    ], (popup, help) =>
    {
        help.Body.Button("Probability Disclosure", Tone.Blue, 420, 72).At(0, 146, ChildAlign.LowerCentre).OnClick(popup.OnClickProbability);
        // The gifts go under the last step because that one speaks of coming back. A step added
        // after it would draw them to itself.
        popup.streakDayLabels = BuildDays(help.Steps[^1]);
    });

    /// <summary>The gifts of the three days, below the sentence about them.</summary>
    static Label[] BuildDays(EventHelp.Step step)
    {
        const float rise = 64, pitch = 118;
        // The text keeps its x and only moves up, which makes room for the gifts and captions
        // below.
        var middle = step.Text.Rect.AnchoredPosition.X;
        step.Text.At(middle, rise);
        return
        [
            .. Enumerable.Range(1, LuckyBoxManager.MAX_STAGE).Select(day =>
            {
                // The days stand at 118 to the left of the text's middle, on it, and 118 to the
                // right.
                var x = middle + (day - 2) * pitch;
                step.Root.Icon(LuckyBoxLook.Gift(day), 84).At(x, -38);
                // Returned in day order and still blank; WriteDays numbers them by their place in
                // the array.
                return step.Root.Words("", 26, LuckyBoxLook.Look.Key, pitch).At(x, -98);
            }),
        ];
    }

    void OnClickProbability() => Scene.ShowPopup(nameof(LuckyBoxProbabilityPopup));
}

/// <summary>Every reward of the three stages with its chance.</summary>
public class LuckyBoxProbabilityPopup : BasePopupHandler
{
    [Bound] internal Label[] streakDayLabels = null!;
    [Bound] internal LuckyBoxStageView[] stageViews = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Done on each entry, as are the tables, so a change in live-ops rewards shows the next
        // time the popup opens.
        LuckyBoxLook.WriteDays(streakDayLabels);
        RenderStages();
        return ZelqResult.Success;
    }

    void RenderStages()
    {
        // The first view has index 0 and shows stage 1.
        foreach (var (index, view) in stageViews.Index())
            view.Render(LuckyBoxReward.GetTable(index + 1));
    }

    [Template(nameof(LuckyBoxProbabilityPopup))]
    static GameObject Build() => PopupFrame.Build<LuckyBoxProbabilityPopup>("Probability Disclosure", new(680, 1040), (popup, body) =>
    {
        // One set of x positions serves both rows, so caption and table of a stage stay in line.
        float[] columns = [-204, 0, 204];
        popup.streakDayLabels = [.. columns.Select(x => body.Label("", TextLook.Heading, 180).FromTop(x, 134))];
        popup.stageViews = [.. columns.Select(x => LuckyBoxStageView.Build(body).FromTop(x, 570))];
    }, Tone.Purple);
}

/// <summary>Asks whether the game may tell the player of his next box.</summary>
public class LuckyBoxNotiPromptPopup : BasePopupHandler
{
    /// <summary>
    /// Set while the player is away in the device settings. It ties the return of focus to his
    /// earlier click.
    /// </summary>
    bool waitingForDeviceSetting;

    /// <summary>
    /// Needs both a platform with such a setting and the setting being off; otherwise nothing
    /// stands in the way.
    /// </summary>
    static bool IsBlockedByDevice => NotificationHelper.IsSupportedPlatform && !NotificationHelper.GetNotificationSettingsEnabled().Data;

    protected override void OnApplicationFocus(bool hasFocus)
    {
        // Focus also returns for other reasons, and without an earlier click that must not switch
        // messages on.
        if (hasFocus && waitingForDeviceSetting)
            ApplyDeviceNotificationResult();
    }

    /// <summary>While the device still forbids them, the question stays open.</summary>
    void ApplyDeviceNotificationResult()
    {
        if (!IsBlockedByDevice)
            TurnOn();
    }

    [Template(nameof(LuckyBoxNotiPromptPopup))]
    static GameObject Build() => EventFrame.Start<LuckyBoxNotiPromptPopup>(
        LuckyBoxLook.Look,
        "Shall we tell you when your next box is ready?",
        (popup, start) =>
        {
            start.SecondButton("Not now", Tone.Plain).OnClick(popup.OnClickClose);
            start.Button.OnClick(popup.OnClickTurnOn);
            start.TakeClose().OnClick(popup.OnClickClose);
        }, button: "Turn on");

    void OnClickTurnOn()
    {
        // Read at the click and kept, because the answer comes only when focus returns. If the
        // setting is still off then, the flag stays and the next return checks again.
        waitingForDeviceSetting = IsBlockedByDevice;
        if (waitingForDeviceSetting)
            Scene.ShowPopup("DeviceNotiSettingPopup");
        else
            TurnOn();
    }

    void TurnOn()
    {
        // Ends the waiting on both ways in, the direct click and the return from the settings,
        // before push is enabled and registered.
        waitingForDeviceSetting = false;
        PushHelper.SetEnabled(true);
        PushHelper.RegisterOnLoadPush();
        Scene.CloseByNamePopup(nameof(LuckyBoxNotiPromptPopup));
    }
}
