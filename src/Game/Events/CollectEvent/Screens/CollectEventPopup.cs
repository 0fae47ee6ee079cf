/*
 * Runs the event's main popup from its template to its answer. Build makes the tree with the
 * Orange pictures and leaves the theme to the appliers. OnWillEnter fills the ladder, the gauge
 * and the title; on a first visit OnDidEnter then scrolls from the top down to the current step;
 * OnDidLeave clears the pooled rows. The fields _showFromTop and _scrollTargetY carry the scroll
 * decision from the first of these to the second.
 */
namespace Orbolo.CollectEvent;

/// <summary>The ladder, with its last step on top. It closes with true when the player wants to play.</summary>
public class CollectEventPopup : BasePopupHandler
{
    [Bound] internal ScrollView scrollRect = null!;
    [Bound] internal ProfileHoverBubble textBubble = null!;
    [Bound] internal MaxAnchorGauge maxAnchorGauge = null!;
    [Bound] internal CollectEventGaugeReward rewardInfo = null!;
    [Bound] internal TitleHolder title = null!;
    [Bound] internal Animator titleDecoAnim = null!;

    /// <summary>
    /// True for the first visit only. It decides where FillLadder places the list and whether
    /// OnDidEnter scrolls it.
    /// </summary>
    bool _showFromTop;
    /// <summary>
    /// Worked out by FillLadder and already clamped to the list's range, so the scroll can use it
    /// as it is.
    /// </summary>
    float _scrollTargetY;

    public RectTransform ScrollViewport => scrollRect.Window;

    public ProfileHoverBubble TextBubble => textBubble;

    static CollectEventManager Manager => CollectEventManager.Instance;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Read before the flag is raised on the next line, or a first visit would look like a
        // later one. FillLadder needs the value too, so it can't be set after it.
        _showFromTop = !Manager.HasSeenMainPopup;
        Manager.HasSeenMainPopup = true;
        base.OnWillEnter(param);
        // A ladder that can't be filled closes the popup again, before the gauge, the title and
        // the season badge are touched.
        if (FillLadder().HasError())
            return Scene.CloseByNamePopup(nameof(CollectEventPopup));

