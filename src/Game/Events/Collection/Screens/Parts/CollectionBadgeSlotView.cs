/*
 * Shows one badge's place in a set as owned or still empty, and reports taps on it with the
 * badge's index. SetData chooses one of four frames by whether the badge is owned and whether it
 * is gold, then sets stars, name and icon to match. The index it stores is what RaiseClick later
 * sends. Build makes the parts with the empty silver frame on, and SetData brings them to their
 * real state.
 */
using static Orbolo.CollectionBadgeArt;

namespace Orbolo;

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
        // Stored before the check, so BadgeIndex and clicks carry even an index that is no badge,
        // while the look stays as it was.
        this.badgeIndex = badgeIndex;
        if (!CollectionUserData.IsBadge(badgeIndex))
            return;
        var grade = CollectionManager.Table.GradeOf(badgeIndex);
        var isOwned = owned > 0;
        var isGold = grade.IsGold();
        newTagRoot.SetActive(isNew && isOwned);
        newTag.Shown(isNew && isOwned).Write("New!");
        empty.SetActive(!isOwned && !isGold);
        emptyGold.SetActive(!isOwned && isGold);
        frame.SetActive(isOwned && !isGold);
        frameGold.SetActive(isOwned && isGold);
        countBadge.SetActive(owned > 1);
        // Counts the spare ones: 3 owned gives "+2". With 1 or none the text does not matter,
        // because countBadge is off.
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
        // ApplyNameRibbon sets a material only if it finds one, so the one from an earlier badge
        // is cleared first.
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
        slot.button = slot.AsTapArea();
        // What is placed in the medal is measured in its own units: the name at -122 comes to
        // about -107 in the slot.
        var medal = slot.Rect("Medal").Scaled(.88f);
        slot.empty = medal.Picture("obj_silver_badge_empty").gameObject;
        slot.emptyGold = medal.Picture("obj_gold_badge_empty").Off().gameObject;
        // Made below its frame, so it goes on and off with it and SetData need not switch it.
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
