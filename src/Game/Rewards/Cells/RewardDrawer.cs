namespace Orbolo;

/// <summary>
/// The cell that shows one reward on any screen: its picture and its count, a ribbon for a time, a profile item or an
/// emblem. Templates make one with <c>parent.RewardCell()</c>; code takes one from the pool <see cref="PoolName"/>.
/// </summary>
public partial class RewardDrawer : Component
{
    public const string PoolName = "NewRewardDrawer";
    public const float DefaultProfileScale = .4f;
    const float DefaultNameDecoMaxWidth = 100;

    /// <summary>Holds the pooled views of profile items.</summary>
    [Bound(Optional = true)] internal Transform? centerTr;
    [Bound] internal Label countText = null!;
    [Bound(Optional = true)] internal GameObject? gainParticle;

    /// <summary>May hold "pivot", "flare" and "glow".</summary>
    [Bound(Optional = true)] internal GameObject? glowSprite;

    /// <summary>The ribbon, its text and its infinity sign.</summary>
    [Bound(Optional = true)] internal GameObject? infRoot;
    [Bound(Optional = true)] internal Label? infCount;
    [Bound(Optional = true)] internal GameObject? infIconRoot;

    [Bound(Optional = true)] internal Image? itemImage;

    /// <summary>The picture of a cell that stands in the world.</summary>
    [Bound(Optional = true)] internal SpriteView? itemSpriteRenderer;
    internal float nameDecoScale = .4f;

    /// <summary>0 for any width.</summary>
    internal float nameDecoMaxWidth = DefaultNameDecoMaxWidth;

    bool isProfileFrame, isProfileAvatar;

    public string? ItemId { get; set; }
    public int Count { get; set; }

    public bool HasGlow => glowSprite != null;
    public Transform? IconTransform => itemImage != null ? itemImage.transform : itemSpriteRenderer.Live()?.transform;
    public Transform? CenterTransform => centerTr;
    public Image? ItemImage => itemImage;
    public Label CountText => countText;
    public Sprite? VisualSprite => itemImage != null ? itemImage.Sprite : itemSpriteRenderer.Live()?.Sprite;
    public Vector3 VisualPosition => (IconTransform.Live() ?? transform).Position;

    protected override void OnDisable()
    {
        if (gameObject.ActiveSelf)
            return;
        ReleaseProfileViews();
        RestoreCountTextScale();
    }

    protected override void OnDestroy() => ShowSprite(null);

    /// <summary>Draws what the player would get for this reward now: with the large pictures, and a time on the ribbon.</summary>
    public ZelqResult DrawNewReward(
        RewardInfo? rewardInfo, bool glow = false, bool hideText = false, bool isFlyingCoin = false,
        float profileScale = DefaultProfileScale, bool shortNameDeco = false)
    {
        EventRewardChestPreview.Clear(itemImage);
        RestoreIconScale();
        RestoreRewardPopupGlow();
        RestoreCountTextScale();
        if (DebugWrapper.CheckAssert(infRoot != null && infCount != null, static () => "Inf UI objects are null"))
            return ZelqResult.Failure;

        ReleaseProfileViews();
        EnablePackInfo(false);
        if (CollectionRewardGate.ResolveOne(rewardInfo) is not { Count: > 0 } reward)
            return DrawNothing();

        ItemId = reward.ItemId;
        Count = reward.Count;
        ResetEmblemArt();
        SetActiveGainParticle(false);
        SetActiveIcon(true);
        IconTransform.Live()?.LocalPosition = Vector3.Zero;
        SetActiveGlow(glow);
        isProfileFrame = reward.IsProfileFrame;
        isProfileAvatar = reward.IsProfileAvatar;

        if (isProfileFrame || isProfileAvatar)
            DrawProfileReward(reward, profileScale);
        else if (reward.IsProfileNameDeco)
            DrawNameDecoReward(reward, nameDecoScale, shortNameDeco);
        else
        {
            var spriteName = isFlyingCoin ? GetFlyingRewardSpriteName(ItemId) : GetLargeRewardSpriteName(ItemId, Count);
            DrawIcon(ItemId, spriteName, isFlyingCoin ? 1 : NativeSizeRatio(ItemId, Count, large: true));
            DrawEmblemArt();
            SetRewardCountText(reward, hideText);
            RefreshPackTooltip();
        }
        return ZelqResult.Success;
    }

