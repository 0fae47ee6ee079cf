/*
 * Lets a reward pop up, rise and fade, with a glow moving along behind it. DoFloatAndFadeOut is
 * the entry: it hands badge packs to OpenPack, and otherwise gets a glow from AttachRewardGlow and
 * runs the same motion on icon and glow. The node itself is left transparent at the end, neither
 * hidden nor destroyed.
 */
namespace Orbolo;

// Rewards that pop up, float and fade.
public static partial class Extensions
{
    const float PopHeight = 60;

    /// <summary>The height of an icon for which the glow has its own size.</summary>
    const float GlowIconHeight = 69;

    /// <summary>Grows from nothing while it moves by an offset.</summary>
    [NonTryCatchable]
    public static Tween DoRewardPop(this Transform node, Vector3 offset, float duration = .4f)
    {
        // The size must be read before it is set to zero, since it is what the pop grows back to.
        var endScale = node.LocalScale;
        node.LocalScale = Vector3.Zero;
        return Tween.Sequence()
            .Append(Tween.Scale(node, endScale, duration).Ease(Ease.OutBack))
            .Join(Tween.MoveLocal(node, node.LocalPosition + offset, duration).Ease(Ease.OutBack));
    }

    /// <param name="openPack">A badge pack isn't floated but opened.</param>
    /// <param name="popDuration">Without one there is neither a pop nor a glow.</param>
    public static Tween DoFloatAndFadeOut(this Transform node, float duration = 2.5f,
        float floatHeight = 50, bool openPack = true, float popDuration = .4f, Vector3 popOffset = default)
    {
        var cell = node.GetComponentInParentRecursive<RewardDrawer>(includeMe: true);
        if (openPack && cell != null && CollectionPackItem.IsPack(cell.ItemId))
            return OpenPack(node, cell, popDuration > 0, popOffset);

        // The glow has to come before Float(node): that calls DoRewardPop, which sets the icon's
        // scale to zero at once, and the glow takes its size from that scale.
        var glow = popDuration > 0 ? node.AttachRewardGlow() : null;
        var floating = Float(node);
        // Tied to the kill, so the borrowed glow also goes when the motion is cut short.
        if (glow != null)
            floating.Insert(0, Float(glow)).OnKill(() => EngineObject.Destroy(glow.gameObject));
        return floating;

        Tween Float(Transform node)
        {
            var group = node.gameObject.GetOrAdd<CanvasGroup>();
            group.Alpha = 1;
            var y = node.LocalPosition.Y;
            var sequence = Tween.Sequence();
            if (popDuration > 0)
            {
                sequence.Append(node.DoRewardPop(popOffset + new Vector3(0, PopHeight, 0), popDuration));
                // The pop hasn't moved the node yet while the sequence is built, so its end is
                // worked out here. From 0, with the default values, the pop ends at 60 and the
                // float at 110.
                y += popOffset.Y + PopHeight;
            }
            return sequence
                .Append(Tween.Alpha(group, 0, duration).Ease(Ease.InOutCubic))
                .Join(Tween.MoveLocalY(node, y + floatHeight, duration).Ease(Ease.OutQuart));
        }
    }

    static Tween OpenPack(Transform node, RewardDrawer cell, bool fromCell, Vector3 offset)
    {
        // The difference of two converted points turns the offset into world units without the
        // parent's own position.
        if (node.Parent.Live() is { } parent)
            offset = parent.ToWorld(offset) - parent.ToWorld(Vector3.Zero);
        CollectionPackInbox.PresentFloatingRewardAsync(cell.ItemId!, fromCell ? cell : null, offset).Forget();
        node.gameObject.SetActive(false);
        // The pack is presented on its own; callers still get a tween, which ends almost at once
        // and doesn't wait for the pack.
        return Tween.Sequence().Wait(.01f);
    }

    /// <summary>Puts a glow behind an icon. A reward cell lights up its own instead, and the answer is null.</summary>
    [NonTryCatchable]
    public static Transform? AttachRewardGlow(this Transform icon)
    {
        if (icon.GetInChildren<RewardDrawer>(includeInactive: true).Live() is { HasGlow: true } own)
        {
            // An empty cell stays dark, but the answer is null all the same, so no second glow is
            // added.
            if (ShowsSomething(own))
                own.SetActiveGlow(true);
            return null;
        }
        // Without a parent or a cell from the pool there is no glow, and the caller floats the
        // icon alone.
        if (icon.Parent.Live() is not { } parent
            || PoolWrapper.GetItem<RewardDrawer>("NewRewardDrawer", parent).Data.Live() is not { } cell)
            return null;

        cell.gameObject.SetActive(true);
        // The cell serves as a bare glow here, so whatever else it could show is taken off.
        cell.ReleaseProfileViews();
        cell.SetActiveIcon(false);
        cell.SetActiveGainParticle(false);
        cell.SetActiveGlow(true);

        var glow = cell.transform;
        glow.SetParent(parent);
        // Taking the icon's index moves the icon one place on, which puts the glow behind it.
        glow.SiblingIndex = icon.SiblingIndex;
        glow.LocalPosition = icon.LocalPosition;
        // A 138 high icon at scale .5 counts as 69 and gives a glow of scale 1; at full scale it
        // gives 2. Without a measurable height the scale is 1.
        var height = icon is RectTransform rect ? rect.Rect.Height * Math.Abs(icon.LocalScale.Y) : 0;
        glow.LocalScale = new(height > 0 ? height / GlowIconHeight : 1);
        return glow;
    }

    static bool ShowsSomething(RewardDrawer cell) =>
        !string.IsNullOrEmpty(cell.ItemId)
        || cell.IconTransform.Live()?.gameObject.ActiveInHierarchy == true
        || cell.GetInChildren<ProfileCard>() != null
        || cell.GetInChildren<NameDecoView>() != null;
}
