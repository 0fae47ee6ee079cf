/*
 * Draws one set as a tile and reports taps on it. Build makes the tile and ties RaiseClick to its
 * button; SetData fills it for a set and ends in OverrideProgress, which can also be called alone
 * to show another ratio for the same set. GetRewardContactRatio measures the laid-out gauge
 * against the reward, so that a caller can tell at which ratio the two meet. Until SetData has
 * run, setIndex is -1.
 */
namespace Orbolo;

/// <summary>A set as a postage stamp: its picture, its name, how far it is and what it pays.</summary>
public class CollectionSetItemView : Component
{
    internal const float Width = 200, Height = 192;

    const int Badges = CollectionUserData.BadgesPerSet;

    [Bound] internal Image icon = null!, gaugeFill = null!, picture = null!;
    [Bound] internal Label label = null!, progressText = null!;
    [Bound] internal GameObject completeCheck = null!, progressRoot = null!;
    [Bound] internal Button button = null!;
    [Bound] internal CollectionSetBadgeInitializer badge = null!;
    [Bound] internal RewardDrawer rewardDrawer = null!;
    [Bound(Optional = true)] internal RectTransform? gaugeMask;
    [Bound(Optional = true)] internal MaskedGauge? maskedGauge;

    /// <summary>
    /// shownCount is the count last written to progressText; -1 matches no real count, so the first
    /// draw writes the text.
    /// </summary>
    int setIndex = -1, shownCount = -1;

    public event Action<int>? OnClick;

    public int SetIndex => setIndex;
    public RewardDrawer RewardDrawer => rewardDrawer;
    public GameObject ProgressRoot => progressRoot;

    public void SetData(int setIndex, int progress, bool showNewBadge)
    {
        this.setIndex = setIndex;
        badge.SetSetIndex(setIndex);
        SetNewBadgeVisible(showNewBadge);
        CollectionBadgeArt.ApplySprite(icon, CollectionBadgeArt.SetIconSpriteName(setIndex));
        CollectionBadgeArt.ApplySprite(picture, "img_stamp_" + CollectionBadgeArt.SetColorName(setIndex));
        label.Write(CollectionBadgeArt.SetDisplayNameKey(setIndex));
        if (CollectionBadgeArt.SetLabelMaterial(setIndex) is { } material)
            label.Material = material;
        rewardDrawer.DrawSetReward(setIndex);
        OverrideProgress((float)progress / Badges, progress >= Badges);
    }

    public void OverrideProgress(float ratio, bool complete)
    {
        DrawGauge(ratio);
        // The .001 makes up for float rounding: with nine badges, 5/9 times 9 may land just under
        // 5, and the cast would cut it to 4. In between, the lower count shows: .5 gives 4.
        var count = (int)(Math.Clamp(ratio, 0, 1) * Badges + .001f);
        if (count != shownCount)
            progressText.Text = $"{shownCount = count}/{Badges}";
        // In Build the reward lies under progressRoot, so a complete set hides it together with
        // the gauge, and the check takes their place.
        progressRoot.SetActive(!complete);
        completeCheck.SetActive(complete);
    }

    public void DrawGauge(float ratio)
    {
        if (maskedGauge != null)
            maskedGauge.SetRatio(ratio);
        else
            CollectionGauge.Fill(gaugeFill, ratio);
    }

    public void SetNewBadgeVisible(bool show)
    {
        var group = badge.gameObject.GetOrAdd<CanvasGroup>();
        // Hidden by alpha, so the badge object stays active; it takes no input, so taps reach the
        // stamp's button.
        group.Alpha = show ? 1 : 0;
        group.BlocksInput = false;
    }

    /// <summary>The part of the gauge at which the filling touches the reward.</summary>
    public float GetRewardContactRatio()
    {
        var gauge = gaugeMask.Live() ?? gaugeFill.Rect;
        if (rewardDrawer.ItemImage.Live() is not { IsActiveAndEnabled: true } reward || gauge.Parent is not RectTransform track
            || gauge.Pivot.X != 0)
            return 1;
        // The gauge is taken to end as far from the track's right edge as it starts from the left.
        // With a track from -76 to 76 and a margin of 4, start is -72 and width 144; a reward
        // whose left edge is at 36 gives (36 + 72) / 144 = .75.
        var margin = gauge.AnchoredPosition.X;
        var start = track.Rect.X + margin;
        var width = track.Size.X - 2 * margin;
        Span<Vector3> corners = stackalloc Vector3[4];
        reward.Rect.GetWorldCorners(corners);
        var box = CollectionKit.BoxAround(corners, track);
        var isOnTheWay = width > 0 && start < box.Max.X && box.Y <= track.Rect.Max.Y && box.Max.Y >= track.Rect.Y;
        return isOnTheWay ? Math.Clamp((box.X - start) / width, 0, 1) : 1;
    }

    void RaiseClick() => OnClick?.Invoke(setIndex);

    [Template(nameof(CollectionSetItemView))]
    static GameObject Build()
    {
        var tile = CollectionKit.Root<CollectionSetItemView>(Width, Height);
        var stamp = tile.Picture("img_stamp").Named("Stamp");
        tile.button = stamp.AsButton().OnClick(tile.RaiseClick);
        tile.picture = stamp.Blank("Picture", 174, 128).At(0, 19);
        tile.icon = stamp.Blank("Icon", 88, 88).At(0, 34);
        tile.label = stamp.Label("", new(25, Pal.White, Outline: Tone.Blue), 166).At(0, -27);

        var progress = stamp.Rect("Progress").At(0, -68);
        tile.progressRoot = progress.gameObject;
        tile.gaugeFill = progress.Rect("Gauge").At(-10, 0).GaugeFilling(152, 30);
        tile.progressText = progress.Label("", new(20, Pal.White, Outline: Tone.Green), 80).At(-16, 1);
        tile.rewardDrawer = progress.Rect("Reward").At(66, 3).Scaled(.56f).RewardCell();
        tile.completeCheck = stamp.Icon("seal_chosen", 46).At(0, -68).Off().gameObject;
        tile.badge = stamp.RedDotFor<CollectionSetBadgeInitializer>().Get<CollectionSetBadgeInitializer>()!;
        return tile.gameObject;
    }
}
