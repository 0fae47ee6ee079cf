/*
 * Shows one badge enlarged and lets the player request it from the team. On entry the parameter
 * gives the badge and the slot it was tapped in, Draw fills the view, and the badge zooms out of
 * that slot and later back into it. DrawRequest sets the button and the cooldown from the sharing
 * rules, and OnUpdate keeps them current by watching the service state and the time left. A
 * successful request closes the popup and leads to the team page.
 */
using System.Globalization;
using static Orbolo.CollectionBadgeArt;

namespace Orbolo;

/// <param name="SourceScreenRect">The tapped slot, in pixels; empty when there is none.</param>
public readonly record struct CollectionBadgeDetailParam(int BadgeIndex, Box SourceScreenRect)
{
    /// <summary>
    /// A source that is gone or isn't a RectTransform gives an empty box, which turns the zoom off.
    /// </summary>
    public static CollectionBadgeDetailParam From(int badgeIndex, Transform? source) =>
        new(badgeIndex, source.Live() is RectTransform rect ? ScreenRectOf(rect) : default);

    /// <summary>
    /// Converts two opposite corners and subtracts them, so the size is in screen pixels whatever
    /// the canvas scale.
    /// </summary>
    public static Box ScreenRectOf(RectTransform rect)
    {
        var corner = CanvasPoint.ToScreen(rect, rect.Rect.Min);
        return new(corner, CanvasPoint.ToScreen(rect, rect.Rect.Max) - corner);
    }
}

/// <summary>One badge, large, out of its slot. The player can ask his team for one that he lacks.</summary>
public class CollectionBadgeDetailPopup : BasePopupHandler
{
    const string UnownedInfoKey = "You can collect this badge from events, rewards, and teammates!";
    const string UnownedGoldInfoKey = "You can collect this badge from events and rewards!",
        OwnedGoldInfoKey = "Gold Badge cannot be sent!";
    /// <summary>
    /// The backslashes make the colons literal, as a TimeSpan format requires. hh is the hours
    /// part, 0 to 23, and days aren't written.
    /// </summary>
    const string RequestLabelKey = "Request", CooldownWarningKey = "You already requested a badge today!", CooldownFormat = @"hh\:mm\:ss";
    const float ZoomDuration = .22f, SendAreaRise = 120, CooldownClockGap = 4;

    [Bound] internal Image icon = null!, frame = null!, frameGold = null!, ribbon = null!, cooldownClock = null!;
    [Bound] internal GameObject[] stars = null!;
    [Bound] internal Label badgeNameText = null!, duplicateCountText = null!, infoText = null!, cooldownText = null!;
    [Bound] internal CustomButton actionButton = null!;
    [Bound] internal RectTransform cooldownClockHand = null!, badgeRect = null!, sendArea = null!;
    [Bound] internal RectTransform[] zoomParts = null!;
    [Bound] internal CanvasGroup sendAreaGroup = null!;

    /// <summary>
    /// -1 means no badge: drawing, updates and clicks then do nothing.
    /// </summary>
    int badgeIndex = -1;
    bool serviceUnavailable;
    /// <summary>
    /// The last answer of the sharing rules. OnUpdate counts down only while it is Cooldown.
    /// </summary>
    CollectionRequestBlock requestBlock;
    Box sourceScreenRect;
    /// <summary>
    /// Positions and scales of zoomParts at rest, index for index. The zoom works from these and
    /// not from current values, so repeated frames don't add up.
    /// </summary>
    Vector2[] zoomHomes = [];
    Vector3[] zoomScales = [];
    Vector2 sendAreaHome;
    Tween zoomTween;
    /// <summary>
    /// The end of the cooldown, kept so that it isn't worked out each frame; null makes OnUpdate
    /// fetch it again.
    /// </summary>
    DateTime? cooldownUntil;
    /// <summary>
    /// The stored text that cooldownUntil was worked out from. A difference from the album means
    /// the cached end is stale.
    /// </summary>
    string? cooldownSource;
    /// <summary>
    /// The second last drawn: -1 stands for hidden, and long.MinValue matches no real value and so
    /// forces a redraw.
    /// </summary>
    long shownCooldownSecond;

    public override float CurtainAlpha => 200 / 255f;

    bool CanZoom => sourceScreenRect.Width > 0;

