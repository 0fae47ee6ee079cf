/*
 * Holds smaller parts of the album screens: a badge picture, a badge's slot in its set, a fill for
 * bars, and a binder for season pictures. The two badge views are made by their static Build and
 * filled through SetData, which leaves the look alone for an index that is no badge.
 * CollectionGauge keeps no state; Fill and FillWidth work out a width and hand it to Apply.
 * CollectionSeasonArtBinder draws when it is enabled and again on each season change until it is
 * disabled.
 */
using static Orbolo.CollectionBadgeArt;

namespace Orbolo;

/// <summary>One badge under its stars, with its name on a ribbon.</summary>
public class CollectionBadgeView : Component
{
    [Bound] internal Image icon = null!, frame = null!, nameBackground = null!;
    [Bound] internal GameObject[] stars = null!;
    [Bound] internal Label nameText = null!;

    Image?[]? starImages;

    public void SetData(int badgeIndex)
    {
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        var grade = CollectionManager.Table.GradeOf(badgeIndex);
        ApplySprite(icon, SpriteName(badgeIndex));
        ApplySprite(frame, FrameSpriteName(grade));
        // The images of the arches are looked up at the first call and kept for later ones.
        ShowStarArch(stars, StarCount(grade), gray: false, starImages ??= CacheStarImages(stars));
        nameText.Write(DisplayNameKey(badgeIndex));
        ApplyNameRibbon(nameBackground, nameText, badgeIndex);
    }

    public static CollectionBadgeView Build(Component parent, float size)
    {
        const float medal = CollectionKit.MedalSize;
        // Parts are placed at full medal size and the root is scaled, so they keep their
        // proportions at any size.
        var view = parent.Rect("Badge", medal, medal).Scaled(size / medal).Add<CollectionBadgeView>();
        view.frame = view.Blank("Frame", medal, medal);
        view.icon = view.BadgeFace();
        view.stars = view.StarArches();
        view.nameBackground = view.NameRibbon();
        view.nameText = view.BadgeName();
        return view;
    }
}

/// <summary>A badge's place on the page of its set.</summary>
public class CollectionBadgeSlotView : Component
{
    [Bound] internal Image icon = null!, ribbon = null!;
    [Bound] internal GameObject frame = null!, frameGold = null!, empty = null!, emptyGold = null!, countBadge = null!, newTagRoot = null!;
    [Bound] internal GameObject[] stars = null!;
    [Bound] internal Label nameText = null!, countText = null!, newTag = null!;
    [Bound] internal Button button = null!;

    /// <summary>What glitters on a gold badge, and on its empty place. Each goes with its frame.</summary>
    [Bound] internal GameObject fxGoldOwned = null!, fxGoldEmpty = null!;

    Image?[]? starImages;
    int badgeIndex = -1;

    public event Action<int>? OnClick;

    public int BadgeIndex => badgeIndex;
    public RectTransform FaceRect => frame.rect;

    protected override void OnCreate() => button.Clicked.Add(RaiseClick);

    public void SetData(int badgeIndex, int owned, bool isNew)
    {
        this.badgeIndex = badgeIndex;
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        var grade = CollectionManager.Table.GradeOf(badgeIndex);
        var isOwned = owned > 0;
        var isGold = grade.IsGold();
        newTagRoot.SetActive(isNew && isOwned);
        newTag.Shown(isNew && isOwned).Write("New!");
        // Of these four just one ends up on, since each asks for a different mix of owned and
        // gold.
        empty.SetActive(!isOwned && !isGold);
        emptyGold.SetActive(!isOwned && isGold);
        frame.SetActive(isOwned && !isGold);
        frameGold.SetActive(isOwned && isGold);
        countBadge.SetActive(owned > 1);
        // The first badge is not counted: 4 owned gives "+3". The text for 1 or none stays hidden
        // with countBadge.
        countText.Text = $"+{owned - 1}";
        SetStars(StarCount(grade), gray: !isOwned);
        DrawName(isOwned);
        icon.Shown(isOwned);
        if (isOwned)
            ApplySprite(icon, SpriteName(badgeIndex));
    }

    public void SetStars(int count, bool gray) => ShowStarArch(stars, count, gray, starImages ??= CacheStarImages(stars));

    /// <summary>On a ribbon, or quietly below the empty place.</summary>
    void DrawName(bool isOwned)
    {
        nameText.Write(DisplayNameKey(badgeIndex));
        nameText.Color = isOwned ? Pal.White : Pal.InkSoft;
        // Clears the material of an earlier badge, since ApplyNameRibbon leaves the label as it is
        // when it finds none.
        nameText.Material = null;
        nameText.At(0, isOwned ? CollectionKit.NameY + 1 : -122);
        ribbon.Shown(isOwned);
        if (isOwned)
            ApplyNameRibbon(ribbon, nameText, badgeIndex);
    }

    void RaiseClick() => OnClick?.Invoke(badgeIndex);

