/*
 * Presents the season and, in a second popup, the rules. Build binds the parts, then OnWillEnter
 * fills them from the season's skin, or from the defaults, and records the first showing in the
 * user data. The info button opens the rules. Look also gives the main page, the reward popup and
 * the rules their common style.
 */
using static Orbolo.WipeUpSeasonSchedule;

namespace Orbolo;

/// <summary>Announces a season. It closes with true after Play.</summary>
public class WipeUpStartPopup : BasePopupHandler
{
    /// <summary>
    /// Made once with the default pictures; OnWillEnter replaces the illustration by the season's.
    /// </summary>
    internal static readonly EventLook Look =
        new("Wipe Up", KeyColour.Sky, PictureName(DefaultBackgroundPath), PictureName(DefaultStartPopupIllustPath), HasWordmark: true);

    const string DefaultDescKey = "Wipe Up has started!";

    [Bound] internal LockedStart lockedStateRoot = null!;
    [Bound] internal TimerHolder timer = null!;
    [Bound] internal Image seasonIllust = null!;
    [Bound] internal Label seasonDescText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        var manager = WipeUpManager.Instance;
        var skin = manager.SeasonSkin;
        timer.SetTimer(TimerKeys.WipeUp);
        seasonIllust.Sprite = LoadImage(skin?.startPopupIllustPath, DefaultStartPopupIllustPath);
        // A missing skin and a null or empty key all lead to the default text.
        var message = skin?.startPopupDescKey is { Length: > 0 } key ? key : DefaultDescKey;
        seasonDescText.Write(message);
        // ShowFor stands first so that it runs on each entry. If it returns true, introPopupShown
        // stays as it was, and the showing isn't counted.
        if (lockedStateRoot.ShowFor(manager) || manager.UserData.introPopupShown)
            return ZelqResult.Success;
        manager.UserData.introPopupShown = true;
        return manager.UserData.Save(dataSync: true);
    }

    /// <summary>
    /// False tells the opener that Play was not chosen.
    /// </summary>
    public override void OnClickClose() => Scene.CloseByNamePopup(nameof(WipeUpStartPopup), false);

    [Template(nameof(WipeUpStartPopup))]
    static GameObject Build() => EventFrame.Start<WipeUpStartPopup>(Look, "", (popup, start) =>
    {
        popup.timer = start.Timer().EndsInvitation();
        popup.seasonIllust = start.Hero;
        popup.seasonDescText = start.Message;
        popup.lockedStateRoot = LockedStart.Build(start);
        start.Button.OnClick(popup.OnClickPlay);
        start.Info().OnClick(popup.OnClickInfo);
    });

    void OnClickInfo() => Scene.ShowPopup(nameof(WipeUpTutorialPopup));

    void OnClickPlay() => Scene.CloseByNamePopup(nameof(WipeUpStartPopup), true);
}

/// <summary>The rules.</summary>
public class WipeUpTutorialPopup : SimpleTutorialPopup
{
    [Template(nameof(WipeUpTutorialPopup))]
    static GameObject Build() => EventFrame.Help<WipeUpTutorialPopup>(WipeUpStartPopup.Look,
    [
        new(WipeUpStartPopup.Look.Hero, "Win levels to raise the lift! Hard levels count more."),
        new("loss_lift", "Every loss snaps a rope. Lose three and the lift drops!"),
        new("wipeup_box_2", "Clean the window of each floor to get its reward!"),
    ]);
}
