namespace Orbolo.Engine;

/// <summary>
/// Puts graphics into a batch one after the other and opens and closes
/// what cuts them: boxes, masks, and the layers that these need.
/// </summary>
ref struct DrawFiller(Batch batch)
{
    static readonly Material erase = new("Erase", Shader.Get("sprite")) { Blend = Blend.Erase };

    ClipBox? clip;
    Mask? mask;
    Masking masking;
    string maskGroup = "";
    bool isOverlay;

    internal void Add(Graphic graphic)
    {
        ref var place = ref graphic.Place;
        if (place.IsHidden)
            return;
        var overlay = place.Outer is { IsOverlay: true };
        var (wanted, group) = graphic is SpriteView { Masking: not Masking.None } sprite
            ? (sprite.Masking, sprite.MaskGroup)
            : (Masking.None, "");
        if (!ReferenceEquals(place.Mask, mask) || !ReferenceEquals(place.Clip, clip) || overlay != isOverlay || wanted != masking
            || group != maskGroup)
            Change(place.Mask, place.Clip, overlay, wanted, group);
        if (clip is not null && !IsNear(graphic, batch.Clip))
            return;
        Draw(graphic);
    }

    /// <summary>Whether a graphic stands in the world, uncut like the one before it.</summary>
    internal static bool IsPlainAfter(Graphic graphic, Graphic before) => IsUncut(graphic) && IsUncut(before) && !graphic.IsChanged;

    static bool IsUncut(Graphic graphic) =>
        graphic.Place is { Mask: null, Clip: null, IsHidden: false, Outer: null or { IsOverlay: false } }
            && graphic is not SpriteView { Masking: not Masking.None };

    internal void End() => Change(null, null, false, Masking.None, "");

    readonly void Draw(Graphic graphic)
    {
        try
        {
            graphic.DrawChanged(batch);
        }
        catch (Exception exception)
        {
            GiveUp(graphic, exception);
        }
    }

    /// <summary>What failed once would fail in each frame to come.</summary>
    internal static void GiveUp(Graphic graphic, Exception exception)
    {
        EngineLog.Exception(exception, graphic);
        graphic.Enabled = false;
    }

    void Change(Mask? toMask, ClipBox? toClip, bool toOverlay, Masking toMasking, string toGroup)
    {
        if (masking != Masking.None && (masking != toMasking || toOverlay != isOverlay || maskGroup != toGroup))
            CloseSpriteMasks();
        while (mask is not null && !IsInside(toMask, mask))
            CloseMask();
        if (toOverlay != isOverlay)
            batch.IsOverlay = isOverlay = toOverlay;
        OpenMasks(toMask);
        if (!ReferenceEquals(clip, toClip))
        {
            clip = toClip;
            batch.Clip = toClip?.WorldBox;
        }
        if (toMasking != masking)
        {
            masking = toMasking;
            maskGroup = toGroup;
            if (masking != Masking.None)
                batch.BeginLayer();
        }
    }

    static bool IsInside(Mask? inner, Mask outer)
    {
        for (; inner is not null; inner = inner.OuterMask)
            if (ReferenceEquals(inner, outer))
                return true;
        return false;
    }

    void OpenMasks(Mask? wanted)
    {
        if (wanted is null || ReferenceEquals(wanted, mask))
            return;
        OpenMasks(wanted.OuterMask);
        mask = wanted;
        clip = wanted;
        batch.Clip = wanted.WorldBox;
        batch.BeginLayer();
    }

    void CloseMask()
    {
        batch.Clip = mask!.WorldBox;
        batch.BeginLayer();
        Draw(mask.Shape!);
        batch.EndLayer(mask.IsInverted ? Blend.Erase : Blend.Keep);
        batch.EndLayer(Blend.Normal);
        mask = mask.OuterMask;
        // The next one sets its own.
        clip = null;
        batch.Clip = null;
    }

    /// <summary>Inside: all masks together are one layer that cuts the sprites'. Outside: each one takes its part away.</summary>
    void CloseSpriteMasks()
    {
        var inside = masking == Masking.VisibleInside;
        if (inside)
            batch.BeginLayer();
        for (var i = 0; i < SpriteMask.Active.Count; i++)
            if (SpriteMask.Active[i].Group == maskGroup)
                SpriteMask.Active[i].Draw(batch, inside ? Material.Default : erase);
        if (inside)
            batch.EndLayer(Blend.Keep);
        batch.EndLayer(Blend.Normal);
        masking = Masking.None;
        maskGroup = "";
    }

    /// <summary>
    /// Whether a graphic may reach into the box. Letters and shadows can hang over, so its rectangle counts three times as large.
    /// </summary>
    static bool IsNear(Graphic graphic, Box? box)
    {
        if (box is not { } cut)
            return true;
        if (cut.Width <= 0 || cut.Height <= 0)
            return false; // on a tab beside the one that is shown
        if (graphic.ReachesOut)
            return true;
        var own = ClipBox.BoxOf(graphic.transform);
        return new Box(own.Min - own.Size, own.Size * 3).Overlaps(cut);
    }
}