    internal static CollectionBadgeSlotView Build(Component parent)
    {
        var slot = parent.Rect("Slot", 200, 230).Add<CollectionBadgeSlotView>();
        // The clear image gives the button an area to tap without showing anything.
        slot.button = slot.Add<Image>().Tinted(Tint.Clear).AsButton();
        var medal = slot.Rect("Medal").Scaled(.88f);
        slot.empty = medal.Picture("obj_silver_badge_empty").gameObject;
        slot.emptyGold = medal.Picture("obj_gold_badge_empty").Off().gameObject;
        slot.fxGoldEmpty = slot.emptyGold.transform.Twinkles(170, 170, perSecond: .4f).gameObject;
        slot.frame = medal.Picture("obj_silver_badge").Off().gameObject;
        slot.frameGold = medal.Picture("obj_gold_badge").Off().Glint().gameObject;
        slot.fxGoldOwned = slot.frameGold.transform.Twinkles(220, 220, perSecond: 1.5f).gameObject;
        slot.icon = medal.BadgeFace();
        slot.stars = medal.StarArches();
        slot.ribbon = medal.NameRibbon();
        slot.nameText = medal.BadgeName();
        slot.countText = medal.CountBadge(tone: Tone.Blue);
        slot.countBadge = slot.countText.transform.Parent!.At(80, -40).Scaled(1.25f).Off().gameObject;
        slot.newTag = medal.NewTag();
        slot.newTagRoot = slot.newTag.transform.Parent!.Off().gameObject;
        return slot;
    }
}

/// <summary>Fills a bar whose round ends have to stay whole, however short it is.</summary>
public static class CollectionGauge
{
    /// <summary>A full bar keeps the same margin at both ends of its parent.</summary>
    public static void Fill(Image? fill, float ratio)
    {
        if (fill == null)
            return;
        ratio = Math.Clamp(ratio, 0, 1);
        // A filled image keeps its size and only its amount changes. Others are resized, which
        // needs a left pivot so that the bar grows to the right; with another pivot or parent
        // nothing changes. A track 200 wide with the bar at x 4 gives 192 when full and 96 at .5.
        if (fill.Mode == ImageMode.Filled)
            fill.FillAmount = ratio;
        else if (fill.transform.Parent is RectTransform track && fill.Rect.Pivot.X == 0)
            Apply(fill, ratio * (track.Size.X - 2 * fill.Rect.AnchoredPosition.X), ratio);
    }

    public static void FillWidth(Image? fill, float ratio, float fullWidth)
    {
        // A full width of 0 or less leaves the bar untouched instead of emptying it.
        if (fill == null || fullWidth <= 0)
            return;
        ratio = Math.Clamp(ratio, 0, 1);
        if (fill.Mode == ImageMode.Filled)
            fill.FillAmount = ratio;
        else
            Apply(fill, ratio * fullWidth, ratio);
    }

    public static void Apply(Image fill, float width, float ratio)
    {
        width = Math.Max(width, 0);
        // Shrinks the ends when they do not fit: with borders of 20 and 20 and a width of 10 the
        // multiplier is 4 and the edge scale .25.
        fill.EdgeScale = 1 / BorderFitMultiplier(fill, width);
        fill.Enabled = ratio > 0;
        fill.Rect.SetWidth(width);
    }

    /// <summary>How many times too wide the two ends are for this width; at least 1.</summary>
    public static float BorderFitMultiplier(Image? fill, float width) =>
        fill.Live()?.Sprite is { } sprite && width > 0 ? Math.Max(1, (sprite.Border.X + sprite.Border.Z) / width) : 1;
}

/// <summary>Puts one picture of the season into its image, and follows the seasons unless it is pinned to one.</summary>
public class CollectionSeasonArtBinder : Component
{
    internal CollectionSeasonArtKind kind;
    [Bound(Optional = true)] internal Image? image;

    CollectionSeasonDefinition? pinned;

    public CollectionSeasonArtKind Kind => kind;

    protected override void OnEnable()
    {
        // Ensure comes before Bind, which reads Current. Binding on each enabling also catches up
        // with changes missed while disabled.
        CollectionSeasonContext.Ensure();
        Bind();
        CollectionSeasonContext.Changed += Bind;
    }

    /// <summary>
    /// The event is static and would go on calling Bind on a disabled binder if it were not taken
    /// off here.
    /// </summary>
    protected override void OnDisable() => CollectionSeasonContext.Changed -= Bind;

    public void Bind()
    {
        if ((image.Live() ?? Get<Image>()).Live() is not { } target)
            return;
        // A pinned season wins, so a change of season then only draws the same picture again.
        var definition = pinned ?? CollectionSeasonContext.Current;
        target.Sprite = definition?.SpriteOf(kind);
        target.Enabled = target.Sprite is not null;
        // Having no season at all is not logged: the image is just disabled. Only a season that
        // lacks this picture counts as an error.
        if (definition is not null && target.Sprite is null)
            DebugWrapper.LogError($"CollectionSeasonArtBinder::season {definition.SeasonId} has no picture {kind} for {gameObject.Name}");
    }

    /// <param name="definition">Null follows the seasons again.</param>
    public void Pin(CollectionSeasonDefinition? definition)
    {
        pinned = definition;
        Bind();
    }
}
