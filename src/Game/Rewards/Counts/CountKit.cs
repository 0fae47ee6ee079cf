namespace Orbolo;

/// <summary>Counts of items, for templates.</summary>
public static class CountKit
{
    /// <summary>An item with its count below it. An <see cref="ItemCountsHolder"/> above it fills it.</summary>
    public static ItemCountHandler ItemCount(this Component parent, ItemCountHandler.Type type, float size = 72)
    {
        var count = parent.Rect(type.ToString(), size, size * 1.25f).Add<ItemCountHandler>();
        var picture = RewardDrawer.GetLargeRewardSpriteName(ItemCountHandler.ItemIdOf(type)) ?? "face_frame";
        count.type = type;
        count.iconTransform = count.Icon(picture, size).At(0, size * .14f).transform;
        count.countText = type is ItemCountHandler.Type.Inf_Magicbomb or ItemCountHandler.Type.Inf_Waterballoon
            or ItemCountHandler.Type.Inf_Tripleswap
                ? count.TimeOnRibbon(size)
                : count.Label("", new(Math.Max(size * .4f, 20), Pal.White), size * 1.3f).InkOutlined().At(0, -size * .42f);
        return count;
    }

    /// <summary>How long an endless booster lasts, on the ribbon that reward cells have too.</summary>
    static Label TimeOnRibbon(this ItemCountHandler count, float size)
    {
        var ribbon = count.Picture("reward_ribbon").At(0, -size * .4f).Named("Ribbon");
        ribbon.Rect.SizeDelta = new(size * 1.46f, size * .46f);
        var time = ribbon.Label("", new(size * .34f, Pal.White, Outline: Tone.Red), size * 1.3f);
        time.FontSizeMin = size * .2f;
        ribbon.With<TimeRibbon>(growing => (growing.time, growing.least) = (time, size * 1.3f));
        count.infImage = ribbon.gameObject;
        return time;
    }

    /// <summary>A count onto which a tag "x2" can jump.</summary>
    public static DoubleTagText MultipliedCount(this Component parent, float size)
    {
        var count = parent.Rect("Count", 0, 0).Add<DoubleTagText>();
        count.targetText = count.Label("", new(size, Pal.White), size * 3).InkOutlined();
        count.tagImage = count.Icon("obj_tag_blue", size * 1.5f).At(size * 1.5f, size).Off();
        count.tagImage.Label("x2", new(size * .62f, Pal.White, Outline: Tone.Blue), size * 1.4f);
        count.arrivalEffect = count.Rect("Arrival").Off().Add<Particles>().Sparks(size * 1.6f, 10);
        return count;
    }

    /// <summary>Lets this picture jump into a banner's circle. The effect stands beside the circle, in its parent.</summary>
    public static ItemCollectEffectHandler CollectEffect(this Component circle, string picture)
    {
        var effect = circle.transform.Parent!.Rect("Collect effect", 0, 0).Add<ItemCollectEffectHandler>();
        effect.bannerCircleRoot = circle.transform;
        effect.item = effect.Icon(picture, 56).Off().transform;
        effect.doubleTagText = effect.item.MultipliedCount(26).At(0, -34);
        effect.shineAfterArrive = circle.Rect("Shine").Off().Add<Particles>().Sparks(70, 14);
        return effect;
    }
}

/// <summary>The ribbon below a time.</summary>
sealed class TimeRibbon : Component
{
    [Bound] internal Label time = null!;

    /// <summary>The width of the shortest time.</summary>
    internal float least;

    /// <summary>A long time makes it wider, before its letters shrink.</summary>
    internal void GrowWithin(float room)
    {
        var ribbon = (RectTransform)transform;
        var ends = ribbon.SizeDelta.X - time.Rect.SizeDelta.X;
        var width = Math.Clamp(time.PreferredWidth, least, Math.Max(least, room - ends));
        time.Rect.SizeDelta = time.Rect.SizeDelta with { X = width };
        ribbon.SizeDelta = ribbon.SizeDelta with { X = width + ends };
    }
}
