/*
 * Animates the entry of the offer: the orb with its bonus, the boosters of the tier, and the areas
 * below the window. PlayMovesAsync raises isAddMoveAnim while the number on the orb may still
 * change. PlaySubAreaEnter can wait for that flag to fall, so the orb's animation has to be
 * started first if the areas are to follow it. Most tweens are tied to the popup or awaited with
 * its Alive token.
 */
namespace Orbolo;

// How the offer comes in.
partial class ContinuePopupHandler
{
    /// <summary>
    /// Drop and bounce share one unit: DropBounce gets 16 / 190, so the video offer springs back by
    /// 16 and then by about 5.3.
    /// </summary>
    const float OrbScale = .7f, ItemScale = .6f, subAreaEnterDelay = .5f, VideoOfferDrop = 190, VideoOfferBounce = 16;

    /// <summary>The orb with the number of moves.</summary>
    [Bound] internal Transform moveAnimTr = null!;

    [Bound] internal Label moveCountText = null!, additionalMovesText = null!;
    [Bound] internal GameObject continueGroup = null!, orbArch = null!;
    [Bound] internal Transform continuePlus = null!;

    /// <summary>The boosters of the second and of the third tier.</summary>
    [Bound] internal Transform[] continueItems = null!;

    [Bound] internal GameObject additionalMoves = null!, additionalMovesEffect = null!;
    [Bound] internal HighLightUIHandler highLightUIHandler = null!;

    /// <summary>The number of moves isn't final yet, and close does nothing.</summary>
    bool isAddMoveAnim;

    /// <summary>
    /// The orb stands in the centre on the first tier, and moves left on later ones to make room
    /// for the plus and the boosters.
    /// </summary>
    Vector3 OrbPlace => new(index > 0 ? -120 : 0, 0, 0);

    /// <summary>A drop that arrives after 60 % of its time and then bounces twice, first by this part of its way.</summary>
    internal static Func<float, float> DropBounce(float bounce) => t => t switch
    {
        < .6f => t * t / .36f,
        < .85f => 1 + bounce * MathF.Sin((t - .6f) * -4 * MathF.PI),
        _ => 1 + bounce / 3 * MathF.Sin((t - .85f) / -.15f * MathF.PI),
    };

    /// <summary>
    /// Starts with the base number. A bonus takes precedence over popsIn; with neither, the orb is
    /// just put in place and the flag falls without any wait.
    /// </summary>
    [SkipExecTimeCheck]
    async Task PlayMovesAsync(bool popsIn)
    {
        isAddMoveAnim = true;
        // Orb and sparks get the same place, so the sparks go off where the orb stands.
        moveAnimTr.Scaled(OrbScale).Parent!.LocalPosition = additionalMovesEffect.transform.LocalPosition = OrbPlace;
        moveCountText.Text = $"+{BaseMoves}";
        if (addMoveCount > 0 || popsIn)
            using (new ScreenMultiLock(enableCurtain: false))
                await Quietly.Run(addMoveCount > 0 ? AddMovesAnim : AddMovesAnimSingle);
        isAddMoveAnim = false;
    }

    [NonTryCatchable]
    async Task AddMovesAnimSingle()
    {
        // Overrides the scale set by PlayMovesAsync, so that the orb grows from nothing.
        moveAnimTr.Scaled(0);
        additionalMovesEffect.SetActive(true);
        await Wait.Seconds(.1f, Alive);
        await Tween.Scale(moveAnimTr, OrbScale, .1f).Await(Alive);
    }

    /// <summary>The bonus appears above a curtain, swings back and flies into the orb.</summary>
    [NonTryCatchable]
    async Task AddMovesAnim()
    {
        var bonus = additionalMoves.transform.Scaled(0);
        additionalMovesText.Text = $"+{addMoveCount}";
        await Wait.Seconds(.5f, Alive);

        additionalMoves.SetActive(true);
        ShowHighLightUI();
        SoundWrapper.Play("move_badge");
        HapticHelper.TryPlayHaptic(HapticType.Light);
        // The first move takes the bonus from (150, 110) to (180, 132), away from the orb, before
        // it flies in. The number changes after .3 + .4 + .5 + .01 + .3 = 1.51 seconds, when the
        // bonus arrives.
        await Tween.Sequence().LinkTo(this)
            .Append(Tween.Scale(bonus, 1, .3f))
            .Wait(.4f)
            .Append(Tween.MoveLocal(bonus, bonus.LocalPosition * 1.2f, .5f))
            .Wait(.01f)
            .Append(Tween.MoveLocal(bonus, OrbPlace, .3f).Ease(Ease.InCubic))
            .Join(Tween.Scale(bonus, 1.2f, .3f).Ease(Ease.InCubic))
            .Call(() =>
            {
                moveCountText.Text = $"+{Moves}";
                SoundWrapper.Play("icon_add");
                additionalMoves.SetActive(false);
                additionalMovesEffect.SetActive(true);
            })
            .Append(Tween.Scale(additionalMovesEffect, 2, .1f))
            .Join(Tween.PunchScale(moveAnimTr, .1f, .3f))
            .Await(Alive);
    }

