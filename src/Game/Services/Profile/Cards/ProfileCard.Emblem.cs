namespace Orbolo;

// The emblem on the card, and the room that picture and emblem take in a row.
public partial class ProfileCard
{
    public enum EmblemAnchor
    {
        BottomRight = 0,
        FrameRight = 1,
    }

    public const float ListEmblemScale = 1.2f;
    public const float FrameRightGapX = 8;
    public const float NameGapX = 8;

    /// <summary>The ring within the picture of a frame of the new layout.</summary>
    public static readonly Vector2 FrameRingSize = new(169, 173);

    [Bound(Optional = true)] internal Image? emblem;

    /// <summary>A part of the frame's width.</summary>
    internal float emblemWidthRatio = .61f;

    internal Vector2 emblemSizeOverride = Vector2.Zero;

    /// <summary>How far the emblem's middle lies inside the frame's corner, as a part of its size.</summary>
    internal float emblemCornerInset = .3f;

    internal float emblemBottomRightScale = 1.5f;

    /// <summary>Where each aligned label ended before it was first aligned, from its anchor: the row may change its width later.</summary>
    [NotCopied] readonly Dictionary<RectTransform, float> nameRightEdges = [];

    [NotCopied] readonly List<RectTransform> aligned = [];
    EmblemAnchor emblemAnchor;

    public bool HasEmblem => emblem != null && emblem.gameObject.ActiveSelf;

    /// <summary>The card's width, or more when frame or emblem reach further to the right.</summary>
    public float LayoutWidth
    {
        get
        {
            var last = HasEmblemAtRight ? emblem!.Rect : currentFrame.Live()?.gameObject.ActiveSelf == true ? currentFrame!.Rect : RectTf;
            return Math.Max(RectTf.Size.X, BoxIn(transform, last).Max.X - RectTf.Rect.X);
        }
    }

    bool HasEmblemAtRight => HasEmblem && emblemAnchor == EmblemAnchor.FrameRight;
    RectTransform FrameOrCard => currentFrame != null ? currentFrame.Rect : RectTf;

    /// <summary>After <see cref="SetData"/>, which hides it.</summary>
    public ZelqResult SetEmblem(string? emblemId, EmblemAnchor anchor)
    {
        if (emblem == null)
            return ZelqResult.Success;
        var spriteName = CollectionEmblem.SpriteNameOf(emblemId);
        if (string.IsNullOrEmpty(spriteName) || SpriteCacheWrapper.Get(spriteName).Data is not { } sprite)
            return HideEmblem();

        emblem.Sprite = sprite;
        emblem.Enabled = true;
        emblem.gameObject.SetActive(true);
        if (emblem.gameObject.TryGet<CollectionEmblemView>(out var view))
        {
            view.SetId(emblemId);
            view.ShowStill();
        }
        PlaceEmblem(anchor, sprite);
        return ZelqResult.Success;
    }

    public ZelqResult HideEmblem()
    {
        emblem.Live()?.gameObject.SetActive(false);
        return ZelqResult.Success;
    }

    /// <summary>Where an emblem stands, in the card's own space.</summary>
    public Box EmblemPlacement(EmblemAnchor anchor, Sprite sprite)
    {
        var ring = BoxIn(transform, FrameOrCard);
        if (currentFrame != null && currentFrame == newView.frame && currentFrame.Sprite is { } whole)
            ring = Box.Around(ring.Centre, ring.Size * FrameRingSize / whole.LayoutSize);

        var factor = anchor == EmblemAnchor.FrameRight ? ListEmblemScale : emblemBottomRightScale * .6f;
        var width = (ring.Width > 0 ? ring.Width : RectTf.Size.X) * emblemWidthRatio * factor;
        var size = emblemSizeOverride is { X: > 0, Y: > 0 } ? emblemSizeOverride : new(width, width / AspectOf(sprite));
        Vector2 centre = anchor == EmblemAnchor.FrameRight
            ? new(ring.Max.X + FrameRightGapX + size.X / 2, ring.Centre.Y)
            : new(ring.Max.X - size.X * emblemCornerInset, ring.Y + size.Y * emblemCornerInset);
        return Box.Around(centre, size);
    }

