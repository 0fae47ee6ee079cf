namespace Orbolo.VantrelWeekly;

/// <summary>The countdown of the week, and a sentence about it.</summary>
public class WeeklyDerbyRibbon : CustomUIBehaviour
{
    const string DescInProgress = "Weekly Derby resets every Monday!", DescEnded = "Check your rank and join the next season!";

    [Bound] internal Label descText = null!;
    [Bound] internal TimerHolder timer = null!;

    protected override void OnCreate() => timer.onTimerEnd.Add(OnSeasonCountdownEnded);

    public void Apply(WeeklyDerbyState state, DateTime? endTimeUtc)
    {
        var hasWeek = state.IsEnded() || state is WeeklyDerbyState.UnlockedNotJoined or WeeklyDerbyState.Participating;
        descText.SetShown(hasWeek);
        timer.SetShown(hasWeek);
        if (!hasWeek)
            return;
        descText.SetWords(state.IsEnded() ? DescEnded : DescInProgress);
        timer.ShowWeek(endTimeUtc, state.IsEnded());
    }

    public void OnSeasonCountdownEnded() => WeeklyDerbyManager.Instance.RefreshStateAsync(forceFull: true).Forget();

    internal void OnClickInfo() => Scene.ShowPopup(nameof(WeeklyDerbyTutorialPopup));
}

/// <summary>The bar under a finished week. The list makes room for it.</summary>
public class WeeklyDerbyResultBottom : CustomUIBehaviour
{
    [Bound] internal Button claimButton = null!, continueButton = null!;
    [Bound] internal RectTransform bottomTarget = null!;

    public void Apply(WeeklyDerbyState state)
    {
        claimButton.SetShown(state == WeeklyDerbyState.EndedUnclaimedRanked);
        continueButton.SetShown(state == WeeklyDerbyState.EndedUnclaimedUnranked);
        Lift(state.IsEnded());
    }

    public void Hide() => Lift(isShown: false);

    void Lift(bool isShown)
    {
        gameObject.SetActive(isShown);
        bottomTarget.OffsetMin = bottomTarget.OffsetMin with { Y = isShown ? ((RectTransform)transform).Size.Y : 0 };
    }
}

/// <summary>The old week leaves to the left, and the new one comes from the right.</summary>
public class WeeklyDerbyTransition : CustomUIBehaviour
{
    const float SlideDuration = 1;

    [Bound] internal RectTransform[] parts = [];

    /// <param name="rebuild">Draws the new week, while nothing of it is in sight.</param>
    [SkipExecTimeCheck]
    public async Task PlayAsync(Action rebuild)
    {
        var distance = ((RectTransform)transform).Size.X;
        await Slide(0, -distance, Ease.InBack);
        if (this == null)
            return;
        rebuild();
        await Slide(distance, 0, Ease.OutBack);
        SoundWrapper.Play("list_move");
    }

    Task Slide(float from, float to, Ease ease) => Tween.Value(from, to, SlideDuration / 2, x =>
    {
        foreach (var part in parts)
            part.AnchoredPosition = part.AnchoredPosition with { X = x };
    }).Ease(ease).LinkTo(this).Await();
}
