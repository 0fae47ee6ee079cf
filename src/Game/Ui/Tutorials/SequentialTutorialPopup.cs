namespace Orbolo;

/// <summary>Explains something step by step: its parts pop in one after another while the screen is locked.</summary>
public class SequentialTutorialPopup : BasePopupHandler
{
    /// <summary>What pops in, in this order. A number that isn't above 0 means the popup's own.</summary>
    public sealed class AnimateTargetInfo
    {
        public RectTransform target = null!;
        public float interval;
        public float duration;
        public Ease? ease;
    }

    [Bound] internal AnimateTargetInfo[] animateTargetInfos = null!;
    internal float defaultInterval = .1f, defaultDuration = .3f;
    internal Ease defaultEase = Ease.OutBack;

    private protected Tween tutorialSequence;

    public override bool UseBlocker => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        foreach (var info in animateTargetInfos)
        {
            info.target.LocalScale = Vector3.Zero;
            info.target.gameObject.SetActive(false);
        }
        ShowTutorial().Forget();
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    public async Task ShowTutorial()
    {
        using var _ = new ScreenMultiLock();
        tutorialSequence = Tween.Sequence().LinkTo(this);
        var at = 0f;
        foreach (var info in animateTargetInfos)
        {
            tutorialSequence = tutorialSequence
                .InsertCall(at, () => info.target.gameObject.SetActive(true))
                .Insert(at, Tween.Scale(info.target, 1, info.duration > 0 ? info.duration : defaultDuration)
                    .Ease(info.ease ?? defaultEase));
            at += info.interval > 0 ? info.interval : defaultInterval;
        }
        await tutorialSequence;
    }

    public override ZelqResult OnDidLeave()
    {
        base.OnDidLeave();
        tutorialSequence.Kill();
        return ZelqResult.Success;
    }
}

/// <summary>One with a close button and nothing else of its own.</summary>
public class SimpleTutorialPopup : SequentialTutorialPopup
{
    [Bound] internal Button btnClose = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        btnClose.Clicked.Add(OnClickClose);
        return ZelqResult.Success;
    }

    public override void OnClickClose() => Scene.CloseImmediate(null);
}