    static CollectionUserData Album => CollectionManager.Data;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Accepts a full parameter or a bare badge index. A bare index has no slot, so the popup
        // uses the base animations.
        base.OnWillEnter(param);
        (badgeIndex, sourceScreenRect) = param as CollectionBadgeDetailParam? ?? new(param as int? ?? -1, default);
        if (CanZoom)
            leaving = null; // it goes back into its slot
        CaptureHomes();
        Draw();
        return ZelqResult.Success;
    }

    public override Task<ZelqResult> AnimationIn() => CanZoom ? PlayZoomAsync(zoomIn: true) : base.AnimationIn();

    public override Task<ZelqResult> AnimationOut() => CanZoom ? PlayZoomAsync(zoomIn: false) : base.AnimationOut();

    public override ZelqResult OnDidLeave()
    {
        zoomTween.Kill();
        return base.OnDidLeave();
    }

    /// <summary>
    /// Called for taps on the disabled button as well, so it has to tell maintenance and cooldown
    /// apart itself before it sends a request.
    /// </summary>
    public void OnClickAction()
    {
        if (badgeIndex < 0)
            return;
        if (TrovaneHelper.IsServiceUnavailable)
        {
            serviceUnavailable = true;
            SetAction(interactable: false, visible: true);
            ServerUnavailableNotice.ShowMaintenanceToast();
        }
        else if (requestBlock == CollectionRequestBlock.Cooldown)
            ToastPopup2.Instance.Live()?.Show(CooldownWarningKey);
        else
            RequestAsync().Forget();
    }

    [CalledPerFrame]
    protected override void OnUpdate()
    {
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        // Redraws only when the service state flips, and leaves a hidden button hidden.
        if (serviceUnavailable != TrovaneHelper.IsServiceUnavailable)
        {
            serviceUnavailable = !serviceUnavailable;
            if (actionButton.gameObject.ActiveSelf)
                DrawRequest();
        }
        if (requestBlock != CollectionRequestBlock.Cooldown)
            return;
        // The cached end is refreshed when it is missing, when the album's text has changed, or
        // when it lies further ahead than a whole cooldown, as happens if the clock moves back.
        var now = TimeHelper.NowUtc;
        if (cooldownUntil is null || cooldownSource != Album.requestCooldownUntil
            || cooldownUntil > now.AddHours(CollectionSharing.CooldownHours))
        {
            cooldownUntil = CollectionSharing.NormalizeCooldown(Album, now);
            cooldownSource = Album.requestCooldownUntil;
        }
        if (cooldownUntil > now)
            ShowCooldown(cooldownUntil.Value - now);
        else
            Draw();
    }

    void Draw()
    {
        // Clears both caches, so the next ShowCooldown writes its text and OnUpdate reads the end
        // afresh.
        shownCooldownSecond = long.MinValue;
        cooldownUntil = null;
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        var grade = CollectionManager.Table.GradeOf(badgeIndex);
        var owned = Album.GetOwned(badgeIndex);
        frame.Shown(!grade.IsGold());
        frameGold.Shown(grade.IsGold());
        ApplySprite(grade.IsGold() ? frameGold : frame, owned > 0 ? FrameSpriteName(grade) : EmptyFrameSpriteName(grade));
        ApplySprite(icon, owned > 0 ? SpriteName(badgeIndex) : null);
        ShowStarArch(stars, StarCount(grade), gray: owned == 0);
        badgeNameText.Write(DisplayNameKey(badgeIndex));
        ApplyNameRibbon(ribbon, badgeNameText, badgeIndex);
        duplicateCountText.transform.Parent!.Shown(owned > 1);
        // The first copy isn't a duplicate: three owned show +2, and the line above hides the
        // counter for one or none.
        duplicateCountText.Text = $"+{Math.Max(0, owned - 1)}";
        DrawInfo(owned > 0, grade.IsGold());

        if (TeamDBController.Instance.HasTeam())
        {
            DrawRequest();
            return;
        }
        // Without a team there is nothing to request. None also stops the countdown in OnUpdate
        // from bringing the clock back.
        requestBlock = CollectionRequestBlock.None;
        SetAction(interactable: false, visible: false);
        ShowCooldown(TimeSpan.Zero);
    }

    void DrawInfo(bool isOwned, bool isGold)
    {
        // An owned badge that isn't gold needs no text, so what the next line writes for it stays
        // hidden.
        infoText.Shown(isGold || !isOwned);
        infoText.Write(isOwned ? OwnedGoldInfoKey : isGold ? UnownedGoldInfoKey : UnownedInfoKey);
    }

    void DrawRequest()
    {
        // One reading of the time serves both the check and the remaining span, so the two can't
        // disagree.
        var now = TimeHelper.NowUtc;
        requestBlock = CollectionSharing.CanRequest(Album, CollectionManager.Table, badgeIndex, now);
        serviceUnavailable = TrovaneHelper.IsServiceUnavailable;
        var isFree = requestBlock == CollectionRequestBlock.None;
        var isCooling = requestBlock == CollectionRequestBlock.Cooldown;
        // During a cooldown the button stays visible but disabled, and a tap on it explains the
        // wait. Other blocks hide it.
        SetAction(isFree && !serviceUnavailable && !CollectionShare.IsBusy, visible: isFree || isCooling);
        ShowCooldown(isCooling ? CollectionSharing.RemainingCooldown(Album, now) : TimeSpan.Zero);
    }

    void SetAction(bool interactable, bool visible) => actionButton.Shown(visible).Interactable = interactable;

    void ShowCooldown(TimeSpan remaining)
    {
        // Fractions are cut off: 59.9 seconds left count as 59, and the last part of a second
        // shows as zero instead of hiding the text.
        var second = remaining > TimeSpan.Zero ? (long)remaining.TotalSeconds : -1;
        cooldownText.Shown(second >= 0);
        // Called each frame during a cooldown; text and layout are touched only when the second
        // changes.
        if (second == shownCooldownSecond)
            return;
        shownCooldownSecond = second;
        if (second < 0)
            return;
        cooldownText.Text = remaining.ToString(CooldownFormat, CultureInfo.InvariantCulture);
        var clock = cooldownClock.Rect;
        // Puts the clock's right edge CooldownClockGap left of the text. With the text starting at
        // -60, a centred pivot, width 38 and scale 1, x is -60 - 4 - 19 = -83.
        var x = cooldownText.TextBounds.X - CooldownClockGap - (1 - clock.Pivot.X) * clock.Size.X * clock.LocalScale.X;
        clock.LocalPosition = clock.LocalPosition with { X = x };
        cooldownClockHand.Get<TimerRotator>().Live()?.UpdateRotation();
    }

    [SkipExecTimeCheck]
    async Task RequestAsync()
    {
        // Disabled before the wait starts; the Draw at the end decides its state again.
        actionButton.Interactable = false;
        var result = await CollectionShare.RequestAsync(badgeIndex);
        // The popup may have been destroyed during the wait, and its parts must not be touched
        // then.
        if (this == null)
            return;
        if (result == CollectionShareResult.Success)
        {
            GoToTeamChat();
            return;
        }
        // Only failures of the server or the save bring up the notice; other results just redraw
        // the button with the current block.
        if (result is CollectionShareResult.ServerFailed or CollectionShareResult.SaveFailed)
            ServerUnavailableNotice.ShowEntryBlocked(CollectionSendBadgeConfirmPopup.NetworkKey);
        Draw();
    }

    void GoToTeamChat()
    {
        // Closes this popup only while it is on top, since CloseImmediate takes no name and
        // another popup may have opened during the request.
        if (Scene.CurrentPopup == this)
            Scene.CloseImmediate();
        Scene.CloseByNamePopup(nameof(CollectionSetPopup));
        RewardLobby.Page.Live()?.OnClickMenuItem(LevelSceneMenu.TYPE.TEAM);
    }

    /// <summary>
    /// Must run before the zoom moves anything, or the slot's place would be stored as home.
    /// </summary>
    void CaptureHomes()
    {
        zoomHomes = Array.ConvertAll(zoomParts, static part => part.AnchoredPosition);
        zoomScales = Array.ConvertAll(zoomParts, static part => part.LocalScale);
        sendAreaHome = sendArea.AnchoredPosition;
    }

    async Task<ZelqResult> PlayZoomAsync(bool zoomIn)
    {
        zoomTween.Kill();
        // Brings the layout up to date, because the sizes and points below are read from it.
        Canvas.UpdateAll();
        var root = (RectTransform)AnimationRoot!;
        var low = CanvasPoint.ToLocal(root, sourceScreenRect.Min);
        var high = CanvasPoint.ToLocal(root, sourceScreenRect.Max);
        // Height and centre are read before Apply(from) moves and shrinks the badge; read later,
        // they would describe the slot.
        var height = badgeRect.Size.Y * Math.Abs(badgeRect.LocalScale.Y);
        // A slot 105 high and a badge shown at 420 give a start scale of .25. A height of zero
        // falls back to 1 and avoids the division.
        var fromScale = height > 0 ? (high.Y - low.Y) / height : 1;
        var fromCenter = (low + high) / 2;
        var homeCenter = badgeRect.AnchoredPosition;
        var (from, to) = zoomIn ? (0f, 1f) : (1f, 0f);
        Apply(from);
        await (zoomTween = Tween.Value(from, to, ZoomDuration, Apply).Ease(zoomIn ? Ease.OutQuad : Ease.InQuad).LinkTo(this));
        // Sets the exact end values after the wait, unless the popup is gone.
        if (this != null)
            Apply(to);
        return ZelqResult.Success;

        // t runs from 0 in the slot to 1 at home, so leaving plays the same path backwards.
        void Apply(float t)
        {
            var scale = float.Lerp(fromScale, 1, t);
            foreach (var (index, part) in zoomParts.Index())
            {
                // The offset from the badge's centre shrinks with the scale, so several parts
                // would keep their arrangement on the way.
                part.AnchoredPosition = Vector2.Lerp(fromCenter, homeCenter, t) + (zoomHomes[index] - homeCenter) * scale;
                part.LocalScale = zoomScales[index] * scale;
            }
            // At t = .5 the area sits 60 below its home and is half transparent.
            sendArea.AnchoredPosition = sendAreaHome - new Vector2(0, (1 - t) * SendAreaRise);
            sendAreaGroup.Alpha = t;
        }
    }

    [Template(nameof(CollectionBadgeDetailPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionBadgeDetailPopup>((popup, root) =>
    {
        const float size = CollectionKit.MedalSize;
        var medal = popup.badgeRect = root.Rect("Badge", size, size).At(0, 170).Scaled(2.1f);
        // Only the medal zooms, and what is built on it moves along. Text and buttons belong to
        // the request area, which slides and fades.
        popup.zoomParts = [medal];
        medal.Halo(340, Pal.White with { A = .5f });
        popup.frame = medal.Blank("Frame", size, size);
        popup.frameGold = medal.Blank("Gold frame", size, size);
        popup.frameGold.Glint();
        popup.icon = medal.BadgeFace();
        popup.stars = medal.StarArches();
        popup.ribbon = medal.NameRibbon();
        popup.badgeNameText = medal.BadgeName();
        popup.duplicateCountText = medal.CountBadge(tone: Tone.Blue);
        popup.duplicateCountText.transform.Parent!.At(82, -42);

        var area = popup.sendArea = root.Rect("Request area");
        popup.sendAreaGroup = area.Add<CanvasGroup>();
        // Puts the area behind the medal, so the badge passes over it during the zoom.
        area.SetAsFirstSibling();
        area.Shade();
        area.RoundButton("close", size: 72).At(290, 470).Named("Close").Add<PopupCloseButton>();
        popup.infoText = area.Words("", 34, KeyColour.Navy, 580, lines: 3).At(0, -190);
        popup.actionButton = area.MainButton(RequestLabelKey, Tone.Blue).At(0, -340).OnClick(popup.OnClickAction);
        popup.actionButton.TweenWhenNotInteractable = true;
        // Taps on the disabled button go to the same handler, which is how the cooldown and
        // maintenance messages appear.
        popup.actionButton.onClickNotInteractable.Add(popup.OnClickAction);
        popup.cooldownText = area.Words("", 32, KeyColour.Navy, 300).At(20, -434);
        popup.cooldownClock = popup.cooldownText.Icon("round_plain", 38);
        popup.cooldownClockHand = popup.cooldownClock.Picture("white").Sized(4, 13).Pivot(.5f, .1f).At(0, 1).Tinted(Pal.Ink).Rect;
        popup.cooldownClockHand.Add<TimerRotator>().secondHandTransform = popup.cooldownClockHand;
    });
}