        CollectEventLook.ShowProgress(maxAnchorGauge, Manager.CollectPoint);
        // Follows ShowProgress because it overrides the gauge's right end and text.
        if (Manager.IsAllStepClear())
            CollectEventLook.ShowCompleted(maxAnchorGauge, rewardInfo);
        title.SetTitle(CollectEventLook.Shown.Event.Title);
        if (Manager.ShouldCountSparkBubble)
            titleDecoAnim.Play("idle_title");
        Manager.ClearSeasonOpenBadge();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        // Not awaited, so entering is finished while the list is still moving.
        if (_showFromTop)
            ScrollDownAsync().Forget();
        return ZelqResult.Success;
    }

    public override ZelqResult OnDidLeave()
    {
        // SetData doesn't set back the step picture of a reached row, so the next opening has to
        // start with new rows.
        PoolWrapper.ClearPool(nameof(CollectEventItem));
        return base.OnDidLeave();
    }

    [Template(nameof(CollectEventPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectEventPopup>((popup, root) =>
    {
        var look = CollectEventLook.Orange.Event;
        var panel = root.Panel(648, 1160).At(0, -26);
        PopupFrame.ComeAndGo(popup, panel);
        var window = panel.SceneWindow(look.Scene, 620, 360).FromTop(0, 194);
        var hero = window.Rect("Hero").At(0, -6).Hero(look.Hero, 260, look.Key.Light);
        popup.title = panel.EventTitle(look, maxWidth: 420).FromTop(0, 4);
        (var bar, _, popup.maxAnchorGauge, popup.rewardInfo) = CollectEventLook.BuildBar(panel, 568, 88);
        bar.FromTop(0, 382);
        panel.Countdown(nameof(TimerKeys.CollectEvent)).FromTop(0, 434);
        popup.scrollRect = panel.Well(600, 536).FromTop(0, 730).List(596, 530, spacing: 0);
        panel.MainButton("Play!").FromTop(0, 1074).OnClick(popup.OnClickPlayButton);
        panel.RoundButton("info", size: 64).At(20, -14, ChildAlign.UpperLeft).Named("Info").OnClick(popup.OnClickInfoButton);
        panel.RoundButton("close", size: 72).At(-18, -14, ChildAlign.UpperRight).Named("Close").Add<PopupCloseButton>();
        popup.textBubble = panel.HoverBubble();
        CollectEventLook.Dress(popup, window, hero, popup.title);
        var spark = popup.title.Icon(CollectEventLook.Spark.Token, 58).At(-4, 10, ChildAlign.MiddleLeft);
        popup.titleDecoAnim = spark.Add<Animator>().State("still")
            .State("idle_title", Clip.Loop(1.4f).Scale((0, 1), (.7f, 1.18f), (1.4f, 1)));
        // Finds the applier that Dress has put on the popup, so it must come after that call. The
        // spark is shown in its own theme only.
        popup.Get<CollectEventThemeApplier>()!.Reserve(spark.gameObject, CollectEventTheme.DozirAzazev);
    });

    ZelqResult FillLadder()
    {
        var count = Manager.collectEventData.MAX_STEP;
        if (count < 1)
        {
            DebugWrapper.LogError("CollectDataLength is 0 or less");
            return ZelqResult.Failure;
        }
        var current = Manager.GetRewardData(Manager.CollectPoint);
        // CheckAssert returns true when the condition does not hold, so a missing step or a
        // missing template ends here before any row is made.
        if (DebugWrapper.CheckAssert(current is not null, static () => "StepInfo is null")
            || DebugWrapper.CheckAssert(Templates.Get(nameof(CollectEventItem)) is not null, static () => "CollectEventItem is null"))
            return ZelqResult.Failure;
        rewardInfo.SetData(current, isBanner: false);
        var content = scrollRect.Content!;
        // Counts down, so that the last step is added first and stands on top.
        for (var index = count - 1; index >= 0; index--)
            PoolWrapper.GetItem<CollectEventItem>(nameof(CollectEventItem), content).Data.Live()?.Scaled(1).SetData(index);

        // The content's size is read on the next line and counts the new rows only after a
        // rebuild.
        Layout.Rebuild(content);
        var lowest = Math.Max(0, content.Size.Y - ScrollViewport.Size.Y);
        // The target puts the step after the current one at the top edge, and the current one
        // right below it. With 20 steps, a window 530 high and step 12 current, it is 130 * (19 -
        // 12) = 910, within the limit of 2600 - 530 = 2070. A ladder shorter than the window has a
        // limit of 0 and stays at the top.
        _scrollTargetY = Math.Clamp(CollectEventItem.Height * (count - 1 - Manager.CurrentStep), 0, lowest);
        content.AnchoredPosition = content.AnchoredPosition with { Y = _showFromTop ? 0 : _scrollTargetY };
        return ZelqResult.Success;
    }

    [SkipExecTimeCheck]
    async Task ScrollDownAsync()
    {
        // Held until the method ends, which includes the early return below.
        using var _ = new ScreenMultiLock();
        await Wait.Seconds(.5f);
        // The popup can be destroyed during the half second, and its list must not be touched
        // then.
        if (this == null)
            return;
        SoundWrapper.Play("fill_popup_open", playHaptic: true);
        await Tween.MoveAnchoredY(scrollRect.Content, _scrollTargetY, 2).Ease(Ease.InOutCubic);
    }

    void OnClickPlayButton() => Scene.CloseByNamePopup(nameof(CollectEventPopup), true);

    void OnClickInfoButton() =>
        Scene.ShowPopup(nameof(CollectEventEnterPopup), CollectEventEnterPopup.CollectEventEnterType.START, answer =>
        {
            // A wish to play in the info popup closes this one with the same answer as its own
            // button; other answers leave it open.
            if (answer is true)
                OnClickPlayButton();
        });
}
