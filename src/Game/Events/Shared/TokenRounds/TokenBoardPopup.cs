/*
 * Runs the shared parts of a token board's page: a strip of scrolling stages with the final one
 * fixed beside it, a token counter with its text bubble, and the flight of rewards. BuildStrip and
 * BuildCounter have to run before the methods that refresh, scroll or animate. When a stage is
 * cleared, PopStageRewardsAsync ticks it and throws out its rewards, and LandReward keeps the
 * first token cell in pendingTokenDrawer. FlyTokensAsync then takes that cell to the counter, or
 * makes one if none is waiting.
 */
namespace Orbolo;

/// <summary>
/// The page of a token mini-game: the strip of its stages, the counter of its tokens, and a stage's rewards on their way.
/// </summary>
public abstract class TokenBoardPopup : BasePopupHandler
{
    protected const string CheckEffect = "CheckEffect";

    const float StagePitch = 134, RewardSpread = 80;

    [Bound] internal TimerHolder timer = null!;
    [Bound] internal RectTransform progressArea = null!, effectRoot = null!, btnTokenRoot = null!;
    [Bound] internal ScrollView progressScroll = null!;
    /// <summary>
    /// Holds the scrolling stages only, one fewer than StageCount; stage n is at index n - 1.
    /// </summary>
    [Bound] internal StageStripItem[] stageItems = null!;
    [Bound] internal StageStripItem finalStageItem = null!;
    [Bound] internal Label txtTokenCount = null!;

    /// <summary>The tokens that a stage has paid wait here until they fly into the counter.</summary>
    RewardDrawer? pendingTokenDrawer;

    GameObject? tokenTextBubble;

    protected abstract TokenRoundManager Game { get; }

    protected abstract string TokenId { get; }

    protected virtual Vector3 TokenBubblePlace => btnTokenRoot.ToWorld(new(0, 40, 0));

    protected bool IsOnTop => Scene.CurrentPopup == this;

    float ProgressScrollRange => progressScroll.Content!.Size.X - progressScroll.Window.Size.X;

    /// <summary>
    /// The final item comes last, so index + 1 is the stage number for all of them, 10 for the
    /// final one.
    /// </summary>
    IEnumerable<(int Index, StageStripItem Item)> AllStageItems => stageItems.Append(finalStageItem).Index();

