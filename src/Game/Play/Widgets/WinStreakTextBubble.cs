/*
 * Two small effects that are built from tweens. The text bubble fills its labels, lets a
 * BannerTextBubble do the showing, and counts the progress up by one once that reports that it has
 * opened. ShowProgress and ShowFail both go through Show, which switches between the progress text
 * and the cross. The drop handler restarts its object and gives itself back to the pool by a
 * timer.
 */
namespace Orbolo;

/// <summary>Slides out of the banner of a streak event: the stage with one more win, or with a cross.</summary>
public class WinStreakTextBubble : Component
{
    [Bound] internal BannerTextBubble bubble = null!;
    [Bound(Optional = true)] internal Label? stageText, progressText;
    [Bound(Optional = true)] internal GameObject? failMark;

    public ZelqResult ShowProgress(int stage, int current, int total, float hideDelay)
    {
        // Without a win there is no step to count up, so nothing opens, and that counts as
        // success.
        if (current < 1)
            return ZelqResult.Success;
        // The bubble opens with the count before the win: for 3 of 5 it reads 2/5, and turns to
        // 3/5 a tenth of a second after opening.
        SetProgressText(current - 1, total);
        return Show(stage, isFailed: false, hideDelay, () => Tween.Call(.1f, () =>
        {
            SetProgressText(current, total);
            PlayCheckEffect();
        }).LinkTo(this));
    }

    public ZelqResult ShowFail(int stage, float hideDelay) => Show(stage, isFailed: true, hideDelay, onOpened: null);

    ZelqResult Show(int stage, bool isFailed, float hideDelay, Action? onOpened)
    {
        if (DebugWrapper.CheckAssert(bubble != null, static () => "BannerTextBubble is null"))
            return ZelqResult.Failure;
        // The labels and the cross are optional; the bubble opens without them too.
        stageText.Live()?.Write("Stage {0}", stage);
        progressText.Live()?.Shown(!isFailed);
        failMark.Live()?.SetActive(isFailed);
        return bubble.Show(hideDelay, onOpened, holdsPopups: true);
    }

    void SetProgressText(int current, int total)
    {
        if (progressText != null)
            progressText.Text = $"{current}/{total}";
    }

    void PlayCheckEffect()
    {
        if (progressText == null)
            return;
        SoundWrapper.Play("bonusbubble_add");
        LevelKit.PlayCheckEffect(progressText.transform, new(-15, 0, 0));
        // Ends a pulse that still runs, so that two tweens don't pull at the same scale.
        Tweens.Kill(progressText);
        // Two yoyo loops go from 1 to 1.2 and back, so the text ends at its normal size after 0.3
        // seconds.
        Tween.Scale(progressText, 1, 1.2f, .15f).Loops(2, LoopMode.Yoyo);
    }

    [Template(nameof(WinStreakTextBubble))]
    static GameObject Build()
    {
        var window = GameObject.Rect(nameof(WinStreakTextBubble)).rect.Sized(200, 100);
        window.Add<ClipBox>();
        var made = window.Add<WinStreakTextBubble>();
        var body = window.Card(180, 88);
        body.IsRaycastTarget = false;
        made.bubble = window.Add<BannerTextBubble>();
        made.bubble.moveRoot = body.Rect;
        made.stageText = body.Label("", TextLook.Label, 160).At(0, 22);
        made.progressText = body.Label("", TextLook.Heading, 160).At(0, -12);
        // Lies in the same place as the progress text. Show turns on one of the two, so the cross
        // starts switched off.
        made.failMark = body.Icon("icon_cross", 38).At(0, -12).Off().gameObject;
        return window.gameObject;
    }
}

/// <summary>Plays its drop once, and goes back to its pool a second later.</summary>
public class DropAnimationHandler : Component
{
    [Bound] internal GameObject drop = null!;

    public ZelqResult StartAnimation()
    {
        // A drop from the pool may still be on, and then SetActive(true) alone would change
        // nothing and restart nothing.
        drop.SetActive(false);
        drop.SetActive(true);
        // The timer is tied to this component and to its being on, so that an object that has gone
        // off early isn't given back by an old timer.
        Tween.Call(1, () => PoolWrapper.Abandon(gameObject)).LinkTo(this, endsWhenOff: true);
        return ZelqResult.Success;
    }
}
