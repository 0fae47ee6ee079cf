/*
 * Shows three gift boxes in a row and, under them, a bubble with the rewards of the coming one.
 * OnWillEnter checks the stage number, dresses the title, marks the boxes, fills the bubble and
 * lets it pop up after a second. Build and OnWillEnter share BoxPitch, which keeps the bubble's
 * tail under the right box.
 */
namespace Orbolo;

/// <summary>After a gift: what the next one holds. Its parameter is that stage's number, 2 or 3.</summary>
public class SeasonalDashNextRewardPopup : BasePopupHandler
{
    const string keyInRewardBubble = "Rewards for the next {0}";
    const float BoxPitch = 180;

    [Bound] internal Image ribbon = null!;
    [Bound] internal TimerHolder eventTimer = null!;
    [Bound] internal Label desc = null!, rewardBubbleText = null!;
    [Bound] internal GameObject[] shines = null!, completes = null!;
    [Bound] internal RectTransform tailRect = null!, rewardRect = null!;
    [Bound] internal RewardDrawerHolder rewardDrawerHolder = null!;

    public override bool HandleClickOutside => false;

    public override ZelqResult OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        // Stage 1 has no gift before it, so it is turned away like any other value, and the popup
        // closes.
        if (param is not (int next and (2 or 3)) || SeasonHelper.CurrentSeasonalDashData is not { } data)
            return Scene.CloseByNamePopup(nameof(SeasonalDashNextRewardPopup));

        data.DressTitle(ribbon);
        desc.Write(data.SeasonalNextRewardPopupDesc);
        rewardBubbleText.Write(keyInRewardBubble, LocalizationHelper.GetString(data.titleName));
        eventTimer.SetTimer(TimerKeys.SeasonalDash);
        // With next at 2, box 1 gets the check, box 2 the shine and box 3 neither.
        for (var box = 1; box <= shines.Length; box++)
        {
            shines[box - 1].SetActive(box == next);
            completes[box - 1].SetActive(box < next);
        }
        // Stage numbers count from 1 and the table from 0.
        rewardDrawerHolder.DrawDrawers(EventRewardChestPreview.ResolveRewards(SeasonalDash.RewardTable[next - 1]), useNewDrawer: true);
        // Box 2 is the middle at 0, so stage 2 puts the tail at 0 and stage 3 at 180. The height
        // stays as built.
        tailRect.AnchoredPosition = tailRect.AnchoredPosition with { X = (next - 2) * BoxPitch };
        // Shrunk to nothing before the wait, or the bubble would be visible for a second and then
        // jump.
        rewardRect.LocalScale = Vector3.Zero;
        Tween.Sequence().LinkTo(this)
            .Wait(1)
            .Call(static () => SoundWrapper.Play("common_button"))
            .Append(Tween.Scale(rewardRect, 1, .3f).Ease(Ease.OutBack));
        return ZelqResult.Success;
    }

    [Template(nameof(SeasonalDashNextRewardPopup))]
    static GameObject Build() => PopupFrame.Build<SeasonalDashNextRewardPopup>("Seasonal Dash", new(660, 780), (popup, body) =>
    {
        popup.ribbon = body.FrameTitle().Whitened();
        popup.eventTimer = body.Countdown().At(0, 304);
        popup.desc = body.Label("", TextLook.Body with { Size = 28 }).At(0, 246);
        // Centres are -180, 0 and 180. ToList matters: the places are walked several times below,
        // and a lazy query would create new boxes on each walk.
        var places = Enumerable.Range(1, 3).Select(box => body.Rect($"Box {box}").At((box - 2) * BoxPitch, 120)).ToList();
        popup.shines = [.. places.Select(static place => place.Rays(260, KeyColour.Honey.Base).gameObject)];
        // Passes 1 to 3, so no box falls under the 0 that means no number in SeasonGift.
        foreach (var (i, place) in places.Index())
            place.SeasonGift(150, i + 1);
        popup.completes = [.. places.Select(static place => place.CheckSeal(44, -48))];

        var bubble = popup.rewardRect = body.Card(560, 200).At(0, -90).Rect;
        popup.tailRect = bubble.Mark("up", Tone.Plain, 40).At(0, 116);
        popup.rewardBubbleText = bubble.Label("", TextLook.Body, 500).At(0, 64);
        popup.rewardDrawerHolder = bubble.RewardRow(1.1f).At(0, -18);
        body.MainButton("Continue").At(0, -290).OnClick(popup.OnClickClose);
    }, hasClose: false);
}