    /// <summary>
    /// Centres the cells around 0, 80 apart: two stand at -40 and 40, three at -80, 0 and 80. A
    /// count of 0 gives an empty array.
    /// </summary>
    public static float[] GetSpreadPositions(int count) =>
        [.. Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * RewardSpread)];

    public override void OnClickEscape()
    {
        // The haptic is played even when the page then refuses to close.
        HapticHelper.TryPlayHaptic(HapticType.Light);
        if (HandleEscapeKey && CanEscape())
            OnClickClose();
    }

    protected void InitStageRewards()
    {
        foreach (var (i, item) in AllStageItems)
            item.SetupReward(i + 1);
    }

    protected void RefreshProgressBar(bool animated)
    {
        var record = Game.Record;
        foreach (var (i, item) in AllStageItems)
            item.Refresh(i + 1, record.Stage == i + 1, TokenRecords.IsClaimed(record.Claimed, i + 1));
        ScrollToCurrentStage(record.Stage, animated);
    }

    /// <summary>The stage before it comes to the left edge. The last one stands beside the strip, which then stays as it is.</summary>
    protected void ScrollToCurrentStage(int currentStage, bool animated)
    {
        // Stageitems.Length is 9, so only stage 10 is turned away here.
        if (currentStage > stageItems.Length)
            return;
        // Content moves left, hence the minus. Stage 5 gives 3 * 134 = 402, which puts stage 4 at
        // the left edge. Stages 1 and 2 stay at 0, and stage 7 is held at the range of 1206 - 540
        // = 666 instead of 670. Math.Clamp throws on a negative range, so the content mustn't be
        // narrower than the window.
        var x = -Math.Clamp((currentStage - 2) * StagePitch, 0, ProgressScrollRange);
        if (animated)
            Tween.MoveAnchoredX(progressScroll.Content, x, .6f).Ease(Ease.OutBack);
        else
            SetProgressScroll(x);
    }

    protected void SetProgressScrollToEnd() => SetProgressScroll(-ProgressScrollRange);

    /// <param name="message">A key of the texts.</param>
    protected void ShowTokenTextBubble(string message)
    {
        // The bubble is fetched from the pool once and kept for later messages until
        // ReleaseTokenTextBubble gives it back.
        tokenTextBubble = tokenTextBubble.Live() ?? PoolWrapper.GetItem(TextBubble.TextBubbleName, btnTokenRoot).Data;
        if (tokenTextBubble.Live()?.GetInChildren<TextBubble>(includeInactive: true).Live() is not { } bubble)
            return;
        bubble.gameObject.SetActive(true);
        bubble.transform.Position = TokenBubblePlace;
        bubble.Show(LocalizationHelper.GetString(message)!, 2);
    }

    protected void ReleaseTokenTextBubble()
    {
        if (tokenTextBubble == null)
            return;
        tokenTextBubble.GetInChildren<TextBubble>(includeInactive: true)!.KillAll();
        PoolWrapper.Abandon(tokenTextBubble);
        // Forgotten once it is back in the pool, so that the next message fetches a bubble instead
        // of using one that may serve elsewhere.
        tokenTextBubble = null;
    }

    protected void PlaceEffect(string name, Vector3 position, float scale = 1)
    {
        if (EffectHandler.CreateEffect(name, effectRoot).Live() is { } effect)
            effect.Scaled(scale).transform.Position = position;
    }

    /// <returns>Where its reward stood.</returns>
    protected Vector3 Tick(StageStripItem item)
    {
        // Read before the tick animation, which hides the reward and would change what
        // GetRewardOrigin answers.
        var origin = item.GetRewardOrigin().Position;
        PlaceEffect(CheckEffect, origin);
        item.PlayCheckAnimation();
        return origin;
    }

    /// <summary>The stage is ticked, and its rewards pop out of it one after the other. They are paid already.</summary>
    [SkipExecTimeCheck]
    protected async Task PopStageRewardsAsync(int stage, List<RewardInfo> rewards, string sound)
    {
        // Held until the method returns, through the waits between the cells as well.
        using var held = new ScreenMultiLock();
        // The stage must lie between 1 and 9, as the final item isn't in this array.
        var origin = Tick(stageItems[stage - 1]);
        foreach (var (reward, x) in rewards.Zip(GetSpreadPositions(rewards.Count)))
        {
            var cell = NewCell(reward, origin, glow: true).Scaled(1.15f);
            SoundWrapper.Play(sound);
            // The pop isn't awaited, so cells overlap, starting .1 seconds apart, and the task can
            // end before the last one has landed.
            _ = cell.transform.DoRewardPop(new(x, 60, 0)).OnComplete(() => LandReward(cell));
            await Wait.Seconds(.1f, Alive);
        }
    }

    /// <param name="onLanded">Shows the new count.</param>
    [SkipExecTimeCheck]
    protected async Task FlyTokensAsync(int count, Vector3 target, bool glow, Action onLanded)
    {
        // The field is emptied at once, so that a token cell landing during this flight can wait
        // for the next one.
        var cell = pendingTokenDrawer.Live();
        pendingTokenDrawer = null;
        if (cell == null)
        {
            // Without a waiting cell a new one grows just above the counter. Only then is count
            // used; a waiting cell keeps the amount it was drawn with.
            cell = NewCell(new(TokenId, count), target + Vector3.UnitY, glow);
            await Tween.Scale(cell.transform, 0, 1, .25f).Ease(Ease.OutBack).Await(Alive);
        }
        await Tween.Move(cell.transform, target, .6f).Ease(Ease.InBack, 1).Await(Alive);
        SoundWrapper.Play("bonusbubble_add");
        PlaceEffect(CheckEffect, target);
        onLanded();
        // Finishes a punch that is still running, so that the next one starts from the label's
        // normal scale and repeated gains don't leave it distorted.
        Tweens.Complete(txtTokenCount.transform);
        _ = Tween.PunchScale(txtTokenCount.transform, .22f, .4f, 6, .5f);
        Destroy(cell.gameObject);
        await Wait.Seconds(.05f, Alive);
    }

    /// <param name="prefix">Of the picture "_strip", and those of the items.</param>
    protected void BuildStrip<TItem>(RectTransform body, string prefix, float y) where TItem : StageStripItem, new()
    {
        // The last stage is left out of the scrolling row and built separately below.
        const int count = TokenRoundManager.StageCount - 1;
        progressArea = body.Picture($"{prefix}_strip").FromTop(0, y).Named("Stages").Rect;
        var window = progressArea.Rect("Window", 540, 132).At(-76, 0).Add<Image>().Tinted(Tint.Clear);
        // Cuts off the stages that are scrolled out of the window; the final item hangs on
        // progressArea and isn't cut.
        window.Add<ClipBox>();
        progressScroll = window.Add<ScrollView>();
        progressScroll.Vertical = false;
        var content = progressScroll.Content = window.Rect("Content", count * StagePitch, 132).Pivot(0, .5f)
            .At(0, 0, ChildAlign.MiddleLeft);
        stageItems = new StageStripItem[count];
        // Each item is centred in its own 134 wide slot: the first at 67, the ninth at 1139 of
        // 1206.
        for (var i = 0; i < count; i++)
            stageItems[i] = StageStripItem.Build<TItem>(content, prefix).At((i + .5f) * StagePitch, 0, ChildAlign.MiddleLeft);
        finalStageItem = StageStripItem.Build<TItem>(progressArea, prefix).At(282, 0);
    }

    /// <param name="prefix">Of the picture "_counter".</param>
    protected CustomButton BuildCounter(RectTransform body, string prefix, string icon, float y)
    {
        var counter = body.Box($"{prefix}_counter", 200, 76).At(0, y, ChildAlign.LowerCentre).Named("Tokens");
        counter.IsRaycastTarget = true;
        counter.Icon(icon, 100).At(-84, 2);
        txtTokenCount = counter.Label("", new(38, Pal.Ink), 120).At(20, 4);
        btnTokenRoot = counter.Rect;
        // The button is returned without a click handler, which is left to the caller.
        return counter.AsButton();
    }

    void SetProgressScroll(float x) =>
        progressScroll.Content!.AnchoredPosition = progressScroll.Content.AnchoredPosition with { X = x };

    RewardDrawer NewCell(RewardInfo reward, Vector3 position, bool glow)
    {
        var cell = Templates.Get(RewardDrawer.PoolName)!.Create<RewardDrawer>(effectRoot);
        cell.DrawNewReward(reward, glow);
        cell.transform.Position = position;
        return cell;
    }

    void LandReward(RewardDrawer cell)
    {
        // The cell may have been destroyed while it was popping.
        if (cell == null)
            return;
        // Only one token cell can wait. It isn't destroyed here but by FlyTokensAsync when it
        // arrives; a further token cell fades out like other rewards.
        if (cell.ItemId == TokenId && pendingTokenDrawer == null)
            pendingTokenDrawer = cell;
        else if (CollectionPackItem.IsPack(cell.ItemId))
            cell.transform.DoFloatAndFadeOut();
        else
            cell.transform.DoFloatAndFadeOut(popDuration: 0).OnComplete(() => Destroy(cell.Live()?.gameObject));
    }
}
