using System.Globalization;

namespace Orbolo;

// The life of a pooled view: set up, subscribed, bound to a record as often as needed, and reset.
partial class BubbleHandler
{
    const float CenterScale = 1.72f;

    /// <summary>By this id the tweens of this bubble alone are found.</summary>
    string TweenId => tweenId ??= gameObject.InstanceId.ToString(CultureInfo.InvariantCulture);
    string? tweenId;

    /// <summary>
    /// All that listen for colour-blind mode. They share one listener, since an event copies its list whenever one comes or goes.
    /// </summary>
    static readonly HashSet<BubbleHandler> registered = [];

    protected override void OnCreate() => Initialize();

    protected override void OnDisable()
    {
        Tweens.Kill(transform);
        SetShake(false);
        CtsHelper.TryRelease(ref disableTimerCts);
    }

    public ZelqResult Initialize()
    {
        spriteGo = sprite.gameObject;
        spriteTr = sprite.transform;
        sprite2Go = sprite2.gameObject;
        bubbleInGo = bubbleIn.gameObject;
        bubbleInTr = bubbleIn.transform;
        RemoveBody();
        ResetCenterTfScale();
        return PrepareFairyHitRate();
    }

    public ZelqResult RegisterEventHandler()
    {
        if (registered.Count == 0)
            PlayerInfo.onColorBlindValueChanged += TellRegistered;
        registered.Add(this);
        Coordinate.PC.Live()?.hideAnimator.Add(this);
        return ZelqResult.Success;
    }

    public ZelqResult UnregisterEventHandler()
    {
        if (registered.Remove(this) && registered.Count == 0)
            PlayerInfo.onColorBlindValueChanged -= TellRegistered;
        Coordinate.PC.Live()?.hideAnimator.Remove(this);
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static void TellRegistered(bool enabled)
    {
        foreach (var bubble in registered)
            bubble.OnColorBlindValueChanged(enabled);
    }

    /// <param name="state">Not kept: a bubble that is bound anew is at rest.</param>
    /// <param name="isSuper">The stronger look of an item ball.</param>
    /// <param name="isShooter">It stands in the launcher.</param>
    public ZelqResult SetData(Data.Rizuzi bubble, BubbleState state, bool isSuper, bool isShooter)
    {
        if (IsDestroyed)
            return ZelqResult.Success;

        bubbleInfo = bubble;
        this.state = BubbleState.Stay;
        isHiding = false;
        ForceDestroy = false;
        return DoDataExchange(isSuper, isShooter);
    }

    ZelqResult DoDataExchange(bool isSuper, bool isShooter)
    {
        var type = bubbleInfo.Kind;
        transform.LocalAngles = spriteTr!.LocalAngles = Vector3.Zero;
        sprite.Color = Tint.White;
        InitBubble();
        StopTail();

        shadow.SetActive(HasRoundShadow(type));
        shadow.transform.LocalScale = Vector3.One;
        spriteTr.LocalScale = sprite2.transform.LocalScale = new(0.5f);
        bubbleInTr!.LocalScale = new(GetBubbleInScaleFactor(type));
        DrawSprites(isSuper, isShooter);
        if (type is BubbleType.ShutterOpen or BubbleType.ShutterClose or BubbleType.Leaves or BubbleType.Wing or BubbleType.SpiderWeb)
            SetArrangePosition();

        matchScore = BubbleScore.GetMatchScore(type);
        dropScore = GetDropScore();
        effectTime = 0;
        matchedColor = bubbleInfo.c < 10 ? bubbleInfo.c : -1;
        return ZelqResult.Success;
    }

    [NonTryCatchable]
    static bool HasRoundShadow(BubbleType type) => !PuzzleCtrl.IsCoverType(type) && type is not
        (BubbleType.None or BubbleType.Fog or BubbleType.Cloud or BubbleType.Balloon or BubbleType.LuckyPouch or BubbleType.RubberDuck
            or BubbleType.Carrot);

    [NonTryCatchable]
    public static float GetBubbleInScaleFactor(BubbleType type) => type is
        BubbleType.Morph or BubbleType.GhostEnable or BubbleType.GhostDisable or BubbleType.Plus or BubbleType.Minus or BubbleType.Paint
        ? 0.5f
        : 1;

    /// <summary>Takes off everything that the last type put on.</summary>
    public ZelqResult InitBubble()
    {
        InitBubbleInObj();
        InitSpriteObj();
        InitIceShineObj();
        InitEtcObj();
        InitFairyHandler();
        InitAnimatorObj();
        return ZelqResult.Success;
    }

    /// <summary>Before the view goes back to its pool. Motion ends without telling anybody.</summary>
    public ZelqResult Release()
    {
        Tweens.Complete(sprite, withCallbacks: false);
        Tweens.Complete(sprite2, withCallbacks: false);
        Tweens.Complete(bubbleIn, withCallbacks: false);
        Tweens.Complete(transform, withCallbacks: false);
        Tweens.Complete(TweenId, withCallbacks: false);
        InitBubble();
        StopTail();
        ReleaseDropTail();
        isChange = true;
        return InitSeasonIconObj();
    }

    public ZelqResult ResetCenterTfScale()
    {
        centerTf.LocalScale = new(CenterScale);
        return ZelqResult.Success;
    }

    /// <summary>A super beam trembles in the launcher until it is switched off.</summary>
    public ZelqResult SetShake(bool active)
    {
        Tweens.Kill(centerTf);
        centerTf.LocalPosition = Vector3.Zero;
        if (active)
            Tween.ShakePosition(centerTf, 1, 0.035f, vibrato: 10, randomness: 90, fadeOut: false).Loops(-1, LoopMode.Yoyo);
        return ZelqResult.Success;
    }

    public ZelqResult InitSeasonIconObj()
    {
        if (seasonIcon != null)
            PoolWrapper.Abandon(seasonIcon.gameObject);
        seasonIcon = null;
        HasSeasonalIcon = false;
        return ZelqResult.Success;
    }

    public ZelqResult AddSeasonalIcon()
    {
        var name = SeasonalRushThemeHandler.ValidTheme?.ingameIconTemplate ?? "";
        var taken = PoolWrapper.GetItem<SeasonalCollectIcon>(name.Length > 0 ? name : "SeasonIcon", transform);
        if (taken.HasError())
            return taken;

        seasonIcon = taken.Data;
        seasonIcon.transform.LocalScale = new(0.9f);
        seasonIcon.transform.LocalPosition = Vector3.Zero;
        HasSeasonalIcon = true;
        return ZelqResult.Success;
    }
}
