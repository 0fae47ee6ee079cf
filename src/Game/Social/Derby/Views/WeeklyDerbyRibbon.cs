/*
 * Shows the week's countdown with its sentence, and the bar with the button that closes a finished
 * week. Both get the current state from outside through Apply. The ribbon reports the end of its
 * countdown to the manager, while the bar passes clicks on through its two actions.
 */
namespace Orbolo.VantrelWeekly;

/// <summary>The countdown of the week, and a sentence about it.</summary>
public class WeeklyDerbyRibbon : CustomUIBehaviour
{
    const string DescInProgress = "Weekly Derby resets every Monday!", DescEnded = "Check your rank and join the next season!";

    [Bound] internal Label descText = null!;
    [Bound] internal TimerHolder timer = null!;

    [NotCopied] Vector2? descriptionWithTimerPosition;

    protected override void OnCreate() => timer.onTimerEnd.Add(OnSeasonCountdownEnded);

    public void Apply(WeeklyDerbyState state, DateTime? endTimeUtc)
    {
        var hasWeek = state.IsEnded() || state is WeeklyDerbyState.UnlockedNotJoined or WeeklyDerbyState.Participating;
        descText.Text = "";
        // Comes before PlaceDescription, which looks at whether the timer is active.
        timer.SetShown(hasWeek);
        if (hasWeek)
        {
            descText.Write(state.IsEnded() ? DescEnded : DescInProgress);
            timer.ShowWeek(endTimeUtc, state.IsEnded());
        }
        PlaceDescription();
    }

    /// <summary>Without the countdown it has the middle of their room.</summary>
    void PlaceDescription()
    {
        var text = descText.Rect;
        // Kept at the first call and put back at each one, so the shift below doesn't add up. With
        // a pivot of 1 and a height of 40, the pivot goes 20 above the room's centre, which
        // centres the text itself.
        text.AnchoredPosition = descriptionWithTimerPosition ??= text.AnchoredPosition;
        if (!timer.gameObject.ActiveSelf && text.Parent is RectTransform room)
            text.LocalPosition = text.LocalPosition with { Y = room.Rect.Centre.Y + (text.Pivot.Y - .5f) * text.Size.Y };
    }

    /// <summary>
    /// Asks the manager for a full refresh without waiting for it; nothing is redrawn here.
    /// </summary>
    public void OnSeasonCountdownEnded() => WeeklyDerbyManager.Instance.RefreshStateAsync(forceFull: true).Forget();

    internal void OnClickInfo() => Scene.ShowPopup(nameof(WeeklyDerbyTutorialPopup));
}

/// <summary>The bar under a finished week. The list makes room for it.</summary>
public class WeeklyDerbyResultBottom : CustomUIBehaviour
{
    [Bound] internal Button claimButton = null!, continueButton = null!;
    [Bound] internal RectTransform bottomTarget = null!;

    [NotCopied] public Action? OnClaimClicked, OnContinueClicked;

    protected override void OnCreate()
    {
        // The actions are read at the click, so the tab may set them after this has run.
        claimButton.Clicked.Add(() => OnClaimClicked?.Invoke());
        continueButton.Clicked.Add(() => OnContinueClicked?.Invoke());
    }

    public void Apply(WeeklyDerbyState state)
    {
        // Each button answers to one state, so at most one shows; the bar itself stands for
        // whatever IsEnded accepts.
        claimButton.SetShown(state == WeeklyDerbyState.EndedUnclaimedRanked);
        continueButton.SetShown(state == WeeklyDerbyState.EndedUnclaimedUnranked);
        Lift(state.IsEnded());
    }

    public void Hide() => Lift(isShown: false);

    void Lift(bool isShown)
    {
        gameObject.SetActive(isShown);
        // Raises the list's lower edge by the height of the bar, and puts it back to 0 when the
        // bar goes.
        bottomTarget.OffsetMin = bottomTarget.OffsetMin with { Y = isShown ? ((RectTransform)transform).Size.Y : 0 };
    }
}
