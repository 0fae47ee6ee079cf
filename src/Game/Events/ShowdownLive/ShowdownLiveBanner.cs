/*
 * Shows on the race's banner how a win or a loss changed the streak, and ties the two badges to
 * their paths. ShowCollectEffect handles a gain and ShowStreakFailGuidanceIfNeeded a loss; both
 * hand the old and new streak to ShowBubbleThenMoveMultiplier. That puts the row on the old
 * streak, opens the bubble and gives it a callback that later moves the frame. On arrival the
 * view's event writes the new multiplier into the bubble, with an effect only if playArrivalEffect
 * is set.
 */
namespace Orbolo;

public class ShowdownLiveBadgeInitializer() : RedDotInitializer(ShowdownLiveManager.Instance.PROGRESS_BADGE_PATH, showsCount: true);

public class ShowdownLiveNoticeBadgeInitializer() : RedDotInitializer(ShowdownLiveManager.Instance.NOTICE_BADGE_PATH);

/// <summary>The race's banner, out of which the row of multipliers slides after every win and loss.</summary>
public class ShowdownLiveBanner() : RivalRaceBanner(ShowdownLiveSeasonStatus.Instance, ShowdownLiveLook.Look)
{
    const int MultiplierMoveDelayMs = 100;
    const float HideDelay = 2;

    [Bound] internal ShowdownLiveMultiplierView multiplierView = null!;
    [Bound] internal ShowdownLiveStreakTextBubble streakBubble = null!;

    bool playArrivalEffect;

    static ShowdownLiveManager Manager => ShowdownLiveManager.Instance;

    [SkipExecTimeCheck]
    public override async Task<ZelqResult> ShowCollectEffect(int multiplier)
    {
        if (Manager.AddedScore < 1)
            return ZelqResult.Success;

        // Both streaks are read before the await, so a change during the base effect can't alter
        // what is shown.
        var from = Manager.WinStreakBeforeGain;
        var to = Manager.CurrentWinStreak;
        multiplierView.SetWinStreak(from, immediate: true);
        var result = await base.ShowCollectEffect(multiplier);
        // The banner may have been destroyed while the effect ran.
        if (this != null)
            ShowBubbleThenMoveMultiplier(from, to, isFail: false);
        return result;
    }

    /// <summary>A hidden banner keeps the news for later.</summary>
    public bool ShowStreakFailGuidanceIfNeeded()
    {
        if (!gameObject.ActiveInHierarchy || !Manager.StreakFailedThisRound)
            return false;
        // Cleared before showing, so one loss is told only once.
        Manager.StreakFailedThisRound = false;
        ShowBubbleThenMoveMultiplier(Manager.WinStreakBeforeFail, 0, isFail: true);
        return true;
    }

    [Template(nameof(ShowdownLiveBanner))]
    static GameObject Build() => Build<ShowdownLiveBanner>(ShowdownLiveLook.Look, (banner, view) =>
    {
        view.RedDot<ShowdownLiveNoticeBadgeInitializer>();
        view.RedDot<ShowdownLiveBadgeInitializer>();
        var streak = banner.streakBubble = view.Add<ShowdownLiveStreakTextBubble>();
        streak.bubble = view.SpeechBubble(BannerSide.Left, out var room, width: 430, height: 76);
        streak.multiplierText = room.Label("", TextLook.Heading, 84).At(162, 0);
        streak.failMark = room.Icon("icon_cross", 42).At(162, 0).Off().gameObject;
        banner.multiplierView = ShowdownLiveMultiplierView.Build(room).Scaled(.47f).At(-36, 0);
    });

    void ShowBubbleThenMoveMultiplier(int fromWinStreak, int toWinStreak, bool isFail)
    {
        Snap(fromWinStreak);
        if (isFail)
            streakBubble.ShowFail(HideDelay, Move);
        else
            streakBubble.ShowProgress(ShowdownLiveScoreCalculator.StreakMultiplier(fromWinStreak), HideDelay, Move);

        void Move() => Tween.Call(MultiplierMoveDelayMs / 1000f, () => MoveMultiplier(fromWinStreak, toWinStreak, !isFail)).LinkTo(this);
    }

    void MoveMultiplier(int fromWinStreak, int toWinStreak, bool playEffectOnArrival)
    {
        // Removing the handler first keeps it subscribed once, however many moves there have been.
        multiplierView.OnArrived -= OnMultiplierArrived;
        multiplierView.OnArrived += OnMultiplierArrived;
        Snap(fromWinStreak);
        // Set after Snap, which clears it, and before the move, whose arrival reads it.
        playArrivalEffect = playEffectOnArrival;
        multiplierView.SetWinStreak(toWinStreak, immediate: false);
    }

    void Snap(int winStreak)
    {
        // An immediate choice raises OnArrived inside the call, so the flag must be down
        // beforehand or the jump would play the effect.
        playArrivalEffect = false;
        multiplierView.SetWinStreak(winStreak, immediate: true);
    }

    void OnMultiplierArrived(int multiplier) => streakBubble.SetMultiplier(multiplier, playArrivalEffect);
}