    /// <summary>
    /// The curtain may close after the popup has gone, hence the Live check in the callback.
    /// </summary>
    void ShowHighLightUI() => highLightUIHandler.Shown(true)
        .HighlightObjects([continueGroup], 1.8f, Canvas!.Order, [additionalMoves], () => highLightUIHandler.Live()?.Shown(false))
        .Forget();

    /// <summary>The boosters of the tier on offer.</summary>
    void SetIconWithDelay()
    {
        // The first tier has the arch and no boosters. Later ones use index - 1: tier 1 shows the
        // bomb, tier 2 bomb and beam, and a higher index would run past the array.
        orbArch.SetActive(index == 0);
        if (index == 0)
            return;
        var plus = continuePlus.Shown(true);
        var item = continueItems[index - 1].Shown(true);
        // With a bonus, or from the third retry count on, the boosters simply stand there, without
        // sparks or growth.
        if (addMoveCount > 0 || popupParam.tryCount > 2)
            return;
        Tween.Call(.2f, () => additionalMovesEffect.transform.Shown(true).LocalPosition = item.LocalPosition).LinkTo(this);
        Tween.Scale(plus.Scaled(0), 1, .2f).Delay(.2f);
        Tween.Scale(item.Scaled(0), ItemScale, .2f).Delay(.2f);
    }

    /// <summary>
    /// With afterAddMoves the areas stay invisible until the orb is done, and then slide in with no
    /// further delay; otherwise they start after half a second.
    /// </summary>
    Task<ZelqResult> PlaySubAreaEnter(bool afterAddMoves) => Quietly.Run(async () =>
    {
        if (afterAddMoves)
        {
            SetSubAreasVisible(false);
            await Wait.Until(() => !isAddMoveAnim, Alive);
            SetSubAreasVisible(true);
        }
        StartSubAreaEnter(afterAddMoves ? 0 : subAreaEnterDelay);
    });

    /// <summary>
    /// Areas that aren't active are skipped, so what is on offer has to be decided before this
    /// runs.
    /// </summary>
    void StartSubAreaEnter(float delay)
    {
        // The video offer lies behind the window, and drops out from there.
        if (watchAndPlay.ActiveSelf)
            _ = SlideFrom(watchAndPlay.rect, VideoOfferDrop, .6f).Delay(delay).Ease(DropBounce(VideoOfferBounce / VideoOfferDrop));
        if (continueBannerHandler != null && continueBannerHandler.gameObject.ActiveSelf)
            _ = SlideFrom(continueBannerHandler.gameObject.rect, -2000, .52f).Delay(delay).Ease(Ease.OutCubic);
    }

    Tween SlideFrom(RectTransform area, float offsetY, float seconds)
    {
        // The end of the slide is read before the shift, so the area must be at its resting place
        // when this is called.
        var place = area.AnchoredPosition;
        area.AnchoredPosition += new Vector2(0, offsetY);
        return Tween.MoveAnchored(area, place, seconds).Id(this);
    }

    /// <summary>
    /// Works through transparency and input instead of SetActive, because StartSubAreaEnter reads
    /// ActiveSelf to see which areas are on offer.
    /// </summary>
    void SetSubAreasVisible(bool visible)
    {
        Show(watchAndPlay);
        if (continueBannerHandler != null)
            Show(continueBannerHandler.gameObject);

        void Show(GameObject area)
        {
            // The group is added on first use and found again on the second call.
            var group = area.GetOrAdd<CanvasGroup>();
            group.Alpha = visible ? 1 : 0;
            group.BlocksInput = visible;
        }
    }
}