    /// <summary>Hides a row's team icon, and shows the emblem in its place.</summary>
    public void ReplaceTeamIcon(Component? teamIcon)
    {
        if (teamIcon == null)
            return;
        teamIcon.gameObject.SetActive(false);
        if (!HasEmblem)
            return;

        var room = BoxIn(transform, teamIcon.gameObject.rect);
        var aspect = AspectOf(emblem!.Sprite!);
        var size = room.Size is { X: > .01f, Y: > .01f }
            ? new Vector2(aspect, 1) * Math.Min(room.Height, room.Width / aspect) * ListEmblemScale
            : EmblemPlacement(EmblemAnchor.FrameRight, emblem.Sprite!).Size;
        PutEmblem(EmblemAnchor.FrameRight, Box.Around(room.Centre + new Vector2(FrameRightGapX, 0), size));
    }

    /// <summary>Lets labels begin right of the picture and its emblem. Their right edges stay.</summary>
    public void AlignName(params ReadOnlySpan<Label?> labels)
    {
        aligned.Clear();
        foreach (var label in labels)
        {
            if (label == null)
                continue;
            if (!label.AutoSizes)
                label.FontSizeMax = label.FontSize;
            label.AutoSizes = true;
            label.FontSizeMin = Math.Min(label.FontSizeMin, label.FontSizeMax * .65f);

            var target = TargetOf(label);
            if (target.Parent == null || aligned.Contains(target))
                continue;
            aligned.Add(target);
            Align(target, target.Parent);
        }
    }

    /// <summary>The group that the label stands in moves as a whole.</summary>
    RectTransform TargetOf(Label label)
    {
        if (label.GetInParents<NameLayout>(includeInactive: true).Live() is { } row)
            return row.gameObject.rect;
        var parent = label.transform.Parent;
        return parent != null && parent.Get<ColumnLayout>() != null && !transform.IsInside(parent) ? parent.gameObject.rect : label.Rect;
    }

    void Align(RectTransform target, Transform parent)
    {
        var now = BoxIn(parent, target);
        var anchor = now.Max.X - target.OffsetMax.X;
        nameRightEdges.TryAdd(target, target.OffsetMax.X);
        var left = HasEmblemAtRight ? BoxIn(parent, emblem!.Rect).Max.X : PictureEnd(parent) + NameGapX;
        var scale = target.LocalScale.X;
        if (Math.Abs(scale) < .001f)
            return;

        var width = Math.Max(1, (anchor + nameRightEdges[target] - left) / scale);
        var shift = left - now.X + target.Pivot.X * scale * (width - target.Size.X);
        target.SetWidth(width);
        target.AnchoredPosition += new Vector2(shift, 0);
        target.Get<NameLayout>().Live()?.SetBaseWidth(width);
    }

    /// <summary>Wings and leaves reach beyond their frame.</summary>
    float PictureEnd(Transform parent)
    {
        var end = BoxIn(parent, FrameOrCard).Max.X;
        var decoration = frameDeco.Live()?.rect.GetInChildren<Image>();
        return decoration == null ? end : Math.Max(end, BoxIn(parent, decoration.Rect).Max.X);
    }

    void PlaceEmblem(EmblemAnchor anchor, Sprite sprite) => PutEmblem(anchor, EmblemPlacement(anchor, sprite));

    void PutEmblem(EmblemAnchor anchor, Box place)
    {
        emblemAnchor = anchor;
        var rect = emblem!.Rect;
        rect.AnchorMin = rect.AnchorMax = RectTf.Pivot;
        rect.Pivot = new(.5f);
        rect.SizeDelta = place.Size;
        rect.AnchoredPosition = place.Centre;
    }

    static float AspectOf(Sprite sprite) => sprite.PixelSize.X > 0 ? sprite.PixelSize.X / sprite.PixelSize.Y : 1;

    /// <summary>Goes by the nearest common parent, which also works while a popup is still scaled to nothing.</summary>
    static Box BoxIn(Transform space, RectTransform rect)
    {
        var common = space;
        while (rect != common && !rect.IsInside(common) && common.Parent != null)
            common = common.Parent;
        var min = Lift(new(rect.Rect.Min, 0), rect, common);
        var max = Lift(new(rect.Rect.Max, 0), rect, common);
        var origin = Lift(Vector3.Zero, space, common);
        var unit = Lift(Vector3.One, space, common) - origin;
        return unit.X == 0 || unit.Y == 0 ? default : new((min - origin) / unit, (max - min) / unit);

        static Vector2 Lift(Vector3 point, Transform from, Transform to)
        {
            for (var step = from; step != null && step != to; step = step.Parent)
                point = Affine.Of(step.LocalPosition, step.LocalAngles, step.LocalScale).Apply(point);
            return point.AsVector2();
        }
    }
}
