/*
 * Shows the event's invitation or its closing message, with the current progress on a gauge.
 * OnWillEnter chooses between three states: ended, locked for the player's level, and open to
 * play. The button closes the popup with true, which CollectEventBanner passes on as the wish to
 * play.
 */
namespace Orbolo.CollectEvent;

/// <summary>Tells what to collect, or that the ladder is done. It closes with true when the player wants to play.</summary>
public class CollectEventEnterPopup : BasePopupHandler
{
    public enum CollectEventEnterType { START = 0, END = 1 }

    internal const string TitleName = "Fill with Orange", TitleSparkName = "Spark Frenzy";

    const string StartDescription = "Collect the <color=#F74600>Orange bubbles </color>to win the grand prize!";
    const string StartSparkDescription = "Activate sparks and win amazing rewards!";
    const string FinishDescriptionReward = "You've completed the event! See you next time!";

    [Bound] internal CustomButton PlayBtn = null!;
    [Bound] internal TitleHolder title = null!;
    [Bound] internal Label desc = null!;
    [Bound] internal MaxAnchorGauge gauge = null!;
    [Bound] internal CollectEventGaugeReward rewardInfo = null!;
    [Bound] internal LockedStart lockedStateRoot = null!;

    static CollectEventManager Manager => CollectEventManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Anything but END, null included, is treated as START.
        var isEnd = param is CollectEventEnterType.END;
        var look = CollectEventLook.Shown;
        // ShowFor runs only for an invitation; an ended event never shows the locked state.
        var isLocked = !isEnd && lockedStateRoot.ShowFor(Manager);
        title.SetTitle(look.Event.Title);
        // Drawn from all points, without subtracting a gain that still waits, unlike the banner.
        CollectEventLook.ShowProgress(gauge, Manager.CollectPoint);
        rewardInfo.SetData(Manager.GetRewardData(Manager.CollectPoint), isBanner: false);

        var message = isEnd ? FinishDescriptionReward : look == CollectEventLook.Spark ? StartSparkDescription : StartDescription;
        desc.Write(message);
        PlayBtn.UpdateText(isEnd ? "OK" : "Play!");
        if (isEnd)
        {
            // The manager is told which popup was seen. A locked invitation sets neither flag.
            Manager.IsEndPopup = true;
            // Must follow ShowProgress and SetData above, as it draws the completed look on the
            // same gauge and reward.
            CollectEventLook.ShowCompleted(gauge, rewardInfo);
        }
        else if (!isLocked)
        {
            Manager.IsEnterPopup = true;
        }
        return ZelqResult.Success;
    }

    /// <summary>
    /// Title, message and button text are written again in OnWillEnter, so the texts given here
    /// don't decide what the player reads.
    /// </summary>
    [Template(nameof(CollectEventEnterPopup))]
    static GameObject Build() =>
        EventFrame.Start<CollectEventEnterPopup>(CollectEventLook.Orange.Event, StartSparkDescription, (popup, start) =>
        {
            popup.title = start.Title;
            popup.desc = start.Message;
            popup.PlayBtn = start.Button.OnClick(popup.OnClickPlay);
            popup.lockedStateRoot = LockedStart.Build(start);
            (_, _, popup.gauge, popup.rewardInfo) = CollectEventLook.BuildBar(start.Room, 520, 84);
            start.Timer(nameof(TimerKeys.CollectEvent)).EndsInvitation();
            CollectEventLook.Dress(popup, start.Window, start.Hero, start.Title);
        }, button: "Play!", room: 100);

    /// <summary>
    /// The END form closes with true as well, but the banner opens it without a callback, so that
    /// answer has no effect there.
    /// </summary>
    void OnClickPlay() => Scene.CloseImmediate(true);
}
