/*
 * Shows how many of one item a list of rewards holds. The type is turned into an item id through
 * itemIds, Predicate compares that id with a reward's, and FindAndUpdate writes the text or hides
 * the object. Endless boosters show a time instead of a number. SetCountText skips the search and
 * only writes a number.
 */
namespace Orbolo;

/// <summary>The count of one item in a row of items: <c>parent.ItemCount(ItemCountHandler.Type.Fire)</c>.</summary>
public class ItemCountHandler : Component
{
    /// <summary>
    /// Each value is an index into itemIds, so a new type needs its id at the same position there:
    /// FrameNewYear is 28 and finds "frame_newyear".
    /// </summary>
    public enum Type
    {
        Coin = 0, Fire = 1, Rainbow = 2, Lightning = 3, Beam = 4, Magicbomb = 5, Waterballoon = 6, Tripleswap = 7,
        Inf_Magicbomb = 8, Inf_Waterballoon = 9, Inf_Tripleswap = 10,
        FrameSpring = 11, FrameWestern = 12, Frame4thOfJuly = 13, FrameSummer = 14, FrameMusic = 15, FrameArcade = 16,
        FrameStarlight = 17, FrameHalloween = 18, FrameThanksgiving = 19, FrameChristmas = 20, FrameValentine = 21,
        FramePatrick = 22, FrameEaster = 23, FrameHalloween2 = 24, FrameThanksgiving2 = 25, FrameChristmas2 = 26,
        AvatarChristmas = 27, FrameNewYear = 28, AvatarNewYear = 29, FrameValentine1 = 30, AvatarValentine1 = 31,
        FrameSpring1 = 32, AvatarSpring1 = 33, FrameWestern1 = 34, AvatarWestern1 = 35,
    }

    const string InfiniteSign = "<sprite=10><size=50%> </size>";
    const int MinutesInHour = 60;

    /// <summary>By <see cref="Type"/>.</summary>
    static readonly string[] itemIds =
    [
        "coin", "fire", "rainbow", "lightning", "beam", "magicbomb", "waterballoon", "tripleswap",
        "inf_magicbomb", "inf_waterballoon", "inf_tripleswap",
        "frame_spring", "frame_western", "frame_4thofjuly", "frame_summer", "frame_music", "frame_arcade",
        "frame_starlight", "frame_halloween", "frame_thanksgiving", "frame_christmas", "frame_valentine",
        "frame_patrick", "frame_easter", "frame_halloween2", "frame_thanksgiving2", "frame_christmas2",
        "avatar_christmas", "frame_newyear", "avatar_newyear", "frame_valentine1", "avatar_valentine1",
        "frame_spring1", "avatar_spring1", "frame_western1", "avatar_western1",
    ];

    [Bound] internal Label countText = null!;
    [Bound] internal Type type;
    [Bound(Optional = true)] internal Transform? iconTransform;
    [Bound(Optional = true)] internal GameObject? infImage;

    public Label CountText => countText;
    public Transform? IconTransform => iconTransform;

    /// <summary>
    /// Null for a value outside the table, rather than an exception.
    /// </summary>
    internal static string? ItemIdOf(Type type) => itemIds.ElementAtOrDefault((int)type);

    /// <summary>Shows the count of its item among these rewards, or hides itself.</summary>
    /// <param name="isX">Boosters read "x3".</param>
    public ZelqResult FindAndUpdate(IReadOnlyList<RewardInfo> rewardInfos, bool isX = false)
    {
        // Only the first match counts; two entries of the same item are not added up.
        var reward = rewardInfos.FirstOrDefault(Predicate);
        gameObject.SetActive(reward is not null);
        if (reward is null)
            return ZelqResult.Success;
        // For an endless reward Count holds minutes, not pieces.
        if (reward.IsInfinity)
        {
            countText.Text = InfiniteSign + FormatTime(reward.Count);
            infImage.Live()?.SetActive(true);
        }
        else
            countText.Text = isX && type != Type.Coin ? $"x{reward.Count}" : $"{reward.Count}";
        return ZelqResult.Success;
    }

    public ZelqResult SetCountText(int count)
    {
        countText.Text = $"{count}";
        return ZelqResult.Success;
    }

    /// <summary>
    /// The null check matters: a type without an id gives null, which would otherwise match a
    /// reward whose ItemId is null.
    /// </summary>
    public bool Predicate(RewardInfo? info) => info is { ItemId: not null } && info.ItemId == ItemIdOf(type);

    /// <summary>
    /// Splits minutes into hours and a rest, and leaves out the part that is zero: 45 gives "45m",
    /// 120 gives "2h" and 90 gives "1h 30m". Zero minutes read "0m".
    /// </summary>
    static string? FormatTime(int minutes) => Math.DivRem(minutes, MinutesInHour) switch
    {
        (< 1, _) => LocalizedStringFormatter.Format("{0}m", minutes),
        (var hours, 0) => LocalizedStringFormatter.Format("{0}h", hours),
        var (hours, rest) => LocalizedStringFormatter.Format("{0}h {1}m", hours, rest),
    };
}
