namespace Orbolo;

/// <summary>Makes hover bubbles. Add one last to a popup's body, so that it lies above everything else.</summary>
public static class BubbleKit
{
    const float Tail = 14, Margin = 20;
    const float IconCell = 84, IconRows = 3;

    /// <param name="text">Stays when the bubble is shown without one of its own.</param>
    /// <param name="drop">How far below the place that is pointed at the tail begins; negative for above it.</param>
    public static ProfileHoverBubble HoverBubble(this Component parent, float width = 420, string? text = null, float drop = 0) =>
        Build<ProfileHoverBubble>(parent.Rect(nameof(ProfileHoverBubble), 0, 0), width, text, drop).Off();

    /// <summary>The tail of the body that hangs below its place.</summary>
    internal static Transform UpperTail(this ProfileHoverBubble bubble) => bubble.bgLower.transform.GetChild(0);

    static T Build<T>(RectTransform root, float width, string? text, float drop) where T : ProfileHoverBubble, new()
    {
        var bubble = root.Add<T>();
        bubble.canvasGroup = root.Add<CanvasGroup>();
        bubble.scaleRoot = root.Rect("Scale", 0, 0);
        var holder = bubble.scaleRoot.Rect("Holder", 0, 0).At(-ProfileHoverBubble.BodyOffset.X, -ProfileHoverBubble.BodyOffset.Y - drop);
        var body = bubble.anchorRoot = holder.Rect("Body", width, 100);
        var column = body.Add<ColumnLayout>();
        column.Padding = new(Margin, Margin, Tail + Margin * .8f, Tail + Margin);
        column.Align = ChildAlign.UpperCentre;
        column.Spacing = 8;
        column.SetsHeights = true;
        body.Add<SizeFitter>().Height = Fit.Preferred;

        bubble.bgUpper = Ground(body, ChildAlign.LowerCentre, 1);
        bubble.bgLower = Ground(body, ChildAlign.UpperCentre, -1);
        var words = body.Label(text ?? "", TextLook.Body with { Size = 24 }, width - Margin * 2, lines: 2);
        words.AutoSizes = false;
        words.Overflow = TextOverflow.Show;
        if (text is null)
            bubble.descriptionText = words;
        return bubble;
    }

    /// <param name="up">1 for a tail that points down, -1 for one that points up.</param>
    static GameObject Ground(RectTransform body, ChildAlign tailAt, float up)
    {
        var ground = body.Box("tip", 0, 0).Fill(0, Tail, 0, Tail);
        ground.IsRaycastTarget = false;
        ground.Add<LayoutElement>().IgnoresLayout = true;
        ground.Picture("tip_arrow").At(0, up, tailAt).transform.LocalScale = new(1, up, 1);
        return ground.gameObject;
    }

    /// <summary>Lets the body hang to one side, for a place near the edge of the window. The tail stays at the place.</summary>
    /// <param name="share">How much of the body lies left of the place.</param>
    internal static void HangAside(ProfileHoverBubble bubble, float share)
    {
        var body = bubble.anchorRoot;
        body.AnchorMin = body.AnchorMax = body.Pivot = new(share, body.Pivot.Y);
        foreach (var ground in (GameObject[])[bubble.bgUpper, bubble.bgLower])
            ground.transform.GetChild(0).LocalPosition += Vector3.UnitX * (share - .5f) * body.Size.X;
    }

    /// <summary>Its tag sits at the left edge of a popup.</summary>
    static DoubleTagBubble BuildDoubleTag(RectTransform root, float drop)
    {
        const float width = IconCell * TextWithItemBubble.MaxColumns;
        var bubble = Build<DoubleTagBubble>(root, width + Margin * 2, null, drop);
        HangAside(bubble, .16f);
        bubble.bgLayoutGroup = bubble.anchorRoot.Get<SizeFitter>()!;
        var area = bubble.anchorRoot.Column(4, width, IconCell);
        bubble.itemLayoutGroup = area.Add<SizeFitter>();
        for (var i = 0; i < IconRows; i++)
            bubble.rows.Add(area.Row(0, width, IconCell).gameObject.rect);

        foreach (var picture in DoubleTagBubble.Icons)
        {
            var item = bubble.rows[0]!.Rect(picture, IconCell, IconCell);
            item.Icon(picture, 66).At(0, 6);
            bubble.texts.Add(item.Label("", new(26, Pal.White, Outline: Tone.Red), 56).At(14, -24));
            bubble.items.Add(item.gameObject);
        }
        bubble.collectIcon = PictureOf("double_collect");
        bubble.rushIcon = PictureOf("double_rush");
        bubble.battleIcon = PictureOf("double_teambattle");
        bubble.mergeIcon = PictureOf("double_merge");
        return bubble;

        Image PictureOf(string item) => bubble.items[Array.IndexOf(DoubleTagBubble.Icons, item)].transform.GetChild(0).Get<Image>()!;
    }

    [Template(nameof(DoubleTagBubble))]
    static GameObject DoubleTag() => BuildDoubleTag(GameObject.Rect(nameof(DoubleTagBubble)).rect, 36).gameObject;
}
