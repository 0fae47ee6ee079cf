/*
 * Lets a chest picture stand for a list of two or more rewards and opens a RewardBubble over it on
 * a click. TryShow attaches the component to the image, or reuses the one there, sets the sprite
 * and makes the image take presses; Clear undoes the press handling and leaves the component
 * disabled for the next use. A click leads through OnPointerClick to ShowRewards, which creates
 * the bubble when first needed. The bubble is destroyed by Clear and when the component is
 * disabled.
 */
namespace Orbolo;

/// <summary>Whose chest stands for a prize.</summary>
public enum EventRewardChestKind
{
    TeamMatch = 0,
    TeamCookoff = 1,
    ChampionsLeague = 2,
    ChampionsLeaguePersonal = 3,
    SeasonalTournament = 4,
    WeeklyDerby = 5,
    ShowdownLivePersonal = 6,
    MoonlitHarvestPersonal = 7,
}

/// <summary>Turns a picture into the chest of an event and rank; a tap shows what is in it.</summary>
public class EventRewardChestPreview : Component, IPointerDown, IPointerClick
{
    const string IconPath = "EventRewardChests/icon_chest_";

    Image? targetImage;
    RewardInfo[] rewards = [];
    RewardBubble? bubble;
    bool originalRaycastTarget;

    protected override void OnDisable() => CloseBubble();

    /// <param name="rank">1 to 3.</param>
    public static string? GetSpritePath(EventRewardChestKind kind, int rank)
    {
        // This kind has one picture for all ranks, so it returns before the rank is checked.
        if (kind == EventRewardChestKind.ChampionsLeaguePersonal)
            return IconPath + "championsleague";
        var word = kind switch
        {
            EventRewardChestKind.TeamMatch => "teammatch",
            EventRewardChestKind.TeamCookoff => "teamcookoff",
            EventRewardChestKind.ChampionsLeague => "championsleague",
            EventRewardChestKind.SeasonalTournament => "seasontournament",
            EventRewardChestKind.WeeklyDerby => "weeklyderby",
            _ => null,
        };
        // TeamCookoff at rank 2 gives "EventRewardChests/icon_chest_teamcookoff2". A rank of 0 or
        // 4, or a kind without a word above, gives null.
        return word is not null && rank is >= 1 and <= 3 ? IconPath + word + rank : null;
    }

    /// <summary>What of a chest's contents the player would get now, as a new list.</summary>
    [NonTryCatchable]
    public static List<RewardInfo> ResolveRewards(IEnumerable<RewardInfo?>? source) =>
        CollectionRewardGate.Resolve(
            source?.OfType<RewardInfo>().Where(static reward => reward is { ItemId.Length: > 0, Count: > 0 }).ToList() ?? []);

    /// <summary>False for a single reward, which is drawn as itself.</summary>
    public static bool TryShow(Image? image, IReadOnlyList<RewardInfo>? rewardInfos, EventRewardChestKind kind, int rank)
    {
        // Comes before the checks, so that a call returning false leaves no earlier chest open to
        // taps. It also puts the image's raycast flag back, which is needed before that flag is
        // saved below; otherwise the chest's own true would be saved as the original.
        Clear(image);
        if (image == null || rewardInfos is not { Count: >= 2 })
            return false;

        var path = GetSpritePath(kind, rank);
        // The two personal kinds with fixed sprite names ignore the rank. They have no path, so a
        // warning about them shows an empty one.
        var sprite = kind switch
        {
            EventRewardChestKind.ShowdownLivePersonal => SpriteCacheHelper.Get("icon_chest_1st_showdownlive"),
            EventRewardChestKind.MoonlitHarvestPersonal => SpriteCacheHelper.Get("icon_chest_moonlitharvest1"),
            _ => path is null ? null : Assets.Load<Sprite>(path),
        };
        if (sprite is null)
        {
            DebugWrapper.LogWarning($"EventRewardChestPreview: missing sprite kind={kind} rank={rank} path={path}");
            return false;
        }

        CollectionPackTooltip.Attach(image, null);
        var preview = image.gameObject.GetOrAdd<EventRewardChestPreview>();
        preview.targetImage = image;
        preview.originalRaycastTarget = image.IsRaycastTarget;
        // Copied, so the chest keeps these contents if the caller changes its list later.
        preview.rewards = [.. rewardInfos];
        // Clear disables the component but leaves it on the object, so a reused one has to be
        // switched on again.
        preview.Enabled = true;
        image.Sprite = sprite;
        image.KeepsAspect = true;
        image.IsRaycastTarget = true;
        image.gameObject.SetActive(true);
        return true;
    }

    /// <summary>The picture stays; the caller draws what comes next.</summary>
    public static void Clear(Image? image)
    {
        if (image == null || image.Get<EventRewardChestPreview>().Live() is not { } preview)
            return;
        preview.CloseBubble();
        preview.rewards = [];
        // The saved flag is valid only while the preview is enabled. On a second Clear it would
        // overwrite what the picture's next user has set.
        if (preview.Enabled)
            image.IsRaycastTarget = preview.originalRaycastTarget;
        preview.Enabled = false;
    }

    /// <summary>A button around the chest would take the press, and the click with it.</summary>
    public void OnPointerDown(PointerEvent e)
    {
    }

    public void OnPointerClick(PointerEvent? eventData)
    {
        // A null event counts as a click, so the method can be called without a pointer. The end
        // of a drag and a press that isn't primary are ignored.
        if (eventData is null or { IsDragging: false, IsPrimary: true })
            ShowRewards();
    }

    public void ShowRewards()
    {
        if (!IsActiveAndEnabled || targetImage.Live() is not { IsActiveAndEnabled: true } chest || rewards.Length == 0)
            return;
        if (Canvas.Of(transform).Live() is not { } canvas)
            return;
        // In a popup the bubble is created on the popup's canvas, and otherwise on the root of the
        // canvas around the chest.
        var area = (RectTransform)(GetInParents<BasePopupHandler>().Live()?.Canvas.Live() ?? canvas.Root).transform;
        if (bubble == null)
            bubble = Templates.Get(RewardBubble.TemplateName)?.Create<RewardBubble>(area);
        if (bubble == null)
            return;

        // The bubble opens towards the middle of the area. With the centre at y = 0, a chest at
        // -200 gets it above, with the tail at the picture's upper edge; one at 200, or at exactly
        // 0, gets it below, at the lower edge.
        var isAbove = area.ToLocal(chest.transform.Position).Y < area.Rect.Centre.Y;
        var picture = chest.Rect.Rect;
        bubble.ShowFor(
            chest, new(picture.Centre.X, isAbove ? picture.Max.Y : picture.Min.Y, 0),
            isAbove ? VerticalPosition.Above : VerticalPosition.Below, rewards);
    }

    void CloseBubble()
    {
        if (bubble != null)
        {
            bubble.KillAll();
            bubble.gameObject.SetActive(false);
            Destroy(bubble.gameObject);
        }
        bubble = null;
    }
}