    /// <summary>The older look: small pictures, a plain count and never a glow.</summary>
    /// <param name="iconScale">Not above 0 for the template's own.</param>
    [FailureValue(Neutral.Zero)]
    public ZelqResult DrawReward(RewardInfo? rewardInfo, bool setNativeSize = true, bool glow = false, float iconScale = -1)
    {
        if (DebugWrapper.CheckAssert(rewardInfo is { Count: > 0 }, static () => "RewardDrawer.DrawReward::rewardInfo is null"))
            return new(ZelqResultType.Fail, "Have To Monitor");

        ReleaseProfileViews();
        RestoreCountTextScale();
        EnablePackInfo(false);
        if (CollectionRewardGate.ResolveOne(rewardInfo) is not { } reward)
            return DrawNothing();

        SetActiveGlow(false);
        ResetEmblemArt();
        DrawIcon(
            reward.ItemId, GetRewardSpriteName(reward.ItemId),
            setNativeSize ? NativeSizeRatio(reward.ItemId, reward.Count, large: false) : null);
        ItemId = reward.ItemId;
        Count = reward.Count;
        DrawEmblemArt();
        RefreshPackTooltip();
        SetLegacyRewardCountText();

        RestoreIconScale();
        if (iconScale > 0)
            IconTransform.Live()?.LocalScale = new(iconScale);
        return ZelqResult.Success;
    }

    /// <summary>Shows a chest that stands for several rewards and tells them when it is tapped. False for fewer than two.</summary>
    public bool DrawEventChest(IReadOnlyList<RewardInfo>? rewards, EventRewardChestKind kind, int rank = 0)
    {
        if (!EventRewardChestPreview.TryShow(itemImage, rewards, kind, rank))
            return false;

        ReleaseProfileViews();
        ItemId = null;
        isProfileFrame = false;
        isProfileAvatar = false;
        ResetEmblemArt();
        EnablePackInfo(false);
        SetActiveGainParticle(false);
        SetActiveGlow(false);
        ShowCount("", isVisible: false);
        infRoot.Live()?.SetActive(false);

        var image = itemImage!;
        image.Enabled = true;
        image.IsRaycastTarget = true;
        image.transform.LocalPosition = Vector3.Zero;
        CacheIconScale();
        image.transform.LocalScale = new(EventChestIconScale);
        image.SetNativeSize();
        image.Rect.SizeDelta *= EventChestHeight / image.Rect.SizeDelta.Y;
        return true;
    }

    /// <summary>A heap of coins becomes the single coin that flies.</summary>
    public void ApplyFlyingSprite() => DrawIcon(ItemId, GetFlyingRewardSpriteName(ItemId), sizeRatio: 1);

    /// <summary>Always puts the glow out; without the picture there is no count either.</summary>
    public ZelqResult SetActiveIcon(bool isActive)
    {
        itemImage.Live()?.gameObject.SetActive(isActive);
        SetActiveGlow(false);
        if (!isActive)
            HideCounts();
        return ZelqResult.Success;
    }

    ZelqResult DrawNothing()
    {
        ItemId = null;
        Count = 0;
        EnablePackInfo(false);
        SetActiveIcon(false);
        return ZelqResult.Success;
    }

    /// <summary>Without such a picture the one before stays.</summary>
    /// <param name="sizeRatio">Of the picture's own size; null keeps the size.</param>
    void DrawIcon(string? itemId, string? spriteName, float? sizeRatio)
    {
        if (GetItemSprite(itemId, spriteName).Data is not { } sprite)
            return;
        ShowSprite(sprite);
        if (itemImage == null)
            return;
        itemImage.gameObject.SetActive(true);
        if (sizeRatio is not { } ratio)
            return;
        itemImage.SetNativeSize();
        itemImage.Rect.SizeDelta *= ratio;
    }

    void ShowSprite(Sprite? sprite)
    {
        itemImage.Live()?.Sprite = sprite;
        itemSpriteRenderer.Live()?.Sprite = sprite;
    }
}
